import { get_wenhua } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { GuanLianType, gl2wh, xmt_arr } from '#core/names/hero'
import { lookup } from '#core/tools/lookup'
import { places_of } from './attending'

/** A hero of one of these cultures is never attended by the other. */
const ESTRANGED: Readonly<Record<number, number>> = { 11: 50, 50: 11 }
/** The palace's list of those who are able to attend. */
const CANDIDATES = 11

/** Who may attend a hero, and how many. */
export class Relations {
  /** The relation screens were entered from the palace, and for which child. */
  is_hougong = false
  cur_hz_id?: Id

  /** How many of its blood may attend a hero of that level. */
  get_max_gl_num(level: number): number {
    return places_of({ level, Talent: 0 }, GuanLianType.xuemai)
  }

  /** The cultures that may attend the hero in that relation. */
  get_hero_whgl(id: Id, type = GuanLianType.xuemai): number[] {
    const only = gl2wh[type]
    const hero = retrv('HeroProxy').heroes[id]
    if (only) return [only]
    if (!hero) return []
    const { gl_xtong, any_xtong } = retrv('PalaceProxy')
    const own = get_wenhua(hero.mid)
    const open = any_xtong.filter((culture) => culture !== ESTRANGED[own])
    return [...new Set([...(gl_xtong.includes(own) ? [] : [own]), ...open]), ...hero.wenhua_add]
  }

  /** By relation, how many more could attend the hero now. */
  check_pqarr_by_hid(id: Id, type = GuanLianType.xuemai): Record<number, number> | undefined {
    const hero = retrv('HeroProxy').heroes[id]
    if (!hero || (type === GuanLianType.xuanbin && !places_of(hero, type))) return undefined
    const palace = retrv('PalaceProxy')
    palace.pre_pq_team(this.get_hero_whgl(id, type))
    const relations = palace
      .get_pq_arr_by_type(CANDIDATES)
      .map((one) => xmt_arr.find((relation) => gl2wh[relation] === lookup.get_fz_whq(one)) ?? GuanLianType.xuemai)
    return Object.fromEntries(
      xmt_arr.map((relation) => {
        const free = Math.max(0, places_of(hero, relation) - (hero.hz_equip[relation]?.length ?? 0))
        return [relation, Math.min(free, relations.filter((each) => each === relation).length)]
      }),
    )
  }
}
