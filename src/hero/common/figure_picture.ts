import { Tools } from '#core/tools/Tools'
import { resources } from '#engine/pictures/resources'

const HEIGHT = 460

/** A hero or a spirit as a result shows it. */
export function figure_picture({ mid, use_skin = 0 }: { mid: number; use_skin?: number }, isHero = true) {
  const source = isHero ? Tools.get_mn_res(mid, 'lh', use_skin) : Tools.get_elf_res(mid, 'lh')
  const { width, height } = resources.size(source) ?? { width: 1, height: 1 }
  return { source, width: (HEIGHT * width) / height, height: HEIGHT }
}
