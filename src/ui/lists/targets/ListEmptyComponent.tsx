import { CardWrapper } from '../../controls/Card'
import { Text } from '../../controls/Text'

/** A card in place of the rows that aren't there yet. */
export const ListEmptyComponent = ({ value }: { value?: string }) => (
  <CardWrapper style={{ height: 160, alignItems: 'center', justifyContent: 'center', padding: 16 }}>
    <Text size="size5" weight="semibold" color="default" align="center" text={value} />
  </CardWrapper>
)
