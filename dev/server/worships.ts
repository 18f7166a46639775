import { daily } from './daily'

/** Whether she has worshipped in the temple today. On the day on which the beast of worship comes she may do so again. */
export const worships = daily('temple_worships', () => ({ done: false }))
