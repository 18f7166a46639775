/*
 * Applies the server's answer to a hero's rebirth. `reset` puts the chosen groups of the record
 * back to their starting values; the answer handler then books the cost, fetches the equipment
 * again and, for a lineup member, works out the derived figures anew before the screen refreshes.
 * An unknown hero ends the handling before anything is changed or booked.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { answer } from '#core/net/answer'
import { monitors } from '#core/system/monitors'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { texts } from '#core/tools/texts'
import { hero_rebirth } from './outcomes'
import { HIGH_TALENT, hero_group, reborn } from './rebirths'
import { beasts_of, type HeroRecord, ids_in, seals_of, skills_with } from './record'

function reset(hero: HeroRecord, groups: readonly number[]): void {
  if (groups.includes(hero_group.level)) retrv('HeroProxy').clear_hero_xmgl_id(hero.id)
  // These three are raw material for the builders below, not finished record fields, so they are
  // kept out of the copy.
  const { skill_info, battle_soul, soul_beast, ...begun } = reborn(hero.mid, groups)
  Object.assign(hero, begun)
  if (skill_info) hero.skills = skills_with(hero.mid, skill_info)
  if (battle_soul) hero.fy_skill = seals_of(hero.mid, hero.quality, {})
  if (soul_beast) hero.hshi = beasts_of(hero.mid, soul_beast)
}

/** Heroes who begin again. */
export class Rebirth {
  hero_reborn = answer<'SC_USE_TURN_DATA'>({
    [hero_rebirth.no_hero]: () => fronts.float(texts.format(Lang.heroborn12, Lang.h0101)),
    [hero_rebirth.nothing_chosen]: 'heroborn17',
    [hero_rebirth.short]: () => jumps.open_shop_inquiry({ str: texts.format(Lang.heroborn14, Lang.heroborn15) }),
    [hero_rebirth.no_gold]: () => fronts.float(texts.format(Lang.heroborn14, Lang.ybao)),
    [hero_rebirth.done]: ({ mid, type, costNum }) => {
      const heroes = retrv('HeroProxy')
      const hero = heroes.get_hero_by_mid(mid)
      if (!hero) return
      reset(hero, ids_in(type))
      // Tested after the reset, on the record as it now stands; an answer without `costNum` counts
      // as a cost of 0.
      if (hero.Talent >= HIGH_TALENT) awards.check_xh([{ id: OZ_ITEM.csfs, num: costNum || 0 }])
      heroes.get_equips(hero)
      // These follow the reset and `get_equips` so that they work on the renewed record.
      if (heroes.check_in_team(hero.id)) {
        monitors.cal_hero_need(hero.id)
        heroes.check_hero_skin_level()
        heroes.check_gl_rp(hero.id)
        heroes.addzl({ who: hero, add: false })
      }
      fronts.fresh_view({ id: hero.id }, 'HeroBornScreen')
    },
  })
}
