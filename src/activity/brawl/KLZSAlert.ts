/*
 * Offers the puppets of KFLDPUPPET in tabs and summons the chosen one for its cost. The getter
 * puppet decides which one counts, and both the drawing and the summoning go through it, so what
 * she sees is what she pays for. Once she has one, the tabs and the cost disappear and the button
 * is dimmed.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { PUPPETS } from '#stage/state/battle_setup/brawl'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { attribute_texts } from './brawlers'
import skin from './KLZSAlert.skin.xml'

/** Summons a puppet for the next duel; she has one at most. */
export class KLZSAlert extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.KFLDPUPPET', 'api.ACTNIANPOINTADD']

  private readonly puppets = ApiTool.getAPI('KFLDPUPPET')

  override init_view_by_type(): void {
    const data = this.puppets.map(({ id, name }) => ({ type: id, txt: name }))
    this.oz_mediator(new ItemNumMediator(this))
    this.oz_evter(this.summon_b, 'touchTap', this.summon)
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    this.fresh_cview()
  }

  /** The one that she has; without one the chosen one. */
  private get puppet() {
    const { puppet } = retrv('JingJiProxy').brawl
    // The one she has wins over the tab; an unset puppet matches no id, and the selected tab
    // decides. With no tab selected the result is undefined, which both callers check.
    return this.puppets.find(({ id }) => id === puppet) ?? this.puppets[this.tab_ui.selectedIndex]
  }

  override fresh_cview(): void {
    const { puppet, summon_b } = this
    if (!puppet) return
    const has = !!retrv('JingJiProxy').brawl.puppet
    const [cost] = awards.get_award(puppet.cost)
    // Ids count from 1 and PUPPETS from 0: id 3 reads entry 2. A missing entry gives mid 0.
    const mid = PUPPETS[puppet.id - 1] ?? 0
    this.note_t.text = has ? Tools.format(Lang.kfld32, puppet.name) : Lang.kfld31
    this.tab_ui.present = !has
    // Set just when the mid differs, so a plain refresh leaves the figure alone.
    if (this.figure.role_info?.mid !== mid) this.figure.role_info = { mid }
    this.attr_t.text = Object.values(attribute_texts(retrv('JingJiProxy').kfld_act_id, puppet.point, puppet.mp)).join(
      '\n',
    )
    this.skill_t.text = puppet.text
    summon_b.label = has ? Lang.kfld30 : Lang.kfld29
    // Dimming does not keep taps away, so summon checks for a puppet again.
    summon_b.dimmed = has
    summon_b.set_cost(!has && cost ? { type: cost.type, id: cost.id, xh: cost.num } : undefined)
  }

  private summon(): void {
    const { puppet } = this
    const { brawl, kfld_act_id: act_id } = retrv('JingJiProxy')
    const [cost] = awards.get_award(puppet?.cost)
    if (!puppet || !cost) return
    // A puppet in place is checked before the cost, so she is not sent to look for items she
    // cannot spend here. The request itself is handed to ask_first and waits for her consent.
    if (brawl.puppet) Tools.float(Lang.kfld33)
    else if (Tools.get_item_num(cost.id) < cost.num) {
      Tools.float(Lang.kfld34[4])
      Tools.pop_view('GetWayView', cost)
    } else
      Tools.ask_first(
        Tools.setKeywordColor2(
          Tools.format(Lang.kfld35, puppet.name, cost.num, Tools.get_item_name(cost.type, cost.id)),
          [colors.green],
        ),
        { t: OZ_NETS.CS_KFLD_YKZS, act_id, yukui_id: puppet.id },
      )
  }
}
