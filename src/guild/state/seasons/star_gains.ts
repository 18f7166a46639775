import { round } from '#core/battle/attr/numbers'
import type { WornForm } from '#core/battle/power/sources/awakening'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { levels } from '#core/tools/levels'
import { star_bonus } from '#pvp/state/season_rules'
import { GUILD_WARS, type GuildWar, guild_war, war_list, winners_of } from './wars'

interface StarGains {
  /** On what the boss brings. */
  percent: number
  points: number
  /** Besides, from each battle against the boss and from each duel that she wins. */
  boss: readonly AwardEntry[]
  duel: readonly AwardEntry[]
}

const NOTHING: StarGains = { percent: 0, points: 0, boss: [], duel: [] }

const present = (...things: readonly (AwardEntry | undefined)[]): AwardEntry[] => things.flatMap((thing) => thing ?? [])

/** What so many stars of her own hero of that event add. Its rows have a meaning of their own in each event. */
export function star_gains(act: guild_war, stars: number): StarGains {
  const bonus = star_bonus(GUILD_WARS.get(act)?.stars ?? 0, stars)
  if (!bonus) return NOTHING
  const [first, second] = awards.get_award(bonus.extra_item)
  const add = Number(bonus.add) || 0
  switch (act) {
    case guild_war.gxsz:
      return { percent: round(100 * (add - 1), 2), points: bonus.num, boss: present(first), duel: present(second) }
    case guild_war.xzjj:
      return { percent: 0, points: 0, boss: present(second), duel: present(first) }
    default:
      return {
        percent: round(100 * add, 2),
        points: 0,
        boss: [{ type: itemtype.ITEM, id: bonus.point, num: bonus.num }],
        duel: act === guild_war.sszf ? [] : present(first, second),
      }
  }
}

/** The `type` in KFJJCCSJJ of what the saints' stars bring from every won duel, and from one with a stronger opponent besides. */
const SAINTS = [19, 40]

/** What the stars of each saint bring from a won duel on that list. */
export function saint_gains(war: GuildWar, list: war_list, stars_of: (hero: number) => number) {
  if (war.act !== guild_war.sszf) return []
  const kinds = list === war_list.masked ? SAINTS : SAINTS.slice(0, 1)
  const gains = kinds.flatMap((kind, besides) =>
    winners_of(war).map((hero) => {
      const stars = stars_of(hero)
      const things = awards.get_award(star_bonus(kind, stars)?.extra_item)
      // The first saint has the second thing, and the second the first. Who stands in for them has both.
      const saint = war.heroes?.indexOf(hero) ?? -1
      return { hero, stars, besides, things: things.filter((_, place) => saint < 0 || place === 1 - saint) }
    }),
  )
  return gains.filter(({ things }) => things.length)
}

/** The stars at which a keepsake brings more experience. */
const KEEPSAKE_STARS = [1, 3, 5]

function keepsake_share(hero: number, star: number): number {
  const shares = String(ApiTool.getAPINode('KEEPSAKE', { hero })?.sszf_exp_add ?? '').split('|')
  return Number(shares[KEEPSAKE_STARS.filter((least) => star >= least).length - 1]) || 0
}

/** What the keepsakes of the saints' heroes add to the experience of a won duel, by their stars. */
export function keepsake_gains(war: GuildWar, bx_level: number, star_of: (hero: number) => number) {
  if (war.act !== guild_war.sszf) return []
  const gains = winners_of(war).map((hero) => ({ hero, exp: bx_level * keepsake_share(hero, star_of(hero)) }))
  return gains.filter(({ exp }) => exp)
}

/** What the first form of a hero adds to the awards of the saints' boss, by the level of its second skill: 0.2 is a fifth more. */
export function awakening_gain(hero_id: number, form: WornForm | undefined): number {
  const rows = ApiTool.getAPINodes('CSJX_SKILL', { hero_id, type: 1, skill_id: 2 }) ?? []
  return form ? (levels.cal_fd_api(rows, form.skill2 ?? 0, 'level')?.hysz_award_add ?? 0) : 0
}
