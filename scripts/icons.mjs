// Draws the app's mark as icon and splash picture. To run again when the mark changes: `node scripts/icons.mjs`
import { join } from 'node:path'
import { chromium as browsers } from '@playwright/test'
import { chromium, root } from './tools.mjs'

const SIZE = 1024
const [BLUE, WHITE, NONE] = ['#007AFF', '#FFFFFF', 'none']

/** Android cuts a shape of its own out of the middle of the foreground, so the mark is smaller there. */
const PICTURES = {
  'icon.png': { width: 560, color: WHITE, ground: BLUE },
  'icon-foreground.png': { width: 380, color: WHITE, ground: NONE },
  'splash.png': { width: 740, color: BLUE, ground: NONE },
}

/** The mark has the measures of `Logo.tsx`: 72 by 52. */
const draw = ({ width, color, ground }) => `
  <style>body { margin: 0 }</style>
  <svg width="${SIZE}" height="${SIZE}" style="display: block">
    <rect width="100%" height="100%" fill="${ground}" />
    <g transform="translate(${SIZE / 2} ${SIZE / 2}) scale(${width / 72}) translate(-36 -26)" fill="${color}">
      <rect width="44" height="12" rx="6" />
      <rect x="20" y="20" width="52" height="12" rx="6" />
      <rect y="40" width="44" height="12" rx="6" />
    </g>
  </svg>`

const browser = await browsers.launch({ executablePath: await chromium(), chromiumSandbox: process.getuid?.() !== 0 })
const page = await browser.newPage({ viewport: { width: SIZE, height: SIZE } })
for (const [name, picture] of Object.entries(PICTURES)) {
  await page.setContent(draw(picture))
  await page.screenshot({ path: join(root, 'src/assets/images', name), omitBackground: true })
}
await browser.close()
