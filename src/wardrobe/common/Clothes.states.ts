/*
 * Lays out clothes on sheets to look at: each entry of `states` builds its display group anew when
 * called. Ids, whole suits or types of clothes become figures or cards, and `sheet` then spreads
 * these over a grid. Since the rows come from the tables, these must be loaded before a state is
 * called.
 */
import { ApiTool } from '#core/tables/ApiTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import { Avatar } from '#ui/clothes/Avatar'
import { ids_in } from '../state/outfit'
import { ClothCardRender } from './ClothCardRender'
import { SuitFigure } from './SuitFigure'

function sheet(columns: number, down: number, nodes: readonly DisplayNode[]): Group {
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  // Adds the cell's corner to the node's own x and y, which thus stay as an offset within the
  // cell. With 3 columns and 424 down, place 4 moves by 240 and 424. A node must be new, or it
  // would be shifted twice.
  for (const [place, node] of nodes.entries()) {
    node.x += ((place % columns) * 720) / columns
    node.y += Math.floor(place / columns) * down
    group.addChild(node)
  }
  return group
}

const suit = (suit_id: number): number[] => ids_in(ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.cloth_id)

function dressed(ids: readonly number[], dye = 0): Avatar {
  const avatar = Object.assign(new Avatar(), { width: 240, height: 420, tall: 390, foot: 10 })
  // Every cloth gets the same dye, as a map from cloth id to dye.
  avatar.set_clothes_ids(ids, {}, Object.fromEntries(ids.map((id) => [id, dye])))
  return avatar
}

const figures = (...clothes: number[][]) =>
  sheet(
    3,
    424,
    clothes.map((ids) => dressed(ids)),
  )

function cards(...types: number[]): Group {
  const rows = ApiTool.getAPI('CLOTH')?.filter(({ type }) => types.includes(type)) ?? []
  // The second card is worn and the third is new, so that both marks can be seen among plain
  // cards.
  const card = (cloth_id: number, place: number) =>
    Object.assign(new ClothCardRender(), { x: 6, y: 6, data: { cloth_id, on: place === 1, new: place === 2 } })
  return sheet(
    5,
    180,
    rows.map(({ id }, place) => card(id, place)),
  )
}

function winged(suit_id: number, place: number): SuitFigure {
  // x is the middle of a column, as two columns of 720 are 360 wide each.
  const figure = Object.assign(new SuitFigure(), { x: 180, y: 400, scaleX: 0.35, scaleY: 0.35 })
  // Wings run from 1 for the first figure; only the third also holds a weapon and a hallow.
  figure.show({ suit_id, wings: place + 1, ...(place === 2 && { weapon: 'prop:sword', hallow: 'thing-bell_png' }) })
  return figure
}

export const states: States = {
  early: () => figures([1001], ...[1, 2, 3, 4, 5, 6, 7, 8].map(suit)),
  late: () =>
    figures(
      ...[9, 10, 11, 12, 350].map((id, place) => [...suit(id), 6002 + place]),
      [1007, 4007, 7001],
      [1010, 4009, 7005],
      [1006, 4350, 7006],
    ),
  space: () =>
    sheet(3, 424, [
      ...[1001, 1002, 1003, 1004, 1005, 1007].map((id) => dressed(suit(id))),
      ...[1, 2, 3].map((dye) => dressed(suit(1001), dye)),
    ]),
  wings: () => sheet(2, 424, [1001, 1002, 1003, 1004, 1005, 1007].map(winged)),
  heads: () => cards(1, 2, 6),
  garments: () => cards(4, 14, 17, 18),
  trinkets: () => cards(3, 5, 7),
}
