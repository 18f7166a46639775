/*
 * Builds two lists from HeroProxy: the places of the lineup, and a card for each row of HJMAIN,
 * owned or not. Both are made anew in fresh_cview from the proxy and the tables, so the screen
 * holds no state of its own. A tap sends a request, asks for a confirmation first, or opens
 * HJPYScreen. The helpers above the class read the proxy at the moment of the tap, not the values
 * that were drawn.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, sum } from '#core/growth/cost'
import { jqpy } from '#core/names/gear'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { router } from '#core/system/router'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GearSlot, GearSlotUI } from '#hero/common/GearSlotUI'
import { by_rank, OPEN_SLOTS, slot_price } from '#hero/state/gear/team_gear'
import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { view } from '#ui/base/view'
import { HJEQRender, type JointEntry } from './HJEQRender'
import skin from './HJEquipScreen.skin.xml'

const look_at = (id: number, type: jqpy): void => {
  // Both sides are booleans, so jqpy.py keeps the pieces that have a record and another type keeps
  // those without one. The opened screen thus gets neighbours of the same kind as the piece
  // tapped.
  const arr = ApiTool.getAPI('HJMAIN').filter((row) => !!retrv('HeroProxy').hj_infos[row.id] === (type === jqpy.py))
  Tools.pop_view('HJPYScreen', { type, info: { id }, arr: arr.map((row) => ({ id: row.id })) })
}

/** The next place opens, whichever closed one she taps. */
function open_place(): void {
  // With hj_max at 4 the price is that of place 5. Where there is no price the tap does nothing.
  const [price] = sum(slot_price(retrv('HeroProxy').hj_max + 1))
  if (!price) return
  const param = Tools.format(Lang.hj47, price.num, Tools.get_item_name(price.type, price.id))
  // A stock equal to the price is enough; one short of it gives a message and no request.
  if (in_stock(price) < price.num) Tools.float(Lang.hj46)
  else Tools.ask_first(param, { t: OZ_NETS.CS_HJ_KONG })
}

/** Into a free place comes the best piece that has none. */
function fill_place(): void {
  // The filter makes a new array, so sorting it leaves the order of hj_arr in the proxy alone.
  const best = retrv('HeroProxy')
    .hj_arr.filter(({ slot }) => !slot)
    .sort(by_rank(retrv('HeroProxy').hero_arr))[0]
  if (best) Tools.cs_data({ t: OZ_NETS.CS_HJ_UP, heji_id: best.id })
  else Tools.float(Lang.joint_place_none)
}

/** The joint gear of the lineup: its places, and the pieces that she has or can craft. */
export class HJEquipScreen extends view(skin)<undefined> {
  static override readonly S_NAME = 'HJEquipScreen'

  override init_view(): void {
    this.back_ui.add_sm_btn(sm_type.heji)
    this.slot_list.renderer = GearSlotUI
    this.gear_list.renderer = HJEQRender
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => router.check_screen('TeamScreen'))
    this.oz_evter(this.all_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_HJ_YJUP }))
    this.oz_mediator(new ItemNumMediator(this))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    this.slot_list.data = this.slots()
    this.gear_list.data = this.entries()
  }

  private slots(): GearSlot[] {
    const { hj_team, hj_max } = retrv('HeroProxy')
    // OPEN_SLOTS is the least number of places drawn, even if the table names no higher hole.
    const places = Math.max(OPEN_SLOTS, ...ApiTool.getAPI('HJHOLE').map(({ hole }) => hole))
    return Array.from({ length: places }, (_, place): GearSlot => {
      // hj_team counts from 0 and holes from 1, so index 4 is hole 5.
      const id = hj_team[place]
      const hole = place + 1
      if (id)
        return { type: itemtype.HJ, id, star: retrv('HeroProxy').hj_infos[id]?.star, act: () => look_at(id, jqpy.py) }
      if (hole <= hj_max) return { act: fill_place, tishi: Tools.get_tishi('bbu_hj') }
      const [price] = sum(slot_price(hole))
      // Just the next place shows its price: with hj_max at 4, hole 5 names it and hole 6 stays
      // blank. The empty word also keeps lacks undefined there.
      const word = hole === hj_max + 1 && price ? `${Tools.get_item_name(price.type, price.id)}×${price.num}` : ''
      const lacks = word && price && in_stock(price) < price.num ? price : undefined
      return { locked: true, word, lacks, act: open_place }
    })
  }

  /** What can be crafted, then hers, the best first. */
  private entries(): JointEntry[] {
    const { hj_infos, hj_team, hj_max } = retrv('HeroProxy')
    const full = hj_team.length >= hj_max
    const entry = (row: Row<'HJMAIN'>): JointEntry => {
      const own = hj_infos[row.id]
      const price = Tools.get_cost(row.equip_cost)
      const inteam = !!own?.slot
      const heji_id = row.id
      // A worn piece can be taken off, an owned one put on, and a lacked one crafted.
      const craft = own ? (inteam ? OZ_NETS.CS_HJ_DOWN : OZ_NETS.CS_HJ_UP) : OZ_NETS.CS_HJ_JF
      return {
        ...row,
        item: itemtype.HJ,
        piece: own && { ...own, mid: 0 },
        user: 0,
        inteam,
        full,
        better: !!own && !inteam && !full,
        now: in_stock(price),
        need: price.num,
        craft: { t: craft, heji_id },
        tapped: () => look_at(heji_id, own ? jqpy.py : jqpy.yl),
      }
    }
    const better = by_rank(retrv('HeroProxy').hero_arr)
    // Number turns the test into 1 or 0, so the last sort can subtract. That sort is stable:
    // craftable pieces move to the front and the rest keep the order of the first sort.
    const ready = ({ piece, now, need }: JointEntry): number => Number(!piece && now >= need)
    // toSorted works on a copy, since the table's own array is shared.
    return ApiTool.getAPI('HJMAIN')
      .toSorted((a, b) => {
        const one = hj_infos[a.id]
        const other = hj_infos[b.id]
        // Two owned pieces go by rank. If a is owned and b is not, 0 - 1 = -1 puts a first; if
        // both are lacked the difference is 0 and the higher talent leads.
        return one && other ? better(one, other) : Number(!!other) - Number(!!one) || b.talent - a.talent
      })
      .map(entry)
      .sort((a, b) => ready(b) - ready(a))
  }
}
