/** Hears the Escape key. */
export function onBack(handler: () => void) {
  const press = (event: KeyboardEvent) => {
    if (event.key === 'Escape' && !event.isComposing) handler()
  }
  // Heard on its way down: text fields keep their keys from everybody above them.
  document.addEventListener('keydown', press, true)
  return () => document.removeEventListener('keydown', press, true)
}
