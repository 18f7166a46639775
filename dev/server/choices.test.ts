/*
 * Guards what a player is choosing on a screen against answers that arrive meanwhile. Each row of
 * choices names the inquiries that tell of the same state, and the test sends them twice after she
 * has chosen: within `by_itself` they must leave her choice alone, outside it they must replace
 * it. Two further tests cover records that an open view holds, and the trial flag of the tower.
 */
import { expect, test } from 'vitest'
import { by_itself } from '#core/cause'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { ALL_LINEUPS, lingyao_team } from '#core/names/hero'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { cloth_type } from '#core/names/wardrobe'
import { ask, play } from './playing'

const MAIN = lingyao_team.default
/**
 * These are functions because the table below is built before a test has called `play`; each use
 * looks the proxy up anew.
 */
const heroes = () => retrv('HeroProxy')
const spirits = () => retrv('LingYaoProxy')
const clothes = () => retrv('ClothesProxy')
const visits = () => retrv('XqinProxy')
const study = () => retrv('NSFProxy')
const plunder = () => retrv('LueDuoProxy')
const targets = () => plunder().lists[1] ?? expect.fail()

/** One on each page. */
const targets_of = ({ page }: Record<string, string>) => ({
  type: 2,
  fangyu: 1,
  lueduo: 1,
  list2: [{ user_id: page, name: '' }],
  page2: page,
  tot2: 3,
})

/** What she is choosing on a screen, the inquiries that tell of the same, how she chooses, and what then stands there. */
const CHOICES: [what: string, inquiries: Request[], choose: () => void, chosen: () => unknown][] = [
  [
    'who fights, and what she tries on,',
    [
      { t: OZ_NETS.CS_HERO_INFO },
      { t: OZ_NETS.CS_QUEUE_INFO, team_id: ALL_LINEUPS },
      { t: OZ_NETS.CS_LINGYAO_INFO },
      { t: OZ_NETS.CS_CLOTH_DRESSED },
    ],
    () => {
      AppConfig.CURR_SCENE_ID = 'TeamScreen'
      // Leaving out the first member makes a team that surely differs from the one the server
      // keeps.
      heroes().check_team(MAIN, heroes().get_team().slice(1))
      spirits().check_team(MAIN, spirits().get_team().slice(1))
      clothes().take_clothes_change({ cid: clothes().dressed.at(-1), take_off: true })
    },
    () => [heroes().get_team(), spirits().get_team(), clothes().dressed],
  ],
  [
    'which kind of clothes she looks at',
    [{ t: OZ_NETS.CS_CLOTH_GET_BY_TYPE }],
    () => clothes().make_current(cloth_type.mj),
    () => clothes().cur_clothe_type,
  ],
  [
    'who is to visit her home',
    [{ t: OZ_NETS.CS_YXD_DATA }, { t: OZ_NETS.CS_YXD_XQ_FZDATA, type: 0 }],
    () => {
      // The pick has to be filled in before it can be seated.
      visits().fill_picks([{ id: retrv('PalaceProxy').get_mn_list('xinqing')[0]?.id ?? expect.fail() }])
      visits().seat_picks()
    },
    () => visits().fz_xq_info.map(({ idx, visitor }) => [idx, visitor]),
  ],
  [
    'which subject she studies',
    [{ t: OZ_NETS.CS_NSF_MAIN }],
    () => {
      study().curr_xz_kemu_id = Number(Object.keys(study().liuyi_d).at(-1))
    },
    () => study().curr_xz_kemu_id,
  ],
  [
    'which page of the captives she looks at',
    [{ t: OZ_NETS.CS_QFG_DATA }],
    () => {
      plunder().qfg_page = 2
    },
    () => plunder().qfg_page,
  ],
  [
    'which page of a list she looks at',
    [1, 2].map((page) => ({ t: OZ_NETS.CS_LUEDUO_OTHER, type: 2, page })),
    () => {
      // The inquiries end with page 2, so page 1 is a choice that differs from what they leave
      // behind.
      targets().page = 1
    },
    () => targets().page,
  ],
]

// Compared by identity: a view that holds the old object would miss later changes if an answer put
// a new one in its place.
test.each([
  ['hero', { t: OZ_NETS.CS_HERO_INFO }, () => heroes().hero_arr[0]],
  ['consort', { t: OZ_NETS.CS_YXD_DATA }, () => Object.values(retrv('PalaceProxy').mn_d)[0]],
  ['spirit', { t: OZ_NETS.CS_LINGYAO_INFO }, () => Object.values(spirits().lingyaos)[0]],
] as const)('the record of a %s that an open view has is still the one that changes', (_, inquiry, record) => {
  play('top1')
  ask(inquiry)
  const shown = record() ?? expect.fail()
  by_itself(() => ask(inquiry))
  expect(record()).toBe(shown)
})

test.each(CHOICES)('%s stays while the page looks up by itself what is kept of it', (_, inquiries, choose, chosen) => {
  play('top1', undefined, { CS_LUEDUO_OTHER: targets_of })
  ask(...inquiries)
  // The choice must differ from what is kept, or its staying would prove nothing.
  const kept = chosen()
  choose()
  const choice = chosen()
  expect(choice).not.toEqual(kept)
  by_itself(() => ask(...inquiries))
  expect(chosen()).toEqual(choice)
  // The counterpart: asked outside `by_itself`, the same inquiries do overwrite the choice, so
  // they really tell of it.
  ask(...inquiries)
  expect(chosen()).not.toEqual(choice)
})

test('a floor of the tower that she only tries stays a trial, whatever is looked up', () => {
  play('top1')
  // Here even an inquiry outside `by_itself` must not reset the flag.
  retrv('PickStarProxy').sz_flag = 1
  ask({ t: OZ_NETS.CS_TOWER_MAIN })
  expect(retrv('PickStarProxy').sz_flag).toBe(1)
})
