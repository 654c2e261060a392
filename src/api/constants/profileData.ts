const review = {
  ratingCount: 4,
  user: 'Example Reviewer',
  title: 'Reliable',
  comment: 'Everything was well prepared. We were glad to work here.',
  createdAt: '01-02-2021',
}

/** Demo reviews, shown until the server has real ones. */
export const profileData: readonly Readonly<typeof review>[] = Array.from({ length: 6 }, () => review)
