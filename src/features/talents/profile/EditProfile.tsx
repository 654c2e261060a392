/*
 * Loads the user's profile and shows it as a form, with a spinner or a reload notice as long as
 * there is no data. The screen component owns the query and passes it on with the loaded profile;
 * useEditProfile looks after the draft, the upload and the saving. The editable fields read from
 * that one draft and write back through the hook's handlers, so the form itself holds nothing that
 * was typed.
 */
import { useLayoutEffect } from 'react'
import { RefreshControl, View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import {
  AddressInput,
  Avatar,
  Button,
  FloatingTextInput,
  Footer,
  globalStyles,
  Input,
  Link,
  NotLoaded,
  Page,
  SearchablePicker,
  Spinner,
  usePull,
} from '@/ui'
import { GENDERS } from '../rules'
import { SelectablePicker } from './SelectablePicker'
import { useEditProfile, type EditProfileOptions } from './useEditProfile'

/** Everybody's own profile, to be changed. */
export function EditProfile({ navigation }: ScreenProps<'EditProfileScreen'>) {
  const { getActiveUserID: id } = useUserSettingsContext()
  const query = queries.auth.useCurrentUserProfile({ id })
  const { data: profile, isFetching, error, refetch } = query
  const name = profile?.name

  // The title follows the loaded name, not the one being typed, and is left alone until there is a
  // name.
  useLayoutEffect(() => {
    if (name) navigation.setOptions({ title: name })
  }, [navigation, name])

  // Data is checked before isFetching on purpose: the other way round, each refetch would swap the
  // form for a spinner and unmount it in the middle of editing.
  if (profile) return <ProfileForm profile={profile} query={query} />
  return isFetching ? <Spinner /> : <NotLoaded error={error} onReload={refetch} />
}

/**
 * Rendered only with a loaded profile, so its hook can rely on one. The email is read from the
 * profile because the draft has none, and its field is disabled.
 */
function ProfileForm(props: EditProfileOptions) {
  const t = useT()
  const { states, apis, eventHandlers } = useEditProfile(props)
  // Pulling down reads the profile again and, if that succeeds, gives up the draft.
  const pull = usePull(eventHandlers.reload)
  const { draft, isUploading, isSaving } = states
  const { address } = draft
  // The first replaces whole fields of the draft, while the second merges into the address, so a
  // new town leaves street and postcode alone. Typing a street goes through typeAddress instead,
  // which empties both town and postcode.
  const { change, changeAddress } = eventHandlers
  // Stays false until a save is tried with a blank name, and is false again from the next
  // keystroke.
  const nameError = states.isNameMissing && t('the_field_is_required', { attribute: 'name' })
  return (
    <Page
      refreshControl={<RefreshControl {...pull} />}
      contentContainerStyle={globalStyles.gap12}
      footer={
        <Footer>
          <Button
            newDesignStytem
            title={t('brv_label_save_changes')}
            loading={isSaving}
            disabled={!states.isChanged || isUploading}
            onPress={eventHandlers.save}
            containerStyle={globalStyles.width100}
          />
        </Footer>
      }
    >
      <View style={styles.picture}>
        <Avatar shape="square" size={140} avatarUrl={draft.avatar_url} loading={isUploading} />
        <Link
          accessibilityRole="button"
          text={t('brv_label_upload')}
          size="size5"
          weight="semibold"
          onPress={eventHandlers.uploadPicture}
        />
      </View>
      <FloatingTextInput
        label={t('brv_label_name')}
        autoCapitalize="words"
        value={draft.name}
        error={nameError}
        onChangeText={eventHandlers.typeName}
        wrapperStyle={globalStyles.marginBottom0}
      />
      <SearchablePicker
        label={t('brv_label_gender')}
        headerTitle="brv_label_gender"
        options={GENDERS}
        selected={draft.gender}
        showSearchHeader={false}
        showSelectedIcon
        showUnSelectedIcon={false}
        renderItemSeperator
        listItemStyle={globalStyles.justifyFlexStart}
        onValueChange={(gender) => change({ gender })}
      />
      <Input disabled label={t('brv_label_email_address')} value={props.profile.email} />
      <AddressInput
        label={t('brv_label_address')}
        placeholder={t('brv_label_search_address')}
        value={address.address}
        onChangeText={eventHandlers.typeAddress}
        onPick={(_, place) => eventHandlers.pickAddress(place)}
      />
      <Input label={t('brv_label_town')} value={address.town} onChangeText={(town) => changeAddress({ town })} />
      <Input
        label={t('brv_label_postcode')}
        value={address.postcode}
        onChangeText={(postcode) => changeAddress({ postcode })}
      />
      {states.isTalent ? (
        <SelectablePicker
          query={apis.services}
          saved={props.profile.department_talent_services}
          selectedItems={draft.services}
          setSelectedItems={(services) => change({ services })}
        />
      ) : null}
    </Page>
  )
}

const styles = {
  picture: { alignItems: 'center', gap: 12, marginBottom: 4 },
} satisfies Record<string, ViewStyle>
