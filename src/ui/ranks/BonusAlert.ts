import { AttrTools } from '#core/battle/AttrTools'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type Awakenings, support_attr, support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { AttrRender } from '#ui/cells/AttrRender'
import { type Awards, cells_of } from '#ui/cells/AwardsUI'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { colors } from '#ui/theme/colors'
import skin from './BonusAlert.skin.xml'

/** What a guild's awakened heroes add in a season. A subclass names the season, its kind of support and whose stars count. */
export abstract class BonusAlert<P = undefined> extends popup(skin)<P> {
  protected abstract readonly title: string
  /** The `type` of its rows in KFJJCCSJJ. */
  protected abstract readonly kind: number
  protected abstract readonly banner: string
  protected abstract readonly note: string | TextRun[]
  /** Stands above the stars and what they give. */
  protected abstract readonly stars_title: string

  /** Whose stars count; or how many supports they give, where only that is known. */
  protected abstract awakenings(): Awakenings | number | undefined

  /** More about it, behind a button. */
  protected preview?(): void

  /** What so many supports bring, where that is things in place of attributes. */
  protected things?(count: number): Awards

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.banner_p.source = this.banner
    this.note_t.textFlow = this.note
    this.attr_list.renderer = AttrRender
    this.oz_evter(this.tip_b, 'touchTap', this.show_tip)
    this.more_b.present = !!this.preview
    this.oz_evter(this.more_b, 'touchTap', () => this.preview?.())
    this.fresh_list()
  }

  override fresh_cview(_body?: unknown): void {
    this.fresh_list()
  }

  fresh_list(): void {
    const given = this.awakenings()
    const count = typeof given === 'number' ? given : support_count(given, this.kind)
    this.count_t.text = String(count)
    this.count_t.textColor = Tools.cal_support_cor(2 * count)
    this.attr_list.present = !this.things
    this.things_g.present = !!this.things
    if (this.things) this.show_things(cells_of(this.things(count)))
    else this.show_gains(count)
  }

  private show_things(things: readonly ItemCellData[]): void {
    this.things_ui.set_data(things)
    this.none_g.present = !things.length
  }

  private show_gains(count: number): void {
    this.attr_list.data = Object.entries(support_attr(count)).map(([attr, gain]) => ({
      attr,
      flow: [
        { text: `${AttrTools.getAttrName(attr)}  `, style: { textColor: colors.softInk } },
        { text: `+${gain}%`, style: { textColor: colors.green, bold: true } },
      ],
    }))
  }

  /** Stars that give as much as those before them are left out. */
  show_tip(): void {
    const rows = (ApiTool.getAPINodes('KFJJCCSJJ', { type: this.kind }) ?? []).filter(
      ({ num }, at, all) => num !== all[at - 1]?.num,
    )
    const lines = rows.map(({ star, num }) => `${Tools.format(Lang.kfjjc164, star, num)}\n`)
    const flow: TextRun[] = [
      { text: `${this.stars_title}\n\n`, style: { textColor: colors.gold } },
      ...lines.map((text) => ({ text })),
      { text: `\n${Lang.kfjjc165}`, style: { textColor: colors.rose } },
    ]
    Tools.show_tip(this.tip_b, { type: 'textscro', flow })
  }
}
