/** Notices in our own words, with what players have sent in their slots. */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import { get_item_info } from '#core/tools/things'
import type { TextRun } from '#engine/text/look'
import { type Fields, whole, word } from './foreign'

type Slots = readonly (string | number)[]

const GOLD = 0xe3b45c
const ROSE = 0xf0a08c
const COLOURS = [GOLD, ROSE, ROSE, ROSE]

/** The text is cut at its slots before they are filled, so nothing in a name is taken for a mark. */
export const sentence = (text: string, slots: Slots, colours: readonly number[] = COLOURS): TextRun[] =>
  texts.setStrColor(text.replace(/\{(\d)(\{\d\})\1\}/g, '$2'), slots, colours)

export const name_of = (user_id: number | undefined): string =>
  word(retrv('ChatProxy').get_common_info(user_id)?.user_name)

export function log_row(type: unknown): { str: string; colours: number[] } | undefined {
  const row = word(type) ? ApiTool.getAPINode('SYSTEMLOG', { type: word(type) }) : undefined
  return row && { str: row.str, colours: row.color.split('#').map(Number) }
}

/** Kinds of things whose tables the chat has; of any other only the kind is told. */
const NAMED = [itemtype.ITEM, itemtype.XINWU, itemtype.SKIN, itemtype.CLOTH, itemtype.SUIT]

function thing(type: unknown, id: unknown): string {
  const name = NAMED.includes(whole(type)) ? get_item_info(whole(type), whole(id))?.name : Lang.item_kinds[whole(type)]
  return name || Lang.chat_treasure
}

const find = (sent: Fields, place = ''): string =>
  `${thing(sent[`item_type${place}`], sent[`item_id${place}`])}×${whole(sent[`item_num${place}`])}`

/** What follows the sender's name in an announcement of that kind. Most have nothing more. */
const SLOTS: Readonly<Record<number, (sent: Fields) => Slots>> = {
  17: ({ id }) => [thing(itemtype.XINWU, id)],
  20: (sent) => [find(sent)],
  21: ({ to, skin }) => [word(to), whole(skin) ? thing(itemtype.SKIN, skin) : word(skin)],
  22: ({ name }) => [word(name)],
  23: ({ role, name, address }) => [word(role) + word(name), word(address)],
  24: (sent) => [word(sent.xbao_num), find(sent, '1'), find(sent, '2')],
  33: ({ to_name }) => [word(to_name)],
  34: ({ ly_name }) => [word(ly_name)],
  101: ({ cloth_id }) => [thing(itemtype.CLOTH, cloth_id)],
}

/** An announcement of the system channel. Nothing for a kind that is not one. */
export function cal_sys(sender: string, sent: Fields): TextRun[] | undefined {
  const row = log_row(sent.type)
  const slots = [sender, ...(SLOTS[whole(sent.type)]?.(sent) ?? [])]
  const fits = row?.str.match(/\{\d\}/g)?.length === slots.length
  return row && fits ? sentence(row.str, slots, row.colours) : undefined
}
