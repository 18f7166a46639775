/*
 * Lets the player choose who moves into the garden and asks before sending them. `picking` gives
 * the base picker its limits and texts from the seats in `GYuanProxy`, `may_go` restricts who can
 * be chosen, and `confirm` turns the chosen cards into one request. News about seats draws the
 * picker again, so the limits follow a purchase.
 */
import { retrv } from '#core/facade/proxies'
import { limits } from '#core/limits'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Scene } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { colors } from '#ui/theme/colors'
import type { Picking } from '../common/CardPicker'
import { type Card, FeiziRender } from '../common/FeiziRender'
import { EVERYTHING } from '../common/kept'
import { MoverPicker } from '../common/MoverPicker'
import { may_retreat } from '../state/absence'
import { address_of } from '../state/address'
import { buy_seat, seats_text } from './seats'

const AT_ONCE = limits.garden_guests

/** Who moves into the palatial garden. */
export class GYuanAlert extends MoverPicker<undefined> {
  static override readonly S_NAME = 'GYuanAlert'
  static override readonly oz_support = () => [...FeiziRender.TABLES, 'api.HY_DISTRICT', 'api.GYUANSEAT']

  override init_view_by_type(): void {
    super.init_view_by_type()
    const fresh = () => this.fresh_cview()
    this.oz_mediator(on_notices({ [OZ_NOTICE.FRESH_GYUAN_SEAT]: fresh, [OZ_NOTICE.FRESH_GYUAN_MAXSEAT]: fresh }))
  }

  protected picking(): Picking {
    const { role_arr, seat_max } = retrv('GYuanProxy')
    // Clamped, since more guests than seats would give a negative limit. With 12 seats and 10
    // guests 2 can be chosen, or fewer if `AT_ONCE` is lower; the `full` text depends on which of
    // the two limits binds.
    const room = Math.max(0, seat_max - role_arr.length)
    return {
      title: Lang.gyuan004,
      tabs: this.tabs,
      filter: { scene: Sx_Scene.gyuan_az, busy: EVERYTHING },
      most: Math.min(AT_ONCE, room),
      full: room > AT_ONCE ? Lang.gyuan018 : Lang.gyuan006,
      more: buy_seat,
      empty: Lang.gyuan005,
      none: Lang.retreat_none,
    }
  }

  protected may_go = may_retreat

  protected override summary(picked: Card[]): string {
    return `${Lang.gyuan002}${seats_text(picked.length)}`
  }

  protected confirm(picked: Card[]): void {
    // The server takes the ids as one string, such as `12|40`, in the order of choosing.
    const mid = picked.map((who) => address_of(who, 'info').id).join('|')
    Tools.ask_first(
      Tools.setKeywordColor2(Lang.gyuan007, [colors.vermilion]),
      { t: OZ_NETS.CS_GONGYUAN_ANZHI, mid },
      { setquxiao: Lang.yhy011 },
    )
  }
}
