import { AppConfig } from '#core/config/AppConfig'
import { channel } from '#core/config/channel'
import { oz_get_opt } from '#core/config/options'
import { retrv } from '#core/facade/proxies'
import { call_external } from '#core/host/external'
import { OZ_MARK } from '#core/names/common'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { random } from '#core/tools/random'
import { servers } from '#core/tools/servers'
import { texts } from '#core/tools/texts'

/** One server of the list, with the player's role there. */
export interface ServerEntry {
  sid: number
  sname: string
  /** The name it is shown under. */
  txt: string
  /** 1: opened lately. */
  bqian: 0 | 1
  /** Worth a start: a player without a role there is told so. */
  tuijian: number | false
  /** Level and name of the role; empty without one. */
  level: string
  name: string
  apptype: number | string
}

/** Has she never played on any server? */
export const is_new_member = (): boolean => OZ_MARK.NEW_ROLE === 2

/** Would she who may have a role get another one on this server? */
export function begins_anew({ sid }: ServerEntry): boolean {
  const { user_info, may_have_role } = retrv('GameProxy')
  return !user_info[sid] && (may_have_role || !is_new_member())
}

/** The servers offered to the player, the newest first. */
export function server_entries(): ServerEntry[] {
  const { user_info } = retrv('GameProxy')
  return servers
    .sort_serd()
    .map(({ id, name, coop_name, is_new, apptype }): ServerEntry => {
      const role = user_info[id]
      return {
        sid: id,
        sname: name,
        txt: String(coop_name || name),
        bqian: Number(is_new) ? 1 : 0,
        tuijian: !role && Number(is_new),
        level: role ? `${role.level}${Lang.ji}` : '',
        name: role ? texts.cut_name(role.name, 4, 3) : '',
        apptype: apptype ?? 0,
      }
    })
    .reverse()
}

/** The server that a friend's link or the host asks for, when it is in the list. */
function shared_server(entries: readonly ServerEntry[]): number | undefined {
  const host = AppConfig.OZTag === OZ_TAG.PF_WANBA ? call_external('get_pay_sid') : undefined
  const wanted = Number(host ?? (is_new_member() && oz_get_opt('oz_share_sid')))
  return entries.find(({ sid }) => sid === wanted)?.sid
}

/** For a new member: one of the servers that want players, by their weights, or else a new one. */
function drawn_server(entries: readonly ServerEntry[]): number | undefined {
  const { serds = {} } = retrv('GameProxy')
  const weights = entries.flatMap(({ sid }) => {
    const weight = Number(serds[sid]?.new_weight)
    return weight ? [[sid, weight] as const] : []
  })
  const fresh = entries.flatMap(({ sid, bqian }) => (bqian ? [[sid, 1] as const] : []))
  const drawn = random.weight_probability(Object.fromEntries(weights.length ? weights : fresh))
  return drawn === undefined ? undefined : Number(drawn)
}

/** The server that was played last, or 0 when the player has no role there any more. */
export function last_server(): number {
  const { last_ser, user_info } = retrv('GameProxy')
  return user_info[last_ser] ? Number(last_ser) : 0
}

/** Where her role has come furthest. */
function best_server(entries: readonly ServerEntry[]): number | undefined {
  const { user_info } = retrv('GameProxy')
  const level = ({ sid }: ServerEntry): number => user_info[sid]?.level ?? 0
  const own = entries.filter(({ sid }) => user_info[sid])
  return own.sort((one, other) => level(other) - level(one))[0]?.sid
}

/** Where the player most likely wants to go. `sent`: somebody else has chosen, and she need not tap for it. */
export function default_server(entries: readonly ServerEntry[]): { entry: ServerEntry | undefined; sent: boolean } {
  const last = last_server()
  const chosen = shared_server(entries) ?? (is_new_member() ? drawn_server(entries) : undefined)
  const wanted = chosen ?? (last || (best_server(entries) ?? entries.at(-1)?.sid))
  const entry = entries.find(({ sid }) => sid === wanted) ?? entries[0]
  return { entry: entry && { ...entry }, sent: chosen !== undefined && chosen !== last }
}

/** Servers in a group, by their ids. */
const GROUP = 10

/** A tab, and the servers behind it. */
export interface ServerGroup {
  txt: string
  entries: ServerEntry[]
}

/** The player's own servers first, then all of them, the newest first. */
export function server_groups(entries: readonly ServerEntry[]): ServerGroup[] {
  const mine = { txt: Lang.st010, entries: entries.filter(({ level }) => level) }
  if (channel.is_wx_union_channel()) return [mine, { txt: Lang.allServers, entries: [...entries] }]
  const groups: ServerGroup[] = []
  for (let from = 1; from <= (entries[0]?.sid ?? 0); from += GROUP) {
    const to = from + GROUP - 1
    const inside = entries.filter(({ sid }) => sid >= from && sid <= to)
    groups.unshift({ txt: `${from}-${to}${Lang.st001}`, entries: inside })
  }
  return [mine, ...groups]
}
