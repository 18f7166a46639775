/*
 * Asks how many points of charm to add and turns that number into a cost in two items. The base
 * alert gets its limits from the question and its preview from the outcome, and the chosen count
 * comes back through send. All three go through the functions of the charm state with the current
 * charm, so what is shown and what is sent agree.
 */
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import { full_name, is_child } from '#palace/state/records'
import { colors } from '#ui/theme/colors'
import { CountAlert, type CountOutcome, type CountQuestion } from '../common/CountAlert'
import { charm_cost, charm_room } from '../state/charm'

interface Charming {
  /** A consort or a child. */
  fz: { id: Cell; name: string; xing?: string; meili: number }
  hxz_num: number
  blhz_num: number
  c_max?: number
  style?: 'hxz'
}

/** Raises somebody's charm by a number of points, with the two charm items. */
export class AddMeiliView extends CountAlert<Charming> {
  static override readonly S_NAME = 'AddMeiliView'

  override init_view_by_type(): void {
    super.init_view_by_type()
    // Sending does not close the alert; this notice does.
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.SCDJ_OVER],
      handleNotification: () => this.close_self(),
    })
  }

  protected question(): CountQuestion {
    const { fz, blhz_num, hxz_num } = this.adata
    // The picture shows the item that the very next point would cost.
    const id = charm_cost(fz.meili, 1).blhz ? OZ_ITEM.blhz : OZ_ITEM.hxzhu
    const most = charm_room(fz.meili, blhz_num, hxz_num)
    return { title: Lang.charm_title, button: Lang.count_deeds.use, thing: { type: itemtype.ITEM, id }, most }
  }

  protected outcome(count: number): CountOutcome {
    const { fz } = this.adata
    const cost = charm_cost(fz.meili, count)
    const sums = (['blhz', 'hxzhu'] as const).map((name) => ({
      type: itemtype.ITEM,
      id: OZ_ITEM[name],
      num: cost[name],
    }))
    // At charm 98 a count of 2 announces 100. Where no point can be added, the note says so
    // instead.
    const note = this.question().most ? Tools.format(Lang.hxz004, full_name(fz), fz.meili + count) : Lang.charm_stuck
    // An item of which none is needed is left out of the sums.
    return { caption: Lang.xiaohao, sums: sums.filter(({ num }) => num), note }
  }

  protected send(count: number): void {
    const { fz } = this.adata
    const { blhz, hxzhu } = charm_cost(fz.meili, count)
    const gift = { t: OZ_NETS.CS_FZ_SCDJ, id: fz.id, zinv_id: is_child(fz) ? fz.id : 0 }
    // A cost without blhz goes out at once; as soon as one is needed, she is asked first.
    if (!blhz) {
      Tools.cs_data({ ...gift, item_id: OZ_ITEM.hxzhu, num: hxzhu })
      return
    }
    // Cut at the placeholder so that the words put in its place can be red. The defaults keep both
    // ends strings if the text has no placeholder.
    const [before = '', after = ''] = Lang.hxz013.split('{0}')
    Tools.ask_first([{ text: before }, { text: Lang.hxz014, style: { textColor: colors.red } }, { text: after }], {
      ...gift,
      item_id: OZ_ITEM.blhz,
      num: blhz,
      ...(hxzhu && { item_id2: hxzhu }),
    })
  }
}
