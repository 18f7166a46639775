import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { charm_cost, charm_room } from '#player/state/charm'
import { popup } from '#ui/base/view'
import { go } from '#ui/base/ways'
import { set_tishi } from '#ui/buttons/red_dot'
import { person_of } from '../common/kept'
import { BUSY } from '../state/busy'
import { gains_charm, is_grown } from '../state/cultivation'
import { palace_dots } from '../state/dots'
import { gifts_for } from '../state/gifts'
import type { Person } from '../state/records'
import { is_member } from '../state/retreat'
import { YXDGiftRender } from './YXDGiftRender'
import skin from './YXDGiftView.skin.xml'

/** From one row to the next, what the list leaves of the screen's height, and the height of its note, in rows. */
const ROW = 168
const AROUND = 500
const NOTE = 2

/** The item that would raise her charm next. */
function charm_item(who: Person): number[] {
  if (is_member(who) || !gains_charm(who) || BUSY.ill(who) || !charm_room(who.meili, 1, 1)) return []
  return [charm_cost(who.meili, 1).blhz ? OZ_ITEM.blhz : OZ_ITEM.hxzhu]
}

/** What a consort or child can be given; one who is ill, only medicine. */
export class YXDGiftView extends popup(skin)<Person> {
  static override readonly oz_support = () => ['api.GONGDOUITEM']

  private was_unfit = false
  private stage_height = 0

  private get who(): Person {
    return person_of(this.adata) ?? this.adata
  }

  private get is_unfit(): boolean {
    return BUSY.ill(this.who) || BUSY.rest(this.who)
  }

  override init_view_by_type(): void {
    const fresh = () => this.fresh_cview()
    this.was_unfit = this.is_unfit
    if (BUSY.ill(this.who)) this.alert_title_t.text = Lang.queen_cure
    this.paged.list.renderer = YXDGiftRender
    this.oz_fit((height) => {
      this.stage_height = height
    })
    this.oz_mediator(on_notices({ [OZ_NOTICE.SCDJ_OVER]: fresh, [OZ_NOTICE.ITEM_NUM_CHANGED]: fresh }))
    this.oz_evter(this.treasure_b, 'touchTap', () =>
      go({ to: 'BaoJuMainAlert', enter: () => Tools.pop_view('BaoJuMainAlert', this.who) }),
    )
    fresh()
  }

  /** It has done its work once she is well again. */
  override fresh_cview(): void {
    const { who: c_mn, treasure_b } = this
    treasure_b.present = is_grown(c_mn) && !is_member(c_mn)
    set_tishi(treasure_b, Tools.get_tishi(palace_dots.treasures))
    const items = [...gifts_for(c_mn), ...charm_item(c_mn)].filter((id) => ApiTool.getItem(id))
    this.paged.height = Math.min((items.length || NOTE) * ROW, this.stage_height - AROUND)
    if (this.was_unfit && !this.is_unfit) this.close_self()
    else this.paged.set_data(items.map((cid) => ({ cid, c_mn, num: Tools.get_item_num(cid) })))
  }
}
