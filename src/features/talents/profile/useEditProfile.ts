/*
 * Runs the editing of the signed-in user's profile. Changes gather in a draft kept by useDraft,
 * and saving turns that draft and the latest profile into a request body. After a successful save
 * the stored user is patched at once and then renewed. A picked picture also goes into the draft
 * and becomes part of the profile only by saving.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { getCurrentUser, updateCurrentUser, type User } from '@/api/client/currentUser'
import { addressOf, type Place } from '@/api/places'
import { renewUser } from '@/api/session'
import { pickFiles, types } from '@/platform/filePicker'
import { goBack, rememberPage } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { useDraft } from '@/ui'
import { ADDRESS, draftOf, profileBody, typedAddress, type ProfileDraft } from './rules'

export type EditProfileOptions = {
  profile: User
  query: ReturnType<typeof queries.auth.useCurrentUserProfile>
}

/** The user's own profile, being edited. */
export function useEditProfile({ profile, query }: EditProfileOptions) {
  const { isTalent } = useUserSettingsContext()
  // Fetched for talents only, since the services field is shown to nobody else.
  const services = queries.services.useFetchServicesList({ all: true }, { enabled: isTalent })
  const update = mutations.auth.useUpdateUserProfile()
  const sign = mutations.files.useSignFile()
  const edited = useDraft(String(profile.id), query, draftOf, ADDRESS)
  // Where the draft holds no form, the fields show the profile itself.
  const draft = edited.form ?? draftOf(profile)
  const [isNameMissing, setIsNameMissing] = useState(false)
  const [isUploading, setIsUploading] = useState(false)

  // Works on the form as it is at that moment, not on the draft of this render, so two quick
  // changes to different fields both stay.
  const change = (changes: Partial<ProfileDraft>) => edited.change((current) => ({ ...current, ...changes }))

  /** The name and the picture stand on many pages, and what isn't offered any more is gone; all else follows once it is read. */
  async function takeOver({ name, avatar_url, avatar_path }: Partial<User> = {}) {
    const user = getCurrentUser()
    // The user is read again after the save, as somebody else or nobody may be signed in by then;
    // in that case nothing is written.
    if (user?.id !== profile.id) return
    // If service 2 was unticked, its records go for all departments at once.
    const isOffered = ({ service_id }: { service_id: number }) => service_id in draft.services
    const department_talent_services = user.department_talent_services?.filter(isOffered)
    // The returned name comes first, then the typed one. The picture's url and path change only
    // together, and only if a url came back.
    await updateCurrentUser({
      ...user,
      name: name ?? draft.name.trim(),
      department_talent_services,
      ...(avatar_url && { avatar_url, avatar_path }),
    })
    // Comes last, because the copy taken above would otherwise overwrite what was renewed.
    await renewUser()
  }

  return {
    states: {
      draft,
      isTalent,
      isNameMissing,
      isUploading,
      isSaving: edited.isSaving,
      isChanged: edited.isChanged,
    },
    apis: { services },
    eventHandlers: {
      change,
      typeName(name: string) {
        setIsNameMissing(false)
        change({ name })
      },
      typeAddress: (address: string) => change({ address: typedAddress(draft.address, address) }),
      // Merging keeps the record's id, unless the place brings one of its own.
      pickAddress: (place: Place) => change({ address: { ...draft.address, ...addressOf(place) } }),
      changeAddress: (fields: { town: string } | { postcode: string }) =>
        change({ address: { ...draft.address, ...fields } }),

      async uploadPicture() {
        const [file] = await pickFiles([types.images])
        if (!file) return
        setIsUploading(true)
        const request = { file, bucket: settings.BUCKET_NAME, content_type: file.type, expires: '', visibility: '' }
        const signed = await sign.mutateAsync(request)
        setIsUploading(false)
        // The local uri lets the form show the picture before saving; takeOver later uses only the
        // url that comes back.
        if (signed) change({ avatar_file: { key: signed.key, name: file.name }, avatar_url: file.uri })
      },

      /** Takes the profile as it is now in place of what was typed until then. */
      async reload() {
        const { isSuccess } = await query.refetch()
        // After a failed refetch the draft is kept.
        if (isSuccess) edited.drop(draft)
      },

      async save() {
        // A name of nothing but spaces counts as missing, and nothing is sent.
        if (!draft.name.trim()) return setIsNameMissing(true)
        // Taken before the save starts, since the user can leave while it runs. Going back then
        // would close a different page.
        const isStillInFront = rememberPage()
        await edited.save((form, latest) => {
          // Until the list of services has loaded, profileBody leaves them out of the request.
          const known = { isTalent, areServicesLoaded: Boolean(services.data) }
          return helpers.submit(update, profileBody(latest, form, known), {
            successTitle: 'brv_label_profile_updated_successfully',
            errorTitle: 'brv_label_some_error_occurred_while_updating_profile',
            onSuccess: ({ data }) => void takeOver(data?.user),
            goOn: () => isStillInFront() && goBack(),
          })
        })
      },
    },
  }
}
