/*
 * Shows the free treasures by colour tab, with details of the chosen one and the buttons to refine
 * or merge it, or to merge all. The choice is kept as a key and looked up again in the current
 * list at every use, so it survives changes to the records. Every change ends in fresh_cview,
 * which first settles the choice and then draws from it. The key also travels through way_back, so
 * that a return to the screen finds the same treasure.
 */
import { retrv } from '#core/facade/proxies'
import { gem_type } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { GemUI } from '#hero/common/GemUI'
import { GEM_NEEDS } from '#hero/common/gem_needs'
import { get_zbao_attr_desc, type TreasureCell, ZhenBaoRender } from '#hero/common/ZhenBaoRender'
import { type TreasureRecord, top_quality, treasure_key } from '#hero/state/gems/treasure'
import { view } from '#ui/base/view'
import { Follower } from '#ui/controls/Follower'
import { colour_tabs } from './colour_tabs'
import { mergeable_types } from './ZhenBaoHCAlert'
import skin from './ZhenBaoScreen.skin.xml'

const EDGE = 100

/** Her free treasures, and all that can be made of them. */
export class ZhenBaoScreen extends view(skin)<{ chosen: string } | undefined> {
  static override readonly oz_support = () => [...GEM_NEEDS]

  /**
   * Empty on a first visit; fresh_cview then takes the first treasure of the list.
   */
  private chosen = this.adata?.chosen ?? ''
  private readonly follower = new Follower()

  override init_view(): void {
    this.paged.list.renderer = ZhenBaoRender
    this.tab_ui.set_list({ data: colour_tabs() }, () => {
      // Another tab has another list, so the page is reset before the new one is drawn.
      this.paged.turn_to(1)
      this.fresh_cview()
    })
    this.back_ui.add_sm_btn('inlaycraft')
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('HeroGemScreen'))
    this.oz_evter(this.inlay_b, 'touchTap', () => Tools.scene_change('ZhenBaoXQianScreen'))
    this.oz_evter(this.all_b, 'touchTap', () => this.merge_all())
    this.oz_evter(this.refine_b, 'touchTap', () => this.with_chosen(refine))
    this.oz_evter(this.merge_b, 'touchTap', () => this.with_chosen(merge))
    this.fresh_cview()
  }

  override way_back() {
    return { chosen: this.chosen }
  }

  /** A treasure that was refined out of a stack has a new key. */
  override fresh_cview({ was, now = '' }: { was?: string; now?: string } = {}): void {
    const { listed } = this
    // The new key has to be taken over before the lookup below. The other way round, the old key
    // would no longer be found and the choice would jump to the first treasure.
    if (this.chosen === was) this.chosen = now
    if (!this.treasure) this.chosen = listed[0] ? treasure_key(listed[0]) : ''
    // Read only now, as the lines above may have changed the key.
    const { treasure } = this
    this.paged.set_data(
      listed.map(
        (each): TreasureCell => ({
          treasure: each,
          chosen: each === treasure,
          tapped: () => {
            this.chosen = treasure_key(each)
            this.fresh_cview()
          },
        }),
      ),
    )
    // The follower gets the place of the chosen treasure in the whole list, or -1 if the tab is
    // empty.
    this.follower.follow(this.paged.list, this.chosen, treasure ? listed.indexOf(treasure) : -1)
    this.chosen_g.visible = !!treasure
    this.refine_b.dimmed = !treasure
    // Dimmed buttons still answer a tap: with no treasure there is a toast, and with no pair the
    // server is asked.
    this.merge_b.dimmed = !treasure || !has_pair(treasure)
    this.all_b.dimmed = !mergeable_types().length
    if (!treasure) return
    const { j_id, refine_level, num } = treasure
    this.thing.data = { type: itemtype.ZHENBAO, id: j_id, num, advance: refine_level, chicun: EDGE }
    this.name_t.text = treasure.name
    const inside = [gem_type.wing, 0].map((slot) => get_zbao_attr_desc(j_id, slot, ' '))
    // A treasure with a special description shows that alone; the others list what they add in two
    // kinds of slot.
    this.attr_t.text = GemUI.get_special_zb_desc(j_id) || Tools.format(Lang.treasure_adds, ...inside)
  }

  private get listed(): TreasureRecord[] {
    return retrv('HeroProxy').get_zhenbao_by_attr(Number(this.tab_ui.type))
  }

  private get treasure(): TreasureRecord | undefined {
    // Undefined when the tab does not list the chosen key, even if she still owns the treasure.
    return this.listed.find((each) => treasure_key(each) === this.chosen)
  }

  private with_chosen(act: (treasure: TreasureRecord) => unknown): void {
    if (this.treasure) act(this.treasure)
    else Tools.float(Lang.treasures_none)
  }

  private merge_all(): void {
    if (mergeable_types().length) Tools.pop_view('ZhenBaoHCAlert')
    else Tools.float(Lang.zbaohc05)
  }
}

/** Can two of the stack be merged? Of any other the server says why not. */
const has_pair = ({ quality, type, num }: TreasureRecord): boolean => quality < top_quality(type) && num > 1

/**
 * Hands over the key and not the record, because the alert looks the treasure up anew after each
 * refining.
 */
const refine = (treasure: TreasureRecord): unknown => Tools.pop_view('ZhenBaoJLALert', { item: treasure_key(treasure) })

/**
 * Only a real pair opens the count alert. A single treasure or one of top quality goes to the
 * server as one merge, so that its answer can explain the refusal.
 */
function merge(treasure: TreasureRecord): void {
  const { id: j_inc_id, j_id } = treasure
  if (has_pair(treasure)) Tools.pop_view('ZhenBaoHeChengAlert', treasure)
  else Tools.cs_data({ t: OZ_NETS.CS_ZHENBAO_SJIE, j_inc_id, j_id, num: 1 })
}
