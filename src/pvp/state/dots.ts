/** The season of palaces has begun, and she has not seen it. */
export const PALACES_DOT = 'risk_kfjjc_first'
