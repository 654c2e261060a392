/** On phones the app's fonts are part of the installed app. */
export function loadFonts() {}
