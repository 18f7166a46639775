/*
 * Keeps the clothes, weapon forms and equipment of her guardian beasts and applies the server's
 * answers about clothes and equipment. init_possessions fills the three stores from the temple's
 * main reply: clothes by cloth_id, the others as lists. The handlers change the stored records in
 * place and mostly end in stronger, which refreshes power. Equipment that rises or is reset goes
 * through #change_piece, which tells the two apart by comparing the old value with the new.
 */
import { retrv } from '#core/facade/proxies'
import { multiplied } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import type { Num } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { texts } from '#core/tools/texts'
import { exchange_price, feeds_of_cloth, piece_line } from './lines'
import {
  clothes_growth,
  clothes_opening,
  dressing,
  gear_exchange,
  gear_growth,
  gear_opening,
  gear_reset,
} from './outcomes'
import type { GuardClothRecord, GuardEquipRecord, WeaponFormRecord } from './records'

const stronger = (add = true): void => retrv('HeroProxy').addzl({ add })

/** One piece that was put on, also in the place of another, or taken off, goes by its name. */
function change_text(changed: readonly GuardClothRecord[]): string {
  // In a swap one piece goes on and another comes off; the one put on gives its name.
  const put_on = changed.filter(({ dress }) => dress)
  const [piece] = put_on.length ? put_on : changed
  const name = piece && ApiTool.getAPINode('GUARDCLOTH', { id: piece.cloth_id })?.name
  // The general sentence serves when no single piece can be named: nothing changed, the tables
  // have no name, several were put on, or several were only taken off.
  if (!name || put_on.length > 1 || (!put_on.length && changed.length > 1)) return Lang.guardzb19[1]
  return texts.format(put_on.length ? Lang.guardzb20 : Lang.guardzb21, name)
}

/** What her guardian beasts wear and carry. */
export class Possessions {
  beast_cloth_info: Record<string, GuardClothRecord> = keyed()
  beastHuanhuaData: WeaponFormRecord[] = []
  beast_eqiup_infos: GuardEquipRecord[] = []

  init_possessions({ beast_cloth_info, beastHuanhuaData, beastEquipData }: Replies['SC_TEMPLE_MAIN']): void {
    this.beast_cloth_info = lists.arr2obj(beast_cloth_info ?? [], 'cloth_id')
    this.beastHuanhuaData = beastHuanhuaData ?? []
    this.beast_eqiup_infos = beastEquipData ?? []
  }

  /** Her beasts and all that is theirs, as power and battles read it. */
  get guardian_side() {
    // The lists are made anew at each reading, but the records in them are the stored ones:
    // changing them changes her possessions.
    return {
      guard_info: Object.values(retrv('TempleProxy').guard_infos),
      beast_cloth_info: Object.values(this.beast_cloth_info),
      beastHuanhuaData: this.beastHuanhuaData,
      beast_eqiup_infos: this.beast_eqiup_infos,
    }
  }

  // Clothes

  get_guard_cloth(beast_id: number): GuardClothRecord[] {
    // The dressing handler changes dress through these records, so they must not be copies.
    return Object.values(this.beast_cloth_info).filter((cloth) => cloth.beast_id === beast_id)
  }

  /** The clothes that show of these, as the figure of their beast takes them. */
  get_cloth_str(clothes: readonly Partial<GuardClothRecord>[]): string {
    return clothes
      .filter(({ dress }) => dress === 1)
      .map(({ cloth_id }) => cloth_id)
      .join('|')
  }

  readonly guard_zb_js = answer<'SC_GUARD_ZB_JS'>({
    [clothes_opening.done]: ({ cloth, cost }) => {
      awards.check_xh(cost)
      if (!cloth) {
        // The cost has been counted, but there is no record to store, so the temple's main data is
        // asked for again.
        fronts.cs_data({ t: OZ_NETS.CS_TEMPLE_MAIN, skip: true })
        return
      }
      // Stored before the dots are checked, since check_zb_red passes over clothes that she has.
      this.beast_cloth_info[cloth.cloth_id] = cloth
      retrv('TempleProxy').check_zb_red()
      stronger()
    },
    [clothes_opening.bad]: 'err01',
    [clothes_opening.locked]: 'guard045',
    [clothes_opening.short]: 'znzban010',
  })

  readonly guard_zb_sj = answer<'SC_GUARD_ZB_SJ'>({
    [clothes_growth.done]: ({ cost_num, up }, { request }) => {
      // pri_id is the record's own id, not the cloth_id that is the key of the store, hence the
      // search.
      const cloth = Object.values(this.beast_cloth_info).find(({ id }) => id === Number(request.pri_id))
      if (!cloth || !up) return
      // The reply tells only how much was eaten; what was eaten is the first feed of the cloth.
      const [food] = feeds_of_cloth(cloth.cloth_id)
      awards.check_xh({ id: food?.id, num: cost_num })
      Object.assign(cloth, up)
      fronts.float(Lang.guardzb17[1])
      stronger()
    },
    other: entry_by_state('guardzb17'),
  })

