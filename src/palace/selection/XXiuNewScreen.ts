import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { xuanxiu_type } from '#core/names/palace'
import { tween_type } from '#core/names/views'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { view } from '#ui/base/view'
import { go, is_built, popup } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import type { Draws } from '#ui/draws/DrawBarUI'
import { petals } from '#ui/hub/place'
import { write_upright } from '#ui/text/upright'
import { write_line } from '#ui/text/write_line'
import { colors } from '#ui/theme/colors'
import {
  consorts_in,
  DRAW_KINDS,
  type DrawKind,
  draw_cost,
  draw_counts,
  draw_kind,
  FATE_CLAIMS,
  FREE_A_DAY,
  hero_pool,
  POOL,
  type Prize,
} from '../state/draws'
import { cycle_days, fate_prizes, hero_info } from './fate'
import { odds_lines, tell_odds } from './odds'
import skin from './XXiuNewScreen.skin.xml'

const { mingshi, guoshi, junzi, shitu, yuanfen, suoyao } = xuanxiu_type
/** The hero who stands for a kind. */
const FIGURES: Partial<Record<number, number>> = { [mingshi]: 130, [guoshi]: 137, [junzi]: 113, [shitu]: 128 }
/** From this level on there are the silver pack and the locked boxes; these blood lines bring the boxes earlier. */
const LATE = 100
const BOX_LINES = [176, 177]
const MODULE_GUIDE = 20
const GUIDE_ID = 573
const TABLES = 'PICKAWARDSCOST PICKAWARDSLOCKKEYCOST YUANFEN_PICKAWARDS SYSFZINFO XUETONG PALACEMAIN CMWDUNLOCK'.split(
  ' ',
)

const runs = ({ boxes }: DrawKind): boolean => !boxes || retrv('ActyProxy').check_act_open(boxes.act_id)

function has_tab(kind: DrawKind): boolean {
  if (!kind.boxes) return retrv('XXiuProxy').is_open(kind)
  const late = retrv('GameProxy').user_lv >= LATE
  return kind.type === suoyao
    ? late || BOX_LINES.some((line) => retrv('HeroProxy').check_scxt_has(line))
    : late && runs(kind)
}

/** The selection: a tab for each kind of draw. Its parameter is the kind to begin with. */
export class XXiuNewScreen extends view(skin)<unknown> {
  static override readonly oz_support = () => [
    ...TABLES.map((name) => `api.${name}`),
    ...[OZ_NETS.CS_XXIU_INFO, OZ_NETS.CS_YXD_DATA].map((id) => `data.${id}`),
  ]

  override screen_all = true
  private type: xuanxiu_type = mingshi
  /** Which of the fate draw's consorts shows. */
  private turns = 0

