/*
 * Pages through the owned beasts among the DEFENDERS and shows what the chosen one adds to the
 * defence, with its gift text for each star. The only state is a place in that filtered list,
 * which is worked out anew at each use; the arrow moves the place and then redraws.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { DEFENDERS, get_tmzy, palace_gifts } from '../state/guardians/adds'
import { beast_row } from '../state/guardians/lines'
import { beast_picture } from '../state/guardians/looks'
import skin from './GuardZFView.skin.xml'

/** What each guardian beast of the palace adds to its defence, star by star. */
export class GuardZFView extends popup(skin) {
  private place = 0

  private get shown(): readonly number[] {
    return DEFENDERS.filter((id) => retrv('TempleProxy').guard_infos[id])
  }

  override init_view_by_type(): void {
    this.oz_evter(this.jiantou_b, 'touchTap', () => {
      // The remainder leads from the last beast back to the first: with three owned, place 2 is
      // followed by 0.
      this.place = (this.place + 1) % this.shown.length
      this.fresh_cview()
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { shown } = this
    // A place beyond the list gives id 0, and without both a row and a record the popup stays as
    // it was.
    const id = shown[this.place] ?? 0
    const beast = beast_row(id)
    const own = retrv('TempleProxy').guard_infos[id]
    if (!beast || !own) return
    const { star, talent_star } = own
    this.jiantou_b.visible = shown.length > 1
    this.beast_p.source = beast_picture(id)
    this.name_t.text = beast.name
    this.stars.init_multiui(Tools.get_xw_star_style({ talent_star }, { num: star, total: OZ_COMMON.HP_LEVEL }))
    this.defence_t.textFlow = [
      { text: `${Lang.guardzb08}${retrv('LueDuoProxy').fangyu_max} ` },
      { text: `+${palace_gifts([own]).defence}`, style: { textColor: colors.green } },
    ]
    // One stage for each star from 1 up to HP_LEVEL; the index starts at 0, hence the + 1. The
    // beast's own star marks how far it has come.
    const stages = Array.from({ length: OZ_COMMON.HP_LEVEL }, (_, place) => ({
      at: place + 1,
      text: get_tmzy(id, place + 1),
      hint: Tools.format(Lang.guardzb06, beast.name, place + 1),
    }))
    this.stages.set_data({ stages, value: star, of: id })
  }
}
