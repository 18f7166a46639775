import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { MSG_TYPE, system_type } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { senders } from './send'

/** Kinds of announcement by title, by avatar and by VIP level. */
const TITLES: Record<number, number | string> = {
  8001: 25,
  8003: 38,
  8005: 39,
  8006: 40,
  8008: 42,
  8011: 66,
  8014: 70,
  8016: 71,
  8018: 72,
  8020: 74,
  8022: 75,
  8024: 76,
  8026: 80,
  8027: 81,
  8029: 82,
  8030: 84,
  8031: 85,
  8032: system_type.title8032,
  8033: system_type.title8033,
}
const AVATARS: Record<number, number> = { 2059: 31, 2060: 32, 2098: 50, 2099: 52, 2100: 51 }
const VIPS: Record<number, number> = {
  18: 43,
  19: 44,
  20: 45,
  21: 46,
  22: 47,
  23: 48,
  24: 67,
  25: 68,
  26: 69,
  27: 78,
  28: 79,
}
const FIRST_VIP = 12
const COMMON_VIP = 15

/** With which announcements a player is greeted, by what the game server has told of her. */
export function greetings_of(user_id: unknown): (number | string)[] {
  const { user_title, user_avatar, user_vip } = retrv('ChatProxy').get_common_info(user_id as number) ?? {}
  const vip = Number(user_vip)
  const greeted = vip >= FIRST_VIP ? (VIPS[vip] ?? COMMON_VIP) : undefined
  const kinds = [TITLES[Number(user_title)], AVATARS[Number([user_avatar].flat()[0])], greeted]
  return kinds.filter((kind) => kind !== undefined)
}

/** The first login of a page tells everybody that a player of distinction has come. */
export function announce(): void {
  const chat = retrv('ChatProxy')
  chat.is_first = false
  for (const type of greetings_of(Main.USER_ID)) senders.web_msg({ type }, MSG_TYPE.system)
  if (!retrv('DataProxy').check_zskf_msg()) return
  chat.add_pri(OZ_COMMON.ZSKF_UID, true)
  chat.init_zskf_lastread()
}
