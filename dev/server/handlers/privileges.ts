/*
 * Hands out what comes with paying, logging in and registering: VIP gifts, daily gifts, prayers,
 * the fund, cards, the club and the name check. The handlers look up how far she has come, refuse
 * with a state if a step is missing, and otherwise mark the claim and give the award. The marks
 * live in the patron, profile and identity records. VIP and login gifts share `claim`, which gets
 * her progress as `now` and the threshold as `need`.
 */
import { chance } from '#core/chance'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { plain_outcome } from '#core/names/outcomes'
import { CLUB_GIFTS, is_phone, is_qq } from '#player/state/club'
import { name_check } from '#player/state/game/outcomes'
import {
  card_claim,
  club_entry,
  club_gift,
  fund_claim,
  login_gift,
  mermaid_gift,
  prayer,
  vip_gift_claim,
} from '#player/state/privileges/outcomes'
import { CARDS, vip_gift } from '#player/state/products'
import { DAY } from '../calendar'
import { claim } from '../claims'
import { day_of, day_start } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import { give } from '../give'
import { ADULT, identity, MINOR, time_left, UNREGISTERED } from '../identity'
import type { Login } from '../logins'
import { CLUB_VIP, count_login, paid_data, patron, patron_data, prayers } from '../patron'
import { profile } from '../profile'
import { rows } from '../rows'

/** What each lot gives at the first prayer of a day; later ones give so many times more. */
const LOTS = [
  [30, 2],
  [20, 2],
  [10, 1],
] as const

/** For the registration, where the host checks names and asks for it. */
const NAME_GIFT = '2#0#100|4#2000#2'

const until_midnight = (visit: Visit): number => day_start(visit) + DAY - visit.now

/** By the year of birth in the card's number; nothing where it is no such number. */
function age_of(card: string, { now }: Visit): number | undefined {
  const year = /^\d{6}((?:19|20)\d\d)(?:0[1-9]|1[0-2])[0-3]\d{4}[\dX]$/i.exec(card)?.[1]
  // Only the year counts: somebody born in December 2007 is 18 from the first of January 2025.
  // Without a match the year is NaN, and like a year still to come it fails the comparison below
  // and gives undefined.
  const age = new Date(now * 1000).getUTCFullYear() - Number(year)
  return age >= 0 ? age : undefined
}

export const login: Login = patron_data

