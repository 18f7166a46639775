/*
 * Lists the situations of the member screen and its alerts; those that need the leader's rights
 * enter as old1, and some walk on by tapping.
 */
import { member } from '#dev/member/member'

export const states = {
  member: member('UnionMemberScreen'),
  leader: member('UnionMemberScreen', { who: 'old1' }),
  mate: member('UnionMemberScreen', { walk: (game) => game.tap('苏合眠') }),
  applicants: member('UnionMemberScreen', { who: 'old1', walk: (game) => game.tap('申请') }),
  office: member('UnionMemberScreen', { who: 'old1', walk: (game) => game.tap('苏合眠', '任命') }),
  rule: member('UnionJoinKindAlert', { who: 'old1' }),
  letter: member('UnionYJSLAlert', { who: 'old1' }),
}
