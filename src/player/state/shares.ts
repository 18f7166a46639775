/** What a share brings, once a day. */
export const SHARE_GIFT = '2#0#50|4#1001#1'
