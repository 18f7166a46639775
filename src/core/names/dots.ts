/** Keys of red dots that the frame lights or reads as well as their feature. */
export const frame_dots = {
  growth_offer: 'gsyj',
  sign_in: 'shouqi_qdao',
  raids: 'risk_kfjjc4_stage',
  clothes_draw: 'cloth_pick_buy',
} as const

/** Today she has not looked at that event yet. */
export const first_look = (act_id: number | string): string => `acty${act_id}_first`
