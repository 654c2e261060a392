// A font is fetched when a text first needs it; until then the text shows in the browser's own.
const FACES = {
  'Nunito-Regular': [require('../assets/fonts/Nunito-Regular.ttf'), '400'],
  'Nunito-SemiBold': [require('../assets/fonts/Nunito-SemiBold.ttf'), '600'],
  'Nunito-Bold': [require('../assets/fonts/Nunito-Bold.ttf'), '700'],
  'Nunito-Light': [require('../assets/fonts/Nunito-Light.ttf'), '300'],
}

export function loadFonts() {
  for (const [name, [address, weight]] of Object.entries(FACES)) {
    document.fonts.add(new FontFace(name, `url(${address})`, { weight, display: 'swap' }))
  }
}
