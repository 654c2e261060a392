import { xlsx } from '../documents'
import type { Database } from '../frame/database'

const XLSX = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'

/** Keeps a table as a spreadsheet and answers its path in the storage. */
export const storeSpreadsheet = (db: Database, titles: string[], rows: (string | number | null)[][]) =>
  db.shared.store(XLSX, xlsx([titles, ...rows]))
