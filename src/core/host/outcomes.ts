/** What the account server says to who wants a code by which another account can take over her role. */
export const transfer_code = { refused: 0, needless: 1, made: 2, made_3: 3 } as const

/** To who takes over an account by such a code. */
export const account_transfer = { failed: 0, wrong_code: 1, over: 2, twice: 3, done: 4 } as const
