/*
 * Keeps what the server knows of her club entry and turns its replies into messages and two red
 * dots. Whatever changes the entry calls qkvip_hongdian afterwards, because the dots are worked
 * out from these fields and do not follow by themselves.
 */
import { answer } from '#core/net/answer'
import { light } from '#core/tools/dots'
import { player_dots } from '../dots'
import { club_entry, club_gift } from './outcomes'

/** States of `get_date`. */
export const GIFT_WAITS = 1
const GIFT_TAKEN = 11

/** The service club: how she can be reached, and her birthday. */
export class Club {
  acty_qkvip = { birthday: '', qq: '', phone: '', get_date: 0 }
  isQkVip = false

  qkvip_hongdian(): void {
    light(player_dots.club_contact, this.acty_qkvip.get_date === GIFT_WAITS)
    light(player_dots.club_birthday, this.isQkVip && !this.acty_qkvip.birthday)
  }

  qkvip_bd = answer<'SC_QKVIP_BD'>({
    [club_entry.bad]: 'actyviptqlb',
    [club_entry.twice]: 'acty_xd006',
    [club_entry.done]: [
      'acty_xd008',
      ({ type, phone, qq, get_date, birthday }) => {
        // A reply without a type changes nothing. Type 1 carries the ways to reach her and the
        // state of the gift; any other carries the birthday alone and leaves those as they are.
        if (!type) return
        const reached = { phone: phone ?? '', qq: qq ?? '', get_date }
        Object.assign(this.acty_qkvip, type === 1 ? reached : { birthday })
        this.qkvip_hongdian()
      },
    ],
  })

  qkvip_lq_cb = answer<'SC_QKVIP_AWARD'>({
    [club_gift.early]: 'qkvip004',
    [club_gift.twice]: 'p0045',
    [club_gift.done]: () => {
      this.acty_qkvip.get_date = GIFT_TAKEN
      this.qkvip_hongdian()
    },
  })
}
