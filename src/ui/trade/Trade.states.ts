/*
 * Sets up the trade views in named states, filled with the specimens. Each state is an async
 * function that opens the content first and builds its view only afterwards. The shop states go
 * through `SpecimenShop` with tabs and sometimes a renderer, and the single packs through
 * `poster`.
 */
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { PackRowRender } from './PackRowRender'
import { PackUI, type ShownPack } from './PackUI'
import { SwapRender } from './SwapRender'
import { ask, pack, packs, SpecimenShop, swaps, wares } from './specimens'

/**
 * Everything in `make` waits for the content, so a countdown made there starts from the server
 * time at showing, not from when this module is loaded.
 */
const shown = (make: () => DisplayNode) => async () => {
  await open_content('RECHARGE')
  return make()
}

/**
 * `more` is spread last and overrides both the pack and the picture, as the coupon state does with
 * each.
 */
function poster(more: Partial<ShownPack>): DisplayNode {
  const made = Object.assign(new PackUI(), { horizontalCenter: 0, verticalCenter: 0 })
  made.set_data({ ...pack, picture: 'a1111_png', ...more })
  return made
}

const countdown = (text: string) => ({ until: Tools.s_time + 15_156, text })

export const states: States = {
  cards: shown(() => {
    const daily = {
      txt: '每日',
      rows: wares,
      countdown: countdown('{0} 后更新货品'),
      button: { label: '换一批', action: ask },
    }
    return new SpecimenShop({ tabs: [daily, { txt: '奇珍', rows: [], ts: true }, { txt: '衣饰', rows: [] }] })
  }),
  few: shown(() => new SpecimenShop({ tabs: [{ rows: wares.slice(1, 3) }] })),
  empty: shown(() => new SpecimenShop({ tabs: [{ rows: [], note: '货品每日零点更新' }] })),
  swaps: shown(() => {
    // Four tabs and more than one kind of cost push the tokens onto a second line: the wares then
    // begin at 2 * (52 + 12) = 128.
    const tabs = ['珍稀', '英雄', '灵妖', '道具'].map((txt) => ({ txt, rows: swaps }))
    return new SpecimenShop({ tabs, renderer: SwapRender })
  }),
  packs: shown(
    () => new SpecimenShop({ tabs: [{ rows: packs, countdown: countdown('余 {0}') }], renderer: PackRowRender }),
  ),
  poster: shown(() => poster({ countdown: countdown('余 {0}') })),
  coupon: shown(() =>
    poster({ ...packs[3], picture: 'libaoicon1_png', other: { price: { type: 4, id: 617, num: 20 }, ask } }),
  ),
}
