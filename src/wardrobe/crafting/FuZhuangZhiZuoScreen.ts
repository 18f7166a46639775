/*
 * Lets her pick a piece by slot, see it on the avatar with its cost, and ask for it to be made.
 * `fresh_cview` has the wardrobe proxy sort the entries of every slot, then `choose` settles on
 * one and redraws what depends on it. When item numbers change, `restocked` sorts the open slot
 * alone and leaves avatar and cost as they are. `make` only sends the request; the full refresh
 * comes through the mediator.
 */
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { view } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import { type ClothCard, ClothCardRender, slot_name } from '../common/ClothCardRender'
import { NHZhuangBanScreenMediator } from '../common/NHZhuangBanScreenMediator'
import type { CraftEntry } from '../state/Crafting'
import { materials_of, recipe_of } from '../state/craft_rules'
import { slot_of } from '../state/outfit'
import skin from './FuZhuangZhiZuoScreen.skin.xml'

/** Above her head, and how far her hem lies behind the sheet. */
const HEAD = 128
const HEM = 30
const TALLEST = 1000

const wardrobe = () => retrv('ClothesProxy')
const flag_of = ({ zhizuo, suo }: CraftEntry): string | undefined =>
  suo ? Lang.craft_locked : zhizuo ? Lang.craft_ready : undefined

/** Where she makes clothes that she does not own yet. */
export class FuZhuangZhiZuoScreen extends view(skin) {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.CLOTHZHIZUO', 'api.HERO']

  private types: number[] = []
  private chosen: CraftEntry | undefined

  /**
   * Reads the proxy's list at each access, so `make_sort` is called for the slot before this is
   * used.
   */
  private get entries(): CraftEntry[] {
    return wardrobe().sort_make[this.types[this.type_ui.selectedIndex] ?? 0] ?? []
  }

  override init_view(): void {
    const { type_ui, cloth_list, avatar, sheet_g } = this
    // The part of the sheet that covers the avatar. With a sheet of 400 it is 370, and at a height
    // of 1300 she gets 1300 - 128 - 370 = 802, below TALLEST.
    const foot = sheet_g.height - HEM
    this.oz_fit((height) => avatar.stand(Math.min(TALLEST, height - HEAD - foot), foot))
    cloth_list.renderer = ClothCardRender
    // One tab for each slot that has a recipe, in the order of first appearance in the table.
    // `entries` maps the selected tab to a slot through this array, so it is filled before the
    // first refresh.
    this.types = [...new Set(ApiTool.getAPI('CLOTHZHIZUO').map(({ cloth_id }) => slot_of(cloth_id)))]
    const data = this.types.map((type) => ({ txt: slot_name(type), type }))
    type_ui.set_list({ data, turns: [cloth_list] }, () => this.fresh_cview())
    this.oz_mediator(new NHZhuangBanScreenMediator({ CLOTH_QHZZSJ_SUCC: () => this.fresh_cview() }))
    this.oz_mediator(new ItemNumMediator({ fresh_cview: () => this.restocked() }))
    this.oz_evter(cloth_list, 'itemTap', ({ itemIndex }: ListEvent<ClothCard>) => this.choose(this.entries[itemIndex]))
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('NHZhuangBanScreen'))
    this.oz_evter(this.make_b, 'touchTap', () => this.make())
    this.fresh_cview()
  }

  override fresh_cview(): void {
    for (const type of this.types) wardrobe().make_sort(type)
    // Looked up by id, so the choice holds even if sorting has made new entry objects. Without a
    // match, undefined makes `choose` take its default, the first entry.
    this.choose(this.entries.find(({ id }) => id === this.chosen?.id))
  }

  private choose(entry = this.entries[0]): void {
    this.chosen = entry
    const recipe = entry && recipe_of(entry.id)
    this.show_entries()
    this.none_t.text = entry ? '' : Lang.craft_none
    this.cost_g.visible = this.make_b.visible = !!entry
    this.name_t.text = ApiTool.getAPINode('CLOTH', { id: entry?.id ?? 0 })?.name ?? ''
    this.cost.set_data(recipe ? sum(materials_of(recipe)) : [])
    this.lock_t.text = entry?.num ?? ''
    // Starts from what she wears, then swaps in the chosen piece alone.
    this.avatar.set_clothes_ids(wardrobe().dressed)
    if (entry) this.avatar.replace_cloth([entry.id])
  }

  private show_entries(): void {
    const { chosen } = this
    // The mark compares objects, not ids, so `chosen` has to be an entry of the current list.
    this.cloth_list.data = this.entries.map(
      (each): ClothCard => ({
        cloth_id: each.id,
        on: each === chosen,
        flag: flag_of(each),
      }),
    )
    this.make_b.dimmed = !chosen?.zhizuo
  }

  /** She has more or less of what clothes are made of. */
  private restocked(): void {
    wardrobe().make_sort(Number(this.type_ui.type))
    const entry = this.entries.find(({ id }) => id === this.chosen?.id)
    // A piece that has left the list changes nothing on display here.
    if (!entry) return
    this.chosen = entry
    this.show_entries()
  }

  private make(): void {
    const { chosen } = this
    if (chosen?.suo) Tools.float(Lang.nhzban26)
    else if (chosen) Tools.cs_data({ t: OZ_NETS.CS_CLOTH_ZHIZUO, cloth_id: chosen.id })
  }
}
