import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { getCurrentUser, updateCurrentUser, type User } from '@/api/client/currentUser'
import { useFilledIn } from '@/api/helpers/filledIn'
import { addressOf, type Place } from '@/api/places'
import { takeOverProfile } from '@/api/session'
import { pickFiles, types } from '@/platform/filePicker'
import { goBack, rememberPage } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { draftOf, profileBody, typedAddress, type ProfileDraft } from './rules'

export type EditProfileOptions = {
  profile: User
  query: ReturnType<typeof queries.auth.useCurrentUserProfile>
}

type Edits = Partial<ProfileDraft>

/** What was typed after `earlier`. */
const later = (edits: Edits, earlier: Edits): Edits =>
  Object.fromEntries(Object.entries(edits).filter(([field, value]) => value !== earlier[field as keyof Edits]))

/** The user's own profile, being edited. */
export function useEditProfile({ profile, query }: EditProfileOptions) {
  const { isTalent } = useUserSettingsContext()
  const services = queries.services.useFetchServicesList({ all: true }, { enabled: isTalent })
  const update = mutations.auth.useUpdateUserProfile()
  const sign = mutations.files.useSignFile()
  // Over the profile as the server has it: an answer that comes late replaces nothing that was typed.
  const [edits, setEdits] = useState<Edits>({})
  useFilledIn(edits)
  const [isNameMissing, setIsNameMissing] = useState(false)
  const [isUploading, setIsUploading] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  const draft = { ...draftOf(profile), ...edits }

  const change = (changes: Edits) => setEdits((current) => ({ ...current, ...changes }))

  async function takeOverSaved() {
    const { data, isSuccess } = await query.refetch()
    const user = getCurrentUser()
    if (user?.id !== profile.id) return
    await (isSuccess ? takeOverProfile(data) : updateCurrentUser({ ...user, name: draft.name.trim() }))
  }

  return {
    states: {
      draft,
      isTalent,
      isNameMissing,
      isUploading,
      isSaving,
      isChanged: Object.keys(edits).length > 0,
    },
    apis: { services },
    eventHandlers: {
      change,
      typeName(name: string) {
        setIsNameMissing(false)
        change({ name })
      },
      typeAddress: (address: string) => change({ address: typedAddress(draft.address, address) }),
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
        if (signed) change({ avatar_file: { key: signed.key, name: file.name }, avatar_url: file.uri })
      },

      /** Takes the profile as it is now in place of what was typed until then. */
      async reload() {
        const { isSuccess } = await query.refetch()
        if (isSuccess) setEdits((current) => later(current, edits))
      },

      async save() {
        if (!draft.name.trim()) return setIsNameMissing(true)
        const isStillInFront = rememberPage()
        setIsSaving(true)
        const latest = await helpers.readAgain(query)
        if (!latest) return setIsSaving(false)
        const known = { isTalent, areServicesLoaded: Boolean(services.data) }
        const body = profileBody(latest, { ...draftOf(latest), ...edits }, known)
        const isSaved = await helpers.submit(update, body, {
          successTitle: 'brv_label_profile_updated_successfully',
          errorTitle: 'brv_label_some_error_occurred_while_updating_profile',
        })
        if (isSaved) {
          await takeOverSaved()
          if (isStillInFront()) goBack()
        }
        setIsSaving(false)
      },
    },
  }
}
