import { retrv } from '#core/facade/proxies'
import { call_external, host_has } from '#core/host/external'
import { MSG_TYPE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Request, RequestOf } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { branding } from './branding'
import { fronts } from './fronts'
import { get_item_num } from './owned'
import { texts } from './texts'

/** What a view knows of another player when it opens the private chat. */
interface Summary {
  user_id?: Cell
  user_name?: string
  [more: string]: unknown
}

/** Opens the private chat with a player. Who is not in the chat's memory yet is asked for. */
function open_pri_chat(id: Cell, summary: Summary = {}): void {
  const chat = retrv('ChatProxy')
  if (summary.user_name) chat.common_info = [{ ...summary, user_id: id }]
  if (chat.add_pri(String(id), true)) fronts.cs_data({ t: OZ_NETS.CS_USER_CHAT, other_id: String(id) })
  chat.last_type = MSG_TYPE.private
  fronts.scene_change('ChatScreen', { to_id: id })
}

/** Relation codes of friends: these are companions too. */
const COMPANIONS: readonly number[] = [6, 7]

/** From which intimacy on each relation holds, in the order of QINMI. */
export const INTIMACIES = [0, 100, 500, 2000, 8000, 30_000]

/** The place of a relation in QINMI; -1 is a foe. */
export const relation_at = (intimacy: number): number => INTIMACIES.findLastIndex((least) => least <= intimacy)

/** The level of an intimacy, from 6 for strangers down. */
const relation = (intimacy: number): string => `gxi${6 - Math.max(0, relation_at(intimacy))}_png`

/** Of the two kinds of each appearance, as TXNAME has them, the first. */
const SECOND_KINDS: Record<number, number> = { 2: 1, 5: 3, 6: 4, 8: 7, 10: 9, 12: 11 }

/** A pet beside a dressed figure. */
export interface ShownPet {
  pet_id: number
  position: { x: number; y: number; scale: number }
}

/** The pet of another player's record. Without a place it sits where such pets do. */
function format_pet_data({ pet_id, position }: { pet_id: Cell; position?: string }): ShownPet {
  const [x = 0, y = 0, scale = 1] = (position ?? '').split('|').map(Number)
  return {
    pet_id: Number(pet_id),
    position: position ? { x, y, scale } : retrv('ClothesProxy').get_pet_dft_pos(pet_id),
  }
}

/** The pet that follows the player of that record, if there is one. */
export const follower_in = ({ pet }: { pet?: { pet_id: number; position?: string } }): ShownPet | undefined =>
  pet?.pet_id ? format_pet_data(pet) : undefined

/** Sends a request that brings stamina. When some of it would be lost, the player decides. */
function check_tili(add: number, request: Request): void {
  const { max_tili } = retrv('GameProxy')
  if (get_item_num(0, itemtype.TILI) + add <= max_tili) fronts.cs_data(request)
  else fronts.ask_first(texts.format(Lang.tili_full, max_tili), request, { danger: true })
}

/** Players: the user herself and those she meets. */
export const players = {
  /** What the player's VIP level, or another one, allows. */
  get_vip_limit: (column: keyof Row<'VIP'>, vip: Cell = retrv('GameProxy').user_vip): number =>
    Number(ApiTool.getAPINode('VIP', { id: vip })?.[column]) || 0,
  /** Has the player reached the highest level? */
  get MAXLEVEL(): boolean {
    return retrv('GameProxy').user_lv >= OZ_COMMON.MAX_LEVEL
  },
  /** Has she the highest VIP level? */
  get is_top_vip(): boolean {
    return retrv('GameProxy').user_vip >= OZ_COMMON.MAX_VIP_LV
  },
  open_pri_chat,
  /** Has the player blocked that one? */
  in_hmd: (id: Cell): boolean => (retrv('GameProxy').shield_arr ?? []).map(String).includes(String(id)),
  /** Does the relation code include the companion bond? */
  check_guanxi: (code: Cell, _relation: 'tongpao'): boolean => COMPANIONS.includes(Number(code)),
  /** The picture of an intimacy: two of the same relation give the same. */
  qinmi_to_gxi: relation,
  /** Is it the customer service? */
  check_is_zskf: (id: Cell): boolean => String(id) === String(OZ_COMMON.ZSKF_UID),
  format_pet_data,
  get_tx_type: (type: number): number => SECOND_KINDS[type] ?? type,
  check_tili,
  /** Sends a request that a step of the guide may wait for. It hears every answer, so nothing else has to be said. */
  add_guide_t<T extends Request['t']>(t: T, fields: Omit<RequestOf<T>, 't'>): void {
    fronts.cs_data({ t, ...fields } as RequestOf<T>)
  },
  /** Red-dot keys of the cooking feast carry this word, whichever feast runs. */
  get_shty_name: (): string => 'shty',
  /** Where the player's device is, once the server has said so. */
  my_ip_city: '',
  /** Asks the host to share the game; it reports a share as done with a message of that kind. */
  ts_share_game(kind: string, id?: Cell): void {
    call_external('oz_call_js', 'share', kind, id)
  },
  /** Asks the host to lead the player to the channel's group of players. Where it can't, customer service can. */
  pop_join_alert(): void {
    if (host_has('oz_call_js')) call_external('oz_call_js', 'join')
    else fronts.pop_view('KeFuAlertView', { param: `${Lang.p0140}\n${branding.qq_kefu}` })
  },
  /** Tells the channel's ranking a score; kind 2 is the second premium currency. */
  set_QQ_Score(score: { type: number; data: number }): void {
    call_external('set_QQ_Score', score)
  },
}
