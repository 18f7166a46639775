import { PreloadTool } from '#core/preload/PreloadTool'
import { showing } from '#core/tools/exists'
import { gather } from '#core/tools/gather'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { dragons } from './dragons'

/** The tools that draw: there for whoever has a view. */
const drawing = { oz_grayfy, set_tishi, ...dragons }

export type Drawing = typeof drawing

gather(Tools, drawing)

showing.state = (name, layer) => {
  const { _pop_g, _screen_g } = LayerManager
  if (layer !== 'alert') return _screen_g.getChildByName(name)?.visible
  // The last one is the loading overlay.
  if (!name) return PreloadTool.loading || _pop_g.children.slice(0, -1).some(({ visible }) => visible)
  return _pop_g.getChildByName(name)?.visible
}
