import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { face_of } from '#social/state/face'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './JJCXiangQingAlert.skin.xml'
import { JJCXiangQingRender } from './JJCXiangQingRender'
import { type DetailPage, pages_of } from './pages'

/** What both sides of a stored battle had and did. */
export class JJCXiangQingAlert extends popup(skin)<{ detail: Row; type?: number; mode?: number }> {
  static override readonly oz_support = () =>
    [
      ...['KEEPSAKE', 'URGENTMAIN', 'ZHANFAMAIN', 'ELFWEAPONMAIN', 'HUASHENFZ', 'HERORAPT', 'CCSKILL', 'WAR_LAYOUT'],
      ...['SKILLNEW', 'SKILLNEWGROUP', 'EQUIPGEM', 'CLOTH_SUIT_CONFIG', 'GUARD'],
      ...['GUARDIAN_HUANHUA', 'UNREALBEAST', 'CLOTHSPACESKILL', 'SPACEWEAPON', 'FRUIT', 'HJMAIN'],
    ].map((table) => `api.${table}`)

  private pages: DetailPage[] = []

  override init_view_by_type(): void {
    const { detail } = this.adata
    const [own, other]: Row[] = [1, 2].map((camp) => detail.zdinfo?.[camp] ?? {})
    this.pages = pages_of(detail)
    this.own_t.text = face_of(own?.player_info).name
    this.other_t.text = face_of(other?.player_info).name
    this.own_zl_t.text = own?.zl ? `${Lang.fb046} ${amount_text(own.zl)}` : ''
    this.other_zl_t.text = other?.zl ? `${Lang.fb046} ${amount_text(other.zl)}` : ''
    this.own_list.renderer = JJCXiangQingRender
    this.other_list.renderer = JJCXiangQingRender
    this.changePage.maxPage = this.pages.length
    this.changePage.set_data({ onChange: this.turn, onChangeObj: this })
    this.turn()
  }

  private turn(): void {
    const page = this.pages[this.changePage.curPage - 1]
    this.page_h.text = page?.title ?? ''
    this.own_list.data = page?.sides[0] ?? []
    this.other_list.data = page?.sides[1] ?? []
    this.sco.scrollV = 0
  }
}
