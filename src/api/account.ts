// The user's own account: the session, the profile and the passwords.
import { useMutation, type UseQueryOptions } from '@tanstack/react-query'
import { t, type Language } from '@/i18n'
import { read, refusedBy, send, type Test } from './client/answers'
import { isSomebodySignedIn, useCurrentUser, type User } from './client/currentUser'
import { endSession } from './client/endSession'
import { useRecord } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { sessionSignal } from './client/sessionSignal'
import { useChange } from './client/useChange'
import { layOver } from './helpers/cache'
import { tellLocale } from './locale'
import type { WithUser } from './session'

export * from './session'
export { useCurrentUser }

/**
 * Relations that are asked for with each read of the profile. They are joined by commas, with the
 * caller's own `includes` behind them.
 */
const FULL_PROFILE_INCLUDES = [
  'roles',
  'departments',
  'departments.company',
  'departments.company.municipality',
  'talentDepartments',
  'userAddresses',
  'userContactNumbers',
  'industries',
  'departmentTalentServices',
  'userNotificationEmails',
  'userNotificationPreferences.notificationTemplate',
  'departmentTalentServices.service',
  'departmentTalentAnswers.serviceQuestionAnswer',
  'averageFeedbackRating',
  'managed_municipalities',
  'managed_departments',
  'managed_companies',
  'managedCompanies.municipality',
  'managedDepartments.company',
  'managedDepartments.company.municipality',
  'talentGroupMembers.talentGroup',
]

/**
 * First part of the key of each cached profile, whatever includes follow. `useUpdateUserProfile`
 * uses it to name the profiles that its change concerns.
 */
const PROFILE = 'current_user_profile'

type ProfileOptions = { id?: number | null; includes?: string[] }
type ProfileQuery = Omit<Partial<UseQueryOptions<User, ApiResponse>>, 'enabled'> & { enabled?: boolean }

/** The whole profile, read anew whenever it is first shown. Fails while the e-mail address is not verified, too. */
export function useCurrentUserProfile({ id, includes = [] }: ProfileOptions = {}, options: ProfileQuery = {}) {
  // The id only decides whether to read at all; neither the key nor the URL contains it. Extra
  // includes are part of the key, so a profile read with them is cached apart from one without.
  // `options` is spread last and therefore wins: an `enabled` passed there replaces the check of
  // the id.
  return useRecord<User, ApiResponse>({
    queryKey: [PROFILE, ...includes],
    async queryFn() {
      const answer = await read<WithUser>(`profile/?include=${[...FULL_PROFILE_INCLUDES, ...includes].join(',')}`)
      const user = answer.data?.user
      // The message counts even where a user came along with it. The whole answer is thrown, so it
      // becomes the query's `error` and its message can still be read there.
      if (!user || answer.message?.includes('not verified')) throw answer
      return user
    },
    staleTime: 0,
    gcTime: 0,
    enabled: Boolean(id),
    ...options,
  })
}

export type ProfileForm = Partial<Pick<User, 'name' | 'gender' | 'email' | 'avatar_file' | 'avatar_url'>> & {
  changesMade?: boolean
  phone?: string
  avatar?: object
  addresses?: unknown[]
  departments?: number[]
  talent_departments?: number[]
  services?: { id: number; questions: { question_id: number; answer_ids: number[] }[] }[]
}

export const useUpdateUserProfile = () =>
  useChange('edit profile', {
    mutationFn: (payload: ProfileForm) => send<WithUser>({ url: 'profile', method: 'put', payload }),
    // In another role the same person may see themselves among the talents.
    makesOld: ['users', 'internal-pool', 'internal-pool-services', PROFILE],
    // Lays the answered fields over the cached profile, which keeps the relations that the answer
    // leaves out. Where nothing is cached nothing is made up, and an answer without a user changes
    // no field.
    show: (_, { data }) => layOver<User>([PROFILE], (user) => user && { ...user, ...data?.user }),
  })

export function useUpdateUserLocale() {
  const { data: user } = useCurrentUser()
  return useMutation({
    // The language on the device is switched either way.
    meta: { errorTitle: 'brv_label_mails_keep_language' },
    // With nobody signed in nothing is sent, and the mutation still succeeds.
    mutationFn: async ({ locale }: { locale: Language }) => user && tellLocale({ userId: user.id, locale }),
  })
}

export const useSendVerificationEmail = () =>
  useMutation({ mutationFn: () => send({ url: 'email/resend', kind: 'change' }) })

export const useResetPasswordReq = () =>
  useMutation({
    mutationFn: (payload: { email: string }) =>
      send({ url: 'forgot-password', method: 'post', payload, shouldAuth: false }),
  })

export type NewPassword = { email: string; token: string; password: string; password_confirmation: string }

/** Sets the password of a reset link. Whoever is signed in on this phone isn't any more: they may be why it was reset. */
export const useChangePasswordReq = () =>
  useMutation({
    async mutationFn(payload: NewPassword) {
      // Has to be taken before the request goes out. Only then does `aborted` tell afterwards
      // whether the session that was there at the start has ended in the meantime.
      const session = sessionSignal()
      // Decides what `send` itself rejects. An answer with status 400 in which `refusedBy.errors`
      // finds nothing comes back and meets the check of `success` below, while one with 500 is
      // rejected at once.
      const isRefused: Test = (answer, httpStatus) => refusedBy.errors(answer) || httpStatus >= 500
      const answer = await send({ url: 'reset-password', method: 'post', payload, shouldAuth: false }, isRefused)
      // Anything but a literal true fails, a missing `success` too. The message is put under
      // `token` in the shape of a field's errors, and replaces any `errors` that the answer had.
      if (answer.success !== true) throw { ...answer, errors: { token: [t('The token was invalid.')] } }
      // Who has signed in while this was under way stays.
      if (!session.aborted) await endSession(await isSomebodySignedIn())
      return answer
    },
  })

export type PasswordChange = { password: string; new_password: string; new_password_confirmation: string }

export const useChangePassword = () =>
  useMutation({ mutationFn: (payload: PasswordChange) => send({ url: 'profile/password', method: 'put', payload }) })
