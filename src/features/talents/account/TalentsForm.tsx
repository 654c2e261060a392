import Ionicons from '@expo/vector-icons/Ionicons'
import { useRef } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { dayOf, now, today } from '@/api/helpers/time'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import {
  DatePicker,
  Dropdown,
  FloatingTextInput,
  globalStyles,
  ListEmptyComponent,
  SheetContent,
  SheetModal,
  Text,
  theme,
  Upload,
  type FieldMessages,
  type SheetModalProps,
} from '@/ui'
import { GENDERS } from '../rules'
import { useTalentsForm, type TalentsFormOptions } from './useTalentsForm'

type TalentsFormProps = Pick<SheetModalProps, 'reference'> & {
  /** The talent to edit; without one, a new account is made. */
  talent?: Talent
  /** Called when nothing was saved: a save has lists of talents read again by itself. */
  onCancel?: () => void
}

export function TalentsForm({ reference, talent, onCancel }: TalentsFormProps) {
  const isSaved = useRef(false)

  const onClose = () => {
    if (!isSaved.current) onCancel?.()
    isSaved.current = false
  }

  return (
    <SheetModal
      reference={reference}
      sheetHeight="90%"
      headerTitle={talent ? 'Edit Talent' : 'Add Talent'}
      headerRightIcon={<></>}
      scrollable
      onClose={onClose}
      render={(close) => {
        const onSaved = () => {
          isSaved.current = true
          close()
        }
        return talent ? <SavedTalent talent={talent} onSaved={onSaved} /> : <Form onSaved={onSaved} />
      }}
    />
  )
}

/** Each opening shows what is saved by now. */
function SavedTalent({ talent, onSaved }: { talent: Talent; onSaved: () => void }) {
  const query = queries.users.useFetchTalent({ id: talent.id }, { staleTime: 0, gcTime: 0 })
  const record = query.data?.user
  if (record) return <Form saved={{ ...talent, ...record }} onSaved={onSaved} />
  return (
    <SheetContent isLoadingChildren={query.isFetching}>
      <ListEmptyComponent query={query} />
    </SheetContent>
  )
}

function Form(props: TalentsFormOptions) {
  const t = useT()
  const { states, memos, eventHandlers } = useTalentsForm(props)
  const { form, errors, isAdmin } = states
  const { change } = eventHandlers

  const text = (field: 'name' | 'email' | 'username' | 'password' | 'password_confirmation' | 'address') => ({
    value: form[field],
    error: errors[field],
    onChangeText: (value: string) => change({ [field]: value }),
    wrapperStyle: globalStyles.marginBottom0,
  })

  return (
    <SheetContent
      showBottomButton
      bottomButtonTitle={t('brv_label_save')}
      // A long save shows by itself.
      loading={states.isUploading || undefined}
      onBottomButtonPress={eventHandlers.save}
      childrenContentContainerStyle={styles.fields}
    >
      <Upload
        types={['images']}
        autoUpload={false}
        files={pictureOf(props.saved)}
        handleCallback={([picture]) => eventHandlers.setPicture(picture)}
        handleImageRemove={() => eventHandlers.setPicture(undefined)}
        onUploadStart={() => eventHandlers.setIsUploading(true)}
        onUploadEnd={() => eventHandlers.setIsUploading(false)}
      />
      <FloatingTextInput label={t('brv_label_name')} autoCapitalize="words" {...text('name')} />
      <FloatingTextInput label={t('brv_label_email')} inputMode="email" {...text('email')} />
      <FloatingTextInput label={t('brv_label_username')} {...text('username')} />
      <BirthDate date={form.dob} error={errors.dob} onChange={(dob) => change({ dob })} />
      {props.saved ? null : (
        <>
          <FloatingTextInput
            label={t('brv_label_password')}
            secureTextEntry
            autoComplete="new-password"
            {...text('password')}
          />
          <FloatingTextInput
            label={t('brv_label_password_confirm')}
            secureTextEntry
            autoComplete="new-password"
            {...text('password_confirmation')}
          />
        </>
      )}
      <FloatingTextInput label={t('brv_label_address')} autoCapitalize="words" {...text('address')} />
      <Dropdown
        label={t('brv_label_gender')}
        options={GENDERS}
        selected={form.gender}
        error={errors.gender}
        onValueChange={(gender) => gender && change({ gender })}
      />
      <Dropdown
        label={t('brv_label_municipality')}
        options={memos.municipalities}
        selected={form.municipality_id}
        error={errors.municipality_id}
        disabled={!isAdmin}
        onValueChange={eventHandlers.chooseMunicipality}
      />
      <Dropdown
        label={t('brv_label_company')}
        options={memos.companies}
        selected={form.company_id}
        error={errors.company_id}
        disabled={!isAdmin}
        onValueChange={eventHandlers.chooseCompany}
      />
      <Dropdown
        label={t('brv_label_department')}
        options={memos.departments}
        selected={form.departments}
        error={errors.departments}
        onValueChange={(departments) => change({ departments })}
      />
      <Dropdown
        label={t('brv_label_services')}
        options={memos.services}
        selected={form.services}
        error={errors.services}
        onValueChange={(services) => change({ services })}
      />
    </SheetContent>
  )
}

/** The portrait as a row of the upload. */
function pictureOf(talent?: Talent) {
  const { avatar_url, name } = talent ?? {}
  if (!avatar_url) return []
  return [{ id: avatar_url, key: '', name: name ?? '', type: 'image', uri: avatar_url, localUri: avatar_url }]
}

type BirthDateProps = { date: string; error?: FieldMessages; onChange: (day: string) => void }

const BirthDate = ({ date, error, onChange }: BirthDateProps) => (
  <DatePicker
    mode="date"
    date={date || null}
    accessibilityLabel={date ? `DOB, ${dayOf(date)}` : 'DOB'}
    error={error ? String(error) : null}
    maximumDate={now()}
    // Where the picker opens nobody was born: who confirms that has chosen nothing.
    onChange={(picked) => dayOf(picked) < today() && onChange(dayOf(picked))}
    containerStyle={globalStyles.flex0}
    style={[styles.date, error ? globalStyles.error : null]}
  >
    <View style={globalStyles.flex1}>
      <Text size="size6" weight="semibold" color="light" text="DOB" />
      {date ? <Text size="size5" weight="semibold" color="default" text={dayOf(date)} /> : null}
    </View>
    <Ionicons aria-hidden name="calendar-outline" size={20} color={theme.colors.palettes.gray3} />
  </DatePicker>
)

const styles = {
  // Below the last fields is room for the keyboard.
  fields: { gap: 8, paddingTop: 8, paddingBottom: 120 },
  date: { ...globalStyles.fieldBox, ...globalStyles.rowAlignCenter },
} satisfies Record<string, ViewStyle>
