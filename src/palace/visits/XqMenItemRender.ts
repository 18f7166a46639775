/*
 * Draws one carriage of the home visits and answers the taps on it. The carriage's own state is
 * drawn first, and a seated visitor's details are then laid over it. XqinProxy is shared with the
 * screen and the picker: its cur_type decides the wording and the gifts, and its picks change when
 * a visitor is left out. A tap on the row unlocks or fills the carriage, while its parts have taps
 * of their own.
 */
import { retrv } from '#core/facade/proxies'
import { gold } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { row } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import { head_of } from '../common/heads'
import { CARRIAGE_PRICES, type CarriageRecord, CONSORTS, is_free, speed_price, VISITS_A_DAY } from '../state/carriages'
import { get_ml_lvl } from '../state/grades'
import { full_name, is_child, type Person } from '../state/records'
import skin from './XqMenItemRender.skin.xml'

type Lock = NonNullable<CarriageRecord['suo']>

const visits = () => retrv('XqinProxy')
/**
 * The kind comes from what the proxy holds, not from the row's own data.
 */
const by_kind = (consorts: string, children: string): string => (visits().cur_type === CONSORTS ? consorts : children)

/**
 * All three phrases are built and `by` picks one. Prices are listed from 0, so a need of 3 reads
 * entry 2.
 */
const lock_text = ({ by, need }: Lock): string => {
  const needed = {
    level: Lang.dji + need,
    vip: Tools.format(Lang.r00000, need),
    bought: CARRIAGE_PRICES[need - 1],
  }
  return Tools.format(Lang.xq025, needed[by])
}

/** Of several states these are told, in this order. */
const TOLD = ['2', '3', '4', '1']

/** In words what ails a visitor; nothing when she is well. */
function ailments(status: string): string {
  // A status can hold several states joined by '|'. Then only those in TOLD are kept, in its
  // order: '1|3|2' becomes 2, 3, 1. A single state is kept even if TOLD lacks it.
  const states = status.split('|')
  const told = states.length > 1 ? TOLD.filter((state) => states.includes(state)) : states
  // States without words are dropped, so that no empty brackets appear.
  const words = told.map((state) => Tools.status_to_str(state, 'xq')).filter(Boolean)
  return words.length ? `【${words.join(' / ')}】` : ''
}

/** One carriage of the home visits. */
export class XqMenItemRender extends row(skin)<CarriageRecord> {
  override init_render(): void {
    this.oz_evter(this, 'touchTap', this.add_mc)
    const taps = [
      [this.go1_btn, act_on],
      [this.man_tx, (carriage) => carriage.prepare && leave_out(carriage)],
      [this.hunpei_t, look_up_spouse],
    ] satisfies [unknown, (carriage: CarriageRecord) => unknown][]
    // Each part acts on the carriage held at the moment of the tap.
    for (const [part, tap] of taps)
      this.oz_evter(part, 'touchTap', (event) => {
        // Without this the tap would also reach the row's listener and run add_mc.
        event.stop()
        if (this.data) tap(this.data)
      })
  }

  override oz_dataChanged(): void {
    const carriage = this.data
    if (!carriage) return
    const { idx, suo, visitor, cishu, prepare, time = 0 } = carriage
    const free = is_free(carriage)
    // Due means seated, no longer merely chosen, and past the end. A missing time counts as 0 and
    // therefore as past.
    const is_due = Boolean(visitor) && !prepare && time <= Tools.s_time
    this.bg.source = is_due || prepare ? 'row-on_png' : 'row_png'
    this.suo_g.visible = Boolean(suo)
    this.empty_g.visible = !suo && !visitor
    this.full_g.visible = Boolean(visitor)
    this.mc.visible = !visitor
    oz_grayfy(this.mc, free)
    // The plain background and the carriage's name are set on every change, so a row reused for an
    // empty carriage loses its former visitor's; public_text replaces both when someone is seated.
    this.txdi_p.source = 'cell-1_png'
    this.name_t.text = Tools.format(Lang.visit_carriage, Tools.num2chinese2(idx))
    this.name_t.textColor = free ? colors.ink : colors.softInk
    this.ybao.present = suo?.by === 'bought'
    this.suo_t.text = suo ? lock_text(suo) : ''
    // `cishu` counts visits used, and the text shows those left: if VISITS_A_DAY were 3, one used
    // would read 2/3.
    this.cishu_t.text = free ? `${Lang.sycs}${VISITS_A_DAY - cishu}/${VISITS_A_DAY}` : Lang.visit_used_up
    this.xz_btn.visible = free
    this.xz_btn.label = by_kind(Lang.xq053, Lang.xq054)
    // Back or still away; the label below uses this only when the visitor is not just prepared.
    const action = is_due ? by_kind(Lang.xq055, Lang.xq058) : by_kind(Lang.xq056, Lang.xq057)
    this.go1_btn.label = prepare ? Lang.visit_unpick : action
    set_tishi(this.go1_btn, is_due)
    const text = (seconds: number) => Tools.format_second(seconds, { full: 1 })
    // A prepared visitor has the ready text handed over for when no time runs, and state_changed
    // is called once a countdown ends.
    this.time_t.set_data({ until: time, text, over: prepare ? Lang.visit_ready : '', done: state_changed })
    // Must stay last, because it overwrites the name and background set above.
    this.public_text(visitor ? visits().rider_of(carriage) : undefined)
  }

