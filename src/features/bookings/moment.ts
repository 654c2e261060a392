import { format } from '@/api/helpers/time'

/** "2024-03-05 at 08:00" */
export const asMoment = (time: string | undefined, pattern = 'YYYY-MM-DD [at] HH:mm') => format(time, pattern) || '--'

/** As rows have it: "05 Mar, 2024 @ 08:00" */
export const asRowMoment = (time: string | undefined) => asMoment(time, 'DD MMM, YYYY @ HH:mm')
