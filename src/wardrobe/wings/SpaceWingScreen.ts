/*
 * Draws one entry of `LINES` at a time, the one at the selected index of `kind_ui`. `init_view`
 * places the figure and the buttons, then `draw` fills the row of kinds and hands what the entry
 * shows to `companion`. The same `draw` runs again after a change and when another kind is picked,
 * so nothing about her progress is kept here. The labels, `DOTS` and `LINES` share one order.
 */
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { FIGURE } from '#ui/clothes/Dressed'
import { ShengYuAvatar } from '../common/ShengYuAvatar'
import { LINES } from './lines'
import skin from './SpaceWingScreen.skin.xml'

/** How far a headdress may rise above her, and her hem fall behind the plate with the name. */
const ABOVE = 100
const BEHIND = 80
/** Below the row of kinds. */
const TOP = 164
const MIDDLE = 360
/** Of the wings. */
const DOTS = ['cloth_space_wing', 'cloth_space_teamwing']

/** Where she raises the wings and the feathers of space. */
export class SpaceWingScreen extends view(skin) {
  static override readonly oz_support = () => ['api.space_cig', 'api.KEEPSAKE', ...ShengYuAvatar.NEEDS]

  private readonly wearer = new ShengYuAvatar()

  private get line() {
    return LINES[this.kind_ui.selectedIndex]
  }

  override init_view(): void {
    const { kind_ui, wearer, companion } = this
    companion.figure_g.top = TOP
    companion.figure_g.addChild(wearer)
    this.oz_fit((height) => {
      // The height left between `TOP` and the bottom margin, and `BEHIND` more: with a height of
      // 1280 and a margin of 300 it is 1280 - 164 - 300 + 80 = 896. The scale fits the figure and
      // `ABOVE` into it.
      const room = height - TOP - Number(companion.figure_g.bottom) + BEHIND
      const scale = room / (FIGURE + ABOVE)
      Object.assign(wearer, { x: MIDDLE, y: room, scaleX: scale, scaleY: scale })
    })
    this.back_ui.add_sm_btn(sm_type.swing)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('NHZhuangBanScreen', { sindex: 1 }))
    this.oz_evter(this.yl_b, 'touchTap', () => Tools.pop_view('SpaceWingYLAlert', { kind: kind_ui.selectedIndex }))
    this.draw()
  }

  /** What has been raised glows first. */
  override fresh_cview(change?: 'lvup'): void {
    this.draw()
    if (change) play_then(this, { name: 'fasj', on: this.companion.figure_g }, () => undefined)
  }

  private draw(): void {
    this.fresh_kinds()
    const { line, companion, wearer } = this
    if (!line) return
    const tabs = line.tabs().map((txt, type) => ({ txt, type }))
    companion.set_data({ ...line.shown(), tabs })
    // Only lines with a `grade` are drawn on her; for the others the figure is hidden and
    // `picture` stands alone.
    wearer.visible = !!line.grade
    if (line.grade) wearer.set_data(0, line.grade())
  }

  private fresh_kinds(): void {
    const data = Lang.shengyu01.map((txt: string, type: number) => ({
      txt,
      type,
      ts: Tools.get_tishi(DOTS[type] ?? ''),
    }))
    this.kind_ui.set_list({ data, width: 160 }, () => {
      // Back to the first page, or the new kind would open on the page last used for the other.
      this.companion.type_list.selectedIndex = 0
      this.draw()
    })
  }
}
