/*
 * Makes the pictures of claim lists, box bars and tracks, from the records in `specimens`. Every
 * state is a function that awaits `open_content` before it builds a view, then returns a single
 * node. `window` puts tabs into a `SpecimenAlert`; `on_paper` lays loose widgets on a panel, with
 * `bar` and `track` filling them first.
 */
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { BoxBarUI } from './BoxBarUI'
import type { AwardBox } from './BoxRender'
import type { ClaimTab } from './ClaimListAlert'
import { ClaimListUI } from './ClaimListUI'
import { achievements, boxes, claim, SpecimenAlert, steps, tasks } from './specimens'
import type { TrackStep } from './TrackRender'
import { TrackUI } from './TrackUI'

const SIDES = { left: 36, right: 36 }

/**
 * Takes a function, not the tabs themselves, so that `Tools.s_time` in a countdown is read when
 * the state is opened and not when the module loads.
 */
const window = (tabs: () => ClaimTab[]) => async () => {
  await open_content()
  return new SpecimenAlert(tabs())
}

const on_paper = (make: () => DisplayNode[]) => async () => {
  await open_content()
  const page = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  page.addChild(Object.assign(new Picture('panel_png'), { left: 12, right: 12, top: 12, bottom: 12 }))
  // Added after the panel picture, so the nodes lie above it.
  for (const node of make()) page.addChild(node)
  return page
}

function bar(look: Partial<BoxBarUI>, points: number, all: AwardBox[]): DisplayNode {
  const made = Object.assign(new BoxBarUI(), SIDES, look)
  made.set_data(points, all)
  return made
}

const track = (all: TrackStep[]) =>
  on_paper(() => {
    const made = Object.assign(new TrackUI(), SIDES, { top: 36, bottom: 36 })
    made.set_data(all)
    return [made]
  })

/**
 * `achievements` has a single tab and no `claim_all`, so both the tab bar and the foot are absent.
 * `empty` has a `claim_all` but no rows: its button is grey and a tap brings only a toast.
 */
export const states: States = {
  achievements: window(() => [{ rows: achievements }]),
  tabs: window(() => [
    { txt: '每日', rows: tasks, claim_all: claim(0), countdown: { until: Tools.s_time + 15_156, text: '{0} 后更新' } },
    { txt: '成就', rows: achievements },
  ]),
  empty: window(() => [{ rows: [], note: '已获得 0 颗星', claim_all: claim(0) }]),
  page: on_paper(() => {
    const list = Object.assign(new ClaimListUI(), SIDES, { top: 470, bottom: 36 })
    list.set_data(tasks)
    // The bars differ in how far they are. At 70 points with two claimed, 20 and 40 are done, 60
    // is reached but unclaimed, 80 and 100 are still ahead. At 8 only the box for 3 is reached,
    // and it is claimed. At 125,000 all six are reached and two remain unclaimed.
    return [
      bar({ y: 48, caption: '活跃' }, 70, boxes([20, 40, 60, 80, 100], 2)),
      bar(
        { y: 190 },
        8,
        boxes([3, 10, 17, 28], 1).map((box) => ({ ...box, label: `${box.need}天` })),
      ),
      bar({ y: 330, caption: '积分' }, 125_000, boxes([500, 2000, 8000, 20_000, 50_000, 100_000], 4)),
      list,
    ]
  }),
  track: track(steps({ bought: true })),
  locked: track(steps({ bought: false })),
  free: track(steps()),
}
