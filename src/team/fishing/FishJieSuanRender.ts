/*
 * Draws one row of the final result: who it is, how many catches there were and a few pictures of
 * them. Harvests are split into things and fish, both brought into the shape that FishKindRender
 * draws.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { face_of } from '#social/state/face'
import { row } from '#ui/base/view'
import { quality_of } from '#ui/cells/quality'
import type { Harvest } from '../state/fishing/Pond'
import skin from './FishJieSuanRender.skin.xml'
import { type CaughtThing, FishKindRender } from './FishKindRender'

/** So many find room. */
const SHOWN = 5

/** A thing that came out of the water. */
const thing_in = ({ item_type: type, item_id: id, item_num: num }: Harvest): CaughtThing => ({
  picture: Tools.get_item_res(type, id),
  name: `${Tools.get_item_name(type, id)}×${num}`,
  quality: quality_of(type, id),
})

/** What somebody has caught: things, then the longest fish. */
export class FishJieSuanRender extends row(skin)<readonly Harvest[]> {
  override init_render(): void {
    this.fish_list.renderer = FishKindRender
  }

  override oz_dataChanged(): void {
    const [first] = this.data ?? []
    if (!this.data || !first) return
    // The empty array makes flatMap skip harvests without a row in the table, so they get no
    // picture.
    const fish = this.data.flatMap(({ fish_id }) => ApiTool.getAPINode('FISHMONSTER', { id: fish_id }) ?? [])
    const things = this.data.filter(({ fish_id, item_id }) => !fish_id && item_id).map(thing_in)
    const longest = fish
      .toSorted((one, other) => other.length - one.length)
      .map(({ type, length }) => ({
        picture: `fish${type}_png`,
        name: `${length}${Lang.teamfish009}`,
        quality: ApiTool.getAPINode('FISHMONSTERTYPE', { type })?.quality ?? 1,
      }))
    // The row takes its name from the first harvest, so a list must belong to one person.
    this.name_t.text = face_of(first).name
    // Counts all harvests, also those that find no room below.
    this.count_t.text = Tools.format(Lang.fish_caught, this.data.length)
    // Two things and six fish give the two things and the three longest fish.
    this.fish_list.data = [...things, ...longest].slice(0, SHOWN)
  }
}
