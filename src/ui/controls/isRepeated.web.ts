/** Whether a press may be the second half of a double one. The browser counts them. */
export const isRepeated = ({ nativeEvent }: { nativeEvent: unknown }) =>
  nativeEvent instanceof MouseEvent && nativeEvent.detail > 1
