/** The ways from the dress-up screen to the rest of the wardrobe. */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { Lang, text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'

export interface Entry {
  /** Its key in the texts `dress_entries`, and the thing that it shows. */
  label: string
  form: string
  /** Without that scene there is no button. */
  view: string
  dots?: readonly string[]
  /** Why she may not enter yet. */
  closed?(): string | false
}

const custom_closed = (): string | false => {
  const wardrobe = retrv('ClothesProxy')
  return !wardrobe.check_cloth_custom_open() && Tools.format(Lang.zbcustom13, wardrobe.cloth_count)
}

const BASE: readonly Entry[] = [
  { label: 'craft', form: 'scissors', view: 'FuZhuangZhiZuoScreen', dots: ['cloth_zhizuo'] },
  { label: 'draw', form: 'chest', view: 'PickScreen', dots: ['cloth_pick'] },
  { label: 'custom', form: 'gown', view: 'ClothesCustomizeScreen', dots: ['cloth_custom'], closed: custom_closed },
  { label: 'cards', form: 'mask', view: 'BZhuangScreen' },
  { label: 'pets', form: 'egg', view: 'ClothesPetScreen', dots: ['cloth_pet'] },
]

const SPACE: readonly Entry[] = [
  { label: 'suits', form: 'gown', view: 'SpaceZhuangBanScreen' },
  { label: 'wings', form: 'feather', view: 'SpaceWingScreen', dots: ['cloth_space_wing', 'cloth_space_teamwing'] },
  { label: 'beasts', form: 'horn', view: 'SpaceBeastScreen', dots: ['cloth_space_beast', 'cloth_space_hero'] },
  { label: 'weapons', form: 'sword', view: 'SpaceWeaponScreen', dots: ['cloth_space_weapon'] },
]

export function entries_of(isSk: number): (Entry & { text: string })[] {
  const open = [MODULE_NAME.zban, MODULE_NAME.ncgopen].every((module) => Tools.check_fun_open(module, false))
  return (isSk ? SPACE : open ? BASE : [])
    .filter(({ view }) => views.has(view))
    .map((entry) => ({ ...entry, text: text_of(`dress_entries.${entry.label}`) }))
}
