/*
 * Turns a fixed table of places into the entries of a dock. Setting the player's place or hearing
 * one of the listed notices builds all entries anew, so none is updated by itself. Each entry
 * carries its own way, which a tap hands on to `go`.
 */
import type { Mediator } from '#core/facade/facade'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ozbottom_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { widget } from '#ui/base/view'
import { go, is_built, scene, type Way, within } from '#ui/base/ways'
import { type DockEntry, DockRender } from './DockRender'
import skin from './OZBottomUI.skin.xml'

interface Place {
  art: string
  way: Way
  /** The red dot above all that waits there. */
  dot: string
  type?: ozbottom_type
  /** From where it is lit it still leads on: the player is only near. */
  near?: true
}

const GUILD: Way = { to: OZ_NETS.CS_UNION_INIT, enter: () => Tools.jump(scene_type.jiazu) }

/**
 * The order matters: an entry's index picks its name from `Lang.dock`, so a place added or moved
 * here needs the same change there.
 */
const PLACES: readonly Place[] = [
  { art: 'thing-swords_png', way: scene('FubenScreen'), dot: 'fuben', type: ozbottom_type.risk, near: true },
  { art: 'thing-helmet_png', way: scene('TeamScreen'), dot: 'bbu', type: ozbottom_type.mnan },
  {
    art: 'thing-hairpin_png',
    dot: 'palace',
    type: ozbottom_type.palace,
    way: within(MODULE_NAME.palace, scene('PalaceScreen')),
  },
  { art: 'thing-cradle_png', way: scene('HZSuoScreen'), dot: 'palace_hzs' },
  { art: 'thing-drum_png', way: within(MODULE_NAME.jzu, GUILD), dot: 'jiazu', type: ozbottom_type.union },
  { art: 'thing-pouch_png', way: scene('PackageScreen'), dot: 'shouqi_item' },
]

const CHANGES = [
  OZ_NOTICE.XIAOHONGDIAN,
  OZ_NOTICE.NEW_XIAOHONGDIAN,
  OZ_NOTICE.CHECK_NEWMODULAR,
  OZ_NOTICE.USER_LV_CHANGE,
]

/** The bar of the main places. The one where the player is shows it, and a tap on it does nothing. */
export class OZBottomUI extends widget(skin) implements Mediator {
  private here: ozbottom_type | undefined

  override pre_init(): void {
    this.dock_list.renderer = DockRender
    this.oz_evter(this.dock_list, 'itemTap', this.place_click)
    this.oz_mediator(this)
    this.draw()
  }

  /** Where the player is. */
  set_data(here: ozbottom_type): void {
    this.here = here
    // An owner may set the place right after making the bar, so drawing waits until the view is
    // ready.
    this.when_ready(() => this.draw())
  }

  listNotificationInterests(): readonly string[] {
    return CHANGES
  }

  handleNotification(): void {
    this.draw()
  }

  private draw(): void {
    this.dock_list.data = PLACES.map(({ art, way, dot, type, near }, index): DockEntry => {
      // Without the first test, places that have no type would be lit as long as `here` is
      // undefined.
      const lit = type !== undefined && type === this.here
      // At `risk` the first entry is lit, but `near` keeps its `here` false and a tap still leads
      // on; at `mnan` the second has both true and its tap is dropped. A way that isn't built gets
      // no dot.
      return { art, name: Lang.dock[index], lit, here: lit && !near, ts: is_built(way) && Tools.get_tishi(dot), ...way }
    })
  }

  private place_click({ item }: ListEvent<DockEntry>): void {
    if (item && !item.here) go(item)
  }
}
