import type { StoredFile } from '@/api/files'

export type FileKind = 'pdf' | 'docx' | 'xlsx' | 'video' | 'image'

const MARKS = { pdf: 'pdf', doc: 'docx', spreadsheet: 'xlsx' } as const
const VIDEO = /^(video\/.*|mkv|mp4|avi|flv|mov|webm)$/i

/** Of a MIME type or an extension. What isn't known may be a picture. */
export function getFileType(type?: string | null): FileKind {
  const mark = (Object.keys(MARKS) as (keyof typeof MARKS)[]).find((part) => type?.includes(part))
  if (mark) return MARKS[mark]
  return VIDEO.test(type ?? '') ? 'video' : 'image'
}

/** The name under which a stored file is saved on a device. */
export const fileName = ({ display_name, type, name }: Pick<StoredFile, 'name'> & Partial<StoredFile>) =>
  display_name ? `${display_name}.${type}` : name
