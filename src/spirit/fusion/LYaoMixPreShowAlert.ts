/*
 * Previews a fusion without sending anything. It makes one record for each kind that the pair has
 * and gives them to the same row renderer as the confirming alert, while kinds beyond those are
 * named in a line of text.
 */
import { get_elf } from '#core/battle/lookup'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { transformations } from '#spirit/state/fusing'
import { new_spirit } from '#spirit/state/record'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import type { Pair } from './LYaoMixAlert'
import { LYaoMixAlertRender } from './LYaoMixAlertRender'
import skin from './LYaoMixPreShowAlert.skin.xml'

/** What two spirits may become, with the skills that either could pass on. */
export class LYaoMixPreShowAlert extends popup(skin)<Pair> {
  override init_view_by_type(): void {
    const { ly1, ly2 } = this.adata
    const passive_skill = [...new Set([...ly1.passive_skill, ...ly2.passive_skill])]
    const star = Math.max(ly1.star, ly2.star)
    const kinds = [...new Set([ly1.mid, ly2.mid])]
    // Stars and skills come after the fresh record and so replace its defaults. Two of one kind
    // with 2 and 4 stars give one entry with 4.
    const data = kinds.map((mid) => ({ ...new_spirit({ mid }), star, passive_skill }))
    const rare = transformations(ly1.mid, ly2.mid).map((mid) => get_elf(mid)?.elf_name)
    this.list.renderer = LYaoMixAlertRender
    this.list.data = data
    write_line(this.turn_t, rare.length ? Tools.format(Lang.fusion_may_turn, rare.join('、')) : '')
  }
}
