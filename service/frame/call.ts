// One request as its endpoint sees it: who calls, in which role, with which rights, and what was sent.
import { ROLES, type User } from '../records/people'
import { refusals } from './answers'
import type { Database } from './database'
import type { Asked } from './relations'
import { belongsTo, managedDepartments } from './rights'

/** The names that a path puts into `params`: "departments/:id" has `id`. All of them are numbers. */
type ParamsOf<Path extends string> = string extends Path
  ? string
  : Path extends `${string}:${infer Name}/${infer Rest}`
    ? Name | ParamsOf<Rest>
    : Path extends `${string}:${infer Name}`
      ? Name
      : never

type Request = {
  /** Already decoded; see `filter` for the filters. */
  query: URLSearchParams
  body: unknown
  asked: Asked
  /** The address under which the caller reached the service. */
  origin: string
  /** The address of the app in the browser, where the call came from there. */
  appOrigin: string
  params: Record<string, number>
  role: number
}

const EMPTY_VALUES = ['', 'null', 'undefined']

export class Call<Path extends string = string> {
  readonly query: URLSearchParams
  readonly body: unknown
  /** The relations that the answer brings. */
  readonly asked: Asked
  readonly origin: string
  readonly appOrigin: string
  readonly params: Record<ParamsOf<Path>, number>
  private reading?: Set<number>

  constructor(
    readonly db: Database,
    private user: User | undefined,
    private request: Request,
  ) {
    this.query = request.query
    this.body = request.body
    this.asked = request.asked
    this.origin = request.origin
    this.appOrigin = request.appOrigin
    this.params = request.params as Record<ParamsOf<Path>, number>
    this.rememberDepartment()
  }

  get now() {
    return this.db.now
  }

  get isSignedIn() {
    return Boolean(this.user)
  }

  get caller(): User {
    if (!this.user) throw refusals.notSignedIn()
    return this.user
  }

  /** The role that the caller asks for and holds, else the first one. */
  get role(): number {
    const { roles } = this.caller
    return roles.includes(this.request.role) ? this.request.role : (roles[0] ?? 0)
  }

  get isTalent() {
    return this.role === ROLES.talent
  }

  /** The values of `filter[name]`, or null when it doesn't filter. */
  filter(name: string): string[] | null {
    const sent = this.query.getAll(`filter[${name}]`).flatMap((value) => value.split(','))
    const values = sent.map((value) => value.trim()).filter((value) => !EMPTY_VALUES.includes(value))
    return values.length ? values : null
  }

  /** The first value of `filter[name]` as a number. */
  filterId(name: string): number | null {
    return Number(this.filter(name)?.[0]) || null
  }

  /** For calls that name no department: the last one that the caller filtered by, else the first own one. */
  get activeDepartmentId(): number {
    const { id, department_ids, talent_department_ids } = this.caller
    return this.db.activeDepartments.get(id) ?? department_ids[0] ?? talent_department_ids[0] ?? 0
  }

  /** The department that this call is about. */
  get departmentId(): number {
    return this.filterId('department_id') ?? this.activeDepartmentId
  }

  private rememberDepartment() {
    const departmentId = this.filterId('department_id')
    if (this.user && departmentId && belongsTo(this.user, departmentId)) {
      this.db.activeDepartments.set(this.user.id, departmentId)
    }
  }

  manages = (departmentId: number | null | undefined) =>
    managedDepartments(this.db, this.caller).some((department) => department.id === departmentId)

  /** Refuses whoever has no right to what they ask for. */
  require(isAllowed: boolean) {
    if (!isAllowed) throw refusals.forbidden()
  }

  requireManager(...departmentIds: (number | null | undefined)[]) {
    this.require(departmentIds.some(this.manages))
  }

  requireSelf(userId: number) {
    this.require(userId === this.caller.id)
  }

  /** The person themselves, or who manages a department of theirs. */
  requireManagerOf(user: User) {
    if (user.id !== this.caller.id) this.requireManager(...user.department_ids, ...user.talent_department_ids)
  }

  /** May the caller, who is no talent, read lists of this department? */
  reads(departmentId: number | null | undefined) {
    if (this.role === ROLES.admin) return true
    this.reading ??= new Set([
      ...this.caller.department_ids,
      ...managedDepartments(this.db, this.caller).map((department) => department.id),
    ])
    return Boolean(departmentId) && this.reading.has(Number(departmentId))
  }

  /** What a list shows: a talent own records, others those of their departments. */
  lists(ownerId: number | null | undefined, ...departmentIds: (number | null | undefined)[]) {
    return this.isTalent ? ownerId === this.caller.id : departmentIds.some((id) => this.reads(id))
  }

  /** A single record is open to whoever finds it in a list, and to colleagues of its department. */
  requireReader(ownerId: number | null | undefined, ...departmentIds: (number | null | undefined)[]) {
    const isColleague = departmentIds.some((id) => belongsTo(this.caller, id))
    this.require(isColleague || this.lists(ownerId, ...departmentIds))
  }
}
