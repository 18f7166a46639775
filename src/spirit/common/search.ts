/*
 * Sets up the search bar for spirits and turns its query into a list, by type, name and talent.
 */
import { Sx_Scene, Sx_Type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import type { Query, SearchBarUI } from '#hero/common/SearchBarUI'
import { type ElfListEntry, get_elf_by_type, type ListOptions } from '#spirit/state/lists'

/** The bars of the quality filter, and the talent below the first choice of each. */
const QUALITIES = { [Sx_Type.lypz_pt_ss]: 0, [Sx_Type.lypz_xy_ss]: 3, [Sx_Type.lypz_yh_ss]: 5 }

export const search_spirits = (bar: SearchBarUI, found: (query: Query) => void): void =>
  bar.set_data({ options: Lang.jjcteam2, prompt: Lang.jjcteam13, filters: [Sx_Scene.lylx_ss, Sx_Scene.lypz_ss], found })

export function spirits_found({ name, filters = {} }: Query, options?: ListOptions): ElfListEntry[] {
  // Each bar counts its own choices, so an offset is added: id 2 under lypz_xy_ss means talent 3 +
  // 2 = 5. With nothing ticked the list stays empty, and every talent passes.
  const talents = Object.entries(QUALITIES).flatMap(([bar, below]) => filters[bar]?.map((id) => below + id) ?? [])
  const all = get_elf_by_type(filters[Sx_Type.lylx]?.[0], options, 0, name)
  return all.filter(({ Talent }) => !talents.length || talents.includes(Talent))
}