  readonly guard_zb_use = answer<'SC_GUARD_ZB_USE'>({
    [dressing.done]: (_, { request: { beast_id, cloth_str = '' } }) => {
      // The request names all that is worn afterwards, by the records' own ids. If 12 was worn and
      // "15" is sent, both differ from the list and are turned over: 12 goes to 0, 15 to 1.
      // Splitting keeps 1 from matching within 12.
      const worn = cloth_str.split('|')
      const own = this.get_guard_cloth(Number(beast_id))
      const changed = own.filter((cloth) => cloth.dress !== Number(worn.includes(String(cloth.id))))
      for (const cloth of changed) cloth.dress = 1 - cloth.dress
      // Must follow the loop, because change_text reads the new dress values.
      fronts.float(change_text(changed))
    },
    other: entry_by_state('guardzb19'),
  })

  // Equipment

  get_equip_by_beastid(beast_id: number): GuardEquipRecord[] {
    return this.beast_eqiup_infos.filter((piece) => piece.beast_id === beast_id)
  }

  /** A piece of equipment has risen on one of its lines, which costs what the tables say, or gone back to the start. */
  #change_piece(of: { beast_id?: Num; equip_id?: Num }, key: 'level' | 'advance', now: number): void {
    const piece = this.get_equip_by_beastid(Number(of.beast_id)).find(
      ({ equip_id }) => equip_id === Number(of.equip_id),
    )
    if (!piece || now === undefined) return
    // Compared before the piece is overwritten. From 3 to 5 the price is cost(3, 5); a value that
    // is equal or lower costs nothing and calls stronger with false.
    const rises = now > piece[key]
    if (rises) awards.check_xh(piece_line(piece, key).cost(piece[key], now))
    piece[key] = now
    stronger(rises)
  }

  readonly beast_eq_unlock = answer<'SC_GUARD_EQUIP_UNLOCK'>({
    [gear_opening.done]: ({ beast_id, equip_id, level, advance, cost }) => {
      // The reply has no type, so the table gives it; without a row nothing is counted or added.
      const row = ApiTool.getAPINode('BEAST_EQUIP', { id: equip_id ?? 0 })
      if (!row) return
      awards.check_xh(cost)
      this.beast_eqiup_infos.push({ beast_id, equip_id, type: row.type, level, advance })
      fronts.float(Lang.guardzb26[0])
      stronger()
    },
    other: entry_by_state('guardzb26'),
  })

  readonly beast_eq_lvup = answer<'SC_GUARD_EQUIP_LVUP'>({
    [gear_growth.done]: ['guardzb33.0', ({ level }, { request }) => this.#change_piece(request, 'level', level)],
    other: entry_by_state('guardzb33'),
  })

  /**
   * A reset takes the same path as growth: the lower level sent makes #change_piece skip the
   * price.
   */
  readonly beast_eq_reset = answer<'SC_GUARD_EQUIP_RESET'>({
    [gear_reset.done]: ['guardzb34.0', ({ level }, { request }) => this.#change_piece(request, 'level', level)],
    other: entry_by_state('guardzb34'),
  })

  /**
   * The key 'advance' chooses both the field that changes and the line that sets its price.
   */
  readonly beast_eq_advance = answer<'SC_GUARD_EQUIP_ADVANCE'>({
    [gear_growth.done]: ['guardzb37.0', ({ advance }, { request }) => this.#change_piece(request, 'advance', advance)],
    other: entry_by_state('guardzb37'),
  })

  readonly beast_eq_advance_reset = answer<'SC_GUARD_EQUIP_ADVANCE_RESET'>({
    [gear_reset.done]: ['guardzb34.0', ({ advance }, { request }) => this.#change_piece(request, 'advance', advance)],
    other: entry_by_state('guardzb34'),
  })

  /** Things are exchanged for what equipment is made of. */
  readonly beast_duihuan = answer<'SC_GUARD_EQUIP_DH'>({
    [gear_exchange.bad]: 'err01',
    [gear_exchange.done]: ({ ex_id, num }) => {
      const row = ApiTool.getAPINode('BEAST_EQUIP_EXCHANGE', { id: ex_id })
      // The row prices one exchange; num says how many were made.
      if (row) awards.check_xh(multiplied(exchange_price(row), num))
      fronts.close_pop('PackUseItemView')
    },
    [gear_exchange.short]: 'pick011',
  })
}
