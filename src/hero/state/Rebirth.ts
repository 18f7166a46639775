import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { answer } from '#core/system/answer'
import { monitors } from '#core/system/monitors'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { texts } from '#core/tools/texts'
import { hero_rebirth } from './outcomes'
import { HIGH_TALENT, hero_group, reborn } from './rebirths'
import { check_fy_skill, check_hs_skill, type HeroRecord, ids_in, init_hero_skills } from './record'

function reset(hero: HeroRecord, groups: readonly number[]): void {
  if (groups.includes(hero_group.level)) retrv('HeroProxy').clear_hero_xmgl_id(hero.id)
  if (groups.includes(hero_group.equipment)) {
    hero.fy_skill = {}
    hero.hshi = {}
  }
  Object.assign(hero, reborn(hero.mid, groups))
  init_hero_skills(hero)
  check_fy_skill(hero)
  check_hs_skill(hero)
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
      if (hero.Talent >= HIGH_TALENT) awards.check_xh([{ id: OZ_ITEM.csfs, num: costNum || 0 }])
      heroes.get_equips(hero)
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
