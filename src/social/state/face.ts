import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Num, Row } from '#core/names/messages/fields'
import { special_title_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { plain } from '#core/tools/plain'
import { players } from '#core/tools/players'
import { whole } from './chat/foreign'
import type { school_role } from './schools'

/** How a player is shown. Every field is sound, whatever her record held. */
export interface Face {
  user_id: number
  name: string
  sid: number
  level: number
  vip: number
  /** With its frame. */
  avatar: [avatar: number | 'shps' | 'kefu', frame: number]
  bubble: number
  title_id: number
  /** What has befallen her: it stands in the place of her title, and takes her bubble away. */
  special: special_title_type
  is_biguo: number
  noble_id: number
  grade_id: number
  /** Her companion, whom some titles name. */
  opposite_name: string
  /** What she is to the player. */
  relation_flag: school_role
}

/** First types of TXNAME. */
const KINDS = { avatar: 1, frame: 3, bubble: 4, title: 7, noble: 9, grade: 11 }
const FIRST_AVATAR = 1
const WOUNDED = 'shps'
const SERVICE = 'kefu'
const LONGEST_NAME = 16

const name_in = (value: unknown): string => (typeof value === 'string' ? plain(value, LONGEST_NAME) : '')

/** The id, if there is such a look of that kind. */
function listed(kind: keyof typeof KINDS, value: unknown): number {
  const row = whole(value) ? ApiTool.getAPINode('TXNAME', { id: whole(value) }) : undefined
  return row && players.get_tx_type(row.type) === KINDS[kind] ? row.id : 0
}

/** Reads a player's record, as any list, reply or chat line names its fields. */
export function face_of(sent: object | null | undefined): Face {
  const record: Row = sent ?? {}
  const user_id = whole(record.user_id)
  const is_service = players.check_is_zskf(user_id)
  const look = is_service ? (_: unknown, value: unknown) => whole(value) : listed
  const [avatar, frame = record.frame_id ?? record.frame] = [record.user_avatar ?? record.avatar].flat()
  const wounded =
    avatar === WOUNDED || (!!record.attack_by && whole(record.attack_by.time) >= retrv('ChatProxy').s_time)
  const is_biguo = Number(whole(record.is_biguo) === 1)
  const special = wounded ? special_title_type.shps : is_biguo ? special_title_type.bgsg : special_title_type.none
  return {
    user_id,
    special,
    is_biguo,
    name: name_in(record.user_name ?? record.name),
    sid: whole(record.user_ser ?? record.sid),
    level: whole(record.user_lv ?? record.level),
    vip: whole(record.user_vip ?? record.vip),
    avatar: [is_service ? SERVICE : wounded ? WOUNDED : look('avatar', avatar) || FIRST_AVATAR, look('frame', frame)],
    bubble: special ? 0 : look('bubble', record.user_qpao ?? record.bubble),
    title_id: look('title', record.user_title ?? record.title_id),
    noble_id: look('noble', record.noble_id),
    grade_id: look('grade', record.grade_id),
    opposite_name: name_in(record.opposite_name),
    relation_flag: whole(record.relation_flag),
  }
}

/** Of whom a record tells only the number: what the chat knows of her. */
export const known = <T extends { user_id: Num; name?: string }>(sent: T): object =>
  sent.name ? sent : (retrv('ChatProxy').get_common_info(sent.user_id) ?? sent)

export const own_face = (): Face => face_of(retrv('ChatProxy').get_common_info(Main.USER_ID))

/** Servers that were joined have a name in common. */
export function server_line({ sid }: Pick<Face, 'sid'>): string {
  const { coop_name, name = sid } = retrv('GameProxy').serds?.[sid] ?? {}
  return sid ? `${Lang.kfjjc349}${coop_name || name}` : ''
}
