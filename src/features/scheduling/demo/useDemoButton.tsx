import { tell } from '@/platform/messages'
import { Link, useHeaderRight } from '@/ui'

/** "Save" or "Add" on the right of the header of a page with fixed content: it only says so. */
export const useDemoButton = (text: 'Save' | 'Add') =>
  useHeaderRight(
    <Link
      accessibilityRole="button"
      text={text}
      size="size5"
      weight="semibold"
      onPress={() => tell(`${text.toLowerCase()}!`)}
    />,
  )
