import { row_of } from '#core/facade/rows'
import type { scene_type } from '#core/names/modules'
import type { shop_type } from '#core/names/player'
import { load_later } from '#core/pack'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import type { AnyView, ViewName } from '#core/views/names'
import { fronts } from './fronts'
import { jumps } from './jumps'
import { open } from './open'

/** What the place has to know: a shop's tab, the kind of a draw, the parameter of a view. */
type Sub = unknown

/** A row of `places` in a feature file. */
export interface Place {
  /** The module that has to be open; a toast says when it is not. */
  module?: string
  enter: (sub: Sub) => void
}

/** Rows of `places`: a whole screen, or a pop-up. */
export const to_scene = (name: ViewName, module?: string, param?: object): Place => ({
  module,
  enter: (sub) => router.check_screen(name, { ...param, ...(sub as object | undefined) }),
})
export const to_popup = (name: ViewName, module?: string): Place => ({
  module,
  enter: (sub) => fronts.pop_view(name as AnyView, sub),
})

function go(place: Place | undefined, sub: Sub): void {
  if (!place) fronts.float(Lang.p0006)
  else if (!place.module || open.check_fun_open(place.module)) place.enter(sub)
}

/** Ways from anywhere to every place of the game: the rows `places` of all features. */
export const places = {
  /** Opens the place, after the check and the first request that it needs. */
  jump(place: scene_type, sub?: Sub): void {
    const known = row_of('places', place)
    if (known) go(known, sub)
    else
      load_later().then(
        () => go(row_of('places', place), sub),
        () => go(undefined, sub),
      )
  },
}

/** Rows of `ways`: the thing is to be had in that place, on that screen, or in that shop. */
export const in_place =
  (place: scene_type, sub?: Sub): (() => void) =>
  () =>
    places.jump(place, sub)
export const in_screen =
  (name: ViewName, module: string): (() => void) =>
  () =>
    go(to_scene(name, module), undefined)
export const in_shop =
  (tab: shop_type, sub?: number): (() => void) =>
  () =>
    jumps.open_shop_direct(tab, sub)
