import { AppConfig } from '#core/config/AppConfig'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { BindWeChat, Main } from '#core/Main'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import type { Told } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { branding } from '#core/tools/branding'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import type { Server } from '#core/tools/servers'

/** A role of the account, as the server list shows it. */
export interface RoleSummary {
  user_id: number
  name: string
  level: number
}

export interface ServerRecord extends Server {
  /** Shown instead of `name` once the server was merged. */
  coop_name?: string
  coop_sid?: number
  /** 1: a new member gets her role here at once. */
  is_new?: number
  new_weight?: number
  /** Server seconds. */
  begintime?: number
  endtime?: number
  launch_time?: number
}

type ServerInfo = Told<'SC_SERVER_INFO'> & { t?: string }

/** The account: its servers and its roles there. */
export class Login {
  /** The server list by id. Nothing until it has arrived. */
  serds: Record<string, ServerRecord> | undefined = undefined
  /** The account's roles by server id. */
  user_info: Record<string, RoleSummary> = keyed()
  /** The server that was played last. */
  last_ser = 0
  /** No role of hers is told, but where she has played. Some servers say so of new members, too. */
  may_have_role = false
  /** The server under which the current role is listed. */
  coop_sid: number | undefined = undefined
  nickname = ''
  /** The account was moved to another operator. */
  zf_tag: number | undefined = undefined
  reg_bind: number | undefined = undefined
  /** The server's time zone, in hours. */
  gmt = 8
  /** Period of the channel's own server entry, in server seconds. */
  server_begintime = 1_576_807_200
  server_endtime = 1_578_664_800
  restart_time = 1_579_528_800

  /** Name of the server in the list. */
  get_serd_name(id = Main.SER_ID): string {
    return (this.serds?.[id ?? 0] ?? this.serds?.[0])?.name ?? ''
  }

  /** The account's servers and roles have arrived. In a running game this means that somebody else has logged in. */
  init_server_data(reply: ServerInfo & { state?: number }): void {
    if (reply.state === OZ_COMMON.NET_DEALT || !Array.isArray(reply.server_list)) return
    this.#take_login(reply)
    retrv('GameProxy').take_registration(reply)
    retrv('GameProxy').take_bindings(reply)
    this.#take_servers(reply)
    const playing = AppConfig.CURR_SCENE_ID && AppConfig.CURR_SCENE_ID !== 'StartScreen'
    if (!playing) fronts.fresh_view(undefined, 'StartScreen')
    else if (reply.t) notice(OZ_NOTICE.GAME_LOGOUT)
  }

  #take_login({ key, open_id, ver, code = '' }: ServerInfo): void {
    if (key) Main.MEMBEK_ID = key
    if (open_id) Main.OPEN_ID = open_id
    if (ver && !branding.check_version(ver)) AppConfig.VERSION = ver
    Main.QVX2_CODE = code
  }

  #take_servers(reply: ServerInfo): void {
    this.nickname = reply.nickname ?? ''
    this.serds = lists.arr2obj(reply.server_list, 'id')
    this.zf_tag = reply.zhekou_mid
    this.user_info = keyed(reply.user_info)
    this.reg_bind = reply.reg_bind
    if (reply.if_gh !== undefined) BindWeChat.ios_bind_wx_status = Math.trunc(reply.if_gh)
    const has_role = Object.keys(this.user_info).length > 0
    this.may_have_role = this.#take_last(reply.last) && !has_role
    OZ_MARK.NEW_ROLE = has_role ? 0 : 2
  }

  /** `last` is a server, or when each server was played. The answer: has she played on any? */
  #take_last(last: ServerInfo['last']): boolean {
    if (typeof last !== 'object' || !last) {
      this.last_ser = Number(last) || 0
      return this.last_ser !== 0
    }
    const visits = Object.values(last).sort((a, b) => b.time - a.time)
    this.last_ser = visits.find(({ sid }) => this.user_info[sid])?.sid ?? this.last_ser
    return visits.some(({ sid }) => sid)
  }
}
