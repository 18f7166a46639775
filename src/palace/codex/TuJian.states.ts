/*
 * Builds named starting points for the codex: its main book, the clothes, the tips and the ways to
 * obtain things. Most are members sent to a view by param and led further by taps; the tips are
 * drawn straight into a group without a game.
 */
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { Group } from '#engine/display/Group'
import type { States } from '#engine/skin/States'
import type { TuJianTipRecord } from '../state/hall/Announcements'
import { as_consort } from '../state/records'
import { TuJianTip } from './TuJianTip'

/**
 * The stype decides which other fields a record has: now is a number in some and an object in
 * stype 8.
 */
const TIPS: TuJianTipRecord[] = [
  { stype: 1, old: 25, now: 50, id: 4 },
  { stype: 2, old: 0, now: 33, id: 1 },
  { stype: 3, old: 69, now: 76, id: 4 },
  { stype: 5, old: 9, now: 18, id: 201 },
  { stype: 6, id: 49801, name: '祖母的顶针', level: 3 },
  { stype: 7, mn: as_consort({ mid: 201 }), mom_name: '苏折柳' },
  { stype: 8, now: { hero_id: 128 } },
  { stype: 9, old: 0, now: 100, id: 1 },
]

const book = (param: number, ...taps: string[]) =>
  member('TuJianMainAlert', { param, who: 'old1', walk: (game: Game) => game.tap(...taps) })

export const states: States = {
  heroes: book(1),
  awakened: book(1, '霁形'),
  voice: book(1, '萧折枝'),
  lines: book(2),
  line: book(2, '朝晖'),
  portrait: book(2, '朝晖', '卖花郎'),
  consorts: book(4),
  spirits: book(5),
  spirit: book(5, '灯花猫'),
  treasures: book(6),
  clothes: member('TuJianClothAlert', { who: 'old1' }),
  hair: member('TuJianClothAlert', { who: 'old1', walk: (game) => game.tap('发型') }),
  tips() {
    const group = Object.assign(new Group(), { width: 720, height: 1280 })
    // The tips stand 140 apart from 40 downwards, so the eighth lies at 40 + 7 * 140 = 1020,
    // within the height of 1280.
    for (const [place, record] of TIPS.entries())
      group.addChild(Object.assign(new TuJianTip(record), { x: 80, y: 40 + place * 140 }))
    return group
  },
  ways: member('TuJianSMAlert', { param: 2 }),
  sources: member('TuJianSMAlert', { param: 2, walk: (game) => game.tap('查看获取途径') }),
  treasure_sources: member('TuJianSMAlert', { param: 6, walk: (game) => game.tap('查看获取途径') }),
}
