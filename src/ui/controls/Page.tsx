import type { ComponentProps } from 'react'
import { LOW_WINDOW } from '../hooks/useRoomForBar'
import { FormScroll } from '../inputs/FormScroll'
import globalStyles from '../theme/globalStyles'
import { ListPage } from './ListPage'

type PageProps = ComponentProps<typeof FormScroll> & Pick<ComponentProps<typeof ListPage>, 'footer'>

/**
 * A screen that scrolls: above the keyboard, and to the first field that turns out to be wrong. Its `footer` stays where it
 * is: `<Page footer={<Footer><Button .. /></Footer>}>`.
 */
export const Page = ({ footer, contentContainerStyle, ...scroll }: PageProps) => (
  <ListPage footer={footer} risesFrom={LOW_WINDOW}>
    <FormScroll {...scroll} contentContainerStyle={[globalStyles.padding16, contentContainerStyle]} />
  </ListPage>
)
