/*
 * Lists named situations of the artifact and fruit screens, as seen by two members.
 */
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * The taps run in the order given, so a later one can reach what an earlier one opened: first the
 * artifact, then the button for its stage, then the preview.
 */
const artifact = (who: string, ...taps: string[]) => member('ShenQiScreen', { who, walk: (game) => game.tap(...taps) })
const fruit = (who: string, ...taps: string[]) => member('GuoShiScreen', { who, walk: (game) => game.tap(...taps) })

export const states: States = {
  artifact: artifact('old1', '裁云剪'),
  artifact_locked: artifact('old1', '定风珠'),
  artifact_top: artifact('top1', '裁云剪'),
  stage: artifact('old1', '裁云剪', 'companion > 升阶'),
  stages: artifact('old1', '裁云剪', 'companion > 升阶', '升阶预览'),
  artifact_effects: artifact('old1', '裁云剪', '等级效果'),
  element: artifact('old1', '裁云剪', 'side_list > 火'),
  fruit: fruit('old1', '青梅'),
  fruit_locked: fruit('old1', '无忧果'),
  fruit_effects: fruit('old1', '青梅', '效果'),
  refining: fruit('old1', '青梅', 'companion > 精炼'),
  refine_effects: fruit('top1', '长乐果', '精炼效果'),
  pool: fruit('top1', '长乐果', '摇落'),
}
