/*
 * Builds named starting points for the bond views. For most of them a consort's record is prepared
 * first, then a view is opened for her and the given labels are tapped in order. The state called
 * life needs neither and opens its alert with a param alone.
 */
import { consort_with, open_for } from '#dev/member/consorts'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'
import type { ConsortRecord } from '../state/records'

const bonds = (mid: number, fields: Partial<ConsortRecord>, ...taps: string[]) =>
  member('JFengScreen', {
    prepare: consort_with(mid, fields),
    walk: async (game: Game) => {
      await open_for(game, mid, 'JFengScreen')
      await game.tap(...taps)
    },
  })

/**
 * '清和' shows a consort who has a name, '0' one whose name was taken away.
 */
const naming = (cizi: string) =>
  member('MainScreen', {
    prepare: consort_with(201, { cizi }),
    walk: async (game) => void (await open_for(game, 201, 'CiziPop')),
  })

export const states: States = {
  usual: bonds(201, {}),
  hero: bonds(128, { pet: 320 }),
  promotion: bonds(201, { pet: 1000 }, '晋为司花君'),
  name: bonds(201, { cizi: '' }, '为苏折柳赐一个字'),
  skin: bonds(128, {}, '新装“雪夜折枝”'),
  gift: bonds(201, { pet: 700, jinfeng: '2001|2002' }, '苏折柳备下的一份礼', 'ok_b'),
  promoted: bonds(204, { pet: 60 }, 'all_b', 'ShengZhiAlert.ok_b'),
  named: naming('清和'),
  name_taken_away: naming('0'),
  life: member('XiaoZhuanAlert', { param: { id: 213 } }),
}