  override init_view(): void {
    const on_tap = (part: DisplayNode, action: () => void) => this.oz_evter(part, 'touchTap', action)
    on_tap(this.back_b, () => Tools.scene_change('MainScreen'))
    on_tap(this.sm_b, () => this.explain())
    on_tap(this.odds_b, () => tell_odds(this.odds))
    on_tap(this.jzlibao_g, () => Tools.pop_view('XXiuXhjzLibaoAlert'))
    on_tap(this.yflibao_g, () => Tools.pop_view('XXiuNewLibaoAlert'))
    on_tap(this.yfchengjiu_g, () => Tools.pop_view('XXiuNewYFCJAlert'))
    on_tap(this.gltsheng_p, () => this.tell_featured())
    on_tap(this.info_b, () => go(this.portraits))
    on_tap(this.figure_p, () => this.init_word())
    on_tap(this.jtou_b, () => {
      this.turns++
      this.fresh_cview()
    })
    this.oz_tween(this.figure_p, { type: tween_type.breath_effect })
    this.addChild(petals())
    senders.web_add(MSG_TYPE.world)
    const guided = OZ_MARK.IN_GUIDE === MODULE_GUIDE && retrv('GuideProxy').guide_id === GUIDE_ID
    this.switch_type(guided ? mingshi : Number(this.adata))
    if (OZ_MARK.IN_GUIDE) Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: 'XXiuNewScreen' })
  }

  override fresh_cview(type?: unknown): void {
    const { kind, row } = this
    if (draw_kind(type)) this.switch_type(Number(type))
    else {
      this.title_t.text = Lang.xx022[DRAW_KINDS.indexOf(kind)]
      this.fresh_tishi()
      this.draw_g.visible = this.stage_g.visible = !kind.boxes
      this.boxes.visible = !!kind.boxes
      if (kind.boxes) this.boxes.set_data(kind)
      else if (row) this.show_draw(kind, row)
    }
  }

  private get kind(): DrawKind {
    return draw_kind(this.type) ?? { type: mingshi }
  }

  private get row(): Row<'PICKAWARDSCOST'> | undefined {
    return ApiTool.getAPINode('PICKAWARDSCOST', { pool_type: POOL + this.type })
  }

  /** The consorts of the fate draw, the featured one first. */
  private get hid_arr(): number[] {
    return [...new Set([retrv('XXiuProxy').hero_id, ...consorts_in(fate_prizes())])].filter(Boolean)
  }

  private get cur_hero(): number {
    const { hid_arr } = this
    return (this.type === yuanfen ? hid_arr[this.turns % hid_arr.length] : FIGURES[this.type]) ?? 0
  }

  private get portraits() {
    return popup('Acty75Hero', { act_id: '', hero: this.hid_arr.join('|'), cur_hero: this.cur_hero })
  }

  /** What can be drawn, as far as a table tells it. */
  private get pool(): Prize[] {
    const { row } = this
    if (this.type === yuanfen) return fate_prizes()
    return row ? hero_pool(row, ApiTool.getAPI('HERO')) : []
  }

  private get odds(): string {
    return odds_lines(this.pool, this.type === yuanfen ? retrv('XXiuProxy').hero_id : undefined)
  }

  private switch_type(type: number): void {
    const kind = draw_kind(type)
    if (kind && !runs(kind)) Tools.float(Lang.kfjjc560[2])
    else if (kind) {
      this.type = type
      this.turns = 0
      if (kind.boxes) Tools.cs_data({ t: OZ_NETS.CS_XXIU_SY_AWARD, skip: true })
    }
    this.fresh_cview()
  }

  private fresh_tishi(): void {
    const { tab_ui } = this
    const data = DRAW_KINDS.filter(has_tab).map((kind) => {
      const { type, free } = kind
      const ts = free && Tools.get_tishi(type === yuanfen ? 'xuxiu_yuanfen' : free.dot)
      return { type, ts, txt: Lang.xx_tabs[DRAW_KINDS.indexOf(kind)] }
    })
    const width = Math.min(160, Math.floor(640 / Math.min(data.length, 5.5)))
    tab_ui.set_list({ data, width }, () => this.switch_type(Number(tab_ui.type)))
    tab_ui.selectedIndex = data.findIndex(({ type }) => type === this.type)
  }

  private show_draw(kind: DrawKind, row: Row<'PICKAWARDSCOST'>): void {
    const { type, balance } = kind
    const selection = retrv('XXiuProxy')
    const { user_lv } = retrv('GameProxy')
    const ticket = draw_cost(row, 1)
    const bonus = Tools.get_cost(row.award)
    this.ticket_ui.set_data(`${ticket.type}|${ticket.id}`)
    this.balance_ui.present = !!balance
    if (balance) this.balance_ui.set_data(balance)
    this.bonus_t.text = Tools.format(Lang.xx023, Tools.get_item_name(bonus.type, bonus.id))
    const left = Math.max(0, row.limit_num - (selection.xxiu_info[type]?.num ?? 0))
    const free = type === junzi && selection.ybimf > 0 ? `${Lang.p0023} ${selection.ybimf}/${FREE_A_DAY}　` : ''
    this.ts2_t.text = free + Tools.format(Lang.xx_left, left, row.limit_num)
    const draw = (num: number) => (): void => {
      if (selection.may_draw(type)) Tools.cs_data({ t: OZ_NETS.CS_XXIU_TYPE, type, num })
    }
    this.bar.set_data({
      counts: draw_counts(type, user_lv),
      free: selection.free_at(kind),
      pity: this.pity(kind),
      cost: (count) => draw_cost(row, count),
      draw,
      judge: type === yuanfen ? undefined : 'server',
      // For several fate draws she is offered tokens at once.
      short: (_, count) => {
        if (count === 1) draw(count)()
        else if (selection.may_draw(type)) selection.offer_tickets(type, count)
      },
    })
    this.jzlibao_g.present = type === junzi && user_lv >= LATE
    this.odds_b.present = this.pool.length > 0
    this.show_figure(type === yuanfen)
  }

  private pity({ type, sure }: DrawKind): Draws['pity'] {
    if (!sure) return undefined
    const { xxrecord } = retrv('XXiuProxy')
    const { field, every, talent } = sure
    const left = type === mingshi && !Number(xxrecord.diamond) ? 1 : every - ((Number(xxrecord[field]) || 0) % every)
    return { left, every, text: Tools.format(Lang.xx_sure, '{0}', talent) }
  }

  private show_figure(fate: boolean): void {
    const { cur_hero } = this
    const { hero_id, cur_day } = retrv('XXiuProxy')
    const source = Tools.get_mn_res(cur_hero, 'lh')
    if (source !== this.figure_p.source) this.word_g.visible = false
    this.figure_p.source = source
    if (fate) {
      const { name, xuetong } = hero_info(cur_hero)
      write_upright(this.name_t, name)
      this.kind_t.text = xuetong
    } else {
      const { hero_name = '', Talent } = ApiTool.getAPINode('HERO', { id: cur_hero }) ?? {}
      write_upright(this.name_t, hero_name)
      this.kind_t.text = Tools.format(Lang.xx_talent, Talent)
    }
    for (const part of [this.yflibao_g, this.yfchengjiu_g, this.jtou_b]) part.present = fate
    this.info_b.present = fate && is_built(this.portraits)
    this.gltsheng_p.visible = fate && cur_hero === hero_id
    write_line(this.day_t, fate ? Tools.format(Lang.xx_day, cur_day) : '')
    set_tishi(this.yfchengjiu_g, Tools.get_tishi(FATE_CLAIMS))
  }

  private init_word(): void {
    const { cur_hero: id, word_g } = this
    this.word_t.text = ApiTool.getAPINode(this.type === yuanfen ? 'SYSFZINFO' : 'HERO', { id })?.text ?? ''
    word_g.visible = !word_g.visible && !!this.word_t.text
  }

  private explain(): void {
    const { rules } = this.kind
    const marked = Tools.setKeywordColor2(Lang.xx033, [colors.red, colors.red, colors.red])
    if (rules) Tools.pop_view('TYwordShuoMingAlert', { type: rules })
    else Tools.pop_view('GeneralExplainAlert', { textFlow: [...marked, { text: `\n${this.odds}` }] })
  }

  private tell_featured(): void {
    const { xuetong, name } = hero_info(retrv('XXiuProxy').hero_id)
    Tools.pop_view('AlertView', { param: Tools.setStrColor(Lang.xx029, [...cycle_days(), xuetong, name]), btn_n: 1 })
  }
}
