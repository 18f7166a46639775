import { retrv } from '#core/facade/proxies'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { diary_page } from '../state/cat/rules'
import skin from './ActyMmwyDayTxtAlert.skin.xml'

/** Pages are counted from this number on. */
const COVER = 100

interface Reading {
  /** The newest page has only just been written. */
  open: 'new_rj'
}

/** The diary of the cat. It opens at the newest page. */
export class ActyMmwyDayTxtAlert extends popup(skin)<Reading | undefined> {
  static override readonly oz_support = () => ['api.cat_sig']

  private page = 1

  override init_view_by_type(): void {
    this.alert_title_t.text = Lang.mmwy_diary
    this.page = Math.max(1, this.last)
    this.oz_evter(this.left_b, 'touchTap', () => this.turn(-1))
    this.oz_evter(this.right_b, 'touchTap', () => this.turn(1))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { page } = this
    const row = ApiTool.getAPINode('CATDAILY', { record_id: COVER + page })
    this.left_b.dimmed = page === 1
    this.right_b.dimmed = page >= this.last
    this.page_t.text = `${page}/${this.pages}`
    if (!row) return
    const colours = String(row.color).split('|').map(Number)
    this.face_p.source = `tx1_png?mood:${row.nvhuang_face}`
    this.title_t.text = row.title
    this.text_t.textFlow = row.text
      .split('#')
      .flatMap((part, place) => [{ text: place ? '\n\n' : '' }, ...Tools.setKeywordColor2(part, colours)])
  }

  /** A new page goes into the diary, before her eyes. */
  override on_remove(): void {
    super.on_remove()
    if (this.adata) Tools.notice(OZ_NOTICE.FRESH_MMWY_RJGB_ANI)
  }

  /** The last page that can be read. */
  private get last(): number {
    return diary_page(retrv('ActyProxy').cat_data)
  }

  private get pages(): number {
    return ApiTool.getAPI('CATRECORD').length
  }

  private turn(by: number): void {
    const page = this.page + by
    if (page < 1) Tools.float(Lang.mmwy024)
    else if (page > this.pages) Tools.float(Lang.mmwy025)
    else if (page > this.last) Tools.float(Lang.mmwy022)
    else {
      this.page = page
      this.sco.scrollV = 0
      this.fresh_cview()
    }
  }
}
