/*
 * Sample pages for a hero, a suit and a beast, each with three things and an empty second page so
 * that paging can be tried.
 */
import { itemtype } from '#core/names/items'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { type HeroShow, lines_of } from '../state/shows'
import { HeroShowUI } from './HeroShowUI'

const things = [41_307, 974, 1001].map((id) => ({ type: itemtype.ITEM, id, num: 1 }))

/** The first page of two. */
const page = (show: () => Partial<HeroShow>) => async () => {
  await open_content()
  const ui = new HeroShowUI()
  // Pinned to all four edges, since the size of a suit is worked out from the widget's height.
  ui.left = 0
  ui.right = 0
  ui.top = 0
  ui.bottom = 0
  ui.set_data([{ things, ...show() }, { things: [] }])
  return ui
}

export const states: States = {
  hero: page(() => ({ hero: 307, lines: lines_of(307) })),
  suit: page(() => ({ suit: 1004 })),
  beast: page(() => ({ beast: 1 })),
}
