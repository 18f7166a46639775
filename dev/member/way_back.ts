import { LayerManager } from '#core/views/LayerManager'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { dispatch } from '#engine/display/dispatch'
import { TouchEvent } from '#engine/display/TouchEvent'
import { ListItem } from '#engine/kit/ListItem'
import { Scroller } from '#engine/kit/Scroller'
import { TabBar } from '#engine/kit/TabBar'
import { BasicView } from '#ui/base/BasicView'
import { PagedUI } from '#ui/controls/PagedUI'
import type { Game } from './Game'
import { around, within } from './screen'

const HOME = 'MainScreen'
const ELSEWHERE = 'EmptyTestScreen'
/** So far she scrolls, in pixels. What is hardly longer than its window is no list. */
const SCROLLED = 150

/** The scene, or the pop-up over it that opens again with it. */
function front(): DisplayNode | null {
  const pop = LayerManager.popedView.get(LayerManager.top_name)
  if (pop) return pop.way_back ? pop : null
  const scene = LayerManager.scene_stack.at(-1)?.name ?? HOME
  return scene === HOME ? null : LayerManager._screen_g.getChildByName(scene)
}

/** Controls of that kind that she sees there. Those in rows come and go with their records. */
function controls<T extends DisplayNode>(kind: new () => T): T[] {
  const view = front()
  const in_row = (node: DisplayNode) => around(node).some((outer) => outer instanceof ListItem)
  return view ? within(view).filter((node): node is T => node instanceof kind && !in_row(node)) : []
}

const bars = () => controls(TabBar).filter(({ data }) => data.length > 1)
const books = () => controls(PagedUI).filter(({ pager }) => pager.maxPage > 1)
/** A map shows by itself where she stands. */
const is_map = ({ name, bar }: Scroller) => !bar || name === 'map_s'
const lists = () =>
  controls(Scroller).filter((each) => each.enabled && each.axis === 'vertical' && each.endV > SCROLLED && !is_map(each))

export const whereabouts = () => ({
  view: front()?.name,
  tabs: bars().map(({ selectedIndex }) => selectedIndex),
  pages: books().map(({ page }) => page),
  scrolled: lists().map(({ scrollV }) => Math.round(scrollV)),
})

/** In each row of tabs the last one that opens. A tab may bring others; a window that it opens besides is closed. */
async function turn_tabs(game: Game): Promise<void> {
  const open = new Set(LayerManager.popedView.keys())
  for (let at = 0; bars()[at]; at++) {
    const first = bars()[at]?.selectedIndex
    for (let place = (bars()[at]?.data.length ?? 0) - 1; place >= 0 && bars()[at]?.selectedIndex === first; place--) {
      const tab = bars()[at]?.element(place)
      if (tab && place !== first) dispatch(tab, new TouchEvent('touchTap'))
      await game.settle()
      LayerManager.close_all([...LayerManager.popedView.keys()].filter((name) => !open.has(name)))
    }
  }
}

/** She closes what greets her there once more. */
export async function elsewhere_and_back(game: Game): Promise<void> {
  views.add(ELSEWHERE, BasicView)
  await game.open(ELSEWHERE as AnyView)
  LayerManager.back()
  await game.settle()
  LayerManager.close_all([...LayerManager.popedView].flatMap(([name, { way_back }]) => (way_back ? [] : name)))
}

/**
 * She turns the tabs, the pages and the lists of what is open, goes elsewhere and comes back. Where she was then, where she is
 * now, and what was said to her, who has tapped nothing.
 */
export async function there_and_back(game: Game) {
  await turn_tabs(game)
  for (const book of books()) book.turn_to(2)
  await game.settle()
  for (const list of lists()) list.scrollV ||= SCROLLED
  const left = whereabouts()
  if (!left.view || ![left.tabs, left.pages, left.scrolled].flat().length)
    return { left, found: left, said: [] as string[] }
  const before = game.page.floats().length
  await elsewhere_and_back(game)
  return { left, found: whereabouts(), said: game.page.floats().slice(before) }
}
