/*
 * Keeps the tie between a hero and her supporters in step on both sides: her `resonance_field`
 * maps positions to the kinds of her partners, and each partner's `resonance_mid` names the hero
 * served. `init_partners` derives the second from the first, and `#seat` moves it whenever a field
 * is replaced. The answer handlers change the hero that `asked_hero` finds, then refresh the
 * support screen.
 */
import { retrv } from '#core/facade/proxies'
import { error_code } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { asked_hero } from './asked_hero'
import { partner_place, resonance_growth } from './outcomes'
import type { HeroRecord } from './record'

/** A hero has paid for a change. */
function paid(
  info: { equip_id?: number; num?: number } | undefined,
  type: string,
  change: (hero: HeroRecord) => void,
): void {
  const hero = asked_hero()
  // Without a hero or an `equip_id`, nothing is changed, booked or refreshed.
  if (!hero || !info?.equip_id) return
  change(hero)
  awards.check_xh([{ id: info.equip_id, num: Number(info.num) }])
  fronts.fresh_view({ type }, 'HeroZhuZhanScreen')
}

/** Heroes who support another in her four positions. */
export class Resonance {
  get_zhuzhan_team({ resonance_field }: HeroRecord): HeroRecord[] {
    // An empty position holds 0, for which no hero is found. The empty list makes `flatMap` drop
    // it, so the team may be shorter than the field.
    return Object.values(resonance_field).flatMap((mid) => retrv('HeroProxy').get_hero_by_mid(mid) ?? [])
  }

  /** Heroes have come: who serves whom. */
  init_partners(): void {
    for (const hero of retrv('HeroProxy').hero_arr)
      for (const partner of this.get_zhuzhan_team(hero)) partner.resonance_mid = hero.mid
  }

  #seat(hero: HeroRecord, field: Readonly<Record<string, unknown>>): void {
    // The old partners must be released while the old field is still there to name them. If kinds
    // 5 and 7 give way to 7 alone, both are set to 0 here, and the last loop ties 7 again.
    for (const partner of this.get_zhuzhan_team(hero)) partner.resonance_mid = 0
    hero.resonance_field = lists.int_obj(field)
    for (const partner of this.get_zhuzhan_team(hero)) partner.resonance_mid = hero.mid
  }

  hero_gm_js = answer<'SC_HERO_GMJS'>({
    [partner_place.locked]: 'herogm02',
    [partner_place.bad]: 'err01',
    [partner_place.none_left]: 'herogm12',
    [partner_place.short]: 'znzban010',
    // An opened position starts at 0, so nobody sits in it yet.
    [partner_place.done]: ({ resonance_info: info }) =>
      paid(info, 'js', (hero) => Object.assign(hero.resonance_field, { [info.position]: 0 })),
  })

  hero_gm_qh = answer<'SC_HERO_GMQH'>({
    [resonance_growth.locked]: 'herogm02',
    [resonance_growth.top]: 'ly011',
    [resonance_growth.short]: 'znzban010',
    [resonance_growth.done]: ({ resonance_info: info }) =>
      paid(info, 'qh', (hero) => Object.assign(hero, { resonance_level: info.level })),
  })

  hero_gm_up = answer<'SC_HERO_GMUP'>({
    [error_code.refused]: 'herogm02',
    [error_code.done]: ({ resonance_info }) => {
      const hero = asked_hero()
      if (!hero || !resonance_info) return
      // Here `resonance_info` is the whole field, not the account of one payment as in the two
      // answers above.
      this.#seat(hero, resonance_info)
      fronts.fresh_view({ seated: hero.mid }, 'HeroZhuZhanScreen')
    },
  })

  hero_gm_cz = answer<'SC_HERO_GMCZ'>({
    [error_code.refused]: 'herogm27',
    [error_code.done]: ({ resonance_field, resonance_level }) => {
      const hero = asked_hero()
      if (!hero || !resonance_field) return
      this.#seat(hero, resonance_field)
      hero.resonance_level = resonance_level || 0
      fronts.fresh_view({ seated: hero.mid }, 'HeroZhuZhanScreen')
    },
  })
}
