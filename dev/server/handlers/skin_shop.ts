/*
 * Sells skins to a player for herself or as a gift to a friend, and carries the letters around
 * such gifts. A friend's gift waits as a letter with the receiver, and the skin becomes hers when
 * she accepts it; a request waits with the friend who was asked. Accepting or declining removes
 * the letter and sends its writer a note. Letters live in the receiver's own post, so a handler
 * often changes the post of another player. Requests look their letters up through `letters`,
 * which fills a new post once.
 */
import { itemtype } from '#core/names/items'
import type { Num, Said } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { ids_in } from '#hero/state/record'
import { skin_letters, skin_purchase, skin_request } from '#player/state/shop/outcomes'
import { type SkinSale, skin_in, skin_post, skin_price } from '#player/state/skin_sales'
import { starting } from '../accounts'
import { daily, HOUR } from '../daily'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { card } from '../faces'
import { befriended, entry_of, friends_of } from '../friendships'
import { give, take } from '../give'
import { player_of } from '../others'
import { rows } from '../rows'
import { find_tie } from '../ties'
import { corner, type Player } from '../World'
import { hero_of } from './heroes'

/**
 * One entry in the post of its receiver; `from` is the player who wrote it, and `skin` is the id
 * of the skin, not of the sale.
 */
interface Letter {
  id: number
  type: skin_post
  skin: number
  from: number
  time: number
}

const { gift, request, accepted, declined } = skin_post
const DAILY_GIFTS = 3
const NOTES = 30
const PAGE = 5
/** What says that she has too little of a thing. */
const SHORT: Record<number, Said<typeof skin_purchase>> = {
  [itemtype.YBAO]: skin_purchase.too_poor,
  [itemtype.ZIJIN]: skin_purchase.no_zijin,
  [itemtype.ITEM]: skin_purchase.no_cards,
}

/**
 * `last` is the highest letter id given out so far, and `begun` tells that the post has had its
 * first letters.
 */
const post = corner('skin_post', () => ({ letters: [] as Letter[], last: 0, begun: false }))
const today = daily('skin_gifts', () => ({ given: 0 }))

const sale_by = (id: Num | undefined) => rows('SKINSHOP').find((sale) => sale.id === Number(id))
/**
 * Also narrows the type, so that callers may use the other player without a further check.
 */
const is_friend = ({ world, player }: Visit, other?: Player): other is Player =>
  !!other && befriended(find_tie(world, player, other))
const waits = (player: Player, type: skin_post, sale: SkinSale): Letter[] =>
  post(player).letters.filter((letter) => letter.type === type && letter.skin === skin_in(sale))

function send(to: Player, letter: Omit<Letter, 'id'>): void {
  const box = post(to)
  // Newest first. Ids count on from `last` and not from the length, so an id is not used again
  // after a letter has gone.
  box.letters.unshift({ ...letter, id: ++box.last })
  // Trims the notes alone: types above `request` are answers, and the oldest beyond 30 go. Gifts
  // and requests stay until they are dealt with.
  discard(to, ...box.letters.filter(({ type }) => type > request).slice(NOTES))
}

function discard(player: Player, ...done: Letter[]): void {
  // Letters are matched as objects, so callers must pass ones taken from this same post.
  post(player).letters = post(player).letters.filter((letter) => !done.includes(letter))
}

/** Why she cannot get that skin, whether she buys it or asks for it. */
function obstacle(player: Player, sale: SkinSale): 'no_hero' | 'owned' | 'given' | undefined {
  const hero = hero_of(player, { mid: sale.hero_id })
  if (!hero) return 'no_hero'
  if (ids_in(hero.skin).includes(skin_in(sale))) return 'owned'
  // A gift that waits blocks the skin too: she cannot buy it, ask for it or be given it again
  // until she has answered.
  return waits(player, gift, sale).length ? 'given' : undefined
}

/** A ready member finds a gift and a request of her friends. */
function letters(visit: Visit): Letter[] {
  const { world, player, now } = visit
  const box = post(player)
  if (!box.begun && starting(player, { fresh: false, played: true, top: true })) {
    const friends = friends_of(world, player)
    // Writes nothing if there is no friend or no fitting sale. The time is set back by as many
    // hours as the type's number, so the two letters differ in age.
    const write = (type: skin_post, from: Player | undefined, sale?: SkinSale) =>
      from && sale && send(player, { type, skin: skin_in(sale), from: from.user_id, time: now - type * HOUR })
    // The first sale that this player could still get.
    const wish = (friend: Player) => rows('SKINSHOP').find((sale) => !obstacle(friend, sale))
    const asker = friends.find(wish)
    write(gift, friends[0], wish(player))
    write(request, asker, asker && wish(asker))
  }
  // Set even when nothing was written, so a post is filled once at most.
  box.begun = true
  // Read from the box again at the end, because `send` puts a new list in place.
  return box.letters
}

/** Takes the letter out of her post, and tells its writer what became of it. */
function settle({ world, player, now }: Visit, letter: Letter, type: skin_post): void {
  // If the writer cannot be found, the letter still goes and no note is sent.
  const writer = player_of(world, letter.from)
  discard(player, letter)
  if (writer) send(writer, { type, skin: letter.skin, from: player.user_id, time: now })
}

