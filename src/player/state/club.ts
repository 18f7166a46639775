import { OZ_TAG } from '#core/names/tags'

/** For binding her numbers, and for her birthday. */
export const CLUB_GIFTS = [
  '4#2000#5|4#2019#6|4#2010#1|4#50#20|4#8001#5|4#7002#10|1#0#88888|2#0#588',
  '4#3072#1|4#617#30|4#9001#5|4#3059#5|4#13#5|4#2019#10|4#2000#10|1#0#288888',
] as const

export const is_qq = (text: string): boolean => /^[1-9]\d{4,14}$/.test(text)
/** Players abroad have numbers of any form. */
export const is_phone = (text: string, tag: string): boolean =>
  tag === OZ_TAG.PF_HUAREN ? text !== '' : /^1[3-9]\d{9}$/.test(text)