  private public_text(who?: Person): void {
    // Set before the early return, so that an empty carriage hides these parts.
    for (const part of [this.man_tx, this.weifen_t, this.state_t, this.hunpei_t, this.item_list]) part.present = !!who
    if (!who) return
    // For a child, rank and status come from the carriage's zinv_info; for a consort, from her own
    // record.
    const { weifen2 = 0, status = '' } = this.data?.zinv_info ?? {}
    const weifen = is_child(who) ? weifen2 : who.weifen
    const gifts = ApiTool.getAPINodes('HOMEAWARD', { type: visits().cur_type, g_id: weifen }) ?? []
    // Pictures count from 1: a level of 2 shows cell-3_png.
    this.txdi_p.source = `cell-${get_ml_lvl(who.meili) + 1}_png`
    this.man_tx.source = head_of(who)
    this.name_t.text = full_name(who)
    this.name_t.textColor = Tools.num2color(who.meili)
    this.weifen_t.text = Tools.get_mn_wf({ weifen, sex: who.sex }) || Lang.wu
    this.state_t.text = ailments(is_child(who) ? status : String(who.status))
    this.hunpei_t.textFlow =
      is_child(who) && who.hunpei
        ? [{ text: `${Lang.hpei}：` }, { text: who.hunpei, style: { textColor: colors.vermilion } }]
        : ''
    // Several rows may name the same item; the Set shows it once, with a count of 1.
    this.item_list.set_data(
      [...new Set(gifts.map(({ item }) => item))].map((id) => ({ type: itemtype.ITEM, id, num: 1 })),
    )
  }

  private add_mc(): void {
    const carriage = this.data
    const proxy = visits()
    // A lock is dealt with first; only a free carriage goes on to choosing a visitor.
    if (carriage?.suo) this.unlock(carriage.suo)
    if (!carriage || !is_free(carriage)) return
    // Remembered in the proxy because the request for children does not say which carriage it is
    // for.
    proxy.zn_idx = carriage.idx
    if (proxy.cur_type === CONSORTS) Tools.pop_view('SelectFZView', { type: CONSORTS, idx: carriage.idx })
    else Tools.cs_data({ t: OZ_NETS.CS_YXD_XQ_CJZN, page_id: 1 })
  }

  private unlock(lock: Lock): void {
    // `param` is the index of the next price. With a param of 1, the carriage with need 2 can be
    // bought at entry 1, the same entry lock_text shows. One with need 3 only gets a message with
    // that price, as the carriage before it must be bought first.
    const price = CARRIAGE_PRICES[lock.param] ?? 0
    if (lock.by === 'level') Tools.float(lock_text(lock))
    else if (lock.by === 'vip') Tools.pop_view('VIPTeQuanView')
    else if (lock.need > lock.param + 1)
      Tools.pop_view('AlertView', { param: Tools.format(Lang.xq029, price), btn_n: 1 })
    else
      Tools.ask_to_pay([gold(price)], Tools.format(Lang.xq028, price), { t: OZ_NETS.CS_XQ_ADD_MC, type: visits().type })
  }
}

function look_up_spouse({ hun_id }: CarriageRecord): void {
  const ask = { t: OZ_NETS.CS_PLAYER_INFO, other_id: hun_id ?? 0 }
  // Without a `hun_id` nothing is asked; the 0 above is never sent.
  if (hun_id) go({ to: ask.t, enter: () => Tools.cs_data(ask) })
}

/** She was only chosen, and does not set out. */
function leave_out({ visitor }: CarriageRecord): void {
  // Removes the pick by building a new list; the 'select' refresh then makes the screen run
  // seat_picks again with what remains.
  visits().xz_fz_info = visits().xz_fz_info.filter(({ id }) => id !== visitor)
  Tools.fresh_view('select', 'XQBYuanScreen')
}

/** Who is back brings her gifts; who is away can be called back for gold. */
function act_on(carriage: CarriageRecord): void {
  const { visitor: id = '', prepare, time = 0 } = carriage
  const { type } = visits()
  const left = time - Tools.s_time
  // Checked before the time: someone prepared may have no time yet, which counts as 0 and would
  // pass for being back.
  if (prepare) leave_out(carriage)
  else if (left <= 0) Tools.cs_data({ t: OZ_NETS.CS_YXD_FZ_LQ_GIFT, id, type })
  else {
    // Worked out from the seconds left at the tap. The price is shown in the question, but the
    // request carries only the visitor and the type.
    const price = speed_price(left)
    const ask = { t: OZ_NETS.CS_YXD_XQ_FRESH_CD, id, type }
    Tools.ask_to_pay([gold(price)], Tools.format(by_kind(Lang.xq003, Lang.xq044), price), ask)
  }
}