const letter_by = (visit: Visit, type: skin_post, id: Num | undefined) =>
  letters(visit).find((letter) => letter.type === type && letter.id === Number(id))

export const dots: Dots = {
  shouqi_xzshop_1: (visit) => letters(visit).some(({ type }) => type === gift),
  shouqi_xzshop_2: (visit) => letters(visit).some(({ type }) => type === request),
}

export const handlers: Handlers = {
  /** Lists 1 and 2 hold the letters of that kind, list 3 all notes. */
  CS_XZSHOP_INFO({ type }, visit) {
    // `accepted` and `declined` both fall to the number of `accepted`, which puts them in one
    // list.
    const listed = letters(visit).filter((letter) => Math.min(letter.type, accepted) === Number(type))
    const data = listed.flatMap(({ from, ...letter }) => {
      // A letter whose writer cannot be found is left out, and `total` does not count it.
      const writer = player_of(visit.world, from)
      if (!writer) return []
      const { name, avatar } = card(writer)
      return { ...letter, name, avatar: JSON.stringify(avatar), to_id: from, is_friend: is_friend(visit, writer) }
    })
    // Looks at the whole post, whichever list was asked for.
    const askMsg = letters(visit).some((letter) => letter.type === request)
    return { state: skin_letters.told, type: Number(type), data, total: data.length, askMsg }
  },

  CS_XZSHOP_BUY({ id, to_id }, visit) {
    const { world, player, now } = visit
    const sale = sale_by(id)
    // The one who will wear the skin: the friend named, or the buyer herself. The obstacles are
    // hers, while price and payment are the buyer's.
    const wearer = to_id ? player_of(world, to_id) : player
    if (!sale || !wearer) return { state: skin_purchase.bad }
    const answer = (state: Said<typeof skin_purchase>) => ({
      state,
      id: sale.id,
      ...(to_id ? { to_id: wearer.user_id } : {}),
    })
    if (to_id && !is_friend(visit, wearer)) return answer(skin_purchase.no_friend)
    if (to_id && today(visit).given >= DAILY_GIFTS) return answer(skin_purchase.used_up)
    const refusal = obstacle(wearer, sale)
    const price = skin_price(sale, now)
    const skin = skin_in(sale)
    if (refusal) return answer(skin_purchase[refusal])
    if (!take(visit, [price])) return answer(SHORT[price.type] ?? skin_purchase.bad)
    // Set when the skin was paid for with items; other means of payment give 0.
    const royal = price.type === itemtype.ITEM ? price.num : 0
    if (to_id) {
      today(visit).given++
      // The gift answers the friend's own request for this skin, so that request leaves the
      // buyer's post. Requests of others for it stay.
      discard(player, ...waits(player, request, sale).filter(({ from }) => from === wearer.user_id))
      // The friend does not own the skin yet; it reaches her when she accepts this letter.
      send(wearer, { type: gift, skin, from: player.user_id, time: now })
    } else {
      const hero = hero_of(player, { mid: sale.hero_id })
      give(visit, sale.skin, 'add')
      // A skin bought for herself with items starts at level 1. A gift does not get this.
      if (hero && royal) hero.skin_level[skin] = 1
    }
    return { ...answer(skin_purchase.done), royal }
  },

  CS_XZSHOP_SY({ id, to_id }, visit) {
    const { world, player, now } = visit
    const sale = sale_by(id)
    const friend = player_of(world, to_id)
    if (!sale || !is_friend(visit, friend)) return { state: skin_request.bad }
    const asked = waits(friend, request, sale).some(({ from }) => from === player.user_id)
    // The obstacle comes first. Without one, the result is 'twice' if her request still waits with
    // this friend, and false otherwise.
    const refusal = obstacle(player, sale) ?? (asked && 'twice')
    if (refusal) return { state: skin_request[refusal] }
    send(friend, { type: request, skin: skin_in(sale), from: player.user_id, time: now })
    return { state: skin_request.done, to_id: friend.user_id }
  },

  /** A request that a gift has answered is gone already, and nobody is told that it was declined. */
  CS_XZSHOP_JJ({ id }, visit) {
    const letter = letter_by(visit, request, id)
    if (letter) settle(visit, letter, declined)
    return { state: plain_outcome.done }
  },

  CS_XZSHOP_JS({ id }, visit) {
    const letter = letter_by(visit, gift, id)
    const sale = rows('SKINSHOP').find((row) => skin_in(row) === letter?.skin)
    // She needs the hero of the skin to accept. A refusal leaves the letter in her post.
    if (!letter || !sale || !hero_of(visit.player, { mid: sale.hero_id })) return { state: plain_outcome.refused }
    give(visit, sale.skin, 'add')
    settle(visit, letter, accepted)
    return { state: plain_outcome.done, skin: letter.skin }
  },

  CS_ZHONGQIU_HAOY({ page }, visit) {
    const friends = friends_of(visit.world, visit.player)
    // A page that is missing, 0, negative or not a number becomes 1. Page 2 shows the friends at
    // indexes 5 to 9.
    const page2 = Math.max(1, Number(page) || 1)
    const list2 = friends.slice((page2 - 1) * PAGE, page2 * PAGE).map((friend) => entry_of(visit, friend))
    return { type: 2, page2, tot2: friends.length, list2 }
  },
}
