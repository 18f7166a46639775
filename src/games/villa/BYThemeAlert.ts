import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { piece_of } from '../state/villa/layout'
import skin from './BYThemeAlert.skin.xml'
import { is_complete, type Theme, themes } from './themes'
import { type StoredPiece, UNITRender } from './UNITRender'

/** On a low stage its picture is smaller, so that the pieces keep their room. */
const LOW = 1180
const SMALL = { width: 300, height: 229 }
/** What is left of the stage's height beside picture and pieces. */
const AROUND = 560
const PIECES = 330

/** Once she has all of it, her own villa can look like that. */
export class BYThemeAlert extends popup(skin)<{ id: number }> {
  static override readonly oz_support = () => ['FURNITURE', 'FURNITURE_SUIT'].map((table) => `api.${table}`)

  override init_view_by_type(): void {
    this.list.renderer = UNITRender
    if (this.height < LOW) Object.assign(this.theme_p, SMALL)
    this.sco.height = Math.min(PIECES, this.height - AROUND - this.theme_p.height)
    this.oz_evter(this.see_b, 'touchTap', this.preview)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { theme } = this
    if (!theme) return
    const total = theme.pieces.reduce((sum, { need }) => sum + need, 0)
    this.alert_title_t.text = theme.name
    this.theme_p.source = `theme${theme.id}_jpg`
    this.desc_t.text = theme.desc
    this.sum_t.text = Tools.format(Lang.furshop07, theme.pieces.length, total, theme.worth).replace('\n', '  ')
    this.see_b.present = !!theme.layout
    this.list.data = theme.pieces.flatMap(({ id, need, has }): StoredPiece[] => {
      const piece = piece_of(id)
      return piece ? [{ piece, left: has, total: need, held: has >= need }] : []
    })
  }

  private get theme(): Theme | undefined {
    return themes().find(({ id }) => id === this.adata.id)
  }

  private preview(): void {
    const { layout, worth = 0, name = '' } = this.theme ?? {}
    if (!this.theme || !layout) return
    Tools.pop_view('BYPreviewAlert', { layout, worth, title: name, canset: is_complete(this.theme) })
  }
}
