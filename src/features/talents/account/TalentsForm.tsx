/*
 * Lets a talent's account be made or edited in a sheet. A new account starts from a draft that
 * outlives the sheet, an existing one from a record read at each opening. Both end in the same
 * `Form`, which draws the fields and leaves errors, options and saving to `useTalentsForm`. After
 * a save, `onSaved` runs back up to the sheet, which closes without reporting a cancellation.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { useRef, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import { useUnsent } from '@/api/client/unsent'
import { useFormState } from '@/api/helpers/filledIn'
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
import { formOf, type AccountForm } from './body'
import { useIsBeingSaved, useTalentsForm, type TalentsFormOptions } from './useTalentsForm'

type TalentsFormProps = Pick<SheetModalProps, 'reference'> & {
  /** The talent to edit; without one, a new account is made. */
  talent?: Talent
  /** Called when nothing was saved: a save has lists of talents read again by itself. */
  onCancel?: () => void
}

export function TalentsForm({ reference, talent, onCancel }: TalentsFormProps) {
  // A ref, because `onClose` has to see the new value at once and nothing on the screen depends on
  // it.
  const isSaved = useRef(false)

  const onClose = () => {
    if (!isSaved.current) onCancel?.()
    // The sheet's owner may stay mounted between openings. Left at true, the next closing without
    // a save would not call `onCancel`.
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
          // Has to come before `close`, which may run `onClose` right away; that would take the
          // save for a cancellation.
          isSaved.current = true
          close()
        }
        return talent ? <SavedTalent talent={talent} onSaved={onSaved} /> : <NewTalent onSaved={onSaved} />
      }}
    />
  )
}

type OpenedProps = { onSaved: () => void }

/** What was filled in is there at the next opening, until it is sent. */
function NewTalent({ onSaved }: OpenedProps) {
  // `change` takes a function of the current draft, while `Form` passes only the changed fields;
  // the merge is done below.
  const { draft, change, settle } = useUnsent('new talent', formOf)
  return (
    <Form
      form={draft}
      change={(changes) => change((current) => ({ ...current, ...changes }))}
      onSaved={(sent) => {
        // Gets the form as it was sent, not `draft`, which may have been changed since.
        settle(sent)
        onSaved()
      }}
    />
  )
}

/** Each opening shows what is saved by now: it waits for what the one before has sent, and reads that anew. */
function SavedTalent({ talent, onSaved }: OpenedProps & { talent: Talent }) {
  const isBeingSaved = useIsBeingSaved(talent.id)
  // Switched off while a save of this talent is underway, so that the reading can't overtake it.
  // With both times at 0, an answer is stale at once and isn't kept after the sheet is closed.
  const query = queries.users.useFetchTalent({ id: talent.id }, { staleTime: 0, gcTime: 0, enabled: !isBeingSaved })
  // An answer left in the cache by another reader doesn't count: the form would start from old
  // values and keep them.
  const record = query.isFetchedAfterMount ? query.data?.user : undefined
  // Reads the record again on demand, also while the query is disabled, since `refetch` doesn't
  // heed that. Merged as for the form: the record wins, and fields that it lacks stay as in
  // `talent`. Without data the result is undefined.
  const readSaved = async () => {
    const { data } = await query.refetch()
    return data && { ...talent, ...data.user }
  }
  // The record stays during a save, although the query is disabled then, so the form isn't
  // replaced by the loading state below.
  if (record) return <EditedTalent talent={{ ...talent, ...record }} readSaved={readSaved} onSaved={onSaved} />
  return (
    <SheetContent isLoadingChildren={query.isFetching || isBeingSaved}>
      <ListEmptyComponent query={query} />
    </SheetContent>
  )
}

function EditedTalent({ talent, ...props }: OpenedProps & Pick<TalentsFormOptions, 'readSaved'> & { talent: Talent }) {
  const { getActiveDeptID } = useUserSettingsContext()
  // What is read again meanwhile doesn't touch the form.
  const [saved] = useState(talent)
  // Built once from the frozen `saved`. The parent merges a new `talent` object at each render,
  // which would otherwise offer the form another start every time.
  const [form, setForm] = useFormState(() => formOf(saved, getActiveDeptID))
  // Takes the current form, so that changes made in a row, such as a picture and a name, don't
  // undo each other.
  const change = (changes: Partial<AccountForm>) => setForm((current) => ({ ...current, ...changes }))
  return <Form {...props} saved={saved} form={form} change={change} />
}

