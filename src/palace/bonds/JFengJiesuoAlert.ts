/*
 * Shows one bond and does what its state allows: it unlocks the bond, uses what it has brought, or
 * floats the reason why neither is possible. The bond and the consort come in through adata, and
 * fresh_cview draws them by bond_state. A tap asks bond_state again and does not rely on what was
 * drawn. Unlocking checks the cost first and then takes one of three ways: a name, a story that
 * carries the request, or the bare request.
 */
import { OZ_NETS } from '#core/names/nets'
import { jiban_type } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { router } from '#core/system/router'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import { type Bond, bond_state, gives_things, granted_name, missing_for, satisfy } from '../state/bonds'
import { birth_quality } from '../state/odds'
import type { ConsortRecord } from '../state/records'
import skin from './JFengJiesuoAlert.skin.xml'
import { icon_of, line_of } from './looks'
import { grant_name, grant_or_take } from './naming'

/** These stay open when they are unlocked, and show what they have brought. */
const STAYING = [jiban_type.XUEMAI, jiban_type.YUYIN, jiban_type.EQUIP, jiban_type.XIAOZHUAN]
/** These lead somewhere afterwards. */
const LEADING = [jiban_type.SKIN, jiban_type.YUYIN, jiban_type.XIAOZHUAN]
const FIGURE_HEIGHT = 340

/** One bond of a consort. */
export class JFengJiesuoAlert extends popup(skin)<{ api: Bond; consort: ConsortRecord }> {
  static override readonly oz_support = () => ['api.CIZI', 'api.HEROSY', 'api.MEILIBIRTH', 'api.RES']

  override init_view_by_type(): void {
    const { api, consort } = this.adata
    this.alert_title_t.text = Lang.bond_kinds[api.type_one]
    this.line_t.text = line_of(api, consort)
    this.mn_p.source = icon_of(api)
    if (api.type_one === jiban_type.SKIN) {
      this.mn_p.source = Tools.get_pf_res(consort.mid, 'lh', api.reward) ?? ''
      this.mn_p.height = FIGURE_HEIGHT
    }
    // The button is dimmed when there is no story but still takes taps, and then says why.
    this.oz_evter(this.replay_b, 'touchTap', () => (api.avg_id ? this.tell_story() : Tools.float(Lang.jf014)))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { api, consort } = this.adata
    const state = bond_state(consort, api)
    const done = state === 'done'
    write_line(this.more_t, this.particulars(done))
    this.things.present = gives_things(api)
    if (gives_things(api)) this.things.set_data(api.reward, { has_get: done })
    // A naming bond keeps its field once it is done, because a name can be taken away and granted
    // anew.
    this.name_ui.present = api.type_one === jiban_type.CIZI && (done || state === 'ready')
    this.name_ui.set_data(consort)
    this.favour_t.text = done ? Lang.bond_unlocked : `${Lang.jf004}${consort.pet}/${api.unlock_numb}`
    this.favour_t.textColor = done || satisfy(consort, api) ? colors.green : colors.red
    this.zyh.present = !done && !!api.cost_item
    this.zyh.set_data(Tools.get_award(api.cost_item))
    this.replay_b.present = done
    this.replay_b.dimmed = !api.avg_id
    this.ok_b.label = this.label(done)
    // Dimmed is only a look here: btn_click still runs and floats what is lacking.
    this.ok_b.dimmed = !done && state !== 'ready'
  }

  override btn_click({ currentTarget }: TouchEvent): void {
    const state = bond_state(this.adata.consort, this.adata.api)
    if (currentTarget !== this.ok_b) this.close_self()
    else if (state === 'done') this.use()
    else if (state === 'ready') this.unlock()
    else Tools.float(state === 'behind' ? Lang.jf015 : Lang.jf029)
  }

  private label(done: boolean): string {
    const { api, consort } = this.adata
    // This stands before the test of done: a naming bond stays unlocked when the name is taken
    // away, and must then offer to grant one again.
    if (api.type_one === jiban_type.CIZI && !granted_name(consort)) return Lang.jf008[5]
    if (!done) return api.type_one === jiban_type.JINJIE ? Lang.jf001 : Lang.bond_buttons.ready
    if (api.type_one === jiban_type.CIZI) return Lang.jf009[5]
    return LEADING.includes(api.type_one) ? Lang.bond_buttons.done : Lang.yxd_yjzj_txt[1]
  }

  private particulars(done: boolean): string | TextRun[] {
    const { api, consort } = this.adata
    // The odds are worked out on a copy that has the rank the bond brings, so her own record stays
    // as it is.
    if (api.type_one === jiban_type.JINJIE)
      return [{ text: `${Lang.bond_odds}\n` }, ...birth_quality({ ...consort, weifen: Number(api.reward) })]
    if (api.type_one === jiban_type.XUEMAI) return Tools.format(Lang.bond_blood, Tools.get_wh_name(api.reward))
    if (api.type_one !== jiban_type.YUYIN || !done) return ''
    // A reward like '1281|1282' holds two ids and gives two lines; an id without a row leaves an
    // empty line.
    const lines = String(api.reward).split('|')
    return lines.map((id) => ApiTool.getAPINode('HEROSY', { id })?.voice_desc).join('\n')
  }

  private unlock(): void {
    const { api, consort } = this.adata
    const missing = missing_for(api)
    // Returning here keeps the popup open under the offer, so she can go on once she has bought
    // the item.
    if (missing) return void Tools.pop_view('BuyAlertView', { param: { item: missing.id } })
    // A name has its own request. The bond's id goes along, and grant_name leaves it in
    // PalaceProxy for the unlocking that follows.
    if (api.type_one === jiban_type.CIZI && !granted_name(consort))
      return void grant_name(consort, this.name_ui.name_et, api.id)
    const request = { t: OZ_NETS.CS_JIBAN_JIESUO, mid: consort.mid, jinfeng_id: api.id }
    if (!STAYING.includes(api.type_one)) this.close_self()
    // With a story nothing is sent here: the request travels in the param of AVGView. A replay
    // passes no ending, so it carries no request.
    if (api.avg_id) this.tell_story({ request })
    else Tools.cs_data(request)
  }

  private tell_story(ending = {}): void {
    const { api, consort } = this.adata
    Tools.pop_view('AVGView', { type: OZ_AVG.JB, type1: String(api.avg_id), cd: consort, ...ending })
  }

  private use(): void {
    const { api, consort } = this.adata
    const { mid } = consort
    if (api.type_one === jiban_type.XIAOZHUAN) return void Tools.pop_view('XiaoZhuanAlert', { id: mid })
    // This returns before close_self because grant_or_take works on the name field of this popup.
    if (api.type_one === jiban_type.CIZI) return void grant_or_take(consort, this.name_ui.name_et)
    this.close_self()
    if (api.type_one === jiban_type.YUYIN)
      go({ to: 'CangJingGeScreen', enter: () => router.check_screen('CangJingGeScreen', { mid, type: 'siyu' }) })
    if (api.type_one === jiban_type.SKIN)
      Tools.scene_change('ZhuangbanScreen', { mid, skin_id: api.reward, pname: 'JFengScreen' })
  }
}
