/*
 * Describes the guild's popups as states that can be opened, each with its parameter and, where it
 * matters, the member who looks. The log is reached by a tap on the main screen.
 */
import { member } from '#dev/member/member'

export const states = {
  ranking: member('UnionRankAlert'),
  badges: member('UnionHuiZhangAlert', { param: 'own guild', who: 'old1' }),
  name: member('UnionTextAlert', { param: 'name', who: 'old1' }),
  notice: member('UnionTextAlert', { param: 'notice', who: 'old1' }),
  new_leader: member('TanheAlert', {
    param: { text: '族长{0}久未上线，由{1}接任族长', names: ['洪听螺', '云初'] },
  }),
  removed: member('UnionZWAlert', { param: { removed_from: '晴光阁' } }),
  office: member('UnionZWAlert', { param: { offices: '0,2' } }),
  log: member('UnionMainScreen', { walk: (game) => game.tap('日志') }),
}
