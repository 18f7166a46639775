/*
 * Draws one lantern of a tree, afresh whenever its data changes. The picture, brightness and won
 * mark come first; then the cell gets either a choice among the row's awards or its one fixed
 * prize. A pick goes to the server through ask as CS_230_SELECT.
 */
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { UNCHOSEN } from '#core/tools/packs'
import { Tools } from '#core/tools/Tools'
import { row } from '#ui/base/view'
import { has_choice, LANTERNS, prize_of, type Tree } from '../state/lanterns/show'
import skin from './Acty230DenghuiRender.skin.xml'

interface Lantern {
  row: Row<'LANTERNSHOWAWARD'>
  tree: Tree
  /** Its picture. */
  item: number
  /** Nothing can be chosen now. */
  closed: boolean
}

const CELL = 96
const UNLIT = 0.75

/** A lantern on the tree. It is dim until it is lit. */
export class Acty230DenghuiRender extends row(skin)<Lantern> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { row, tree, item, closed } = this.data
    const won = tree.won.includes(row.id)
    // Once the lantern is won or closed, choice is false and the cell falls back to its item tip.
    const choice = has_choice(row) && !won && !closed
    const ask = (chose: number) => ({ t: OZ_NETS.CS_230_SELECT, act_id: LANTERNS, type: row.type, chose })
    this.lantern_p.source = Tools.get_item_res(itemtype.ITEM, item)
    this.lantern_p.alpha = won ? 1 : UNLIT
    this.won_p.visible = won
    // While closed, an index below 0 is raised to 0, so Math.max(-1, 0) shows the first award.
    this.cell.data = {
      chicun: CELL,
      item_tip: !choice,
      ask,
      tip: choice && tree.chose < 0,
      ...(has_choice(row)
        ? { api: { awards: row.award }, idx: Math.max(tree.chose, closed ? 0 : UNCHOSEN) }
        : { award: prize_of(row, 0) }),
    }
  }
}
