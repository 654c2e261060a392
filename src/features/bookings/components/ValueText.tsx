import { Text } from '@/ui'
import type { TextProps } from '@/ui/controls/Text'

/** The look of a value in the right column of an `Item`. */
export const ValueText = (props: TextProps) => <Text size="size6" weight="semibold" color="default" {...props} />
