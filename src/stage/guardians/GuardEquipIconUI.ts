/*
 * Draws one equipment slot of a guardian beast and decides where a tap on it leads. Both parts ask
 * piece_of whether the beast carries the piece. If it does, the slot shows frame and advance and
 * opens the piece's screen; if not, it shows a lock with stock against price, and the tap offers
 * to unlock it.
 */
import { retrv } from '#core/facade/proxies'
import { shortage, sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { out_of } from '#ui/cells/amounts'
import { beast_row } from '../state/guardians/lines'
import skin from './GuardEquipIconUI.skin.xml'

export interface Slot {
  row: Row<'BEAST_EQUIP'>
  beast_id: number
}

const QUALITIES = 6

/** The picture of a kind of equipment. */
export const equip_picture = (id: number): string => `g_eq_${id}_png`

/** A piece of equipment that a beast carries or could carry. */
export class GuardEquipIconUI extends row(skin)<Slot> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { row, beast_id } = this.data
    const piece = piece_of(beast_id, row.id)
    const [price] = sum(row.unlock)
    this.item_p.source = equip_picture(row.id)
    // Advances count from 0 and frames from 1, with 6 as the last: advance 2 takes cell-3_png,
    // advance 9 takes cell-6_png.
    this.di_p.source = piece ? `cell-${Math.min(QUALITIES, piece.advance + 1)}_png` : 'cell-empty_png'
    this.lock_p.visible = !piece
    // A locked slot without a price stays blank. With 3 held and 10 needed it shows the two
    // numbers through out_of.
    this.state_t.text = piece
      ? Tools.format(Lang.train3, piece.advance)
      : price
        ? out_of(Tools.get_item_num(price.id), price.num)
        : ''
    oz_grayfy(this.item_p, !!piece)
  }
}

/** Leads to the piece, or asks whether to unlock it. */
export function open_slot({ row: { id: equip_id, name, unlock }, beast_id }: Slot): void {
  const [thing] = sum(unlock)
  // Carrying the piece is tested first, so its price no longer matters. A missing price is treated
  // like a shortage: a message floats and nothing is sent.
  if (piece_of(beast_id, equip_id)) Tools.scene_change('GuardEquipScreen', { beast_id, equip_id })
  else if (!thing || shortage([thing])) Tools.float(Lang.guardzb24)
  else {
    const price = [thing.num, Tools.get_item_name(thing.type, thing.id), Tools.get_item_num(thing.id)]
    Tools.ask_first(Tools.format(Lang.guardzb25, ...price, beast_row(beast_id)?.name, name), {
      t: OZ_NETS.CS_GUARD_EQUIP_UNLOCK,
      beast_id,
      equip_id,
    })
  }
}

/**
 * Undefined when the beast doesn't carry the piece, which both callers read as locked.
 */
const piece_of = (beast_id: number, equip_id: number) =>
  retrv('TempleProxy')
    .get_equip_by_beastid(beast_id)
    .find((piece) => piece.equip_id === equip_id)
