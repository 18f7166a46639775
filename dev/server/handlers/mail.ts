/*
 * Keeps each player's mailbox: listing, reading, deleting and claiming mails, and turning gift
 * codes into mails. The `read` flag carries two meanings: a plain mail has been opened, or a gift
 * has been claimed. Other code delivers through `send_mail`, which also sets a flag in a second
 * corner, and `tell_of_mail` later turns that flag into a lit dot. Claiming one gift removes its
 * mail, while claiming all of them leaves the mails behind as read.
 */
import { plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { mail_type } from '#social/state/mails'
import { claim_of_all_letters, code_use, letter_gift_claim, letter_opening } from '#social/state/outcomes'
import { starting } from '../accounts'
import { HOUR } from '../calendar'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { give } from '../give'
import { is_resident } from '../others'
import { corner, type Player, seconds } from '../World'

interface Mail {
  title: string
  text: string
  sender?: string
  /** Attachments: an award text. */
  award?: string
  /** Without it: a parcel if something is attached, else a notice. */
  type?: mail_type
  kind?: number
}

interface Delivered extends Mail {
  id: number
  time: number
  /** A mail with attachments stays unread until they are claimed, so that clearing never takes a gift. */
  read: boolean
}

const WELCOME: Mail = {
  title: '恭迎陛下',
  text: '陛下万安。\n雨停了，请进城。老奴备下一点薄礼，路上买糖画用。',
  award: '2#0#50',
}
/** What waits for a role that has played, the oldest first. */
const WAITING: Mail[] = [
  {
    title: '起居注迟交说明',
    sender: '陆迟笔',
    type: mail_type.letter,
    text: '陛下万安。\n上月的起居注今日才交，并非臣写得慢，是上月过得太快。',
  },
  {
    title: '春市校秤已毕',
    sender: '户部',
    type: mail_type.letter,
    kind: 1,
    text: '陛下万安。\n春市三百杆秤已逐一校过，都肯说实话了。只有卖鱼的那杆还在犹豫。',
  },
  {
    title: '柳津渡进贡',
    sender: '柳津渡',
    type: mail_type.supplies,
    award: '1#0#50000|4#901#10',
    text: '陛下万安。\n渡口今年水好，纸也好。贡品随船送到，船娘说不必回礼，回个信就行。',
  },
  { title: '千灯会将至', sender: '礼部', text: '陛下万安。\n七灯渡的灯已扎到第六盏。请陛下届时移驾，伞不必带。' },
]
/** Gift codes and what they bring; one without anything has run out. */
const CODES = new Map([
  ['XINQING', '2#0#200|1#0#100000|4#901#5'],
  ['QIDENG7', '2#0#77|4#901#7'],
  ['QINIANYU', ''],
])

/**
 * Runs when a player's mailbox is first made: a fresh role finds the welcome alone, a played one
 * the waiting letters as well.
 */
const mailbox = corner('mail', (player) => {
  const first = starting(player, { fresh: [WELCOME], played: [WELCOME, ...WAITING] })
  // Spaces the letters 20 hours apart, the last one sent now. Of five, the first is 4 × 20 = 80
  // hours old.
  const sent = (place: number): number => seconds() - (first.length - 1 - place) * 20 * HOUR
  const mails = first.map((mail, place): Delivered => ({ ...mail, id: place + 1, time: sent(place), read: false }))
  // `last_id` goes on from the first letters and never falls, so the id of a deleted mail is not
  // used again.
  return { mails, last_id: mails.length, codes: [] as string[] }
})

const news = corner('mail_news', () => ({ arrived: false }))

/** Residents read no mail. */
export function send_mail(player: Player, mail: Mail): void {
  if (is_resident(player)) return
  const box = mailbox(player)
  // The mail is spread into a new object, so constants such as WELCOME are not marked as read for
  // everybody.
  box.mails.push({ ...mail, id: ++box.last_id, time: seconds(), read: false })
  news(player).arrived = true
}

const has_unread = ({ player }: Visit): boolean => mailbox(player).mails.some(({ read }) => !read)

/** Lights her dot when something has come since her last request, unless this one has taken it already. */
export function tell_of_mail(visit: Visit): void {
  // The flag is cleared whether or not the dot was sent, so one arrival is told at most once.
  const own = news(visit.player)
  if (own.arrived && has_unread(visit)) visit.add('SC_TISHI_STATE', { flags: { mail: true } })
  own.arrived = false
}

export const dots: Dots = { mail: has_unread }

/**
 * A type given by the sender wins over the guess from the award; an empty award text counts as
 * nothing attached.
 */
const type_of = ({ type, award }: Mail): mail_type => type ?? (award ? mail_type.parcel : mail_type.notice)
const holds_gift = ({ award, read }: Delivered): boolean => !!award && !read
const find = (player: Player, id: unknown): Delivered | undefined =>
  mailbox(player).mails.find((mail) => mail.id === Number(id))

/**
 * Puts a new array in place of the old one, so a list fetched before this call still holds the
 * discarded mail.
 */
function discard(player: Player, which: (mail: Delivered) => boolean): void {
  mailbox(player).mails = mailbox(player).mails.filter((mail) => !which(mail))
}

export const handlers: Handlers = {
  // Mails are stored oldest first and told newest first; the copy leaves the stored order alone.
  CS_MAIL_INFO: (_, { player }) => ({
    mail: mailbox(player)
      .mails.toReversed()
      .map((mail) => {
        const { id, time, kind = 0, title, read } = mail
        return { id, time, kind, content: title, state: Number(read), type: type_of(mail) }
      }),
  }),

  CS_READ_MAIL(ask, { player }) {
    const mail = find(player, ask.id)
    if (!mail) return { state: letter_opening.unknown }
    const { id, title, text, time, sender = '内务府', award = '' } = mail
    // Opening a mail with a gift must not mark it, since `read` would then mean claimed and the
    // gift could no longer be had.
    if (!award) mail.read = true
    const letter = { mail_id: id, type: type_of(mail), mesg: { title, text }, sender, time, award }
    return {
      ...letter,
      claimed: !!award && mail.read,
      state: mail.read ? letter_opening.read : letter_opening.with_gift,
    }
  },

  CS_DELETE_MAIL({ id }, { player }) {
    const mail = find(player, id)
    if (!mail || holds_gift(mail)) return { state: plain_outcome.refused }
    discard(player, (each) => each === mail)
    return { state: plain_outcome.done, id: mail.id }
  },

  CS_MAIL_REWARD({ id }, visit) {
    const mail = find(visit.player, id)
    // A mail with an award is read only after CS_LINGQU_ALL, so this stops a second claim. An
    // unknown id or a mail without a gift gets the same answer.
    if (!mail?.award || mail.read) return { state: letter_gift_claim.twice }
    give(visit, mail.award, 'wait')
    discard(visit.player, (each) => each === mail)
    return { state: letter_gift_claim.done, id: mail.id }
  },

  CS_LINGQU_ALL(_, visit) {
    const { mails } = mailbox(visit.player)
    const gifts = mails.filter(holds_gift).flatMap(({ award }) => awards.get_award(award))
    // Without an unclaimed gift it stops here, and plain mails stay unread.
    if (!gifts.length) return { state: claim_of_all_letters.nothing }
    give(visit, awards.costhb(gifts))
    // Marks plain mails too, so a following CS_CLEAR_READ empties the box.
    for (const mail of mails) mail.read = true
    return { state: claim_of_all_letters.done }
  },

  CS_CLEAR_READ(_, { player }) {
    discard(player, ({ read }) => read)
    return { state: plain_outcome.done }
  },

  CS_CDKEY({ cdkey = '' }, { player }) {
    // Codes are compared trimmed and in capitals, so ` qideng7 ` is found, and a code is
    // remembered in one spelling only.
    const code = cdkey.trim().toUpperCase()
    const award = CODES.get(code)
    const { codes } = mailbox(player)
    // Undefined means no such code, an empty text one that has run out. This comes before the
    // check for repeated use, so a code that has run out is never told as used twice.
    if (!award) return { state: award === undefined ? code_use.unknown : code_use.over }
    if (codes.includes(code)) return { state: code_use.twice }
    codes.push(code)
    // The gift comes as a mail to be claimed, not straight into her bag.
    send_mail(player, { title: '礼包已送到', text: '陛下万安。\n礼包码验看无误，东西都在这里，请陛下点收。', award })
    return { state: code_use.done }
  },
}
