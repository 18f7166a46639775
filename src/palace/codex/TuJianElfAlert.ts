/*
 * Steps through the gallery of spirits and shows one at a time, full screen. The tapped id in
 * adata is turned into a place in the list once, when the fields are set up. From then on turn
 * moves the place and fills the skin, and opening uses it too with a step of 0, so there is one
 * drawing path.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { in_gallery } from '../collections/tiles'
import skin from './TuJianElfAlert.skin.xml'

/** Pages through all spirits, from the one that was tapped. */
export class TuJianElfAlert extends popup(skin)<number> {
  static override readonly oz_support = () => ['api.elf_cig']

  override fullcover = true
  override eject = 0

  private readonly all = in_gallery()
  /**
   * An id that is not in the gallery gives -1, which the max turns into the first spirit. This
   * field reads the list, so it must stay declared below it.
   */
  private place = Math.max(
    0,
    this.all.findIndex(({ id }) => id === Number(this.adata)),
  )

  override init_view_by_type(): void {
    this.oz_evter(this.back_b, 'touchTap', () => this.close_self())
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    this.turn(0)
  }

  private turn(by: number): void {
    const last = this.all.length - 1
    // Held within both ends. With an empty list last is -1, the place becomes -1, and the lookup
    // below finds nothing and returns.
    this.place = Math.min(last, Math.max(0, this.place + by))
    const spirit = this.all[this.place]
    if (!spirit) return
    const { id, elf_name, Talent, shine, text } = spirit
    this.figure_p.source = Tools.get_elf_res(id, 'lh')
    oz_grayfy(this.figure_p, !!retrv('CangJingGeProxy').elf_tujian?.[id])
    this.name_t.text = elf_name
    // Talent counts from 1 and the list of names from 0.
    this.kind_t.text = [Lang.xy00001[Talent - 1], ...(shine ? [Lang.spirit_shine] : [])].join(' · ')
    this.text_t.text = text
    this.place_t.text = `${this.place + 1}/${last + 1}`
    this.left_b.visible = this.place > 0
    this.right_b.visible = this.place < last
  }
}
