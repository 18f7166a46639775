/** What the server says where a request can fail in one way only. */
export const plain_outcome = { refused: 0, done: 1 } as const

/** The same, of answers that write a success as 0. */
export const error_code = { done: 0, refused: 1 } as const
