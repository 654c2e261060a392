import { Text } from './Text'

/** Stands above a card of settings. */
export const Title = ({ text }: { text: string }) => (
  <Text role="heading" size="size5" weight="semibold" color="blue5" text={text} />
)
