/** Notices in our own words, with what players have sent in their slots. */
import { greetings_of } from '#core/chat/announce'
import { retrv } from '#core/facade/proxies'
import { GOLD } from '#core/names/colours'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import { get_item_info } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'
import { type Line, whole, word } from './foreign'

type Slots = readonly (string | number)[]

const ROSE = 0xf0a08c
export const COLOURS = [GOLD, ROSE, ROSE, ROSE]

/** The text is cut at its slots before they are filled, so nothing in a name is taken for a mark. */
export const sentence = (text: string, slots: Slots, colours: readonly number[] = COLOURS): TextRun[] =>
  texts.setStrColor(text.replace(/\{(\d)(\{\d\})\1\}/g, '$2'), slots, colours)

/** As the game server has told it. What her own client says of her is no name for an announcement. */
export function name_of(user_id: number | undefined): string {
  const known = retrv('ChatProxy').get_common_info(user_id)
  return (known?.user_ser !== undefined && word(known.user_name)) || Lang.chat_somebody
}

function log_row(type: unknown): { str: string; colours: number[] } | undefined {
  const row = word(type) ? ApiTool.getAPINode('SYSTEMLOG', { type: word(type) }) : undefined
  return row && { str: row.str, colours: String(row.color).split('#').map(Number) }
}

/** Kinds of things whose tables the chat has; of any other only the kind is told. */
const NAMED = [itemtype.ITEM, itemtype.XINWU, itemtype.SKIN, itemtype.CLOTH, itemtype.SUIT]

export function thing(type: unknown, id: unknown): string {
  const name = NAMED.includes(whole(type)) ? get_item_info(whole(type), whole(id))?.name : Lang.item_kinds[whole(type)]
  return name || Lang.chat_treasure
}

/** An announcement of the system channel or of a marquee, by its row of SYSTEMLOG; some have a word that is left out. */
export function announcement(type: unknown, slots: Slots, without = ''): Pick<Line, 'content'> | undefined {
  const row = log_row(type)
  return row && { content: sentence(row.str.replace(without, ''), slots, row.colours) }
}

/** A player of distinction has come. */
export const greeting = (type: string, user_id: number): Pick<Line, 'content'> | undefined =>
  greetings_of(user_id).map(String).includes(type) ? announcement(type, [name_of(user_id)]) : undefined
