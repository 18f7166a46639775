import { itemtype } from '#core/names/items'
import { type AwardEntry, awards } from '#core/tools/awards'
import { star_bonus } from '#pvp/state/season_rules'
import { GUILD_WARS, guild_war } from './wars'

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
      return { percent: 100 * (add - 1), points: bonus.num, boss: present(first), duel: present(second) }
    case guild_war.xzjj:
      return { percent: 0, points: 0, boss: present(second), duel: present(first) }
    default:
      return {
        percent: 100 * add,
        points: 0,
        boss: [{ type: itemtype.ITEM, id: bonus.point, num: bonus.num }],
        duel: present(first, second),
      }
  }
}
