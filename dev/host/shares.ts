/** Once she has shared one of these, the host sends its word, which brings her reward. */
export const REWARDED = /^(share_.+|addtable|tuwen)$/
