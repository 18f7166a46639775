/*
 * Draws one word of the trained hero beside the board of nine, and sends the request that opens or
 * raises it. A redraw starts in fresh_cview, which reads the hero afresh, hands her to the board
 * and passes the chosen word to fresh_index. That step stores the cost and whether the word may
 * open, and the buttons act on these stored values, so a redraw has to come before a tap can be
 * judged rightly. The chosen word lives in adata.id, which a tap on the board overwrites.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { get_hero, get_talent } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { type Cost, in_stock, shortage } from '#core/growth/cost'
import { item_category, itemtype, made_for, xhcheck } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { recipe_of } from '#core/system/recipes'
import { Lang } from '#core/tables/Lang'
import { word_conditions } from '#core/tools/checks'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { TextRun } from '#engine/text/look'
import { quality_name } from '#hero/common/quality_name'
import { check_can_qh, is_idle } from '#hero/state/awakening/word_plan'
import {
  can_open_later,
  first_rule,
  helpers,
  level_of,
  MASTERED,
  stage_of,
  WORDS,
  word_cost,
  word_row,
} from '#hero/state/awakening/word_rules'
import type { HeroRecord } from '#hero/state/record'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { GNumRender } from '#ui/cells/GNumRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { colors } from '#ui/theme/colors'
import { stage_name } from '../common/stage_name'
import { tapped_word } from './NineWordsUI'
import skin from './TeamZhenYanAlert.skin.xml'
import { word_bonus, word_name } from './word_text'

const CELL = { chicun: 88, width: 124, no_num: true }

/**
 * One requirement for opening a closed word; met decides its colour, its mark and its place in the
 * list.
 */
interface Condition {
  text: string
  met: boolean
}

/** One word of the hero who is trained. */
export class TeamZhenYanAlert extends popup(skin)<{ id: number }> {
  static override readonly oz_support = () =>
    ['EQUIPEXCHANGE', 'EQUIPCRAFT', 'JIUZICOST', 'JIUZIADD', 'JIUZIKAIQI', 'JIUZIKAIQI2'].map((table) => `api.${table}`)

  private hero: HeroRecord | undefined
  /**
   * Price of the next level as of the last fresh_index; empty while the word is closed or
   * complete.
   */
  private cost: Cost = []
  /**
   * True for a word that is already open, so it holds back only the opening of a closed one.
   */
  private can_jh = true

  override init_view_by_type(): void {
    this.xiaohao_list.renderer = GNumRender
    this.oz_mediator(new ItemNumMediator(this))
    // The tabs belong to the nested board, so listening to them waits until that board is ready.
    this.herojz.when_ready(() =>
      this.oz_evter(this.herojz.tab_list, 'itemTap', (event: ListEvent<{ id: number }>) => {
        // Kept in adata so that later redraws stay on the tapped word; an event without an item
        // selects word 1.
        this.adata.id = tapped_word(event)
        this.fresh_cview()
      }),
    )
    // Opening and raising share one handler because both send the same request; the word's level
    // decides which button is present.
    this.oz_evter(this.jh_b, 'touchTap', this.raise)
    this.oz_evter(this.tp_b, 'touchTap', this.raise)
    this.oz_evter(this.yj_b, 'touchTap', this.plan)
    this.oz_evter(this.xiaohao_list, 'itemTap', ({ item }: ListEvent<ItemCellData>) => item && this.find(item))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.hero = retrv('HeroProxy').get_chero_info()
    if (!this.hero) return
    // The spread makes a new object, so select_id does not end up in the hero's own record.
    this.herojz.fresh_pop({ ...this.hero, select_id: this.adata.id })
    this.fresh_index(this.hero, this.adata.id)
  }

