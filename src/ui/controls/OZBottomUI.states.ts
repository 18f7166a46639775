import { ozbottom_type } from '#core/names/views'
import { views } from '#core/views/registry'
import type { DisplayNode } from '#engine/display/DisplayNode'
import type { States } from '#engine/skin/States'
import { BasicView } from '#ui/base/BasicView'
import { open_content } from '../testing'
import { OZBottomUI } from './OZBottomUI'

const SCENES = ['FubenScreen', 'TeamScreen', 'PalaceScreen', 'HZSuoScreen', 'PackageScreen']

const at =
  (here: ozbottom_type, built = SCENES): (() => Promise<DisplayNode>) =>
  async () => {
    await open_content()
    views.only(Object.fromEntries(built.map((name) => [name, BasicView])))
    const dock = new OZBottomUI()
    dock.set_data(here)
    return dock
  }

export const states: States = {
  home: at(ozbottom_type.risk),
  heroes: at(ozbottom_type.mnan),
  unbuilt: at(ozbottom_type.palace, ['PalaceScreen', 'FubenScreen']),
}
