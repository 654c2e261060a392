import type { StoredFile } from '@/api/files'

export type FileKind = 'pdf' | 'docx' | 'xlsx' | 'image'

const MARKS = { pdf: 'pdf', doc: 'docx', spreadsheet: 'xlsx' } as const

/** Of a MIME type or an extension. What isn't known may be a picture. */
export function getFileType(type?: string | null): FileKind {
  const mark = (Object.keys(MARKS) as (keyof typeof MARKS)[]).find((part) => type?.includes(part))
  return mark ? MARKS[mark] : 'image'
}

/** The name under which a stored file is saved on a device. */
export const fileName = ({ display_name, type, name }: Pick<StoredFile, 'display_name' | 'type' | 'name'>) =>
  display_name ? `${display_name}.${type}` : name
