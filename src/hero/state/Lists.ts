import { get_hero, get_wenhua } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { active_form } from '#core/tools/stars'
import type { HeroRecord } from './record'

/** Hero types by the codes of the search. */
const SEARCHED: Readonly<Record<string, string>> = { 1: 'AGILITY', 2: 'STRENGTH', 3: 'INTELLIGENCE' }

/** Sort modes: in groups, the same with supporting heroes last; by rank and power, by rank, by power. */
const GROUPS = 1
const SUPPORTERS_LAST = 2
const RANK_AND_POWER = 3
const RANK = 11
const POWER = 12
const IN_LINEUP = 1000
const SUPPORTER = 100

const rank_of = (hero: HeroRecord): number => hero.Talent + 0.01 * (active_form(hero)?.[0] ?? 0)

/** Compares by these fields in turn, the larger first. */
const by =
  (...fields: ('order' | 'zl' | 'quality' | 'level' | 'mid' | 'enmity_priority')[]) =>
  (one: HeroRecord, other: HeroRecord): number =>
    fields.reduce((lead, field) => lead || (other[field] ?? 0) - (one[field] ?? 0), 0)

const of_type = (type: string | undefined): HeroRecord[] =>
  retrv('HeroProxy').hero_arr.filter(
    ({ mid }) => !Object.values(SEARCHED).includes(String(type)) || get_hero(mid)?.HeroType === type,
  )

/** The owned heroes as screens list them. */
export class Lists {
  /** Takes the place of the mode that a caller asks for. */
  force_sort?: number
  /** The attribute by which the player has had the list sorted, and how far she had scrolled it. */
  sort_sx?: string
  sc_scrov: number | null = null

  /** "STRENGTH", "AGILITY" or "INTELLIGENCE"; anything else is all. */
  get_heroes_by_type(type: string, asked = GROUPS): HeroRecord[] {
    const mode = this.force_sort || asked
    return [RANK_AND_POWER, RANK].includes(mode)
      ? this.sort_hero2(of_type(type), mode)
      : this.sort_hero(of_type(type), mode)
  }

  /** Of the type codes only the first counts. */
  get_heroes_by_search(
    types?: readonly Id[] | null,
    cultures?: readonly Id[] | null,
    asked = GROUPS,
    name = '',
  ): HeroRecord[] {
    const found = of_type(SEARCHED[Number(types?.[0])])
      .filter(({ mid }) => !cultures?.length || cultures.map(Number).includes(Math.trunc(get_wenhua(mid))))
      .filter(({ mid }) => get_hero(mid)?.hero_name.includes(name))
    const mode = this.force_sort || asked
    return [RANK_AND_POWER, RANK, POWER].includes(mode) ? this.sort_hero2(found, mode) : this.sort_hero(found, mode)
  }

  /** The main lineup, then the new heroes, then all others. */
  sort_hero(list: readonly HeroRecord[], mode = GROUPS): HeroRecord[] {
    const fights = ({ id }: HeroRecord): boolean => retrv('HeroProxy').check_in_team(id)
    for (const hero of list)
      hero.order = rank_of(hero) - (mode === SUPPORTERS_LAST && hero.resonance_mid ? SUPPORTER : 0)
    const resting = list.filter((hero) => !fights(hero))
    return [
      ...list.filter(fights).sort(by('enmity_priority')),
      ...resting.filter((hero) => hero.new),
      ...resting.filter((hero) => !hero.new).sort(by('order', 'quality', 'level', 'mid')),
    ]
  }

  /** Sorts in place. Each hero's `zl` is its power as of now. */
  sort_hero2(list: HeroRecord[], mode = RANK_AND_POWER): HeroRecord[] {
    const team_info = get_team_info()
    for (const hero of list) {
      hero.zl = cal_fight_power(hero, { team_info })
      hero.order = retrv('HeroProxy').check_in_team(hero.id)
        ? IN_LINEUP + hero.enmity_priority
        : rank_of(hero) + (hero.resonance_mid ? SUPPORTER : 0)
    }
    return list.sort(mode === POWER ? by('zl', 'mid') : mode === RANK ? by('order', 'mid') : by('order', 'zl', 'mid'))
  }
}
