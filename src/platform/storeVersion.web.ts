// A browser always has the version that its server serves.
export const hasNewerVersion = async () => false
export const openStorePage = async () => {}
