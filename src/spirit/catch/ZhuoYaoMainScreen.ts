/*
 * Draws the search for one target out of the ELFPROCESSCOST table and sends the search request for
 * it. A tap on a target row comes back as ZY_CHANGE_ID and redraws everything for that id; the
 * notices about the encounter and the reward are handed on to LingYaoProxy. `target` is the shared
 * state: fresh_cview sets it, and the touch handlers read it only when they are tapped, so they
 * follow the latest choice.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { facts_of } from '../common/facts'
import skin from './ZhuoYaoMainScreen.skin.xml'
import { is_open, type Target, ZhuoYaoRender } from './ZhuoYaoRender'

const { ZY_CHANGE_ID, ZY_SHOW_AVG, ZY_SHOW_REWARD, ZY_REWARD_ONREMOVE, LINGYAO_NEW_ONREMOVE, AVG_END } = OZ_NOTICE

/** Where she searches for spirits. It leads her from the encounter to the reward and on to the new spirit. */
export class ZhuoYaoMainScreen extends view(skin)<undefined> implements Mediator {
  static override readonly music = 'music3'
  static override readonly oz_support = () => [
    ...['ELFPROCESSCOST', 'ELFPROCESS', 'ELFBATTLE', 'STAGE', 'XUETONG'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_LINGYAO_INFO}`,
  ]

  override screen_all = true

  private target: Target | undefined

  override init_view(): void {
    this.bar_ui.title_t.text = Lang.catch_title
    this.bar_ui.add_sm_btn('zhuoyao')
    this.target_list.renderer = ZhuoYaoRender
    this.oz_evter(this.bar_ui.back_b, 'touchTap', () => Tools.scene_change('TeamScreen', { type: 'elf' }))
    this.oz_evter(this.catch_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_ZHUOYAO, id: this.target?.id ?? 0 }))
    this.oz_evter(this.figure_ui, 'touchTap', () =>
      Tools.pop_view('LYaoInfoView', { lyao: { mid: this.target?.elf_id }, get: 'noget' }),
    )
    this.oz_mediator(this)
    this.fresh_cview()
    // She may have left before the last answer came.
    retrv('LingYaoProxy').show_zy_reward()
  }

  listNotificationInterests(): readonly string[] {
    return [ZY_CHANGE_ID, ZY_SHOW_AVG, ZY_SHOW_REWARD, ZY_REWARD_ONREMOVE, LINGYAO_NEW_ONREMOVE, AVG_END]
  }

  /**
   * The last branch takes both ONREMOVE notices. LINGYAO_NEW_ONREMOVE is sent from go_on without a
   * body, hence the optional chain.
   */
  handleNotification({ name, body }: Notification): void {
    if (name === ZY_CHANGE_ID) this.fresh_cview(body as NoticeBodies['ZY_CHANGE_ID'])
    else if (name === ZY_SHOW_AVG) retrv('LingYaoProxy').show_zy_avg()
    else if (name === ZY_SHOW_REWARD || name === AVG_END) retrv('LingYaoProxy').show_zy_reward()
    else this.go_on((body as NoticeBodies['ZY_REWARD_ONREMOVE'] | undefined)?.param.elf_uid)
  }

  /** At first the rarest target that is open is chosen. */
  override fresh_cview({ id = this.target?.id }: { id?: number } = {}): void {
    const all = ApiTool.getAPI('ELFPROCESSCOST')
    // A call without an id keeps the present target. On the first draw there is none, so the last
    // open row wins: with the first three of five rows open, the third. With none open it is the
    // first row, and with an empty table nothing.
    const target = all.find((row) => row.id === id) ?? all.findLast(is_open) ?? all[0]
    this.target = target
    // The rows are copied so that `chosen` is not written into the table's own rows.
    this.target_list.data = all.map((row) => ({ ...row, chosen: row === target }))
    if (!target) return
    const spirit = { mid: target.elf_id }
    this.figure_ui.set_data(spirit)
    this.text_t.text = facts_of(spirit).text
    this.award_ui.set_data(target.award)
    const cost = Tools.get_award(target.cost)[0]
    this.cost_t.text = cost ? Tools.format(Lang.catch_cost, Tools.get_item_name(cost.type, cost.id), cost.num) : ''
  }

  /**
   * With a spirit caught, LingYaoNew comes first; its `cancel` sends a notice that leads back here
   * without an id, and only then is the level checked.
   */
  private go_on(caught?: number): void {
    if (caught) Tools.pop_view('LingYaoNew', { id: caught, cancel: () => Tools.notice(LINGYAO_NEW_ONREMOVE) })
    else retrv('DataProxy').check_lv_up()
  }
}
