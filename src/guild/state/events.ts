/** The sentences of the guild's log. Its kinds up to 17 are entries of `jz045`. */

import { itemtype } from '#core/names/items'
import type { GuildEvent } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { texts } from '#core/tools/texts'
import { get_item_name } from '#core/tools/things'
import { DEPUTY, HONORARY, LEADER, MEMBER, office_name } from './offices'
import { TRACK_ITEMS } from './tracks'

export enum guild_event {
  joined = 1,
  founded = 2,
  notice = 3,
  left = 4,
  removed = 5,
  renamed = 6,
  badge = 7,
  office = 8,
  join_rule = 9,
  impeached = 10,
  handed_over = 11,
  signed = 12,
  gave_silver = 13,
  gave_gold = 14,
  gave_beams = 16,
  /** A thing for a track: the track's number is added. */
  gave_things = 20,
}

/** `u_name` has given `to_name` another office. */
function of_office({ u_name, to_name = '', zhiwu = '' }: GuildEvent): string {
  const [old = MEMBER, now = MEMBER] = zhiwu.split(',').map(Number)
  const name = office_name(now)
  if (now === LEADER) return texts.format(Lang.jz086, u_name, to_name, to_name)
  if (now === DEPUTY) return texts.format(Lang.jz082, to_name, u_name, name)
  if (HONORARY.includes(now) && old === MEMBER) return texts.format(Lang.jz083, to_name, u_name, name)
  if (HONORARY.includes(now) && HONORARY.includes(old))
    return texts.format(Lang.jz084, u_name, to_name, office_name(old), name)
  return texts.format(Lang.jz085, to_name, u_name, to_name, name)
}

/** What players call themselves marks no keywords. */
const bare = (name = ''): string => name.replace(/[{}]/g, '')

/** With its keywords marked. */
export function event_text(sent: GuildEvent): string {
  const event = { ...sent, u_name: bare(sent.u_name), to_name: bare(sent.to_name) }
  const { remark, u_name, to_name, num } = event
  const item = TRACK_ITEMS[remark - guild_event.gave_things]
  const amount = num ? `${num}${Lang.ge}` : ''
  if (item) return texts.format(Lang.jz0451, u_name, `${get_item_name(itemtype.ITEM, item)}${amount}`)
  if (remark === guild_event.office) return of_office(event)
  if (remark >= guild_event.gave_silver) return texts.format(Lang.jz045[remark] ?? '', u_name, amount)
  return texts.format(Lang.jz045[remark] ?? '', u_name, to_name)
}
