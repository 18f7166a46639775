/**
 * Red-dot keys; `check_hbang_red` lights or clears `notice_board` through `light`.
 */
export const player_dots = {
  notice_board: 'fuben_hbang',
  offered_child: 'palace_xyd_buy_lhe',
  club_contact: 'acty_changqi_qkvip_bind',
  club_birthday: 'acty_changqi_qkvip_birth',
} as const
