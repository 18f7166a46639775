export const player_dots = {
  notice_board: 'fuben_hbang',
  offered_child: 'palace_xyd_buy_lhe',
} as const
