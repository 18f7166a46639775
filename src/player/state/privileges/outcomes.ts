/** What the server may say to who claims gifts and privileges. */

export const vip_gift_claim = { bad: 0, early: 1, twice: 2, done: 3 } as const

/** To a newcomer who claims the mermaid's gift of the day. */
export const mermaid_gift = { bad: 0, twice: 1, early: 2, not_next: 3, done: 4 } as const

export const prayer = { unpaid: 0, done: 1 } as const

export const fund_claim = { bad: 0, early: 1, unpaid: 2, finished: 3, earlier_first: 4, done: 5 } as const

export const card_claim = { inactive: 0, twice: 1, done: 2 } as const

export const chat_gift = { bad: 0, done: 2 } as const

/** To a member of the club who tells how to reach her. */
export const club_entry = { bad: 0, twice: 1, done: 3 } as const

export const club_gift = { early: 0, twice: 1, done: 2 } as const

/** To who has registered her name and claims a gift for her logins. */
export const login_gift = { bad: 0, done: 1, twice: 2, early: 3 } as const

export const return_gift = { over: 0, early: 1, twice: 2, bad: 3, done: 4 } as const

export const recall_gift = { over: 0, bad: 1, twice: 2, early: 3, done: 4 } as const
