/*
 * Applies the server's answers about colours and secret skills to the beasts in TempleProxy's
 * guard_infos. Every handler looks its beast up first and leaves without a change when she does
 * not own it. A cost is handed to awards only after that check, then the record changes in place.
 * Dots and power are refreshed last, because they read the changed record.
 */
import { retrv } from '#core/facade/proxies'
import { item } from '#core/growth/cost'
import { error_code } from '#core/names/outcomes'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import type { Colour } from './lines'
import { colour_feeding, colour_opening, secret_advance, secret_lesson, secret_reset } from './outcomes'

const temple = () => retrv('TempleProxy')

/** The colours and the secret skills of guardian beasts. */
export class Colours {
  readonly guard_color_sj = answer<'SC_GUARD_CR_SJ'>({
    [colour_feeding.done]: ({ cost_id, cost_num, up }, { request: { id, type } }) => {
      const beast = temple().guard_infos[Number(id)]
      if (!beast || !up) return
      awards.check_xh([item(cost_id, cost_num)])
      // Rows of the server have numbers of their own.
      Object.assign(beast, up, { id: beast.id })
      temple().check_zb_red()
      // Level 1 comes from guard_color_jh, which calls addzl itself, so feeding refreshes power
      // only from level 2 on.
      if (beast[`color_lv${type as Colour}`] > 1) retrv('HeroProxy').addzl()
    },
    other: entry_by_state('guard49'),
  })

  readonly guard_color_jh = answer<'SC_GUARD_CR_JH'>({
    [colour_opening.done]: (_, { request: { id, type } }) => {
      const beast = temple().guard_infos[Number(id)]
      if (!beast || !type) return
      beast[`color_lv${type as Colour}`] = 1
      temple().check_zb_red()
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('guard54'),
  })

  /** Another colour is worn. */
  readonly guard_color_xx = answer<'SC_GUARD_CR_XX'>({
    [error_code.done]: (_, { request: { id, use_skin } }) => {
      const beast = temple().guard_infos[Number(id)]
      if (!beast) return
      const colour = Number(use_skin)
      // Colours count from 1 and their names from 0: colour 2 reads guard51[1]. The old colour
      // must be read before is_use is overwritten, and without a name for the new one nothing
      // floats.
      const [old, now] = [beast.is_use, colour].map((each) => Lang.guard51[each - 1])
      beast.is_use = colour
      if (now) fronts.float(old ? texts.format(Lang.guard52[1], old, now) : texts.format(Lang.guard52[0], now))
    },
    other: 'err01',
  })

  readonly sjue_sj = answer<'SC_GUARD_SJUE_SJ'>({
    [secret_lesson.done]: (reply) => {
      // A reply without newLevel counts as level 1.
      const { beast_id, secret_id, newLevel = 1, costItem, costNum } = reply
      const beast = temple().guard_infos[beast_id]
      if (!beast || !secret_id) return
      awards.check_xh(item(costItem, costNum))
      beast.secret_level[secret_id] = newLevel
      fronts.float(Lang.guard39[4])
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('guard39'),
  })

  readonly sjue_cs = answer<'SC_GUARD_SJUE_CZ'>({
    [secret_reset.needless]: 'zhenfa31',
    [secret_reset.bad]: 'shitu51',
    [secret_reset.done]: ({ beast_id, secret_id, newLevel }) => {
      const beast = temple().guard_infos[beast_id]
      // Only a missing level is refused here: 0 is a valid result of a reset.
      if (!beast || newLevel === undefined) return
      beast.secret_level[secret_id] = newLevel
      // The stage goes back together with the level, whatever it was.
      beast.secret_advance[secret_id] = 0
      fronts.float(Lang.guard43)
      retrv('HeroProxy').addzl({ add: false })
    },
  })

  readonly sjue_tp = answer<'SC_GUARD_SJUE_TP'>({
    [secret_advance.done]: ({ beast_id, secret_id, newAdvance, cost }) => {
      const beast = temple().guard_infos[beast_id]
      // A stage of 0 or none is refused before the cost is counted.
      if (!beast || !newAdvance) return
      awards.check_xh(cost)
      beast.secret_advance[secret_id] = newAdvance
      retrv('HeroProxy').addzl()
    },
    other: entry_by_state('guardsj07'),
  })
}
