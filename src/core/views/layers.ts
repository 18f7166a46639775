import { OZ_COMMON } from '#core/names/common'
import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'

/** The column that everything is shown in: centred, and never higher than the design stage. */
const COLUMN = { width: 720, maxHeight: OZ_COMMON.GS_HEIGHT, horizontalCenter: 0, verticalCenter: 0, top: 0, bottom: 0 }
const WHOLE = { left: 0, right: 0, top: 0, bottom: 0 }

function group(name: string, place: object, parent: DisplayNode = app.stage): Group {
  return parent.addChild(Object.assign(new Group(), { name }, place))
}

function open_layers() {
  const _screen_g = group('_screen_g', COLUMN)
  const _pop_g = group('_pop_g', COLUMN)
  const _guide_g = group('_guide_g', COLUMN)
  const _top_g = group('_top_g', COLUMN)
  return {
    /** The current scene. */
    _screen_g,
    /** Pop-ups in stacking order, the loading overlay last. */
    _pop_g,
    _guide_g,
    /** Letterbox, platform tip bar, animations above everything. */
    _top_g,
    /** These lie on `_guide_g`, from back to front. */
    tip_g: group('tip_g', WHOLE, _guide_g),
    mask_g: group('mask_g', WHOLE, _guide_g),
    toast_g: group('toast_g', WHOLE, _guide_g),
    /** The line around which texts float. */
    words_g: group('words_g', { left: 0, right: 0, height: 0, verticalCenter: 0 }, _guide_g),
    alert_g: group('alert_g', WHOLE, _guide_g),
  }
}

type Layers = ReturnType<typeof open_layers>

let opened: Layers | null = null

/** The layers of the running game. */
export function layers(): Layers {
  opened ??= open_layers()
  return opened
}

/** New layers on the engine's stage. */
export function renew_layers(): Layers {
  opened = null
  return layers()
}
