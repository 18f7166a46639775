import { member } from '#dev/member/member'
import { open_gifts, with_coins } from './specimens'

const gifts = (...taps: string[]) =>
  member('UnionJingJiZLScreen', {
    who: 'act247',
    prepare: with_coins,
    param: open_gifts,
    walk: (game) => game.tap(...taps),
  })

export const states = {
  exchange: gifts(),
  members: gifts('排行'),
  received: gifts('收礼'),
  giving: gifts('排行', '苏合眠 > 赠送'),
  log: gifts('收礼', 'all_b', 'PRewardAlert.ok_b', 'log_b'),
}
