/** What the server may say to who buys stamina or silver, or raises her stamina's limit. */

export const stamina_purchase = { used_up: 0, done: 1, too_poor: 2 } as const

export const silver_purchase = { ...stamina_purchase, low_vip: 3 } as const

export const stamina_limit = { short: 0, done: 1 } as const
