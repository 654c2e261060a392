/*
 * Holds the pictures and texts of the walkthrough, in the order in which they are swiped. The
 * pager draws one slide and one dot for each entry.
 */
import type { ImageSourcePropType } from 'react-native'

/**
 * The title is also the React key of the slide and of its dot, so no two pages may share one. Both
 * texts are shown as they stand, without a lookup in the translations.
 */
export type WalkthroughPage = { infoGraph: ImageSourcePropType; title: string; subtitle: string }

/** The walkthrough is in Swedish in every language. */
export const PAGES: WalkthroughPage[] = [
  {
    infoGraph: require('../../assets/walkthroughs/slide-1.png'),
    title: 'Relevanta förfrågningar',
    subtitle:
      'Förfrågningar når bara dem som passar, tack vare filter och kompetenskort som väger in tillgänglighet, kompetens och önskemål.',
  },
  {
    infoGraph: require('../../assets/walkthroughs/slide-2.png'),
    title: 'En plattform för alla',
    subtitle:
      'Kunder, personal och leverantörer möts på en plattform, och en inloggning räcker för flera arbetsgivare. Kunder skickar förfrågningar till externa leverantörer direkt i systemet.',
  },
  {
    infoGraph: require('../../assets/walkthroughs/slide-3.png'),
    title: 'Kommunikation och feedback',
    subtitle:
      'En plattform för kommunikation och feedback som visar hur nöjda företag och personal är med varandra. Här byter kollegor också pass.',
  },
]
