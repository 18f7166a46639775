import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { face_of } from '#social/state/face'
import { row } from '#ui/base/view'
import skin from './FishJieSuanRender.skin.xml'
import { FishKindRender } from './FishKindRender'

/** So many find room. */
const SHOWN = 5

/** What somebody has caught, the longest first. */
export class FishJieSuanRender extends row(skin)<readonly Row[]> {
  override init_render(): void {
    this.fish_list.renderer = FishKindRender
  }

  override oz_dataChanged(): void {
    const [first] = this.data ?? []
    if (!this.data || !first) return
    const fish = this.data.flatMap(({ fish_id }) => ApiTool.getAPINode('FISHMONSTER', { id: Number(fish_id) }) ?? [])
    const longest = fish.toSorted((one, other) => other.length - one.length).slice(0, SHOWN)
    this.name_t.text = face_of(first).name
    this.count_t.text = Tools.format(Lang.fish_caught, this.data.length)
    this.fish_list.data = longest.flatMap(({ type, length }) => {
      const kind = ApiTool.getAPINode('FISHMONSTERTYPE', { type })
      return kind ? { ...kind, caught: true, name: `${length}${Lang.teamfish009}` } : []
    })
  }
}
