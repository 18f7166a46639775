/*
 * Lists the owned jades, narrowed by a row of type tabs. The choice itself belongs to the owner of
 * the widget: `chosen` is asked anew at each drawing, and a tap only reports the id through
 * `choose`, so the mark moves when the owner draws again.
 */
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GemCell, GemRender } from '#hero/common/GemRender'
import { widget } from '#ui/base/view'
import { quality_of } from '#ui/cells/quality'
import skin from './GemSHBYUI.skin.xml'

/** The jades that she has. */
export class GemSHBYUI extends widget(skin) {
  constructor(
    private readonly chosen: () => number,
    private readonly choose: (id: number) => void,
  ) {
    super()
  }

  override pre_init(): void {
    this.paged.list.renderer = GemRender
    // A text's place in `gem_jades` becomes its type, so the order of the texts has to agree with
    // `sublime_type`.
    const data = Lang.gem_jades.map((txt: string, type: number) => ({ type, txt }))
    this.type_list.set_list({ data, turns: [this.paged] }, () => this.fresh_pop())
  }

  fresh_pop(): void {
    const type = Number(this.type_list.type)
    // Type 0 lets every kind through. A jade whose count is 0 drops out. The rest stand by
    // quality, then kind, then id, highest first.
    const owned = ApiTool.getAPI('GEMSUBLIME')
      .filter(
        ({ sublime_type, sublime_equip }) => (!type || type === sublime_type) && Tools.get_item_num(sublime_equip),
      )
      .map(({ sublime_equip: id, sublime_type: kind }) => ({ id, kind, quality: quality_of(itemtype.ITEM, id) }))
      .sort((a, b) => b.quality - a.quality || b.kind - a.kind || b.id - a.id)
    this.paged.set_data(
      owned.map(
        ({ id }): GemCell => ({
          thing: { type: itemtype.ITEM, id, num: Tools.get_item_num(id) },
          word: Tools.get_item_name(itemtype.ITEM, id),
          chosen: id === this.chosen(),
          tapped: () => this.choose(id),
        }),
      ),
    )
  }
}
