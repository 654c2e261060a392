// All data of one side (live or sandbox): plain tables in memory.
import type * as Bookings from '../records/bookings'
import type * as People from '../records/people'
import type * as Time from '../records/time'
import { refusals } from './answers'
import type { Shared } from './shared'
import type { Stamp } from './time'

/** What a new record needs: the table gives it an id and the time of its creation, unless it brings them. */
export type New<Item extends People.Row> = Omit<Item, keyof People.Row> & Partial<People.Row>

/** Hands out numbers; one counter may serve several tables. */
export class Ids {
  constructor(private last = 0) {}

  next = () => ++this.last
  taken = (id: number) => {
    this.last = Math.max(this.last, id)
    return id
  }
}

export class Table<Item extends People.Row> {
  private rows = new Map<number, Item>()

  constructor(
    private now: () => Stamp,
    private ids = new Ids(),
  ) {}

  add(fields: New<Item>): Item {
    const id = fields.id === undefined ? this.ids.next() : this.ids.taken(fields.id)
    // Not spread: the engine would give every record a shape of its own, and lists would be read ten times slower.
    const record = Object.assign({ id, created_at: this.now() }, fields, { id }) as unknown as Item
    this.rows.set(id, record)
    return record
  }

  find = (id: number | null | undefined) => (id ? this.rows.get(id) : undefined)

  /** The record, or the answer "Not found." */
  get(id: number): Item {
    const record = this.rows.get(id)
    if (!record) throw refusals.notFound()
    return record
  }

  /** `for (const booking of db.bookings)` */
  [Symbol.iterator] = () => this.rows.values()

  all = () => [...this.rows.values()]
  where = (test: (record: Item) => boolean) => this.all().filter(test)

  first(test: (record: Item) => boolean): Item | undefined {
    for (const record of this) if (test(record)) return record
    return undefined
  }

  /** The records with these ids, in that order; unknown ones are left out. */
  pick = (ids: number[]) => ids.flatMap((id) => this.rows.get(id) ?? [])
  remove = (id: number) => this.rows.delete(id)

  get size() {
    return this.rows.size
  }
}

export class Database {
  /** Numbers for what is stored inside of records: timeslots, breaks, leave days. Far above those of the tables. */
  private partIds = new Ids(100_000)

  users: Table<People.User>

  constructor(
    readonly side: 'live' | 'sandbox',
    /** Clock, tokens, stored bytes, mails: what both sides have in common. */
    readonly shared: Shared,
  ) {
    // A token names its user on both sides, so no two people may ever share a number.
    this.users = this.table(shared.userIds)
  }

  get now(): Stamp {
    return this.shared.clock.now
  }

  get today() {
    return this.shared.clock.today
  }

  /** A record inside of another one: the same as `Table.add`, without a table. */
  part<Fields extends object>(fields: Fields): Fields & People.Row {
    return { id: this.partIds.next(), created_at: this.now, ...fields }
  }

  /** The department that each user looked at last. */
  activeDepartments = new Map<number, number>()
  /** Codes of the links that verify an e-mail address. */
  verifications = new Map<string, number>()
  passwordResets: { email: string; token: string; expiresAt: number }[] = []

  private table = <Item extends People.Row>(ids?: Ids) => new Table<Item>(() => this.now, ids)

  municipalities = this.table<People.Municipality>()
  companies = this.table<People.Company>()
  departments = this.table<People.Department>()
  locationManagers = this.table<People.LocationManager>()
  confirmationFillSettings = this.table<People.ConfirmationFillSetting>()
  services = this.table<People.Service>()
  talentGroups = this.table<People.TalentGroup>()
  userComments = this.table<People.UserComment>()
  files = this.table<People.StoredFile>()
  invitationTemplates = this.table<People.InvitationTemplate>()
  invitations = this.table<People.Invitation>()
  notificationTemplates = this.table<People.NotificationTemplate>()
  notifications = this.table<People.Notification>()

  bookings = this.table<Bookings.Booking>()
  bookingGroups = this.table<Bookings.BookingGroup>()
  proposals = this.table<Bookings.Proposal>()
  interviewRequests = this.table<Bookings.InterviewRequest>()
  interviews = this.table<Bookings.Interview>()
  bookingPrefills = this.table<Bookings.BookingPrefill>()
  customResourcePools = this.table<Bookings.CustomResourcePool>()
  chatRooms = this.table<Bookings.ChatRoom>()
  sickLeaveHandlings = this.table<Bookings.SickLeaveHandling>()

  timeSheets = this.table<Time.TimeSheet>()
  timeSheetSettings = this.table<Time.TimeSheetSetting>()
  shiftSettings = this.table<Time.ShiftSetting>()
  holidayTypes = this.table<Time.HolidayType>()
  workingRules = this.table<Time.WorkingRule>()
  holidayRequests = this.table<Time.HolidayRequest>()
  sickLeaveSettings = this.table<Time.SickLeaveSetting>()
  triggerSettings = this.table<Time.TriggerSetting>()
  unavailableTimes = this.table<Time.UnavailableTime>()
  bookingChangeRequests = this.table<Time.BookingChangeRequest>()
  shiftManagers = this.table<Time.ShiftManager>()
  shiftChangeRequests = this.table<Time.ShiftChangeRequest>()
}
