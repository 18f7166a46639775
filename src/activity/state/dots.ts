/** What waits in a timed event. Its row in the list is lit, too. */
export const event_dot = (act_id: number | string, what: string): string => `acty_xianshi_${act_id}_${what}`
