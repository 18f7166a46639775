import { stand_in } from '#core/testing'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { Hallows } from '../state/Hallows'
import { SpaceShengQiUI } from './SpaceShengQiUI'

const TABLES = 'SPACEWEAPONHALLOWS SPACEWEAPONHALLOWSLV SPACEWEAPONHALLOWSACH SPACEWEAPONHALLOWSSHOW'

const opened = (tab: number) => async () => {
  await open_content(TABLES)
  const hallows = new Hallows()
  hallows.init_hallows([{ sacred_id: 1, level: 6, skin: '11', is_assist: 1 }])
  stand_in('ClothesProxy', hallows)
  const shown = new SpaceShengQiUI()
  shown.when_ready(() => {
    shown.companion.type_list.selectedIndex = tab
    shown.fresh_cview()
  })
  return shown
}

export const states: States = { level: opened(0), skins: opened(1), effects: opened(2), together: opened(4) }
