/*
 * Draws one costume effect and handles its two taps. A tap on the entry goes to put_on(), which
 * turns away a locked effect and leaves the rest to hand_over(); a tap on tip_b explains the
 * effect. The entry changes nothing in itself: YCFSAlert gives it new data when the state has
 * changed.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { hero_name } from '#core/battle/lookup'
import { entries } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { hand_over } from '#hero/common/one_wearer'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { colors } from '#ui/theme/colors'
import skin from './YCFSRender.skin.xml'

interface CostumeEffect {
  row: Row<'TXNAME'>
  /** The hero who chooses, and the one who wears it: 0 for nobody. */
  mid: number
  /**
   * 0 is for an effect that lies unused, and also for one that is locked.
   */
  wearer: number
  select: boolean
  /** She does not own it. */
  lock: boolean
}

const PUT_ON = 1

/** A costume effect: a tap puts it on. */
export class YCFSRender extends row(skin)<CostumeEffect> {
  override init_render(): void {
    // An entry may be without data, so both taps check for it first.
    this.oz_evter(this, 'touchTap', () => this.data && this.put_on(this.data))
    this.oz_evter(this.tip_b, 'touchTap', (event: TouchEvent) => {
      // The button lies inside the entry, so without this the tap would also reach the entry and
      // put the effect on.
      event.stop()
      if (this.data) this.explain(this.data)
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { row, mid, wearer, select, lock } = this.data
    // True for another hero only. Wearer 0 and the choosing hero herself both give false; wearer
    // 510 seen by hero 183 gives true.
    const elsewhere = !!wearer && wearer !== mid
    this.badge.set_ycfs(row.id)
    this.name_t.text = row.name
    this.name_t.textColor = Tools.cal_item_cor(row.quality)
    this.source_t.text = row.sourse
    this.source_t.textColor = select ? colors.green : colors.softInk
    this.wearer.visible = elsewhere
    if (elsewhere) this.wearer.data = retrv('HeroProxy').get_hero_by_mid(wearer)
    this.lock_p.visible = lock
    this.check_p.visible = select
    // Asks for attributes alone, though the tip also holds the text of the effect.
    this.tip_b.visible = !!(row.hero_att || row.elf_att)
    oz_grayfy(this.badge, !lock)
  }

  /**
   * The lock is checked first, so an effect that she doesn't own leads to a message and no
   * request.
   */
  private put_on({ row, mid, wearer, lock }: CostumeEffect): void {
    if (lock) Tools.float(Lang.ycfs04[1])
    else
      hand_over({
        mid,
        wearer,
        has_other: false,
        worn: Lang.ycfs07,
        // Stays empty because `has_other` is false; the question that matters is the one in
        // `take`, about another wearer.
        replace: () => '',
        take: () => Tools.format(Lang.ycfs08, hero_name(wearer), hero_name(mid)),
        request: { t: OZ_NETS.CS_YCFS_USE, type: PUT_ON, mid, ycfs_id: row.id },
      })
  }

  private explain({ row }: CostumeEffect): void {
    // One line for each attribute, led by whom it is for. An empty cell adds no line.
    const lines = (text: Cell, whose: string): string[] =>
      entries(text).map(({ attr, value }) => `${whose}${AttrTools.attr_gain(attr, value)}`)
    const [heroes = '', spirits = '']: readonly string[] = Lang.kfjjc008
    const flow = [
      Lang.ycfs05,
      ...lines(row.hero_att, heroes),
      ...lines(row.elf_att, spirits),
      Lang.ycfs06,
      row.effect_text,
    ]
    Tools.show_tip(this.tip_b, { type: 'text', flow: flow.join('\n'), size: 20, width: 383 })
  }
}
