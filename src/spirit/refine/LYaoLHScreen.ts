/*
 * Draws the spirits chosen for refining together with what they would return. The choice is kept
 * as ids in LH_team of the proxy, not in the screen: the selection popup replaces it and the award
 * popup reads it. Each change here assigns a new array and then calls fresh_cview, which rebuilds
 * slots and returns from it.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { get_lianhua_elf } from '#spirit/state/lists'
import type { ElfRecord } from '#spirit/state/record'
import { MOST_REFINED, refining_returns } from '#spirit/state/returns'
import { CentredRows } from '#ui/alerts/CentredRows'
import { view } from '#ui/base/view'
import { LYaoLHRender, type SpiritSlot } from '../common/LYaoLHRender'
import skin from './LYaoLHScreen.skin.xml'

const COLUMNS = 3
const WIDTH = 208
const GAP = 16
const HEIGHT = 288

/**
 * An id without a record is dropped, because flatMap flattens the empty array away: of ids 4, 5
 * and 6 with 5 gone, two records come back in the same order.
 */
export const refined_spirits = (): ElfRecord[] =>
  retrv('LingYaoProxy').LH_team.flatMap((id) => retrv('LingYaoProxy').get_elf_by_id(id) ?? [])

/** Spirits that she does not need turn back into what they are made of. */
export class LYaoLHScreen extends view(skin)<void> {
  static override readonly oz_support = () => ['api.ELFADVANCECOST', `data.${OZ_NETS.CS_LINGYAO_INFO}`]

  override init_view(): void {
    const { back_ui, slot_list } = this
    back_ui.add_sm_btn('', Lang.refine_help)
    slot_list.renderer = LYaoLHRender
    slot_list.layout = new CentredRows(COLUMNS, WIDTH, GAP, HEIGHT)
    // Each visit starts with nothing chosen. This must come before the first fresh_cview, which
    // would otherwise draw the choice left from an earlier visit.
    retrv('LingYaoProxy').LH_team = []
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.scene_change('TeamScreen', { type: 'elf' }))
    this.oz_evter(slot_list, 'itemTap', ({ item }: ListEvent<SpiritSlot>) => this.tapped(item?.spirit?.id))
    this.oz_evter(this.fill_b, 'touchTap', this.fill)
    this.oz_evter(this.ok_b, 'touchTap', () => {
      // Counts records and not ids, so a list of ids whose spirits no longer exist is treated as
      // empty.
      if (refined_spirits().length) Tools.pop_view('LYaoLHAwardAlert')
      else Tools.float(Lang.lyao_mix_tips[1])
    })
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const spirits = refined_spirits()
    const returned = refining_returns(spirits)
    // The number of slots is fixed. Places past the last chosen spirit get undefined, and a tap on
    // such a slot reaches tapped without an id.
    this.slot_list.data = Array.from({ length: MOST_REFINED }, (_, place): SpiritSlot => ({ spirit: spirits[place] }))
    this.award_ui.set_data(returned)
    this.none_t.visible = !returned.length
  }

  /**
   * An empty slot opens the selection, while a filled one gives up its spirit. If she owns no
   * spirits at all, a message comes before either case.
   */
  private tapped(id?: number): void {
    const lyproxy = retrv('LingYaoProxy')
    if (!lyproxy.get_all_lingyao_num()) Tools.float(Lang.elflh007)
    else if (!id) Tools.pop_view('LYaoLHSelectAlert')
    else {
      lyproxy.LH_team = lyproxy.LH_team.filter((each) => each !== id)
      this.fresh_cview()
    }
  }

  /** The free slots get spirits that nobody has trained. */
  private fill(): void {
    const lyproxy = retrv('LingYaoProxy')
    // A spirit counts as untrained when its stateres is missing or 0. Those already chosen are
    // left out, so no id enters the list twice.
    const plain = get_lianhua_elf('zd').filter(({ id, stateres }) => !stateres && !lyproxy.LH_team.includes(id))
    const free = MOST_REFINED - lyproxy.LH_team.length
    if (!free) Tools.float(Lang.refine_full)
    else if (!plain.length) Tools.float(Lang.refine_none_plain)
    // With two of five places taken, free is 3 and the first three plain spirits are added. After
    // either message the slice is empty, so the choice keeps its ids and is merely redrawn.
    lyproxy.LH_team = [...lyproxy.LH_team, ...plain.slice(0, free).map(({ id }) => id)]
    this.fresh_cview()
  }
}
