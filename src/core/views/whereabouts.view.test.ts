/*
 * Plays through leaving a scene and coming back, with small views made for the purpose, and checks
 * what is restored: the chosen tab, the scroll position, the pop-ups and the way back. The views
 * are opened through `fronts` and looked up through `LayerManager`, with time passed on after each
 * opening. `now` is shared between the tests and the shop, so it must be set before the shop is
 * opened.
 */
import { expect, test, vi } from 'vitest'
import { OZ_MARK } from '#core/names/common'
import { fronts } from '#core/tools/fronts'
import { Rect } from '#engine/display/Rect'
import { Scroller } from '#engine/kit/Scroller'
import { TabBar } from '#engine/kit/TabBar'
import type { Skin } from '#engine/skin/Skin'
import { AlertView } from '#ui/base/AlertView'
import { BasicView } from '#ui/base/BasicView'
import { open_game, pass } from '#ui/base/testing'
import { LayerManager } from './LayerManager'
import type { AnyView } from './names'

const SHOP = 'ShopScreen' as AnyView
const skin: Skin = { name: '' }

/**
 * What is different when she comes back: fields given here are laid over `now`, while `param` and
 * `guide` go to the opening itself.
 */
interface Change {
  /** This tab is closed by now. */
  closed?: string
  /**
   * Height of the sheet in the scroller, in pixels.
   */
  wares?: number
  param?: object
  guide?: number
}

let now: Change

class ShopScreen extends BasicView {
  static override readonly S_NAME = 'ShopScreen'
  static override readonly skin = skin
  readonly tabs = Object.assign(new TabBar<string>(), { name: 'tabs', data: ['hats', 'shoes', 'fans'] })
  readonly sheet = Object.assign(new Rect(), { width: 400, height: 100 })
  readonly window = Object.assign(new Scroller(), { name: 'window', width: 400, height: 300 })

  override init_view(): void {
    this.window.addChild(this.sheet)
    for (const part of [this.window, this.tabs]) this.addChild(part)
    // Refuses the closed tab before it is selected. While `closed` is absent no tab matches, so on
    // the first visit each can be chosen.
    this.tabs.on('changing', (event) => {
      if (this.tabs.selectedItem !== now.closed) return
      event.prevent()
      fronts.float('closed')
    })
    // A change of tab scrolls back to the start, so a scroll position put back before the tab
    // would be lost.
    this.tabs.on('change', () => this.window.rewind())
    // Its wares come later.
    const { wares = 0 } = now
    // The height is read when the view is built but applied 500 ms later: until then there is
    // nothing to scroll, and a remembered position has to outlast that wait.
    this.oz_time(() => Object.assign(this.sheet, { height: wares }), this, 500)
  }
}

class StreetScreen extends BasicView {
  static override readonly S_NAME: string = 'StreetScreen'
  static override readonly skin = skin
}

/** Another player's page. */
class VisitScreen extends StreetScreen {
  static override readonly S_NAME = 'VisitScreen'
  /**
   * Apart from its name, this is all that sets it apart from StreetScreen, so the different
   * outcomes below hang on it.
   */
  static override readonly is_aside = true
}

class PriceList extends BasicView {
  static override readonly S_NAME: string = 'PriceList'
  static override readonly skin = skin
  readonly window = Object.assign(new Scroller(), { name: 'window', width: 400, height: 300 })

  override init_view(): void {
    this.window.addChild(Object.assign(new Rect(), { width: 400, height: 900 }))
    this.addChild(this.window)
  }
}

/**
 * A name of its own lets it lie open beside PriceList, as open pop-ups are looked up by name.
 */
class DebtorsList extends PriceList {
  static override readonly S_NAME = 'DebtorsList'
}

/** Nothing in it can be turned or scrolled. */
class Counter extends StreetScreen {
  static override readonly S_NAME = 'Counter'
}

/** What it asks may be long. */
class Question extends AlertView {
  static override readonly S_NAME = 'Question'
  static override readonly skin = skin
  readonly window = new Scroller()

