/** What the server says when she makes something for a journey. */
export const luggage_making = { bad: 0, short: 1, poor: 2, done: 3 } as const
