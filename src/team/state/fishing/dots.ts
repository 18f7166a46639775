/**
 * Lake, Pond and Wishes pass these keys to light and light_below.
 */
export const pond_dots = {
  rod: 'acty516_rod',
  boss: 'acty516_tz',
  boss_box: 'acty516_tz_box',
  boss_bait: 'acty516_tz_zh',
  wish: 'acty516_xy',
  invited: 'acty516_invite',
} as const
