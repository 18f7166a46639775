/*
 * Builds the pictured states of the growth views from fixed sample data. Each state is a function
 * that first waits for the content and then makes its view anew. Widgets are filled and laid out
 * in a column on a plain sheet, while dialogs are returned as they are. The small factories for
 * steps and meals hold common defaults, and a state passes only what differs.
 */
import { item, silver } from '#core/growth/cost'
import { as_ladder, by_exp_segments, feeds_of } from '#core/growth/curve'
import { by_steps } from '#core/growth/ladder'
import { OZ_COMMON } from '#core/names/common'
import { yl_type } from '#core/names/hero'
import { OZ_NETS } from '#core/names/nets'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { open_content } from '../testing'
import { attr_lines, CompareUI } from './CompareUI'
import { FeedUI, type Meal } from './FeedUI'
import { HeroSJConfirmAlert } from './HeroSJConfirmAlert'
import { type Result, ResultAlert } from './ResultAlert'
import { StagesUI } from './StagesUI'
import { StarAdd2, type Tier } from './StarAdd2'
import { type Step, StepUI } from './StepUI'
import { XYSJAlert } from './XYSJAlert'
import { ZFJueSJConfirmAlert } from './ZFJueSJConfirmAlert'

const WHOLE = { left: 0, right: 0, top: 0, bottom: 0 }

/**
 * Takes a factory instead of a finished view, because nothing may be constructed before
 * `open_content` is done.
 */
const shown = (make: () => DisplayNode) => async (): Promise<DisplayNode> => {
  await open_content('LEVEL EQUIPGEM')
  return make()
}

/**
 * Both groups and the sheet fill their parent; the column alone starts 32 lower, since its own
 * `top` comes after that of `WHOLE`.
 */
function on_paper(...parts: DisplayNode[]): DisplayNode {
  const paper = Object.assign(new Group(), WHOLE)
  paper.addChild(Object.assign(new Rect(), WHOLE, { color: colors.ivory }))
  const column = paper.addChild(Object.assign(new Group(), WHOLE, { top: 32 }))
  column.layout = Object.assign(new VerticalLayout(), { gap: 40, horizontalAlign: 'center' })
  for (const part of parts) column.addChild(part)
  return paper
}

/**
 * Returns the part itself, so it can be filled inside an argument list. `NoInfer` leaves the
 * data's type to be decided by the part's `set_data`, so a wrong record is an error at the call.
 */
function filled<D, W extends { set_data(data: D): void }>(part: W & { set_data(data: D): void }, data: NoInfer<D>): W {
  part.set_data(data)
  return part
}

const request = () => ({ t: OZ_NETS.CS_HERO_UPLV, id: 1, level: 1 })
/**
 * `AD_Armor` is equal on both sides, so one row shows a value that does not rise beside two that
 * do.
 */
const NOW = { HP: 48200, AD: 6120, AD_Armor: 3410 }
const NEXT = { HP: 51600, AD: 6540, AD_Armor: 3410 }
/**
 * The amount of 1002 follows the level that the callback is given; the other two costs are
 * constant.
 */
const ladder = by_steps(30, (level) => [item(1001, 6), item(1002, level), silver(240_000)])
const step = (more: Partial<Step>) => filled(new StepUI(), { ladder, level: 25, request, ...more })
/**
 * At the value 25 that `step` passes, the first three stages are reached and those at 30 and 40
 * are locked.
 */
const stages = [5, 10, 20, 30, 40].map((at) => ({ at, hint: `${at}级解锁`, text: `全队攻击提高${at}%` }))
/**
 * Twenty levels of 800 make the 16000 at which the second segment begins. The 2700 used below lies
 * 300 beyond three levels (2400), which agrees with the level 3 given in `fed`.
 */
const curve = by_exp_segments([
  { level: 0, exp: 800, exp_sum: 0 },
  { level: 20, exp: 0, exp_sum: 16000 },
])
const feeds = feeds_of(OZ_COMMON.EXP_ITEM, OZ_COMMON.EXP_EX)
const meal = (more: Partial<Meal>) => filled(new FeedUI(), { curve, feeds, exp: 2700, price: 100, request, ...more })

class StarResult extends ResultAlert<undefined> {
  protected result(): Result {
    return {
      title: '升星成功',
      picture: { source: 'thing-vase_png', width: 300, height: 300 },
      names: ['4星', '5星'],
      lines: attr_lines(NOW, NEXT),
      stars: { num: 5, total: 7 },
      note: '新技能开启：鹿鸣九皋',
    }
  }

  /**
   * The inherited version calls a proxy when the dialog is removed; a picture has no use for that.
   */
  protected override closed(): void {}
}

/**
 * The levels have one, two and three digits, and `src` comes once as a string and once as a
 * number, so that differing widths and forms stand side by side.
 */
const TIERS: Tier[] = [
  { type: yl_type.starxy, lv: 1, hero: { mid: 128 }, now: true },
  { type: yl_type.starxy, lv: 100, hero: { mid: 128 } },
  { type: yl_type.starxy, lv: 8, hero: { mid: 60_001 } },
  { type: yl_type.wings, lv: 20, cor: colors.green },
  { type: yl_type.stamp, lv: 5, src: '0', equip_gem: 40104, now: true },
  { type: yl_type.stamp, lv: 120, src: 11, equip_gem: 40104 },
]

/**
 * `ends` shows two ways to stop: a gate at 25, the step's own level, and level 30, the last that
 * the ladder was made with. In `feed`, the second meal has no feeds and so shows the reason in
 * place of the slider.
 */
export const states: States = {
  step: shown(() =>
    on_paper(
      filled(new CompareUI(), { names: ['25级', '26级'], lines: attr_lines(NOW, NEXT) }),
      step({ one_key: {} }),
      filled(new StagesUI(), { stages, value: 25 }),
    ),
  ),
  ends: shown(() =>
    on_paper(
      step({ gate: { cap: 25, text: '英雄达到26级后可继续提升' } }),
      filled(new CompareUI(), { names: ['30级'], lines: attr_lines(NEXT) }),
      step({ level: 30 }),
    ),
  ),
  feed: shown(() => on_paper(meal({}), meal({ feeds: [] }))),
  fed: shown(() => on_paper(step({ ladder: as_ladder({ curve, feeds, exp: 2700 }), level: 3, one_key: {} }))),
  level: shown(() => new HeroSJConfirmAlert({ id: 1, level: 3, exp: 140, c_max: 40 })),
  poor: shown(() => {
    // `cost_sum` grows with the level, 20 of item 1001 at level 1 and 180 at level 9, while `cost`
    // is the same for both.
    const apis = [1, 9].map((lv) => ({ lv, cost: '4#1001#20|1#0#5000', cost_sum: `4#1001#${lv * 20}` }))
    return new ZFJueSJConfirmAlert({ level: 2, apis })
  }),
  question: shown(
    () =>
      new XYSJAlert({
        param: '是否消耗以下材料，将星耀提升至12级？',
        item: { 901: 12, 902: 3, 903: 1, 904: 2, 1001: 5 },
      }),
  ),
  tiers: shown(() => {
    const cards = new Group()
    cards.layout = Object.assign(new TileLayout(), { columns: 2, gapX: 20, gapY: 20 })
    for (const tier of TIERS) cards.addChild(filled(new StarAdd2(), tier))
    return on_paper(cards)
  }),
  result: shown(() => new StarResult()),
}
