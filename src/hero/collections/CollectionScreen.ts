import { router } from '#core/system/router'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import type { Companion } from '#wardrobe/common/CompanionUI'
import skin from './CollectionScreen.skin.xml'

const WON = 'shengxing'
const RAISED = 'sdsji'

/** A collection of the whole household: what is chosen stays chosen, whatever changes. */
export abstract class CollectionScreen extends view(skin)<undefined> {
  /** Everything that there is, in its order. */
  protected abstract cards(): IconCellData[]
  protected abstract shown(id: number): Companion | undefined
  protected abstract readonly scene: string
  protected abstract readonly explanation: string
  /** Of the lineup, to which she goes back. */
  protected readonly lineup: { type: string } | undefined = undefined

  private id = 0

  override init_view(): void {
    const { companion, back_ui } = this
    const { select_list } = companion
    this.scene_p.source = this.scene
    select_list.renderer = GSSRender
    back_ui.add_sm_btn(this.explanation)
    this.oz_evter(back_ui.back_b, 'touchTap', () => router.check_screen('TeamScreen', this.lineup))
    this.oz_evter(select_list, 'itemTap', () => {
      this.id = Number(this.cards()[select_list.selectedIndex]?.id)
      this.draw()
    })
    this.oz_evter(companion.type_list, 'change', () => this.draw())
    this.draw()
  }

  override fresh_cview({ type }: { type?: 'hc' | 'sj' } = {}): void {
    const effect = type === 'hc' ? WON : type === 'sj' && RAISED
    if (effect) play_then(this, { name: effect, on: this.companion.figure_g }, () => this.draw())
    else this.draw()
  }

  protected draw(): void {
    this.id = this.companion.choose(this.cards(), this.id)
    const shown = this.shown(this.id)
    if (shown) this.companion.set_data(shown)
  }
}

/** The badge of what she has not won yet. */
export const card_state = (own: object | undefined): Pick<IconCellData, 'gray' | 'hide_lv'> => ({
  gray: !own,
  hide_lv: !own,
})

/** Why it cannot be won yet, for a step that is held; with `last` missing things are told first. */
export const held_by = (text: string | undefined, { last = false } = {}) =>
  text ? { gate: { cap: 0, text, last } } : {}

export const question_of = (name: string, question: string): string => `${name}：${question}`
