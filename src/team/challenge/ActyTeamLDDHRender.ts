/*
 * Draws one exchange as two lists to choose from, a fee and a swap button. Taps in the lists send
 * the chosen place to the server, while the choice drawn here is read back from the proxy's
 * team_dh under the exchange's id. The swap then goes through the same lock and choice checks that
 * dim the button.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { PoolCellData } from '#ui/draws/Acty146PoolRender'
import { colors } from '#ui/theme/colors'
import { CostRender } from '#ui/trade/CostRender'
import { chosen_of, type Exchange, exchange_lock, NO_CHOICE } from '../state/challenge/exchange'
import { stage_name, stage_of } from '../state/challenge/stages'
import skin from './ActyTeamLDDHRender.skin.xml'

/** Why she cannot exchange it yet. */
function lock_text(exchange: Exchange): string {
  const heroes = retrv('HeroProxy')
  const lock = exchange_lock(exchange, (hero, line) => heroes.get_hero_csstar(hero, line))
  // Callers use this text as the test as well: whatever is shown to her also blocks the swap.
  return lock ? Tools.format(Lang.event_ware_stars, hero_name(lock.hero), lock.stars) : ''
}

/** One of the two lists, with her choice. */
const pool = (list: unknown, idx: number, ask: PoolCellData['ask']): PoolCellData => ({
  api: { award_pool1: String(list) },
  pool: 1,
  idx,
  ask,
})

export class ActyTeamLDDHRender extends row(skin)<Exchange> {
  override init_render(): void {
    this.fee_list.renderer = CostRender
    this.oz_evter(this.swap_b, 'touchTap', this.swap)
  }

  private get choice() {
    // An exchange she has not touched has no entry in team_dh and falls back to NO_CHOICE.
    return retrv('ActyTeamProxy').team_dh[this.data?.id ?? 0] ?? NO_CHOICE
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id: ex_id, stage_id, cost, award, cost1 } = this.data
    const [give, take] = this.choice
    const stage = stage_of(stage_id)
    const lock = lock_text(this.data)
    this.name_t.text = lock || Tools.format(Lang.ldteam17, stage ? stage_name(stage) : '')
    // The colour follows the stage's difficulty even while the lock text stands in place of the
    // name; an unknown stage counts as difficulty 1.
    this.name_t.textColor = Tools.cal_difficult_cor(stage?.stage ?? 1)
    // Each list answers under its own key, give here and take below, so a request names only the
    // side that was tapped.
    this.give_ui.data = pool(cost, give, (place) => ({ t: OZ_NETS.CS_ZDTZ_DH_SEL, ex_id, give: place }))
    this.take_ui.data = pool(award, take, (place) => ({ t: OZ_NETS.CS_ZDTZ_DH_SEL, ex_id, take: place }))
    this.fee_list.data = awards.get_award(cost1)
    // A negative place means that nothing is chosen on that side; 0 is a valid choice, so a plain
    // truth test would be wrong here.
    this.swap_b.dimmed = !!lock || give < 0 || take < 0
    this.count_given()
  }

  /** How many she has of what she would give. */
  private count_given(): void {
    const [given] = this.data ? chosen_of(this.data, this.choice) : []
    const owned = given ? in_stock(given) : 0
    this.owned_t.text = given ? `${Lang.p0123}${amount_text(owned, 1e4)}` : ''
    // Red marks a shortage only: owning 3 of 5 is red, 5 of 5 is not.
    this.owned_t.textColor = given && owned < given.num ? colors.red : colors.softInk
  }

  private swap(): void {
    if (!this.data) return
    // Worked out again on the tap, since dimming the button does not take its listener away.
    const lock = lock_text(this.data)
    const [give, take] = chosen_of(this.data, this.choice)
    const request = { t: OZ_NETS.CS_ITEM_DH, ex_id: this.data.id, num: 1 } as const
    if (lock || !give || !take) {
      // The lock comes before a missing choice. If give is there, the missing one must be take, so
      // the second text asks for that.
      Tools.float(lock || (give ? Lang.ldteam21 : Lang.ldteam20))
      return
    }
    // Type, id and number must all agree. Such a swap would change nothing, so she is asked first,
    // with the request handed over for her consent; all others are sent at once.
    const same = give.type === take.type && give.id === take.id && give.num === take.num
    if (!same) Tools.cs_data(request)
    else {
      const param = Tools.format(Lang.ldteam19, Tools.get_item_name(give.type, give.id))
      Tools.ask_first(param, request)
    }
  }
}