function Form(props: TalentsFormOptions) {
  const t = useT()
  // Set between the start and end of an upload, to keep the save button loading until the picture
  // has arrived.
  const [isUploading, setIsUploading] = useState(false)
  const { states, apis, memos, eventHandlers } = useTalentsForm(props)
  const { form, errors, isAdmin } = states
  const { change } = eventHandlers
  const { saved } = props
  // Without a saved talent there is no id to ask for, as for a new account.
  const isBeingSaved = useIsBeingSaved(saved?.id)

  // The props that the text fields share. The union leaves out fields that aren't plain text, such
  // as the picture or the departments, which have their own controls below.
  const text = (field: 'name' | 'email' | 'username' | 'password' | 'password_confirmation' | 'address') => ({
    value: form[field],
    error: errors[field],
    onChangeText: (value: string) => change({ [field]: value }),
    wrapperStyle: globalStyles.marginBottom0,
  })

  // Passwords are asked for only with a new account. Municipality and company are disabled for
  // whoever isn't an admin, while departments and services stay open. The former two go through
  // handlers of `useTalentsForm` instead of the plain `change`. An emptied gender is ignored, so
  // the last one stays.
  return (
    <SheetContent
      showBottomButton
      bottomButtonTitle={t('brv_label_save')}
      // What is read before the answer to the last save would undo that.
      loading={isUploading || isBeingSaved}
      onBottomButtonPress={eventHandlers.save}
      childrenContentContainerStyle={styles.fields}
    >
      <Upload
        // An upload may end when the form was closed and opened anew.
        key={form.picture?.id}
        types={['images']}
        autoUpload={false}
        files={form.picture && [form.picture]}
        replaceable={portraitOf(saved)}
        handleCallback={([picture]) => change({ picture })}
        handleImageRemove={() => change({ picture: undefined })}
        onUploadStart={() => setIsUploading(true)}
        onUploadEnd={() => setIsUploading(false)}
      />
      <FloatingTextInput label={t('brv_label_name')} autoCapitalize="words" {...text('name')} />
      <FloatingTextInput label={t('brv_label_email')} inputMode="email" {...text('email')} />
      <FloatingTextInput label={t('brv_label_username')} {...text('username')} />
      <BirthDate date={form.dob} error={errors.dob} onChange={(dob) => change({ dob })} />
      {saved ? null : (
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
        query={apis.municipalities}
        selected={form.municipality_id}
        error={errors.municipality_id}
        disabled={!isAdmin}
        onValueChange={eventHandlers.chooseMunicipality}
      />
      <Dropdown
        label={t('brv_label_company')}
        options={memos.companies}
        query={apis.companies}
        selected={form.company_id}
        error={errors.company_id}
        disabled={!isAdmin}
        onValueChange={eventHandlers.chooseCompany}
      />
      <Dropdown
        label={t('brv_label_department')}
        options={memos.departments}
        query={apis.departments}
        selectedItemLabel={memos.departmentNames}
        selected={form.departments}
        error={errors.departments}
        onValueChange={(departments) => change({ departments })}
      />
      <Dropdown
        label={t('brv_label_services')}
        options={memos.services}
        query={apis.services}
        selectedItemLabel={memos.serviceName}
        selected={form.services}
        error={errors.services}
        onValueChange={(services) => change({ services })}
      />
    </SheetContent>
  )
}

/** The stored portrait as a row of the upload. */
function portraitOf({ avatar_url: url, name }: Partial<Talent> = {}) {
  // The address serves as id too, there being no other for a stored portrait. A new account has no
  // `saved`, so the default `{}` applies and there is nothing to replace.
  return url ? { id: url, key: '', name: name ?? '', type: 'image', uri: url, localUri: url } : undefined
}

type BirthDateProps = { date: string; error?: FieldMessages; onChange: (day: string) => void }

/**
 * An empty `date` means none: the picker gets null and only the label is shown. Days are compared
 * as text, which needs `dayOf` and `today` to write them alike and in an order that sorts by time.
 * Yesterday is passed on; today can be picked, as `maximumDate` allows it, but is dropped.
 */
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

/**
 * Stands below the components that use it, which works because they read it only when they render,
 * after the module has run to its end.
 */
const styles = {
  // Below the last fields is room for the keyboard.
  fields: { gap: 8, paddingTop: 8, paddingBottom: 120 },
  date: { ...globalStyles.fieldBox, ...globalStyles.rowAlignCenter },
} satisfies Record<string, ViewStyle>
