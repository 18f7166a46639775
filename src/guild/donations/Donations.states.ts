import { member } from '#dev/member/member'

export const states = {
  tracks: member('UnionJuanXianScreen'),
  money: member('UnionJuanXianScreen', { walk: (game) => game.tap('捐献') }),
  things: member('UnionJuanXianScreen', { walk: (game) => game.tap('珍馐阁 > 捐献') }),
}
