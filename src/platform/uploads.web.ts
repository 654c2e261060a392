import type { PickedFile } from './uploads.shared'

export async function putFile(url: string, { uri, file }: PickedFile, contentType: string): Promise<number> {
  const body = file ?? (await (await fetch(uri)).blob())
  const { status } = await fetch(url, { method: 'PUT', headers: { 'Content-Type': contentType }, body })
  return status
}
