/*
 * Builds the podium, the hall of fame and the alerts in named states, out of specimen entries.
 * Each state is a function that prepares the tables and the proxy and only then makes its node.
 */
import { stand_in } from '#core/testing'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '../testing'
import { FameUI } from './FameUI'
import type { PodiumLook } from './PodiumPlaceUI'
import { PodiumUI } from './PodiumUI'
import { famous, guilds, SpecimenBonus, SpecimenPodium, SpecimenThings, SpecimenZone } from './specimens'

const TABLES = 'CATMAIN KFJJCCSJJ'

/**
 * The order matters: FameUI asks GameProxy for a server name while it draws, so the proxy has to
 * be there before make runs.
 */
const made = (make: () => DisplayNode) => async () => {
  await open_content(TABLES)
  stand_in('GameProxy', { user_lv: 40, user_vip: 3, get_serd_name: () => '凤栖台' })
  return make()
}

const on_scene = (node: DisplayNode): DisplayNode => {
  const page = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  // Added first, so that it lies behind the node.
  page.addChild(Object.assign(new Picture('scene-arena_jpg'), { left: 0, right: 0, top: 0, bottom: 0, fit: 'cover' }))
  page.addChild(node)
  return page
}

/**
 * Gives an action that does nothing, enough for the heart to be shown.
 */
const like = () => () => {}

const podium = (entries: typeof famous, look: PodiumLook = {}) =>
  made(() => {
    const ui = Object.assign(new PodiumUI(), { horizontalCenter: 0, verticalCenter: 0 })
    ui.set_data(entries, look)
    return on_scene(ui)
  })

const fame = (entries: typeof famous) =>
  made(() => {
    const ui = new FameUI()
    ui.set_data({ entries, like, may: true })
    return on_scene(ui)
  })

/**
 * Between them they cover entries with and without clothes, guilds, and an empty hall, where
 * FameUI shows its none_g in place of a player.
 */
export const states: States = {
  podium: podium(famous, { like, may: true }),
  guilds: podium(guilds, { guilds: true, like }),
  heads: podium(famous.slice(0, 2).map(({ clothes: _, ...entry }) => entry)),
  fame: fame(famous),
  nobody: fame([]),
  poster: made(() => new SpecimenPodium()),
  zone: made(() => new SpecimenZone()),
  bonus: made(() => new SpecimenBonus()),
  things: made(() => new SpecimenThings()),
}
