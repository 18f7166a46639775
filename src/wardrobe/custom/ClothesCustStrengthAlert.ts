/*
 * Shows how one custom suit grows on its three lines, and the mask that it carries. The table made
 * by `lines` holds what differs between them: texts, request name, and how a level turns into
 * attributes. `page_of` joins the selected line with the suit's ladder into the data of the page,
 * whose callbacks go through `raise` to the server or to a question first. `fresh_cview` redraws
 * everything after a switch of view or line. The suit is read from the proxy at each redraw rather
 * than kept.
 */
import { attributes } from '#core/battle/power/sources/rules'
import { hx_cloth_add, zd_cloth_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { cloth_type } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { popup } from '#ui/base/view'
import { adds_flow } from '../common/adds'
import { after } from '../common/after'
import type { GrowthPage } from '../common/GrowthPageUI'
import { type SuitLine, suit_ladder } from '../state/custom_rules'
import type { CustomSuitRecord } from '../state/Suits'
import skin from './ClothesCustStrengthAlert.skin.xml'
import { suit_skill } from './suit_skill'

const ONE_STEP = 1
const ALL_STEPS = 2
/** Controls and debuffs come as they are at this value, of ten thousand. */
const PLAIN = 10_000

/**
 * Divides each value by 100, so 250 becomes 2.5, which the refine line shows with its unit "%".
 */
const percent = (att: string | number | undefined) =>
  Object.fromEntries(Object.entries(attributes(att)).map(([key, value]) => [key, value / 100]))
/**
 * The part above PLAIN, in percent: a `battle_add` of 10500 gives (10500 - 10000) / 100, so "5%".
 * Level 0 is not looked up and gives "0%".
 */
const debuffs = (level: number): string => `${level ? (hx_cloth_add(level).battle_add - PLAIN) / 100 : 0}%`

interface Line {
  line: SuitLine
  tab: string
  dot: string
  title: string
  /**
   * A key of OZ_NETS; `page_of` resolves it when it builds the message.
   */
  request: 'CS_CLOTH_CUSTOM_LEVELUP' | 'CS_CLOTH_CUSTOM_REFINEUP' | 'CS_CLOTH_CUSTOM_HXUP'
  /** Of the buttons for one step and for all. */
  labels: readonly [string, string]
  short: string
  top: string
  unit?: string
  /**
   * Called with the current level and, below the top, with the next one too, so it has to work for
   * a level not yet reached.
   */
  adds(level: number): ReturnType<typeof attributes>
  note(suit: CustomSuitRecord, top: number): string
}

/**
 * A function rather than a constant, so that the texts of Lang are read when an alert is created
 * and not when the module loads.
 */
const lines = (): Line[] => [
  {
    line: 'level',
    tab: Lang.clothpj,
    dot: 'up_lv',
    title: Lang.zbcustom21[0],
    request: 'CS_CLOTH_CUSTOM_LEVELUP',
    labels: Lang.zbcustom20,
    short: Lang.zbcustom11[3],
    top: Lang.zbcustom10,
    adds: (level) => attributes(ApiTool.getAPINode('CLOTHINS', { level })?.att),
    note: (suit) => `${Lang.zbcustom21[1]}：${suit_skill(suit)}`,
  },
  {
    line: 'refine_level',
    tab: Lang.xinwujl01,
    dot: 'up_refine',
    title: Lang.zbcustom31[0],
    unit: '%',
    request: 'CS_CLOTH_CUSTOM_REFINEUP',
    labels: Lang.zbcustom30,
    short: Lang.zbcustom32,
    top: Lang.zbcustom34,
    // The table's key is called `type`, but what goes in is the refine level.
    adds: (type) => percent(ApiTool.getAPINode('CUSTOMADVANCE', { type })?.att),
    note: () => Lang.zbcustom35,
  },
  {
    line: 'huoxin_level',
    tab: Lang.hx01,
    dot: 'up_hx',
    title: Lang.hx05[0],
    request: 'CS_CLOTH_CUSTOM_HXUP',
    labels: Lang.hx04,
    short: Lang.hx07[2],
    top: Lang.hx08,
    // Level 0 means that this line has not been started: no lookup and no gain.
    adds: (level) => (level ? hx_cloth_add(level).hero_add : {}),
    // Below the top the text compares this level with the next. At the top there is no next level
    // to look up, so another text takes the current value alone.
    note: ({ huoxin_level: level }, top) =>
      level < top
        ? Tools.format(Lang.hx06[0], debuffs(level), debuffs(level + 1))
        : Tools.format(Lang.hx06[1], debuffs(level)),
  },
]

/** Raises a suit on its three lines, and fits a mask to it. Its parameter is the suit's id. */
export class ClothesCustStrengthAlert extends popup(skin)<number> {
  static override readonly oz_support = () =>
    ['CLOTHINS', 'CUSTOMADVANCE', 'CLOTH_HX_LEVEL', 'CLOTH', 'SKILLNEW', 'SKILLNEWGROUP'].map((name) => `api.${name}`)

  private readonly lines = lines()

  private get suit(): CustomSuitRecord | undefined {
    return retrv('ClothesProxy').get_suit_skill_byid(this.adata)
  }

  override init_view_by_type(): void {
    this.view_ui.set_list({ data: Lang.zbcustom47.map((txt: string, type: number) => ({ txt, type })) }, () =>
      this.fresh_cview(),
    )
    this.oz_evter(this.preview_b, 'touchTap', () => this.preview())
    this.oz_evter(this.reset_b, 'touchTap', () => this.reset())
    this.oz_evter(this.mask_b, 'touchTap', () => this.choose_mask())
    this.fresh_cview()
  }

  /** With a body it has just been raised. */
  override fresh_cview(raised?: unknown): void {
    const { suit, lines, line_ui } = this
    if (!suit) return
    const data = lines.map(({ tab: txt, dot }, type) => ({
      txt,
      type,
      ts: Tools.get_tishi(`cloth_custom_${suit.suit_id}_${dot}`),
    }))
    line_ui.set_list({ data }, () => this.fresh_cview())
    // The first view is for growing, the other for the mask; exactly one of the two groups is
    // visible.
    this.grow_g.visible = !this.view_ui.selectedIndex
    this.mask_g.visible = !this.grow_g.visible
    this.name_t.text = suit.name
    const stage = Tools.get_pjjl(suit.refine_level).desc
    this.level_t.text = `${Lang.zbcustom12}${suit.level}　${Lang.zbcustom36}${stage}　${Lang.hx02}${suit.huoxin_level}`
    const line = lines[line_ui.selectedIndex]
    if (line) this.page.set_data(this.page_of(suit, line))
    this.show_mask(suit)
    // Comes after the redraw, so the effect plays over the new values. Nothing needs to follow it,
    // hence the empty callback.
    if (raised) play_then(this, 'xujlian', () => {})
  }

  private page_of(suit: CustomSuitRecord, shown: Line): GrowthPage {
    const { line, title, request, labels, short, top, unit, adds, note } = shown
    const ladder = suit_ladder[line](suit)
    const level = suit[line]
    // Builds the message without sending it; `type` tells one step from all steps.
    const ask = (type: number) => ({ t: OZ_NETS[request], suit_id: suit.suit_id, type })
    return {
      adds: [{ title, now: adds(level), next: after(ladder, level, adds), ...(unit && { unit }) }],
      note: note(suit, ladder.top),
      step: {
        ladder,
        level,
        short,
        top,
        label: labels[0],
        // Only hands over the message. Sending happens in `pick` and `open`, which both go through
        // `raise`.
        request: () => ask(ONE_STEP),
        pick: () => this.raise(suit, ask(ONE_STEP)),
        one_key: { label: labels[1], open: () => this.raise(suit, ask(ALL_STEPS)) },
      },
    }
  }

  /** What another suit than that in battle gains has no effect yet, so she is asked. */
  private raise({ suit_id }: CustomSuitRecord, request: Request): void {
    if (suit_id === retrv('ClothesProxy').battleCloth) Tools.cs_data(request)
    else Tools.ask_first(Lang.zbcustom33, request)
  }

  private show_mask({ mask_id }: CustomSuitRecord): void {
    // With no row for the mask, the fallbacks below apply: a card without a cloth, no stars, and a
    // hint in place of the description.
    const mask = ApiTool.getAPINode('CLOTH', { id: mask_id })
    this.mask_ui.data = { cloth_id: mask?.id, type: cloth_type.mj }
    this.stars.init_multiui({ num: mask?.level ?? 0 })
    this.mask_t.text = mask?.description ?? `${Lang.zbcustom48}\n${Lang.zbcustom49}`
    this.mask_b.dimmed = !retrv('ClothesProxy').get_type_cloth(cloth_type.mj).length
  }

  private choose_mask(): void {
    // The dimming set by `show_mask` doubles as the record that she owns no cloth of the mask
    // slot.
    if (this.mask_b.dimmed) Tools.float(Lang.mask_none)
    else Tools.pop_view('SelectMaskAlert', { suit_id: this.adata })
  }

  private preview(): void {
    Tools.show_tip(this.preview_b, { type: 'text', flow: adds_flow(zd_cloth_add(this.suit)) })
  }

  private reset(): void {
    const { suit } = this
    if (!suit) return
    const request = { t: OZ_NETS.CS_CLOTH_CUSTOM_RESET, suit_id: suit.suit_id }
    // An incomplete suit is turned down first, then one with nothing to reset. Level and refining
    // count as untouched at 1, the third line at 0: 1, 1 and 0 only float a text, while 1, 2 and 0
    // lead to the question.
    if (!retrv('ClothesProxy').check_suit_collect_byid(suit.suit_id)) Tools.float(Lang.zbcustom38)
    else if (suit.level <= 1 && suit.refine_level <= 1 && !suit.huoxin_level) Tools.float(Lang.zbcustom07)
    else Tools.ask_first(Lang.zbcustom06, request)
  }
}
