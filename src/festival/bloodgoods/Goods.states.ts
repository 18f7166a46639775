/*
 * Sets up views of the shop, story, award and ranking screens that an act leads to. Each state
 * starts from the main screen of its act, with a member who already has some progress, and reaches
 * its view by taps on the labels.
 */
import { item } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import { deed } from '#dev/server/deeds'
import type { Visit } from '#dev/server/define'
import { give } from '#dev/server/give'
import { book_payment } from '#dev/server/ledger'
import type { States } from '#engine/skin/States'

/** She has played, paid and drawn a little. */
function prepare(visit: Visit): void {
  // Deeds, two kinds of items and a payment together, so that one member can serve the lists of
  // all these views.
  deed(visit, 'fuben1', 34)
  give(visit, item(90_000, 30))
  give(visit, item(90_002, 45))
  book_payment(visit, 68)
}

const walk =
  (taps: readonly string[]) =>
  async (game: Game): Promise<void> => {
    // An award alert may already be open at the start; it has to go before the taps, but tapping
    // its button when it is absent would be a step without a target.
    if (game.shown.includes('PRewardAlert')) await game.tap('PRewardAlert.ok_b')
    await game.tap(...taps)
  }

/**
 * Act 178 has its own screen and its own main request; both choices must change together, as the
 * screen relies on the matching answer.
 */
const of = (act_id: number, ...taps: string[]) =>
  member(act_id === 178 ? 'Acty139Screen' : 'Acty75Screen', {
    who: `act${act_id}`,
    prepare,
    param: { act_id, net: [{ t: act_id === 178 ? OZ_NETS.CS_139_MAIN : OZ_NETS.CS_ACTY75_MAIN, act_id }] },
    walk: walk(taps),
  })

export const states: States = {
  nobles: of(89, '福利'),
  payers: of(89, '福利', '充值礼'),
  days: of(78, '福利'),
  tasks: of(178, '福利'),
  festival_story: of(71, '往事'),
  story: of(178, '往事'),
  heroes_drawn: of(178, '往事', '集英'),
  shop: of(89, '商店'),
  things: of(89, '商店', '珍稀兑换'),
  packs: of(178, '商店'),
  pack_things: of(178, '商店', '珍稀兑换'),
  fund: of(178, '基金'),
  drops: of(71, '相识豆'),
  drops_of_first_sight: of(72, '相识豆'),
  bag: of(178, '行囊'),
  ranking: of(99, '排行'),
  festival_ranking: of(71, '排行'),
}
