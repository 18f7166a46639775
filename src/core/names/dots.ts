/** Keys of red dots that the frame lights or reads as well as their feature. */
export const frame_dots = {
  growth_offer: 'gsyj',
  sign_in: 'shouqi_qdao',
  raids: 'risk_kfjjc4_stage',
  clothes_draw: 'cloth_pick_buy',
  first_week: 'acty_xianshi_sc',
  coins: 'acty_tuijian_127',
} as const

/** Everything that waits in a timed event, in whichever list it stands or in none. */
export const event_dots = (act_id: number | string): string => `acty_xianshi_${act_id}`

/** What waits in a timed event. Its row in the list is lit, too. */
export const event_dot = (act_id: number | string, what: number | string): string => `${event_dots(act_id)}_${what}`

/** Today she has not looked at that event yet. */
export const first_look = (act_id: number | string): string => `acty${act_id}_first`
