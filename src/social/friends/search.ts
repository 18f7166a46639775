import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { Lang } from '#core/tables/Lang'

export const LONGEST_SEARCH = 16

export const is_herself = (text: string): boolean => [String(Main.USER_ID), retrv('GameProxy').user_name].includes(text)

/** The toast for a text that is no player's number. */
export const not_a_number = (text: string): string | undefined =>
  /^\d+$/.test(text.replace(/\s/g, '')) ? undefined : Lang.input_error[1]
