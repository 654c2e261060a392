// Groups of talents, notes about them, and invitations of new ones.
import { refuse } from '../frame/answers'
import { flag, listOf, need, number, optional, text, whole } from '../frame/body'
import type { Database } from '../frame/database'
import { endpoints, gather } from '../frame/endpoints'
import { list, same } from '../frame/lists'
import { resource } from '../frame/resource'
import { talentGroup } from '../present/people'
import type { UserComment } from '../records/people'
import { managesPlace } from '../rules/places'
import { settingFilters } from '../rules/settings'

/**
 * Serves notes about talents, talent groups, invitation templates and invitations as one gathered
 * set of endpoints. Notes are described by rules for their table, fields and rights, while the
 * others have handlers of their own. Both of those that add a record check the caller's rights and
 * look for a duplicate first, so a refusal leaves nothing behind.
 */
const notes = resource({
  path: 'user-comments',
  name: 'user_comment',
  only: ['list', 'create', 'update'],
  table: (db) => db.userComments,
  present: (_: Database, comment: UserComment) => comment,
  fields: { talent_id: number, comment: text, is_viewable: flag },
  // The author comes from the caller; it is not among the fields read from the body.
  rest: ({ caller }) => ({ commented_by_id: caller.id }),
  // A note that is not viewable passes null instead of the talent's id, so being its subject does
  // not count as a reason to see it. A talent who is not found adds no departments.
  reads: (call, { talent_id, is_viewable }) =>
    call.lists(is_viewable ? talent_id : null, ...(call.db.users.find(talent_id)?.talent_department_ids ?? [])),
  writes: (call, { talent_id }) => call.requireManager(...call.db.users.get(talent_id).talent_department_ids),
  check: (note) => need(note, 'comment'),
  filters: same('talent_id'),
  sort: '-created_at',
})

const GROUP = {
  name: text,
  service_id: number,
  members: listOf(number),
  supervisors: listOf(number),
  department_id: optional(number),
  company_id: optional(number),
  municipality_id: optional(number),
}

const INVITATION = {
  recipient: text,
  service_id: optional(number),
  invitation_template_id: optional(number),
  message: text,
  notification_type: text,
}

export const talentCare = gather([
  notes,
  endpoints({
    'GET talent-groups': (call) =>
      list(
        call,
        'talent_groups',
        call.db.talentGroups.where((group) => managesPlace(call, group)),
        {
          filters: {
            ...same('department_id', 'company_id', 'municipality_id', 'service_id'),
            ...settingFilters('talent-groups'),
          },
          present: (group) => talentGroup(call.db, group),
        },
      ),

    'POST talent-groups': (call) => {
      const { db } = call
      // Members and supervisors are split off because they are stored under other names, as
      // member_ids and supervisor_ids.
      const { members, supervisors, ...group } = whole(call.body, GROUP)
      need(group, 'name')
      call.require(managesPlace(call, group))
      // All three ids must agree: a group of department 4 in company 2 is elsewhere than one of
      // company 2 alone.
      const isHere = (other: typeof group) =>
        other.department_id === group.department_id &&
        other.company_id === group.company_id &&
        other.municipality_id === group.municipality_id
      // "Nurses" and "nurses" clash within one place, yet both may exist in two places.
      const isTaken = db.talentGroups.first(
        (other) => isHere(other) && other.name.toLowerCase() === group.name.toLowerCase(),
      )
      if (isTaken) throw refuse('name', 'This name is taken.')
      const people = { member_ids: members, supervisor_ids: supervisors }
      return { talent_group: talentGroup(db, db.talentGroups.add({ ...group, ...people })) }
    },

    'GET invitation-templates': (call) =>
      list(call, 'invitation_templates', call.db.invitationTemplates.all(), { present: (template) => template }),

    'POST invite-talents': (call) => {
      const { db, activeDepartmentId } = call
      call.requireManager(activeDepartmentId)
      const invitation = whole(call.body, INVITATION)
      need(invitation, 'recipient')
      // Looks through all stored invitations, whichever department sent them, and ignores upper
      // and lower case.
      if (db.invitations.first(({ recipient }) => recipient.toLowerCase() === invitation.recipient.toLowerCase())) {
        throw refuse('recipient', 'This person has already been invited.')
      }
      db.invitations.add(invitation)
      db.shared.mail({ to: invitation.recipient, kind: 'invitation', link: '', text: invitation.message })
    },
  }),
])
