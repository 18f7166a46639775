/*
 * Applies the server's replies when a companion of the asked hero is raised or reset. The request
 * tells the companion's type, and `companion_at` turns type, level and experience into the fields
 * that are merged into the hero. Raising then leads either to a pop-up or to a new count of the
 * power, depending on whether the look changed.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { asked_hero } from './asked_hero'
import { companion_at, companion_look, companion_of } from './companion_rules'
import { companion_growth, companion_reset } from './outcomes'

export class Companions {
  sunvo_sj = answer<'SC_SUNVO_SJ'>({
    [companion_growth.bad]: 'err01',
    [companion_growth.short]: 'sunvo02',
    [companion_growth.done]: ({ upgrade_info }, { request }) => {
      if (!upgrade_info) return
      const { level, exp, award } = upgrade_info
      const heroes = retrv('HeroProxy')
      const hero = asked_hero()
      const type = Number(request.type)
      // Written as a negation so that a missing level or experience is refused too: comparing
      // undefined gives false.
      if (!hero || !(level >= 0 && exp >= 0)) return
      // Has to be read before the merge below overwrites it, as the old look is derived from it.
      const oldlv = companion_of(hero, type).level
      Object.assign(hero, companion_at(type, { level, exp }))
      awards.check_xh(award)
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'sunvo_sj' })
      const before = companion_look(oldlv)
      const now = companion_look(level)
      if (before.form !== now.form || before.quality !== now.quality)
        fronts.pop_view('SunvoUpAlert', { type, level, oldlv })
      else if (heroes.check_in_team(hero.id)) heroes.addzl()
    },
  })

  sunvo_cz = answer<'SC_SUNVO_CZ'>({
    [companion_reset.bad]: 'err01',
    [companion_reset.needless]: 'sunvo16',
    [companion_reset.done]: (_, { request }) => {
      const hero = asked_hero()
      if (!hero) return
      Object.assign(hero, companion_at(Number(request.type), { level: 0, exp: 0 }))
      fronts.close_pop('SunvoXQAlert')
      fronts.notice(OZ_NOTICE.FRESH_CHERO, { type: 'sunvo_cz' })
      retrv('HeroProxy').check_zl_tishi()
    },
  })
}
