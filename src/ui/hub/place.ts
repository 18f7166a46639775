/** What places with houses have in common. */
import { open_type } from '#core/names/modules'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { FlowerefUI } from '#ui/effects/FlowerefUI'

const BRANCHES = [
  { x: 80, y: 108, rotation: 30 },
  { x: 200, y: 168, rotation: 30, delaytime: 1000 },
  { x: 360, y: 128, rotation: 30, delaytime: 2000 },
  { x: 600, y: 368, is_h: true },
]

/** The middle of a name, within its building. */
export const NAME_IN = 224

export const petals = (): FlowerefUI => Object.assign(new FlowerefUI(BRANCHES), { verticalCenter: 0 })

/** What opens a closed module, in words. */
export function condition(module: string): string {
  if (Tools.check_fun_open(module, false)) return ''
  const { type, param, desc = '' } = ApiTool.getAPINode('OPEN', { fun: module }) ?? {}
  return type === open_type.level ? Tools.format(Lang.hub_level, param) : desc
}
