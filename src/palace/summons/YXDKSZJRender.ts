/*
 * Draws one row of KSCZ and asks before its uses are bought. is_locked and uses_left are worked
 * out both when the row is drawn and when it is tapped: the first dims the button, the second
 * tells her why nothing can be bought. The request is sent only through the question that buy puts
 * to her.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { in_stock } from '#core/growth/cost'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { server_clock } from '#core/tools/server_clock'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { type Growth, is_buff, is_learnt, limit_count, racial_key, TOWER_SKILL, use_count } from '../state/quick_growth'
import skin from './YXDKSZJRender.skin.xml'

const is_locked = (growth: Growth): boolean => !is_learnt(growth, (mid) => retrv('HeroProxy').get_hero_by_mid(mid))
/**
 * A buff counts as having one use left, whatever was used before. For the rest, a limit of 5 with
 * 3 uses made leaves 2.
 */
const uses_left = (growth: Growth): number => (is_buff(growth) ? 1 : limit_count(growth) - use_count(growth))

function description(growth: Growth): string {
  const { skill_name, whq_id, racial_skill_id: id, awards, desc } = growth
  const whose = Tools.get_wh_name(whq_id)
  // An empty desc in the row also gives way to that of the racial skill, because of the ||.
  if (is_buff(growth))
    return Tools.format(Lang.yxd20, skill_name, whose, desc || ApiTool.getAPINode('RACIALSKILL', { id })?.desc)
  const things = Tools.get_award(awards).map(({ type, id }) => Tools.get_item_name(type, id))
  // The comparison becomes an index: 1 for TOWER_SKILL, 0 for the others.
  const period = Lang.yxd19[Number(id === TOWER_SKILL)]
  return Tools.format(Lang.yxd18, skill_name, whose, things.join('、'), period, limit_count(growth), use_count(growth))
}

/** One step of a racial skill, and the button that buys its uses. */
export class YXDKSZJRender extends row(skin)<Growth> {
  override init_render(): void {
    // The row is read at the tap, since oz_dataChanged may have drawn another one after the
    // listener was added.
    this.oz_evter(this.use_b, 'touchTap', () => this.data && this.buy(this.data))
  }

  override oz_dataChanged(): void {
    const growth = this.data
    if (!growth) return
    const [thing] = Tools.get_award(growth.awards)
    const [cost] = Tools.get_award(growth.item_need)
    // This is 0 for what is no buff, without LueDuoProxy, or when no end is known. 0 is never
    // later than the clock, so the time then stays hidden.
    const until = (is_buff(growth) && find_proxy('LueDuoProxy')?.racial_end(growth.racial_skill_id, growth.step)) || 0
    const price = cost ? Tools.format(Lang.growth_each_use, Tools.get_item_name(cost.type, cost.id), cost.num) : ''
    this.icon_p.source = thing ? Tools.get_item_res(thing.type, thing.id) : Tools.get_mn_res(racial_key(growth), 'tx')
    this.desc_t.textFlow = Tools.setKeywordColor2(description(growth), [colors.green])
    this.cost_t.text = is_locked(growth) ? Lang.growth_locked : price
    this.time_t.present = until > server_clock.s_time
    // Draws the row again when the time is up, which hides the countdown.
    this.time_t.set_data({ until, text: Lang.growth_left, done: () => this.oz_dataChanged() })
    this.use_b.dimmed = is_locked(growth) || uses_left(growth) < 1
  }

  private buy(growth: Growth): void {
    const [thing] = Tools.get_award(growth.awards)
    const [cost] = Tools.get_award(growth.item_need)
    const left = uses_left(growth)
    // The checks go from the lock to the limit to the price, and the first that fails is the one
    // she is told. A row without a cost counts as locked.
    if (!cost || is_locked(growth)) return void Tools.float(Lang.yxd11)
    if (left < 1) return void Tools.float(Lang.yxd13[2])
    // With 5 uses left, 18 items in stock and a cost of 4, the stock pays for 4 uses, and the
    // question names 16 items.
    const uses = Math.min(left, Math.floor(in_stock(cost) / cost.num))
    if (!uses) return void Tools.float(Lang.znqh5)
    // Asked only if the first thing is jingli. The answer is also the index of the text to show; 0
    // or nothing lets her go on.
    const no_energy = thing?.id === OZ_ITEM.jingli && find_proxy('ActyTeamProxy')?.check_tili?.()
    if (no_energy) return void Tools.float(Lang.racialskill02[no_energy])
    const times = is_buff(growth) ? '' : Tools.format(Lang.yxd12[1], uses)
    const price = Tools.get_item_name(cost.type, cost.id)
    // The message carries the id of the row and no count; uses serves the wording of the question.
    Tools.ask_first(Tools.format(Lang.yxd12[0], uses * cost.num, growth.skill_name, price) + times, {
      t: OZ_NETS.CS_YXD_KSCZ,
      id: growth.id,
    })
  }
}
