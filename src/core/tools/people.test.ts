/*
 * Checks rules about people: attributes, skills, blood lines, fates, stamina, chats and relations.
 * Game tables, texts and proxies are filled by hand before the helpers run, so expected values
 * follow from the rows in the test itself. Where a helper would send a request or open a view,
 * spies on `fronts` take the call and the test looks at what reached them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { set_table } from '#core/tables/testing'
import { fresh_page, stand_in } from '#core/testing'
import { fronts } from './fronts'
import { heroes } from './heroes'
import { palace } from './palace'
import { players } from './players'
import { spirits } from './spirits'

beforeEach(() => {
  fresh_page()
  // Spies are set inside single tests, so they are undone here before the next test sets its own.
  vi.restoreAllMocks()
})

test.each([
  [0, { HP: 100 }],
  [99, { HP: 190 }],
  [100, { HP: 200 }],
  [1000, { HP: 380 }],
])('a power of %i gives attributes by steps', (zl, sums) => {
  // Power 99 has nine whole steps of 10 in the first row: 100 + 9 × 10 = 190. At 100 the second
  // row takes over with its own sum. Its `max_value` is no cap: 1000 gives 200 + 90 × 2 = 380.
  const apis = [
    { min_value: 0, max_value: 100, num: 10, add: '1#10', add_sum: '1#100' },
    { min_value: 100, max_value: 200, num: 10, add: '1#2', add_sum: '1#200' },
  ]
  expect(heroes.cal_point_add({ apis, zl })).toEqual(sums)
  expect(heroes.cal_point_add({ apis: [], zl })).toEqual({})
})

test('skills of children: the text of a level, the level of a skill', () => {
  // Levels outside the texts take the nearest one: 0 the first, 9 the last.
  expect([0, 1, 2, 9].map((level) => heroes.get_skill_desc('一|二', level))).toEqual(['一', '一', '二', '二'])
  const record = { skill: [7, 8], skill_level: [1, 3] }
  expect([8, '7', 9].map((skill) => heroes.get_skill_level(record, skill))).toEqual([3, 1, 0])
})

test('a blood line is called by its generation', () => {
  Object.assign(Lang, { fzxt24: ['始祖', '一代', '二代'], fzxt09: '后裔' })
  set_table('XUETONG', [
    { wh: 1, name: '朝晖', daishu: 1 },
    { wh: 2, name: '流汀', daishu: 6 },
  ])
  const names = [{ avatar: 21_101, daishu: '21_2' }, { avatar: 21_101 }, { avatar: 11_101, daishu: '11_2' }]
  expect(names.map((kin) => palace.get_xuetong_info(kin).str)).toEqual(['二代流汀', '流汀', '朝晖后裔'])
})

test('a child is away while it lives with another player', () => {
  Main.USER_ID = 7
  // Ids are compared as strings, so '7' is the user herself; `undefined` becomes NaN, which is not
  // above 0.
  expect([0, '7', 8, undefined].map((sisheng) => palace.check_sisheng({ sisheng }))).toEqual([
    false,
    false,
    true,
    false,
  ])
})

test('the fates of spirits', () => {
  set_table('HERO', [])
  set_table('ELF', [{ id: 60_001, shine: 1, transfer: 0 }])
  const spirit = { mid: 60_001, level: 20, star: 3, passive_skill: [1, 2] }
  const fate = { Talent: 5, Add_type: '', Add_num: '', skill_passive: 0, level: 0, shine: 0, transfer: 0, title: '' }
  const holds = (condition: object): boolean => spirits.check_elf_fate(spirit, { ...fate, ...condition })
  // Level 20 meets a condition of 20: the bound is included.
  expect([{ skill_passive: 2 }, { level: 20 }, { shine: 1 }].map(holds)).toEqual([true, true, true])
  expect([{ skill_passive: 3 }, { level: 21 }, { shine: 1, transfer: 1 }].map(holds)).toEqual([false, false, false])
})

test('stamina that would be lost is the player’s own choice', () => {
  const sent = vi.spyOn(fronts, 'cs_data').mockReturnValue()
  const asked = vi.spyOn(fronts, 'pop_view').mockReturnValue()
  stand_in('GameProxy', { max_tili: 4000 })
  stand_in('DataProxy', { get_currency: () => 3900 })
  const request = { t: OZ_NETS.CS_USER_CHAT, other_id: '9' } as const
  // 3900 + 100 just fills the limit of 4000 and is sent at once; 101 would lose one, so a question
  // comes first.
  players.check_tili(100, request)
  expect([sent.mock.calls.length, asked.mock.calls.length]).toEqual([1, 0])
  players.check_tili(101, request)
  expect([sent.mock.calls.length, asked.mock.calls.length]).toEqual([1, 1])
})

test('a private chat opens also with who is not known yet', () => {
  const sent = vi.spyOn(fronts, 'cs_data').mockReturnValue()
  const opened = vi.spyOn(fronts, 'scene_change').mockReturnValue()
  const chat = { common_info: undefined, add_pri: () => true }
  stand_in('ChatProxy', chat)
  // The summary has no `user_name`, so `common_info` must stay untouched. `add_pri` returning true
  // is what triggers the request.
  players.open_pri_chat(9, { user_id: 9 })
  expect(sent).toHaveBeenCalledWith({ t: OZ_NETS.CS_USER_CHAT, other_id: '9' })
  expect(opened).toHaveBeenCalledWith('ChatScreen', { to_id: 9 })
  expect(chat.common_info).toBeUndefined()
})

test('relations follow the intimacy, enemies have the lowest', () => {
  // 5000 reaches index 3 of INTIMACIES, hence 6 − 3 = 3. A foe's index of −1 is raised to 0 and
  // shares the strangers' picture.
  expect([-5, 0, 99, 100, 5000].map((intimacy) => players.qinmi_to_gxi(intimacy).slice(0, 5))).toEqual([
    ...['gxi6_', 'gxi6_', 'gxi6_', 'gxi5_', 'gxi3_'],
  ])
})
