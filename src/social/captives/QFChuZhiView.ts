/*
 * Shows one captive and her submission, and sends the requests to give her things or to decide
 * where she goes. A gift locks the screen before it is sent; the answer comes back as a notice
 * through QFChuZhiMediator, which calls eff_play or set_free. The flag and a single timer keep a
 * second request from going out meanwhile. The stage reached is remembered, so that a gift that
 * lifts her to a new one gets another effect.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { BasicBgUI } from '#palace/common/BasicBgUI'
import { view } from '#ui/base/view'
import type { CaptiveRecord } from '../state/plunder/Captives'
import { submission_of, submission_stage } from '../state/plunder/rules'
import { type ItemUse, QFChuZhiMediator } from './QFChuZhiMediator'
import skin from './QFChuZhiView.skin.xml'

/**
 * Each button of the skin with the item it gives. The count is written to a label named after the
 * item, such as item2014_t, and is left out where the skin has none.
 */
const THINGS = { ymao_b: '2014', zzui_b: '2015', lshui_b: '2016', kda_b: '2017' } as const
/** The type of CS_FZ_INFO for a captive, and the movement for one who has come further round. */
const HELD = 9
const MOVED = '9999'
/** ms until another thing may be given: when the answer fails, and after she has taken one. */
const PATIENCE = 4000
const TAKING = 1200
/** How far the bar of her submission hangs down from the eaves. */
const BAR = 120

/** One captive, and what may win her. */
export class QFChuZhiView extends view(skin)<CaptiveRecord> {
  static override readonly oz_support = () => [...BasicBgUI.TABLES, 'api.QIUFENGKOUCHU']

  private captive = this.adata
  /**
   * False while a gift is under way: further gifts, both decisions and the back button then do
   * nothing.
   */
  private touch = true
  private timer = 0
  /** The stage that she has been seen to reach. */
  private cur_xx_num = 0

  override init_view(): void {
    this.oz_mediator(QFChuZhiMediator(this))
    for (const [button, item] of Object.entries(THINGS) as [keyof typeof THINGS, string][])
      this.oz_evter(this[button], 'touchTap', () => this.item_click(item))
    this.oz_evter(this.back_b, 'touchTap', () => this.touch && this.back())
    this.oz_evter(this.srhgong_b, 'touchTap', () => this.decide({ t: OZ_NETS.CS_QFG_MOVE_HG, id: this.captive.id }))
    this.oz_evter(this.qshguo_b, 'touchTap', () => {
      const request = { t: OZ_NETS.CS_QFG_BACK_HUIGUO, id: this.captive.id }
      if (this.touch) Tools.ask_first(Lang.qfg08, request)
    })
    this.fresh_cview()
  }

  /** It asks how the captive is. */
  readonly by_name = true

  /** Another head of the strip was chosen. */
  override fresh_cview(captive = this.captive): void {
    this.captive = captive
    const bg_src = retrv('PalaceProxy').cal_fz_bg(captive)
    const stage = { bg_src, classname: 'QFChuZhiView', isbottom: true, jjtype: 'smfzxq', above: BAR } as const
    this.feizi.set_data({ ...stage, c_mn: captive })
    // The stage she already has is taken over without an effect, so only gifts from now on can
    // count as a rise.
    this.cur_xx_num = this.fresh_pop(captive.qufu)
    for (const item of Object.values(THINGS)) this.item_change(item)
    Tools.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid: captive.mid, type: HELD })
  }

  eff_play({ qufu, item_id, baoji }: ItemUse): void {
    const stage = this.fresh_pop(qufu)
    // Stage 2 reads qfg12, and from stage 3 on it stays at qfg13; with baoji it is qfg14 at any
    // stage.
    const text: string = Number(baoji) ? Lang.qfg14 : text_of(`qfg${Math.min(13, stage + 10)}`)
    Tools.float(Tools.format(text, retrv('LueDuoProxy').qf_add))
    // Has to come before the next line, which raises cur_xx_num: compared afterwards, no stage
    // would be new.
    Tools.notice(OZ_NOTICE.PLAY_QFGEF, { id: stage > this.cur_xx_num ? MOVED : String(item_id) })
    this.cur_xx_num = Math.max(stage, this.cur_xx_num)
    this.hold(TAKING)
  }

  set_free(): void {
    this.touch = true
  }

  /**
   * Called for whatever item has changed; those without a label here are passed over.
   */
  item_change(item: string): void {
    const label = this.parts[`item${item}_t`]
    if (label) Object.assign(label, { text: `×${Tools.get_item_num(item)}` })
  }

  toggle_controls(): void {
    this.hide_g.visible = !this.feizi.is_viewing
  }

  /** Draws her submission, and tells the stage. */
  private fresh_pop(qufu: number): number {
    const steps = submission_of(this.captive.meili)
    // The last step is the full measure. Without steps it is 1, which keeps the divisions below
    // from failing.
    const full = steps.at(-1) || 1
    const stage = submission_stage(qufu, steps)
    this.qufu_t.text = Tools.format(Lang.captive_submission, qufu, full)
    this.stage_t.text = stage ? Lang.captive_steps[stage - 1] : ''
    // With steps of 100, 200 and 300, a submission of 150 fills the bar to 50, and the marks stand
    // at a third, at two thirds and at the end. More than the full measure stays at 100.
    this.bar.value = Math.min(100, (qufu / full) * 100)
    for (const [place, mark] of [this.first_r, this.second_r, this.third_r].entries())
      mark.x = (this.marks_g.width * (steps[place] ?? 0)) / full
    return stage
  }

  private item_click(item_id: string): void {
    if (!this.touch) return
    // Locked before sending: an answer that came at once would otherwise have its shorter wait
    // replaced by this longer one.
    this.hold(PATIENCE)
    Tools.cs_data({ t: OZ_NETS.CS_QFG_USE_ITEM, id: this.captive.id, item_id })
  }

  private hold(ms: number): void {
    this.touch = false
    // The older timer must go first. If an answer came after 3500 ms, it would end the new wait of
    // 1200 ms after only 500.
    this.oz_remove_time(this.timer)
    this.timer = this.oz_time(this.set_free, this, ms)
  }

  private decide(request: { t: typeof OZ_NETS.CS_QFG_MOVE_HG; id: string }): void {
    if (this.touch) Tools.cs_data(request)
  }

  private back(): void {
    const place = this.feizi.basic_sel
    // Places count from 1: with six to a page, place 7 would open page 2. Without a place the
    // remembered page stays.
    if (place) retrv('LueDuoProxy').qfg_page = Math.ceil(place / OZ_COMMON.PAGE_NUM)
    this.close_self()
    state_changed()
  }
}
