import type { ReactNode } from 'react'
import { View } from 'react-native'
import globalStyles from '../theme/globalStyles'
import { DetailRow } from './DetailRow'

/** A white card of details: a heading with its rows. */
export const DetailCard = ({ heading, children }: { heading?: string; children?: ReactNode }) => (
  <View style={[globalStyles.bgWhite, globalStyles.padding16, globalStyles.marginTop8]}>
    {heading ? <DetailRow type="heading" label={heading} /> : null}
    {children}
  </View>
)
