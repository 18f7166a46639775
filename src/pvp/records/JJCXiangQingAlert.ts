/*
 * Shows a stored battle as pages with one list for each side. Opening it turns the whole record
 * into pages once; after that the pager calls turn, which picks a finished page and refills both
 * lists. Which rows belong to her opponent is added here, because the pages are built without
 * knowing whose side is hers.
 */
import type { Camp } from '#core/battle/record'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { face_of } from '#social/state/face'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './JJCXiangQingAlert.skin.xml'
import { JJCXiangQingRender } from './JJCXiangQingRender'
import { type DetailPage, pages_of } from './pages'

interface Compared {
  detail: Row
  type?: number
  mode?: number
  /** The side that is hers, or of whose guild she is. */
  own?: Camp
}

/** What both sides of a stored battle had and did. Who has attacked stands on the left. */
export class JJCXiangQingAlert extends popup(skin)<Compared> {
  static override readonly oz_support = () =>
    [
      ...['KEEPSAKE', 'URGENTMAIN', 'ZHANFAMAIN', 'ELFWEAPONMAIN', 'HUASHENFZ', 'HERORAPT', 'CCSKILL', 'WAR_LAYOUT'],
      ...['SKILLNEW', 'SKILLNEWGROUP', 'EQUIPGEM', 'CLOTH', 'CLOTH_SUIT_CONFIG', 'GUARD'],
      ...['GUARDIAN_HUANHUA', 'UNREALBEAST', 'CLOTHSPACESKILL', 'SPACEWEAPON', 'SPACEWEAPONHALLOWS', 'FRUIT', 'HJMAIN'],
    ].map((table) => `api.${table}`)

  private pages: DetailPage[] = []

  override init_view_by_type(): void {
    const { detail } = this.adata
    // Camp 1 becomes the left side and camp 2 the right; a camp without stored info becomes an
    // empty object, so the reads below need no check of their own.
    const [attacker, defender]: Row[] = [1, 2].map((camp) => detail.zdinfo?.[camp] ?? {})
    this.pages = pages_of(detail)
    this.attacker_t.text = face_of(attacker?.player_info).name
    this.defender_t.text = face_of(defender?.player_info).name
    this.attacker_zl_t.text = attacker?.zl ? `${Lang.fb046} ${amount_text(attacker.zl)}` : ''
    this.defender_zl_t.text = defender?.zl ? `${Lang.fb046} ${amount_text(defender.zl)}` : ''
    this.attacker_list.renderer = JJCXiangQingRender
    this.defender_list.renderer = JJCXiangQingRender
    this.changePage.maxPage = this.pages.length
    this.changePage.set_data({ onChange: this.turn, onChangeObj: this })
    this.turn()
  }

  private turn(): void {
    // The pager counts from 1, the array from 0. Without a page at that place, the title and both
    // lists come out empty.
    const page = this.pages[this.changePage.curPage - 1]
    const [attackers = [], defenders = []] = page?.sides ?? []
    // Without an own side, the left counts as hers and the right gets the mark of a foe.
    const defended = this.adata.own === 2
    this.page_h.text = page?.title ?? ''
    this.attacker_list.data = attackers.map((row) => ({ ...row, foe: defended }))
    this.defender_list.data = defenders.map((row) => ({ ...row, foe: !defended }))
    this.sco.scrollV = 0
  }
}
