/** The season of palaces has begun, and she has not seen it. */
export const PALACES_DOT = 'risk_kfjjc_first'
/** The exchange of the patrols has something new. */
export const PATROL_SHOP_DOT = 'risk_xbskh_shop'
