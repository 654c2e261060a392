/*
 * Draws a link that switches between more and less; it holds no state, so the caller keeps
 * `isOpen` and stores the flipped value that `onChange` hands over.
 */
import { useT } from '@/i18n'
import { globalStyles, Link } from '@/ui'

type ShowMoreButtonProps = { isOpen: boolean; onChange: (isOpen: boolean) => void }

/** Shows the rest of something long, or hides it again. */
export function ShowMoreButton({ isOpen, onChange }: ShowMoreButtonProps) {
  const t = useT()
  return (
    <Link
      accessibilityRole="button"
      aria-expanded={isOpen}
      underline
      weight="semibold"
      text={t(isOpen ? 'brv_label_show_less' : 'brv_label_show_more')}
      onPress={() => onChange(!isOpen)}
      style={globalStyles.textRight}
    />
  )
}
