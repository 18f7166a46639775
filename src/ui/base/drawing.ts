/*
 * Gathers the drawing functions into `Tools` and gives `showing` its answers about what is on the
 * stage. Both happen as a side effect of importing the module. The answers are read from the
 * layers of `LayerManager` at each call, so nothing is stored here that could grow stale.
 */
import { PreloadTool } from '#core/preload/PreloadTool'
import { type Sign, showing } from '#core/tools/exists'
import { gather } from '#core/tools/gather'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { views } from '#core/views/registry'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { BasicView } from './BasicView'
import { dragons } from './dragons'

/** The tools that draw: there for whoever has a view. */
const drawing = { oz_grayfy, set_tishi, ...dragons }

export type Drawing = typeof drawing

gather(Tools, drawing)

async function make({ view, param, place }: Sign): Promise<DisplayNode | undefined> {
  const Made = await views.load(view)
  return Made && Object.assign(new Made(param), place)
}

showing.pin = (scene, name, sign) => {
  const screen = LayerManager._screen_g.getChildByName(scene) as BasicView | null
  const hanging = screen?.getChildByName(name)
  if (!sign) hanging?.removeSelf()
  else if (screen && !hanging)
    void make(sign).then((made) => {
      // Loading the class takes time. The scene may have gone by then, or a second call made
      // before the first finished may have hung the same name, so both are looked up again.
      if (made && !screen.is_gone && !screen.getChildByName(name)) screen.addChild(Object.assign(made, { name }))
    })
  return !!screen
}

showing.popups = () => [...LayerManager.popedView.keys()]

showing.close_ways = (closed) => {
  for (const scene of LayerManager.scene_stack) if (closed(scene.name, scene.param)) scene.until = 0
}

// Undefined means that no such view exists, false that it is there but hidden.
showing.state = (name, layer) => {
  const { _pop_g, _screen_g } = LayerManager
  if (layer !== 'alert') return _screen_g.getChildByName(name)?.visible
  // The last one is the loading overlay.
  if (!name) return PreloadTool.loading || _pop_g.children.slice(0, -1).some(({ visible }) => visible)
  return _pop_g.getChildByName(name)?.visible
}
