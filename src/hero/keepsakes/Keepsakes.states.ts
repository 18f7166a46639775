/*
 * Names ready-made states of the keepsake views, so that a member can land on a given screen, tab
 * or tip. Each entry joins a view with a parameter and the taps that lead on from it. The
 * parameters made by `of` first set the shared cmid of XinWuProxy, from which the screens read
 * whose keepsake they show.
 */
import { retrv } from '#core/facade/proxies'
import { xw_ui_name } from '#core/names/hero'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * cmid is set when the returned function is called, not when the table below is built; otherwise
 * the last entry would decide for all.
 */
const of = (mid: number) => () => {
  retrv('XinWuProxy').cmid = mid
  return xw_ui_name.xinwu_sj
}
const at = (mid: number, ...taps: string[]) =>
  member('XinWuMainScreen', { who: 'top1', param: of(mid), walk: (game: Game) => game.tap(...taps) })

/**
 * `void` drops the tab name that `of` returns, since this popup takes no parameter and needs cmid
 * alone.
 */
const crafting = (...taps: string[]) =>
  member('XinWuHCheng', { who: 'm1', param: () => void of(129)(), walk: (game: Game) => game.tap(...taps) })

export const states: States = {
  level: at(136),
  played: member('XinWuMainScreen', { who: 'm1', param: of(128) }),
  stars: at(136, 'tab_ui > 升星'),
  talent: at(136, 'tab_ui > 升星', 'type_list > 天赋'),
  seats: at(136, 'tab_ui > 淬炼'),
  refining: at(136, 'tab_ui > 精炼'),
  roll: at(128, 'tab_ui > 淬炼', 'roll_b'),
  ranges: at(128, 'tab_ui > 淬炼', 'tip_b'),
  levels: at(128, 'ok1_b'),
  effect: at(128, 'effect_b'),
  all_talents: at(136, 'talent_b'),
  pieces: member('GiftAlert', { who: 'top1', param: 44099 }),
  craft: crafting(),
  preview: crafting('preview_b'),
}
