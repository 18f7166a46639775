import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import type { CareerRecord } from '../state/careers/Careers'
import type { Career } from '../state/careers/growth'

export const careers = (): readonly Career[] => ApiTool.getAPI('CMWDUNLOCK') ?? []

/** As she has it. */
export const career_of = (type: number): CareerRecord =>
  retrv('HeroProxy').career_info[type] ?? { level: 1, exp: 0, state: 0 }

/** Why she cannot use it yet. */
export const career_lock = ({ unlock }: Career): string =>
  unlock && !retrv('HeroProxy').get_hero_by_mid(unlock) ? texts.format(Lang.teamrole05, hero_name(unlock)) : ''

/** What a tap on "use" is told, in place of a request. */
export const why_not_use = (career: Career): string =>
  career_lock(career) || (career_of(career.type).state ? Lang.teamrole07 : '')

/** The dress that she wears in space. */
export const own_suit = (): number => Number(retrv('ClothesProxy').use_sk_suit_id)