  /**
   * Sorts the word into one of three cases by level: 0 is closed, 1 up to below MASTERED is open,
   * MASTERED is complete. Pictures, texts, groups and cost all follow from that.
   */
  private fresh_index(hero: HeroRecord, word: number): void {
    const level = level_of(hero, word)
    const stage = stage_of(hero)
    const conditions = level ? [] : this.conditions(hero, word)
    this.can_jh = level > 0 || can_open(hero, word)
    this.cost = level > 0 && level < MASTERED ? word_cost(hero.mid, word, stage, level) : []
    this.word_p.source = `round-${level ? (level < MASTERED ? 4 : MASTERED) : 1}_png`
    this.word_t.text = word_name(word)
    // Level 1 has no star yet: if MASTERED is 6, level 3 shows 2 of 5 stars. The lower bound keeps
    // a closed word from asking for -1.
    this.stars.init_multiui({ num: Math.max(0, level - 1), total: MASTERED - 1 })
    this.bq_t.text = !level
      ? Lang.nine07
      : level < MASTERED
        ? Lang.jiuzi04
        : Tools.format(Lang.jiuzi06, word_name(word))
    this.attr_t.text = level ? attributes_of(hero, word, level).join('\n') : Array(3).fill(Lang.nineZiEx01).join('\n')
    this.attr_t.textColor = level ? colors.green : colors.softInk
    this.jh_g.present = this.jh_b.present = !level
    this.mj_g.present = level >= MASTERED
    this.xiaohao_g.present = this.tp_b.present = level > 0 && level < MASTERED
    this.jh_b.dimmed = !this.can_jh
    // Unmet conditions come first, since false counts as 0 in the sort. The line break goes before
    // every entry but the first.
    this.condition_t.textFlow = conditions
      .sort((a, b) => Number(a.met) - Number(b.met))
      .map(({ text, met }, place): TextRun => {
        const mark = Lang.gemcopy14[met ? 0 : 1] ?? ''
        return { text: `${place ? '\n' : ''}${text}${mark}`, style: { textColor: met ? colors.green : colors.softInk } }
      })
    if (level >= MASTERED) this.skill_t.textFlow = bonus_text(hero.mid, word, stage)
    // Has to follow the assignment of this.cost above, or the list would show the price of the
    // word chosen before.
    this.draw_cost()
  }

  private draw_cost(): void {
    // Silver is taken out of the cost for its own line and counts as 0 when the cost has none. A
    // price of 500 against a stock of 300 turns red.
    const silver = this.cost.find(({ type }) => type === itemtype.YINBI)?.num ?? 0
    const has = in_stock({ type: itemtype.YINBI, id: 0 })
    this.ybi_t.textFlow = [
      { text: `${Lang.jz073}：` },
      { text: amount_text(silver), style: { textColor: has < silver ? colors.red : colors.ink } },
      { text: ` / ${amount_text(has)}` },
    ]
    // Tips and find divide the taps between them: an item for which is_soul holds keeps its tip
    // and find ignores it, while the others lose the tip and find looks them up.
    this.xiaohao_list.data = this.cost
      .filter(({ type }) => type === itemtype.ITEM)
      .map((entry) => ({ ...entry, ...CELL, has: in_stock(entry), no_tips: !is_soul(entry.id) }))
  }

  /**
   * In stage 1 a word can have several conditions from its own rule; in later stages there is one
   * line about helping heroes, or none without a row.
   */
  private conditions(hero: HeroRecord, word: number): Condition[] {
    const stage = stage_of(hero)
    if (stage === 1) {
      const rule = first_rule(hero.mid, word)
      return (rule ? word_conditions(rule) : [])
        .filter(({ least }) => least > 0)
        .map(({ mid, of, least, word: other, met }) => {
          const value = of === 'quality' ? quality_name(least) : least
          return { met, text: Tools.format(Lang.word_condition[of], get_hero(mid)?.hero_name, value, word_name(other)) }
        })
    }
    const { row, met } = helpers(hero, word, stage, retrv('HeroProxy').hero_arr)
    if (!row) return []
    // The gate is the word just before this one. Word 4 of stage 3 gives word 3 and place 2, which
    // names stage 3 because names count from 0; word 1 of stage 3 gives the last word and place 1,
    // which is stage 2.
    const [gate, at] = word > 1 ? [word - 1, stage - 1] : [WORDS.length, stage - 2]
    const side = Lang.jiuzu23[get_talent(hero.mid) > 3 ? 1 : 0]
    // The number shown is one below open_hero_num but at least 1: 3 gives 2, and 1 stays 1.
    const text = Tools.format(Lang.jiuzu22, Math.max(1, row.open_hero_num - 1), side, stage_name(at), word_name(gate))
    return [{ text, met }]
  }

