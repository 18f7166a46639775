/*
 * Sets up the gem composing screen in its modes, for members whose possessions suit each one. A
 * state is a member and the taps that lead there, so the order of taps matters, and longer paths
 * are built from shorter ones.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * Without taps the spread adds nothing, and the screen is shown as it opens.
 */
const at = (who: string, ...taps: string[]) =>
  member('GemMixScreen', { who, ...(taps.length && { walk: (game) => game.tap(...taps) }) })

/**
 * The heirs state goes on from these taps, so a change here moves both it and the filled state.
 */
const FILLED = ['mode_tab > 珍品', 'slot_g > 消耗 0/1', 'pick_b', 'slot_list > 踏歌镯', 'pick_b']
/** A hero wears the last gem that is missing. */
const TAKEN_OFF = ['GemMixSelect.close_b', 'slot_g > 消耗 0/1', 'pick_b', 'AlertView.ok_b', 'GemMixSelect.close_b']

export const states: States = {
  treasures: at('old1'),
  treasure_mix: at('old1', '一键合成'),
  gems: at('top1', 'mode_tab > 珍品'),
  wings: at('top1', 'mode_tab > 珍品', '中级'),
  select: at('top1', 'mode_tab > 珍品', 'slot_g > 消耗 0/1'),
  filled: at('top1', ...FILLED),
  heirs: at('top1', ...FILLED, ...TAKEN_OFF, 'ok_b'),
  copied: member('GemCSCopySuccAlert', { who: 'top1', param: { gem_id: 40506 } }),
  preview: at('top1', 'mode_tab > 珍品', 'ring_g > target'),
  effects: at('top1', 'mode_tab > 珍品', 'ring_g > target', '效果'),
  infusing: at('old1', '附神'),
  infused: at('old1', '附神', 'from_g', 'GemFSSelectAlert.pick_b'),
  infusing_pick: at('old1', '附神', 'from_g'),
  copying: at('top1', '复刻'),
  copy: at('top1', '复刻', 'ok_b'),
  none: at('m1', '复刻'),
}
