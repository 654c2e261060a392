// A font is fetched when a text first needs it; until then the text shows in the browser's own.
const FACES = {
  'Nunito-Regular': require('../assets/fonts/Nunito-Regular.ttf'),
  'Nunito-SemiBold': require('../assets/fonts/Nunito-SemiBold.ttf'),
  'Nunito-Bold': require('../assets/fonts/Nunito-Bold.ttf'),
  'Nunito-Light': require('../assets/fonts/Nunito-Light.ttf'),
}

export function loadFonts() {
  for (const [name, address] of Object.entries(FACES)) {
    document.fonts.add(new FontFace(name, `url(${address})`, { display: 'swap' }))
  }
}
