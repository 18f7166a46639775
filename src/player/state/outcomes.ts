/** What the server may say to requests about her bag and her role. */

export const item_exchange = { refused: 0, done: 1, short: 2 } as const

export const return_gift = { over: 0, early: 1, twice: 2, bad: 3, done: 4 } as const

export const recall_gift = { over: 0, bad: 1, twice: 2, early: 3, done: 4 } as const
