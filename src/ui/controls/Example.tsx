import type { TextStyle } from 'react-native'
import { t, useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { theme } from '../theme/theme'
import { Text } from './Text'

const NOTE = 'Only an example: nothing here is saved.'

/** Stands above what the server has nothing for yet: nobody shall take it for their own data. */
export const ExampleNote = () => (
  <Text size="size7" weight="semibold" color="yellow5" align="center" text={useT()(NOTE)} style={styles.note} />
)

/** For its buttons, which would save or delete something. */
export const tellExample = () => tell(t(NOTE))

const styles = {
  note: { paddingVertical: 8, paddingHorizontal: 16, backgroundColor: theme.colors.palettes.yellow1 },
} satisfies Record<string, TextStyle>
