// Puts the parts that the browser's PDF reader loads by itself where the app is served from.
import { cpSync } from 'node:fs'

for (const part of ['build/pdf.worker.min.mjs', 'standard_fonts', 'wasm'])
  cpSync(`node_modules/pdfjs-dist/${part}`, `public/pdf/${part}`, { recursive: true })
