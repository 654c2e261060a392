import { Text, type TextProps } from './Text'

/** The look of a value in the right column of a `DetailRow`. */
export const DetailValue = (props: TextProps) => <Text size="size6" weight="semibold" color="default" {...props} />
