/*
 * Offers the ways of ending a bond as tabs and sends the request for the chosen one. The tab's
 * place indexes `KINDS`, `WAITING` and the texts alike, so their orders must agree. `ask` looks
 * first for a request from the companion, then for a reason to refuse, and only then asks her to
 * confirm.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { gepao_type } from '#core/names/social'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { DAYS_AWAY } from '../state/companions'
import skin from './TongPaoGPaoAlert.skin.xml'

const KINDS = [gepao_type.xygp, gepao_type.qzgp, gepao_type.szgp]
/** What she is told while her own request waits, by kind. */
const WAITING = [0, 3, 4]
const DAY = 86_400

const bond = () => retrv('TongPaoProxy')

/** Three ways to end the bond: by agreement, at a price, or because the companion stays away. */
export class TongPaoGPaoAlert extends popup(skin) {
  override init_view_by_type(): void {
    const data = KINDS.map((type, place) => ({ type, txt: Lang.tongpao006[place] }))
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    this.oz_evter(this.part_b, 'touchTap', this.ask)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const place = this.tab_ui.selectedIndex
    // Only the tab for agreement shows the wait, with a dimmed button and a countdown. `refusal`
    // still turns down the other two meanwhile, with texts 3 and 4.
    const waits = bond().is_parting && KINDS[place] === gepao_type.xygp
    const until = Number(bond().tp_info?.leave_time)
    const done = () => Tools.cs_data({ t: OZ_NETS.CS_TONGPAO_XYGP_DAOQI })
    this.tip_t.text = Lang.tongpao005[place] ?? ''
    this.part_b.label = Lang.tongpao006[place] ?? ''
    this.part_b.dimmed = waits
    this.cost_t.text = KINDS[place] === gepao_type.qzgp ? `${OZ_COMMON.TONGPAO_QZGP}${Lang.hs0034}` : ''
    this.time_t.set_data(waits ? { until, text: Lang.companion_waits, done } : undefined)
  }

  private ask(): void {
    const place = this.tab_ui.selectedIndex
    const type = KINDS[place]
    const { tp_info } = bond()
    // A request from the companion has to be answered before she makes her own: this window closes
    // and that request is shown.
    if (Number(tp_info?.has_leave) > 0) {
      Tools.float(Lang.tongpao010[1])
      this.close_self()
      bond().see_request()
      return
    }
    // Compared with undefined because 0 is a valid place: it is the text for a waiting agreement,
    // and a plain truth test would let a second request through.
    const refusal = this.refusal(place)
    if (refusal !== undefined) Tools.float(Lang.tongpao010[refusal])
    else
      Tools.ask_first(
        named(Lang.tongpao009[place] ?? '', tp_info?.other?.name ?? ''),
        { t: OZ_NETS.CS_TONGPAO_GEPAO, type: type ?? gepao_type.xygp },
        { danger: true },
      )
  }

  /** The place of the text that says why not. */
  private refusal(place: number): number | undefined {
    // Her own waiting request outweighs the other reasons. After that, parting over absence needs
    // the companion to have been away for `DAYS_AWAY` full days, and parting at a price needs the
    // currency; a balance equal to the price is enough.
    const { is_parting, tp_info } = bond()
    if (is_parting) return WAITING[place]
    const away = Tools.s_time - Number(tp_info?.other?.last_login_time)
    if (KINDS[place] === gepao_type.szgp) return away < DAYS_AWAY * DAY ? 6 : undefined
    const poor = (retrv('DataProxy').get_currency(itemtype.ZIJIN) ?? 0) < OZ_COMMON.TONGPAO_QZGP
    return KINDS[place] === gepao_type.qzgp && poor ? 5 : undefined
  }
}

/** Stands for the name while the keywords get their colours: whatever it holds, it stays a name. */
const NAME = '\0'

/**
 * The name goes in last, after the colours are settled, so that signs in it are not read as
 * keywords.
 */
function named(text: string, name: string): TextRun[] {
  const runs = Tools.setKeywordColor2(Tools.format(text, NAME), [colors.red, colors.red])
  // The replacement is a function because `replace` gives patterns such as `$&` a special meaning
  // in a plain string; a name that contains them stays as it is.
  return runs.map((run) => ({ ...run, text: String(run.text).replace(NAME, () => name) }))
}