  /**
   * The first obstacle wins: missing silver brings an offer, any other shortage a message, then
   * unmet conditions a message. The request goes out when none of these applies.
   */
  private raise(): void {
    const { hero, can_jh, adata } = this
    const short = shortage(this.cost)
    if (short === xhcheck.ybi) Tools.offer_silver()
    else if (short) Tools.float(Lang.nine05)
    else if (!can_jh) Tools.float(Lang.h0100)
    else if (hero) {
      // The request names the table row of word and stage, not the word's number; without a row it
      // sends 0.
      const id = word_row(hero.mid, adata.id, stage_of(hero))?.id ?? 0
      Tools.cs_data({ t: OZ_NETS.CS_JIUZI_UP, id, h_id: hero.id })
    }
  }

  /**
   * Sends nothing itself: a plan that changes something is handed to the popup that asks for
   * consent.
   */
  private plan(): void {
    const { hero } = this
    if (!hero) return
    const info = check_can_qh(hero, retrv('HeroProxy').hero_arr)
    if (is_idle(info, hero)) Tools.float(Lang.nine04)
    else Tools.pop_view('TeamZhenYanYJAlert', { info })
  }

  /** Where the parts of a thing are found, or how it is made from them. */
  private find({ id = 0, has = 0, num = 0 }: ItemCellData): void {
    // Just the first part of the recipe counts. With 2 of 5 needed items and enough of that part
    // for one recipe, the crafting popup opens; with too few parts, the search is aimed at the
    // part instead.
    const [part] = recipe_of(Number(id))?.parts ?? []
    if (is_soul(id)) return
    const fproxy = retrv('FubenProxy')
    if (!part) Tools.pop_view('GetWayView', { type: itemtype.ITEM, id: Number(id) })
    else if (Number(has) < Number(num) && Tools.get_item_num(part.item_id) >= part.num)
      Tools.pop_view('EquipHechengAlert', Number(id))
    else {
      // The wanted number of parts is passed on while the item itself is short; otherwise the
      // search has no target number.
      fproxy.set_sd_tar_info(part.item_id, Number(has) < Number(num) ? part.num : undefined)
      fproxy.wanneng_type = undefined
    }
    fproxy.hecheng_type = made_for.word
  }
}

const is_soul = (id: unknown): boolean =>
  Tools.get_item_info(itemtype.ITEM, Number(id))?.Category === item_category.shchp

/**
 * In stage 1 the word's own rule decides, with id 0 if there is none; later the player's other
 * heroes are looked at too.
 */
const can_open = (hero: HeroRecord, word: number): boolean =>
  stage_of(hero) > 1
    ? can_open_later(hero, word, stage_of(hero), retrv('HeroProxy').hero_arr)
    : Tools.check_jiuzi(first_rule(hero.mid, word)?.id ?? 0)

/** What a word adds by itself at a level. */
function attributes_of(hero: HeroRecord, word: number, level: number): string[] {
  const row = word_row(hero.mid, word, stage_of(hero))
  if (!row) return []
  const adds = [
    [row.EffectType1, row.EffectValue1, row.GrowthValue1],
    [row.EffectType2, row.EffectValue2, row.GrowthValue2],
    [row.EffectType3, row.EffectValue3, row.GrowthValue3],
  ] as const
  // Level 1 gives the base value: base 100 with growth 20 makes 140 at level 3. An empty key
  // yields no line.
  return adds.flatMap(([key, base, growth]) =>
    key ? `${AttrTools.getAttrName(key)}+${AttrTools.attrshow(key, base + (level - 1) * growth)}` : [],
  )
}

/** What a complete word gives beside its attributes. */
function bonus_text(mid: number, word: number, stage: number): TextRun[] {
  const { desc, value } = word_bonus(mid, word, stage)
  return [{ text: `${Lang.jiuzi07}\n` }, { text: Tools.format(desc, value), style: { textColor: colors.green } }]
}
