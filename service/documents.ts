// Small real documents, written by hand: for seeded files, pictures and exports.
import { crc32, deflateSync } from 'node:zlib'

/**
 * Builds small DOCX, XLSX, PDF and PNG files in memory and returns each as a Buffer, with only the
 * checksum and deflate of zlib as help. The two office builders write XML parts, `officeFile` adds
 * the parts that tie a package together, and `zip` packs the result; `pdf` and `png` lay out their
 * bytes themselves. All these formats store lengths, offsets or checksums of their contents, so
 * contents are finished before the frame around them is written. Nothing is kept between calls and
 * no clock is read.
 */
const escapeXml = (text: string) => text.replace(/[<>&"]/g, (sign) => `&#${sign.charCodeAt(0)};`)

function zip(files: { [name: string]: string }): Buffer {
  const parts: Buffer[] = []
  const directory: Buffer[] = []
  let offset = 0
  for (const [name, content] of Object.entries(files)) {
    // Sizes and offsets must count bytes, so both texts become buffers before anything is
    // measured.
    const [title, data] = [Buffer.from(name), Buffer.from(content)]
    // Version, flags, no compression, no time, 1 January 1980, checksum, both sizes, length of the name, no extras.
    const about = Buffer.alloc(26)
    about.writeUInt16LE(20, 0)
    about.writeUInt16LE(0x21, 8)
    about.writeUInt32LE(crc32(data), 10)
    about.writeUInt32LE(data.length, 14)
    about.writeUInt32LE(data.length, 18)
    about.writeUInt16LE(title.length, 22)
    // The same 26 bytes serve the local header here and the directory entry below, which only puts
    // two more version bytes before them and 14 bytes after them.
    const local = Buffer.concat([Buffer.from('PK\x03\x04'), about, title, data])
    const place = Buffer.alloc(14)
    // Where the local header of this file starts. The rest of `place` stays zero: no comment,
    // first disk, no attributes.
    place.writeUInt32LE(offset, 10)
    directory.push(Buffer.concat([Buffer.from('PK\x01\x02\x14\x00'), about, place, title]))
    parts.push(local)
    offset += local.length
  }
  const entries = Buffer.concat(directory)
  const end = Buffer.alloc(18)
  end.writeUInt16LE(directory.length, 4)
  end.writeUInt16LE(directory.length, 6)
  end.writeUInt32LE(entries.length, 8)
  // After the loop `offset` is the length of all parts together, which is exactly where the
  // directory begins.
  end.writeUInt32LE(offset, 12)
  return Buffer.concat([...parts, entries, Buffer.from('PK\x05\x06'), end])
}

/**
 * An XML declaration must be the very first thing in a part, so templates start with it and put
 * nothing before it.
 */
const XML = '<?xml version="1.0" encoding="UTF-8" standalone="yes"?>'
const OFFICE = 'http://schemas.openxmlformats.org'

/** What every office document needs around its main part. */
const officeFile = (main: string, type: string, parts: { [name: string]: string }, types = '') =>
  zip({
    '[Content_Types].xml': `${XML}<Types xmlns="${OFFICE}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/><Override PartName="/${main}" ContentType="application/vnd.openxmlformats-officedocument.${type}.main+xml"/>${types}</Types>`,
    '_rels/.rels': `${XML}<Relationships xmlns="${OFFICE}/package/2006/relationships"><Relationship Id="rId1" Type="${OFFICE}/officeDocument/2006/relationships/officeDocument" Target="${main}"/></Relationships>`,
    ...parts,
  })

export function docx(paragraphs: string[]): Buffer {
  // Escaping turns `a < b` into `a &#60; b`; a bare sign would break the whole part.
  const body = paragraphs.map((text) => `<w:p><w:r><w:t>${escapeXml(text)}</w:t></w:r></w:p>`).join('')
  return officeFile('word/document.xml', 'wordprocessingml.document', {
    'word/document.xml': `${XML}<w:document xmlns:w="${OFFICE}/wordprocessingml/2006/main"><w:body>${body}</w:body></w:document>`,
  })
}

/** A workbook with one sheet; the first row holds the titles. */
export function xlsx(rows: (string | number | null)[][]): Buffer {
  // Numbers stay numeric cells. Texts stand inline, which spares a table of shared strings, and
  // null becomes an empty text so that later values keep their column: cells carry no reference
  // and count by position.
  const cell = (value: string | number | null) =>
    typeof value === 'number'
      ? `<c><v>${value}</v></c>`
      : `<c t="inlineStr"><is><t xml:space="preserve">${escapeXml(value ?? '')}</t></is></c>`
  const sheet = rows.map((row) => `<row>${row.map(cell).join('')}</row>`).join('')
  const spreadsheet = `${OFFICE}/spreadsheetml/2006/main`
  // The sheet is found in steps: the package points to the workbook, the workbook names `rId1`,
  // and its own relationships lead from there to the sheet. The sheet also needs its own content
  // type, as the default for xml is a general one.
  return officeFile(
    'xl/workbook.xml',
    'spreadsheetml.sheet',
    {
      'xl/workbook.xml': `${XML}<workbook xmlns="${spreadsheet}" xmlns:r="${OFFICE}/officeDocument/2006/relationships"><sheets><sheet name="Export" sheetId="1" r:id="rId1"/></sheets></workbook>`,
      'xl/_rels/workbook.xml.rels': `${XML}<Relationships xmlns="${OFFICE}/package/2006/relationships"><Relationship Id="rId1" Type="${OFFICE}/officeDocument/2006/relationships/worksheet" Target="worksheets/sheet1.xml"/></Relationships>`,
      'xl/worksheets/sheet1.xml': `${XML}<worksheet xmlns="${spreadsheet}"><sheetData>${sheet}</sheetData></worksheet>`,
    },
    '<Override PartName="/xl/worksheets/sheet1.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.worksheet+xml"/>',
  )
}

/** One page of plain lines. */
export function pdf(lines: string[]): Buffer {
  // Brackets delimit a PDF string and the backslash escapes, so `a (b)` is written as `a \(b\)`.
  const escaped = lines.map((line) => line.replace(/[\\()]/g, '\\$&'))
  // The first line sits at height 760 and each `T*` goes down by the leading of 24, so the second
  // is at 736.
  const text = `BT /F1 16 Tf 24 TL 60 760 Td ${escaped.map((line) => `(${line}) Tj T*`).join(' ')} ET`
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${text.length}>>\nstream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica/Encoding/WinAnsiEncoding>>',
  ]
  let file = '%PDF-1.4\n'
  // The offset is taken before the object is appended. The first object follows the 9 characters
  // of the header, giving `0000000009 00000 n `; with its line end an entry must be exactly 20
  // bytes.
  const offsets = objects.map((object, index) => {
    const offset = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(offset).padStart(10, '0')} 00000 n \n`
  })
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${offsets.join('')}`
  const trailer = `trailer\n<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`
  // Latin1 writes one byte per character, which makes the string lengths used for the stream, the
  // offsets and `startxref` true byte counts.
  return Buffer.from(file + table + trailer, 'latin1')
}

type Colour = [red: number, green: number, blue: number]

/** A square of one colour. */
export function png(colour: Colour, size = 64): Buffer {
  // The length counts the data alone, while the checksum covers type and data; that is why the
  // frame is cut in two around them.
  const chunk = (type: string, data: Buffer) => {
    const named = Buffer.concat([Buffer.from(type), data])
    const frame = Buffer.alloc(8)
    frame.writeUInt32BE(data.length, 0)
    frame.writeUInt32BE(crc32(named), 4)
    return Buffer.concat([frame.subarray(0, 4), named, frame.subarray(4)])
  }
  const header = Buffer.alloc(13)
  header.writeUInt32BE(size, 0)
  header.writeUInt32BE(size, 4)
  // Eight bits per channel, plain RGB; the three bytes left at zero mean standard compression,
  // standard filtering and no interlacing.
  header.set([8, 2], 8)
  // Each row starts with a filter byte, 0 for none: 1 + 64 × 3 = 193 bytes at the default size.
  const row = Buffer.from([0, ...Array.from({ length: size }, () => colour).flat()])
  const pixels = deflateSync(Buffer.concat(Array.from({ length: size }, () => row)))
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('IDAT', pixels),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/** A soft colour that belongs to this name. */
export function colourOf(name: string): Colour {
  const seed = crc32(Buffer.from(name))
  // Takes one byte of the checksum per channel and moves it into 90 to 209: a byte of 200 gives 90
  // + 80 = 170. The same name gives the same colour.
  return [0, 8, 16].map((shift) => 90 + (((seed >> shift) & 255) % 120)) as Colour
}