  override init_view(): void {
    this.addChild(this.window)
  }
}

/**
 * The 1000 ms also cover the 500 after which the shop's wares arrive.
 */
async function go(name: string, param?: object): Promise<void> {
  fronts.scene_change(name as AnyView, param)
  await pass(1000)
}

const shop = () => LayerManager._screen_g.getChildByName(SHOP) as ShopScreen

// The shorter list ends at 200 because its 500 pixels are seen through a window of 300. A
// parameter with nothing but `net` still counts as the same request, whereas `ware` asks for
// something else.
test.each<[where: string, found: [tab: string, scrolled: number], change: Change]>([
  ['where she left it', ['fans', 600], {}],
  ['at its beginning, if her tab is closed by now', ['hats', 0], { closed: 'fans' }],
  ['at the end of a list that is shorter', ['fans', 200], { wares: 500 }],
  ['at its beginning, if she asks for something else', ['hats', 0], { param: { ware: 7 } }],
  ['where she left it, if only its data are fetched anew', ['fans', 600], { param: { net: [] } }],
  ['at its beginning, while she is guided', ['hats', 0], { guide: 5 }],
])('back in a scene she stands %s', async (_, found, change) => {
  const stage = await open_game({ ShopScreen, StreetScreen })
  const { param, guide = 0 } = change
  now = { wares: 2000 }
  await go(SHOP)
  stage.step()
  shop().tabs.selectedIndex = 2
  // Set after the tab, whose `change` event would rewind the window.
  shop().window.scrollV = 600
  await go('StreetScreen')
  // The 2000 pixels of wares stay unless the row brings its own.
  now = { ...now, ...change }
  OZ_MARK.IN_GUIDE = guide
  const say = vi.spyOn(fronts, 'tell')
  await go(SHOP, param)
  stage.step()
  // Put back before the checks, so that a failing row doesn't leave the next one guided.
  OZ_MARK.IN_GUIDE = 0
  expect([shop().tabs.selectedItem, shop().window.scrollV]).toEqual(found)
  expect(say, 'she has tapped nothing').not.toHaveBeenCalled()
})

// Counter is expected with `undefined` because it has no window to scroll. Question is missing
// from the list: it is opened like the others but does not come back.
test.each([
  ['VisitScreen', { Counter: undefined, PriceList: 0, DebtorsList: 250 }],
  ['StreetScreen', {}],
])('back from %s these windows lie over the scene, scrolled as she left them: %j', async (away, windows) => {
  const stage = await open_game({ ShopScreen, StreetScreen, VisitScreen, Counter, PriceList, DebtorsList, Question })
  const open = () =>
    [...LayerManager.popedView].map(([name, view]) => [name, (view as Partial<PriceList>).window?.scrollV])
  now = {}
  await go(SHOP)
  for (const name of ['Counter', 'PriceList', 'Question', 'DebtorsList']) {
    fronts.pop_view(name as AnyView, { success: () => {} })
    await pass(1000)
  }
  stage.step()
  Object.assign((LayerManager.popedView.get('DebtorsList') as DebtorsList).window, { scrollV: 250 })
  await go(away)
  await go(SHOP)
  await pass(1000)
  stage.step()
  // Comparing entries as lists checks the order of the pop-ups too, not just which are open.
  expect(open()).toEqual(Object.entries(windows))
})

test('who goes on from a player’s page and looks at another one is led back to each place from which she looked', async () => {
  await open_game({ ShopScreen, StreetScreen, VisitScreen })
  now = {}
  for (const name of [SHOP, 'VisitScreen', 'StreetScreen', 'VisitScreen']) await go(name)
  const way: string[] = []
  // Two steps back cover four openings: the first leads from the second visit to the street, the
  // next straight to the shop, without stopping at the earlier visit.
  for (let step = 0; step < 2; step++) {
    LayerManager.back()
    await pass(1000)
    way.push(LayerManager.scene_stack.at(-1)?.name ?? '')
  }
  expect(way).toEqual(['StreetScreen', SHOP])
})
