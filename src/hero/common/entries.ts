/** The round buttons beside a hero's figure. A line of growth that has a screen of its own adds its row here. */

import { gem_master_info } from '#core/battle/power/sources/gems'
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { ApiTool } from '#core/tables/ApiTool'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { AnyView } from '#core/views/names'
import { views } from '#core/views/registry'
import type { HeroRecord } from '#hero/state/record'

export interface Entry {
  /** Its key in the texts `training_entries`, and the thing that it shows. */
  label: string
  form: string
  /** The scene or pop-up that it leads to. Without that view there is no button. */
  view: string
  /** By default the scene is opened with the hero's kind. */
  open?(hero: HeroRecord): void
  shown?(hero: HeroRecord): boolean
  /** While it is closed, the button is grey and says so. */
  module?: string
  /** Grey for another reason; a tap still opens it. */
  dimmed?: boolean
  /** Last word of the hero's red dot. */
  dot?: string
  /** Further entries that it unfolds instead, if it has any for the hero. */
  menu?(hero: HeroRecord): readonly Entry[] | undefined
}

const is_open = (module: string): boolean => Tools.check_fun_open(module, false)

/** The empress's level from which gems are composed. */
const MIX_LEVEL = 80

const DETAILS: Entry = {
  label: 'details',
  form: 'book',
  view: 'HeroInfoView',
  open: (hero) => Tools.pop_view('HeroInfoView', { hero }),
}
const SKINS: Entry = { label: 'skins', form: 'gown', view: 'ZhuangbanScreen', dot: 'scxz' }
const AWAKENING: Entry = {
  label: 'awakening',
  form: 'lantern',
  view: 'HeroCsjxScreen',
  dot: 'cs',
  shown: ({ mid }) => !!ApiTool.getAPINode('CSJX_SKILL', { hero_id: mid }),
}

const GEMS: Entry = { label: 'gems', form: 'gem', view: 'HeroGemScreen', module: MODULE_NAME.gem, dot: 'gem' }
const GEM_MENU: readonly Entry[] = [
  { ...GEMS, label: 'look' },
  { label: 'sublime', form: 'gem', view: 'GemSHMainScreen' },
  { label: 'mix', form: 'gem', view: 'GemMixScreen', shown: () => retrv('GameProxy').user_lv >= MIX_LEVEL },
]
const RESONANCE_MENU: readonly Entry[] = [
  {
    label: 'partners',
    form: 'drum',
    view: 'HeroZhuZhanScreen',
    shown: ({ Talent }) => Talent >= 5,
    // Who fights somewhere cannot be a partner.
    open: () => retrv('HeroProxy').check_team_data(retrv('HeroProxy').all_teams, 'HeroZhuZhanScreen'),
  },
  { label: 'mayfly', form: 'roundfan', view: 'HeroMayflyScreen', shown: ({ Talent }) => Talent >= 4 },
]

const support = (label: string, chosen: boolean): Entry => ({
  label,
  form: 'banner',
  view: 'HeroFunScreen',
  open: ({ mid }) => retrv('HeroProxy').changeSupport(mid),
  shown: ({ mid }) => !retrv('HeroProxy').is_hougong && retrv('HeroProxy').isSupport(mid) === chosen,
})

const EVERYWHERE = [DETAILS, SKINS, AWAKENING]

export const PAGE_ENTRIES: readonly Entry[] = [...EVERYWHERE, support('support', false), support('supporting', true)]

export const TRAINING_ENTRIES: readonly Entry[] = [
  ...EVERYWHERE,
  { ...GEMS, menu: () => (is_open(MODULE_NAME.sublime) ? GEM_MENU : undefined) },
  {
    label: 'keepsake',
    form: 'pouch',
    view: 'XinWuMainScreen',
    dot: 'xinwu',
    open: () => retrv('XinWuProxy').open_xinwu_view(),
    shown: ({ mid }) => retrv('XinWuProxy').check_hero_xinwu(mid),
  },
  { label: 'embodiment', form: 'mask', view: 'HuaShenScreen', shown: () => is_open(MODULE_NAME.embodiment) },
  {
    label: 'resonance',
    form: 'drum',
    view: 'HeroZhuZhanScreen',
    shown: (hero) => looks_of(RESONANCE_MENU, hero).length > 0,
    menu: () => RESONANCE_MENU,
  },
]

/** On the screen of the gems that a hero wears. */
export const GEM_ENTRIES: readonly Entry[] = [
  { label: 'gem_bag', form: 'chest', view: 'GemScreen', open: () => Tools.scene_change('GemScreen') },
  { label: 'treasures', form: 'pearl', view: 'ZhenBaoScreen', open: () => Tools.scene_change('ZhenBaoScreen') },
  {
    label: 'gem_master',
    form: 'medal',
    view: 'GemMaster',
    open: ({ mid, equip_gem }) =>
      Tools.pop_view('GemMaster', { ...gem_master_info(retrv('HeroProxy').get_gem_byid(equip_gem)), mid }),
  },
  { label: 'gem_title', form: 'crown', view: 'GemTitleAlert', open: () => Tools.pop_view('GemTitleAlert') },
]

/** What a button shows. */
export interface EntryLook {
  entry: Entry
  text: string
  grey: boolean
  ts: unknown
}

export const looks_of = (entries: readonly Entry[], hero: HeroRecord): EntryLook[] =>
  entries
    .filter(({ view, shown }) => views.has(view) && (shown?.(hero) ?? true))
    .map((entry) => ({
      entry,
      text: text_of(`training_entries.${entry.label}`),
      grey: !!entry.dimmed || (!!entry.module && !is_open(entry.module)),
      ts:
        (entry === SKINS && retrv('HeroProxy').has_new_skin(hero.id)) ||
        (entry.dot && Tools.get_tishi(`bbu_battle_${hero.id}_${entry.dot}`)),
    }))

export function follow({ view, open, module }: Entry, hero: HeroRecord): void {
  if (module && !Tools.check_fun_open(module)) return
  if (open) open(hero)
  else Tools.scene_change(view as AnyView, { mid: hero.mid })
}
