/*
 * Builds the gallery's specimens of the widgets that show people: badges, titles, bubbles and
 * figures. Each state waits for the content to open, fills its widgets with fixed ids and returns
 * one node, mostly laid out by `rows`.
 */
import { special_title_type } from '#core/names/views'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { BRoleXX } from './BRoleXX'
import { GemTitleUI } from './GemTitleUI'
import { QPKUI } from './QPKUI'
import { QPUI } from './QPUI'
import { RoleUI } from './RoleUI'
import { TitleUI } from './TitleUI'
import { TXUI } from './TXUI'
import { type FigureOptions, XxkUI } from './XxkUI'

/** The widgets in rows, at these distances. */
function rows(across: number, down: number, columns: number, nodes: readonly DisplayNode[]): Group {
  // Places fill from left to right, then downwards: with three columns, place 4 stands in column 1
  // of row 1, at x = 40 + across and y = 40 + down.
  const group = Object.assign(new Group(), { width: 720 })
  for (const [place, node] of nodes.entries())
    group.addChild(
      Object.assign(node, { x: 40 + (place % columns) * across, y: 40 + Math.floor(place / columns) * down }),
    )
  return group
}

/**
 * Hands the node back after filling it, so a widget can be made and filled within one expression.
 */
const filled = <T extends DisplayNode>(node: T, fill: (node: T) => void): T => {
  fill(node)
  return node
}

async function decorations(): Promise<DisplayNode> {
  await open_content()
  const { shps, bgsg } = special_title_type
  const players = [
    [101, 201],
    [104, 206],
  ].map((look, place) =>
    filled(new TXUI(), (ui) => {
      ui.set_data(look)
      // Must come before `set_viplevel`, since it also writes the player's own level. The two
      // players get frames 501 and 509 with levels 12 and 3.
      ui.set_vipframe(501 + place * 8)
      ui.set_viplevel(12 - 9 * place)
      ui.set_grade(601 + place * 5, 36)
    }),
  )
  const titles = [
    filled(new TitleUI(), (ui) => ui.set_data(401)),
    filled(new TitleUI(), (ui) => ui.set_data(407, special_title_type.none, '叶红缨')),
    filled(new TitleUI(), (ui) => ui.set_data(0, shps)),
    filled(new TitleUI(), (ui) => ui.set_data(0, bgsg)),
  ]
  // One of each kind: 1 is a still picture, 4 a named clip, 9 an animation without a clip name,
  // and 12, beyond the highest, a picture with the glory around it.
  const gems = [1, 4, 9, 12].map((level) => new GemTitleUI(level))
  const badges = [101, 102, 103, 104, 105, 106].map((mid, place) =>
    filled(new RoleUI(), (ui) => ui.set_data(mid, place + 1)),
  )
  const group = new Group()
  // A distance of 0 downwards will do where all nodes fit in one row; the four titles need two.
  const parts = [rows(200, 0, 3, players), rows(320, 80, 2, titles), rows(160, 0, 4, gems), rows(100, 0, 6, badges)]
  for (const [place, part] of parts.entries()) group.addChild(Object.assign(part, { y: [0, 180, 360, 500][place] }))
  return group
}

async function bubbles(): Promise<DisplayNode> {
  await open_content()
  const ids = [301, 302, 303, 304, 305]
  // Five frames in three columns take two rows, at y 40 and 130; the previews start below them.
  const frames = ids.map((id) => filled(new QPKUI(), (ui) => ui.set_data(id)))
  const previews = ids.map((id) => filled(new QPUI(), (ui) => ui.set_qp(id)))
  const group = new Group()
  group.addChild(rows(230, 90, 3, frames))
  group.addChild(Object.assign(rows(350, 170, 2, previews), { y: 220 }))
  return group
}

/**
 * Returns a function, so the figure is built only when its state is called.
 */
const figure = (id: number | string, options?: FigureOptions) => async (): Promise<DisplayNode> => {
  await open_content()
  return filled(new XxkUI(), (ui) => ui.change_data(id, options))
}

export const states: States = {
  decorations,
  bubbles,
  moving: figure(101),
  still: figure(101, { no_dragon: true }),
  child: figure(11_101),
  async roles() {
    await open_content()
    // Plain, awakened with an aura, and with the holy weapon, for roles 101 to 103.
    const looks = [{}, { csef: 1 }, { ldsq: true }]
    return rows(
      220,
      0,
      3,
      looks.map((look, place) =>
        filled(new BRoleXX(), (ui) => {
          ui.role_info = { res: `role${101 + place}_png`, mid: 101 + place, ...look }
          Object.assign(ui, { scaleX: 0.7, scaleY: 0.7 })
        }),
      ),
    )
  },
}
