/** Somebody was carried off from the palace. */
import { hz_zt } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { attendant_says, type Builder } from './compose'
import { ROLE, type ScriptLine } from './line'
import type { DialogueParam } from './param'

const GATE = 511
const CELL = 1402
const NURSERY = 810
/**
 * Entry i goes with speaker i and text i, and the cast sets how many lines are played, so all
 * three lists must change together.
 */
const CONSORT_CAST = [1, 904, 1, 0, 1, ROLE, 1, 1, ROLE, 1]
const CHILD_CAST = ['1_4', '904_1', '1_1', '904_1', ROLE, '1_3']

const alarm = ({ user }: DialogueParam, child: boolean): ScriptLine =>
  attendant_says(Lang.ld045, { values: [user?.name, child ? Lang.zn : Lang.fz], avatar: '904_4', scene: GATE })

/**
 * A figure that is ROLE also becomes the speaker, whatever name the list holds there.
 */
const play = (cast: readonly Cell[], speakers: readonly string[], words: readonly string[], scene: number) =>
  cast.map(
    (avatar, i): ScriptLine => ({ uname: avatar === ROLE ? ROLE : speakers[i], content: words[i], avatar, scene }),
  )

/**
 * A res of 0 puts the word for a child into the alarm; only 3 adds the scene in the cell.
 */
export const init_ld: Builder = (param) => [
  alarm(param, Number(param.res) === 0),
  ...(Number(param.res) === 3 ? play(CONSORT_CAST, Lang.ld065, Lang.ld064, CELL) : []),
]

/**
 * Here it is 2 that marks a child. The state on each line makes numbers above SC_LH_MAX use a
 * child's picture.
 */
export const init_ldzn: Builder = (param) => [
  alarm(param, Number(param.res) === 2),
  ...play(CHILD_CAST, Lang.ld063, Lang.ld062, NURSERY).map((line) => ({ ...line, hzstate: hz_zt.child })),
]
