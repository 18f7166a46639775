/*
 * Words the demands on a material: how far it has to have grown and, for a message, which gem it
 * is. The growth text depends on the quality of the kind and on whether it is a wing.
 */
import { gem_type } from '#core/names/gear'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { mix_kind, type Shape } from '#hero/state/gems/recipes'

const FIRST_CS = 6

/** How a gem has to have grown to serve as this material. */
export function get_sj_txt({ equip_gem: id = 0 }: Shape): string {
  // A kind that is not in the table counts as quality 0 and gets the lower demand. Quality 5 still
  // does, 6 gets the higher one.
  const { quality = 0, type_place = 0 } = ApiTool.getAPINode('EQUIPGEM', { id }) ?? {}
  const [low, high] = Lang.zhenbao037
  return Tools.format(
    Lang.zhenbao038,
    quality < FIRST_CS ? low : high,
    Lang.zhenbao036[type_place === gem_type.wing ? 1 : 0],
  )
}

/**
 * A wild recipe has a fixed text and needs no kind in its shape.
 */
export const missing_material = (shape: Shape, kind: mix_kind): string =>
  kind === mix_kind.wild
    ? Lang.gemmix38
    : Tools.format(Lang.zhenbao035, get_sj_txt(shape), Tools.get_gem_name(shape.equip_gem ?? 0))
