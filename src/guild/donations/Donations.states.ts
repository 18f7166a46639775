import { member } from '#dev/member/member'

/** One or ten of the same thing: both stay where they are. */
export const intended = [/^UnionDonateRender\.give_b acts on a row/]

export const states = {
  tracks: member('UnionJuanXianScreen'),
  money: member('UnionJuanXianScreen', { walk: (game) => game.tap('捐献') }),
  things: member('UnionJuanXianScreen', { walk: (game) => game.tap('珍馐阁 > 捐献') }),
}
