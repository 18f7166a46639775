/** Everything that waits in a timed event, in whichever list it stands or in none. */
export const event_dots = (act_id: number | string): string => `acty_xianshi_${act_id}`

/** What waits in a timed event. Its row in the list is lit, too. */
export const event_dot = (act_id: number | string, what: number | string): string => `${event_dots(act_id)}_${what}`
