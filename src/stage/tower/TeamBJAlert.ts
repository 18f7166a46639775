import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import { GNumRender } from '#ui/cells/GNumRender'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { restores } from '../state/tower_rules'
import { squad_cards } from './squad_cards'
import skin from './TeamBJAlert.skin.xml'
import { TeamHeroHpRender, type TowerCardData } from './TeamHeroHpRender'

interface Supplied {
  type: 'buji'
  hero_id: number
  supply_id: Readonly<Record<string, number>>
}

const WIDTH = 102
const CELL = { chicun: 84, width: 110, di_size: 20 }

/** A tap on a supply takes one more of it, as many as there are; then it begins anew. */
export class TeamBJAlert extends popup(skin) {
  private hero_id = 0
  private chosen: Record<number, number> = {}

  override init_view_by_type(): void {
    this.hero_list.renderer = TeamHeroHpRender
    this.supply_list.renderer = GNumRender
    this.hero_id = retrv('PickStarProxy').chuzhan_team[0] ?? 0
    this.oz_evter(this.hero_list, 'itemTap', ({ item }: ListEvent<TowerCardData>) => this.choose(item?.id))
    this.oz_evter(this.supply_list, 'itemTap', ({ item }: ListEvent<ItemCellData>) => this.add(Number(item?.id)))
    this.oz_evter(this.use_b, 'touchTap', this.use)
    this.fresh_cview()
  }

  override fresh_cview(supplied?: Supplied): void {
    if (supplied) this.chosen = {}
    this.draw()
    if (!supplied) return
    const place = (this.hero_list.data as readonly TowerCardData[]).findIndex(({ id }) => id === supplied.hero_id)
    const card = this.hero_list.element(place)
    const rows = Object.keys(supplied.supply_id).flatMap(
      (id) => ApiTool.getAPINode('TOWERSUPPLY', { equip_id: id }) ?? [],
    )
    for (const row of rows.filter(restores))
      if (card instanceof TeamHeroHpRender) card.show_effect(row.supply.split('|')[0] ?? '')
  }

  private draw(): void {
    const { team_data } = retrv('PickStarProxy')
    const { hero_id, chosen } = this
    const squad = squad_cards(Object.keys(team_data).map(Number), WIDTH)
    this.hero_list.data = squad.map((card) => ({ ...card, team_xz: card.id === hero_id }))
    const owned = ApiTool.getAPI('TOWERSUPPLY').filter(({ equip_id }) => Tools.get_item_num(equip_id))
    this.supply_list.data = owned.map(({ equip_id: id }) => ({
      type: itemtype.ITEM,
      id,
      ...CELL,
      no_tip: true,
      no_num: true,
      show_str: true,
      str: `${chosen[id] ?? 0} / ${Tools.get_item_num(id)}`,
    }))
    this.none_t.visible = !owned.length
    this.chosen_t.text = get_hero(team_data[hero_id]?.mid ?? 0)?.hero_name ?? ''
  }

  private choose(id = 0): void {
    this.hero_id = id
    this.draw()
  }

  private add(id: number): void {
    if (!id) return
    this.chosen[id] = ((this.chosen[id] ?? 0) + 1) % (Tools.get_item_num(id) + 1)
    this.draw()
  }

  private use(): void {
    const supply_id = Object.fromEntries(Object.entries(this.chosen).filter(([, count]) => count))
    if (Object.keys(supply_id).length) Tools.pop_view('BJAlert', { id: this.hero_id, supply_id })
    else Tools.float(Lang.tower_supply_hint)
  }
}
