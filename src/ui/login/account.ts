import { channel } from '#core/config/channel'
import { holds_here } from '#core/config/tags'
import { Main } from '#core/Main'

/** Does the shell alone know her account? */
export const has_store_account = (): boolean => holds_here('store_accounts')

/** What the account line says, and the picture of its button; no text: there is no such line. */
interface AccountLine {
  text: string
  button: 'bindPhone_png' | 'switchAccount_png'
}

/** A phone number that others may read over the player's shoulder. */
const masked = (card: string): string => (card.length > 10 ? `${card.slice(0, 3)}****${card.slice(7)}` : card)

export function account_line(): AccountLine {
  const card = Main.USER_ID_CARD
  if (has_store_account())
    return { text: card.length > 10 ? `${card.slice(0, 9)}...` : card, button: 'switchAccount_png' }
  if (!holds_here('own_accounts')) return { text: '', button: 'switchAccount_png' }
  return channel.is_guest_login()
    ? { text: Main.MEMBER_ID, button: 'bindPhone_png' }
    : { text: masked(card), button: 'switchAccount_png' }
}
