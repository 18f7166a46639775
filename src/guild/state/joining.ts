/** How a player comes into a guild. */
import { lingyao_team } from '#core/names/hero'
import type { Request } from '#core/names/messages'
import type { GuildEntry } from '#core/names/messages/guild'
import { OZ_NETS } from '#core/names/nets'
import { prices } from '#core/prices'
import { Lang } from '#core/tables/Lang'

/** What a guild does with those who want to join. */
export enum join_rule {
  by_application = 0,
  at_once = 1,
  closed = 2,
}

export const LONGEST_NAME = 7
export const LONGEST_NOTICE = 50
/** In gold. */
export const FOUNDING_PRICE = prices.found_guild
/** What auto-buy knows the guild's shop by. */
export const GUILD_SHOP = 2
/** Badges from which one is drawn for a new guild. */
export const PLAIN_BADGES = 16
/** Seconds that must pass after a guild was left before another is joined. */
export const REST_AFTER_LEAVING = 24 * 3600
/** Lineups of spirits that only fight for the guild: they end with her membership. */
export const GUILD_LINEUPS = [lingyao_team.ghsecret, lingyao_team.jgsl, lingyao_team.ghDungoen]

interface Way {
  label: string
  request?: Request
  /** Why she cannot join. */
  refusal?: string
}

/** What the button of a guild in a list says and does. */
export function way_into({ gh_id, kind, apply }: GuildEntry): Way {
  if (apply) return { label: Lang.guild_withdraw, request: { t: OZ_NETS.CS_UNION_CHEXIAO, gh_id } }
  if (kind === join_rule.closed) return { label: Lang.guild_closed, refusal: Lang.jz219 }
  const label = kind === join_rule.at_once ? Lang.guild_join : Lang.guild_apply
  return { label, request: { t: OZ_NETS.CS_UNION_SHENQ, gh_id } }
}
