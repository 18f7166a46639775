/*
 * Defines named screen states for the feeding, refining and title views. Each state picks a test
 * member and a screen, may alter that member's first hero, and may tap its way to the popup to be
 * shown.
 */
import { member } from '#dev/member/member'
import { heroes } from '#dev/server/handlers/heroes'
import type { States } from '#engine/skin/States'
import type { SentHero } from '#hero/state/record'

/**
 * Index of the tab that the training screen opens on.
 */
const EQUIPMENT = 2

const trained = (grown: Partial<SentHero>, ...taps: string[]) =>
  member('HeroTrainScreen', {
    who: 'old1',
    param: { id: 1, tab_inx: EQUIPMENT },
    // Writes straight into the first hero's record. Should the member have no heroes, the values
    // land in a throwaway object.
    prepare: ({ player }) => void Object.assign(heroes(player)[0] ?? {}, grown),
    walk: (game) => game.tap('法力', ...taps),
  })

const title = (gem_title: SentHero['gem_title'], ...taps: string[]) =>
  member('HeroGemScreen', {
    who: 'old1',
    param: { mid: 128 },
    // An undefined title is written as well and replaces one already there, which makes
    // GemTitleAlert start from NO_TITLE.
    prepare: ({ player }) => void Object.assign(heroes(player)[0] ?? {}, { gem_title }),
    walk: (game) => game.tap('称号', ...taps),
  })

export const states: States = {
  lines: trained({}),
  watch: trained({ sw_level: 4, sw_exp: 1100 }, 'watch > 升级'),
  watched: trained({ sw_level: 4, sw_exp: 1100 }, 'watch.icon_b'),
  shadow: trained({ ay_level: 30, ay_exp: 46_500 }, 'shadow > 升级'),
  shadowed: trained({ ay_level: 12, ay_exp: 8000 }, 'shadow.icon_b'),
  refine: member('GemJLScreen', { who: 'old1' }),
  refined: member('GemJLScreen', { who: 'top1' }),
  tab: member('ZhenBaoXQianScreen', { who: 'old1', walk: (game) => game.tap('detail_b', 'tab_ui > 精炼') }),
  title: title(undefined),
  quick: title(undefined, '一键强化'),
  risen: title(undefined, '一键强化', 'GemTitleYJAlert.ok_b'),
  advanced: title({ level: 50, exp: 1000, jinjie: 1 }, 'gate_b'),
  rank: title({ level: 50, exp: 1000, jinjie: 1 }),
  milestones: title({ level: 120, exp: 2800, jinjie: 3 }, '称号效果'),
  titled: title({ level: 300, exp: 14_000, jinjie: 6 }),
}