export const handlers: Handlers = {
  CS_VIP_LIBAO({ vip }, visit) {
    const now = profile(visit.player).user_vip
    const gifts = rows('VIPLIBAO').map((row) => ({ id: row.id, award: vip_gift(row), now, need: row.id }))
    const { outcome } = claim(visit, gifts, patron(visit.player).user_vip_libao, vip ?? 0, 'add')
    return { state: vip_gift_claim[outcome], vip: Number(vip) }
  },

  CS_MERMAID_LQ({ key_id }, visit) {
    const role = profile(visit.player)
    const [runs, day = 0, time = 0] = role.user_sc
    // `day` is the last one claimed, so the gift looked for is the next. After the last row there
    // is none, which is answered as too early.
    const gift = rows('ACT_RENYU_DAILYAWARD').find((row) => row.day === day + 1)
    if (runs !== 1 || !gift) return { state: mermaid_gift.early }
    // A claim since the start of today blocks the next, so days are claimed one by one and missed
    // ones are not made up together.
    if (time >= day_start(visit)) return { state: mermaid_gift.twice }
    if (Number(key_id) !== gift.day) return { state: mermaid_gift.not_next }
    role.user_sc = [1, gift.day, visit.now]
    give(visit, gift.award, 'add')
    return { state: mermaid_gift.done, key_id: gift.day }
  },

  CS_QIFU(_, visit) {
    const today = prayers(visit)
    // `qifu` counts today's prayers. The next one has its own row, whose sum has to be reached by
    // what she paid today.
    const next = rows('QIFULEVEL').find(({ level }) => level === today.qifu + 1)
    if (!next || today.pay_today < next.pay_num) return { state: prayer.unpaid }
    // Counted up before the award, because the number of the prayer multiplies it: the first lot
    // at the third prayer gives 90 and 6.
    const qifu = ++today.qifu
    const lable = chance.below(LOTS.length)
    const [gold = 0, books = 0] = LOTS[lable] ?? []
    deed(visit, 'qifu')
    return { state: prayer.done, qifu, lable, awards: give(visit, `2#0#${gold * qifu}|4#902#${books * qifu}`, 'add') }
  },

  CS_LQ_JIJIN({ key_id }, visit) {
    const { user_jijin } = paid_data(visit)
    // `user_jijin` is the number of steps claimed and so also the index of the next: after 2
    // claims it reads the third entry and expects a `key_id` of 3. Below zero the fund is unpaid,
    // past the end it is finished.
    const step = OZ_COMMON.TAB_KFJIJIN[user_jijin]
    if (!step) return { state: user_jijin < 0 ? fund_claim.unpaid : fund_claim.finished }
    if (Number(key_id) !== user_jijin + 1) return { state: fund_claim.earlier_first }
    if (profile(visit.player).user_lv < step.level) return { state: fund_claim.early }
    give(visit, `${itemtype.YBAO}#0#${step.pay_zijin}`, 'add')
    return { state: fund_claim.done, key_id: ++patron(visit.player).fund_steps }
  },

  CS_NHKQ_INFO(_, visit) {
    const { cards } = patron(visit.player)
    const today = day_of(visit)
    const next = until_midnight(visit)
    // `until` is a day number and that day still counts. A card until day 12, asked on day 10, has
    // two full days and the rest of today left.
    const res = cards.map(({ until }) => (until < today ? 0 : (until - today) * DAY + next))
    return { res, lq: cards.map(({ claimed }) => Number(claimed === today)), next, deadline: res[0] ?? 0 }
  },

  CS_NHKQ_LQ({ key_id }, visit) {
    const place = Number(key_id) - 1
    const today = day_of(visit)
    const card = CARDS[place]
    const own = patron(visit.player).cards[place]
    if (!card || !own || own.until < today) return { state: card_claim.inactive }
    if (own.claimed === today) return { state: card_claim.twice }
    // The day itself is stored, not a flag, so tomorrow's claim opens without any reset.
    own.claimed = today
    give(visit, card.daily)
    return { state: card_claim.done, key_id: place + 1, next: until_midnight(visit) }
  },

  CS_QKVIP_BD({ type, qq = '', phone = '', birthday = '', tag }, { player }) {
    const club = patron(player).acty_qkvip
    const binds = Number(type) === 1
    // Type 1 binds the account and the phone, any other type sets the birthday, and each can be
    // done once. `get_date` is 1 after binding and 11 after the gift, so both values block a
    // second binding.
    if (binds ? club.get_date : club.birthday) return { state: club_entry.twice }
    const member = profile(player).user_vip >= CLUB_VIP
    if (!(binds ? is_qq(qq) && is_phone(phone, tag) : member && /^\d\d-\d\d$/.test(birthday)))
      return { state: club_entry.bad }
    Object.assign(club, binds ? { qq, phone, get_date: 1 } : { birthday })
    return { state: club_entry.done, type: Number(type), ...club }
  },

  CS_QKVIP_AWARD(_, visit) {
    const club = patron(visit.player).acty_qkvip
    if (club.get_date !== 1) return { state: club.get_date ? club_gift.twice : club_gift.early }
    club.get_date = 11
    give(visit, CLUB_GIFTS[0])
    return { state: club_gift.done }
  },

  CS_SHIMING({ name, id_card }, visit) {
    const own = identity(visit)
    const age = age_of(id_card, visit)
    if (own.id_card !== UNREGISTERED) return { state: name_check.twice }
    // A missing name is reported before a bad card number, even if both are wrong.
    if (age === undefined || !name) return { state: name ? name_check.bad_card : name_check.no_match }
    const is_child = Number(age < 18)
    own.age = age
    // What is kept is whether she is a minor, and her age above; the number of the card is not
    // stored.
    own.id_card = is_child ? MINOR : ADULT
    // An account without any player has no login to count yet.
    if (Object.keys(visit.account.players).length) count_login(visit)
    return { state: name_check.done, is_child, sum_game_time: time_left(visit) ?? DAY, award: 0 }
  },

  CS_SHIMING_LQ(_, visit) {
    const own = identity(visit)
    // The gift needs a registration of either kind, and `thanked` makes it a single one.
    if (own.id_card === UNREGISTERED || own.thanked) return { state: plain_outcome.refused }
    own.thanked = true
    give(visit, NAME_GIFT)
    return { state: plain_outcome.done }
  },

  CS_SHIMING_LJLQ({ act_id }, visit) {
    const { login_day, lq } = patron(visit.player).registered
    // The day of a row serves as its id and as its threshold, compared with the login days counted
    // since registration.
    const days = rows('REALNAMESIGN').map(({ day, award }) => ({ id: day, award, now: login_day, need: day }))
    const { outcome } = claim(visit, days, lq, act_id ?? 0)
    return { state: login_gift[outcome] }
  },
}
