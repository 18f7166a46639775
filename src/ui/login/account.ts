import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { tags_with } from '#core/config/tags'
import { Main } from '#core/Main'

const OWN_ACCOUNTS = tags_with('own_accounts')
const STORE_ACCOUNTS = tags_with('store_accounts')

/** Does the shell alone know her account? */
export const has_store_account = (): boolean => AppConfig.IsTag(STORE_ACCOUNTS)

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
  if (!AppConfig.IsTag(OWN_ACCOUNTS)) return { text: '', button: 'switchAccount_png' }
  return channel.is_guest_login()
    ? { text: String(Main.MEMBER_ID), button: 'bindPhone_png' }
    : { text: masked(card), button: 'switchAccount_png' }
}
