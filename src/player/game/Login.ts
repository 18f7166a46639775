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
  is_new?: number
  new_weight?: number
  /** Server seconds. */
  begintime?: number
  endtime?: number
  launch_time?: number
}

/** The account: its servers and its roles there. */
export class Login {
  /** The server list by id. Nothing until it has arrived. */
  serds: Record<string, ServerRecord> | undefined = undefined
  /** The account's roles by server id. */
  user_info: Record<string, RoleSummary> = {}
  /** The server that was played last. */
  last_ser = 0
  /** The server under which the current role is listed. */
  coop_sid: number | undefined = undefined
  nickname = ''
  zf_tag: number | undefined = undefined
  reg_bind: number | undefined = undefined
  /** The server's time zone, in hours. */
  gmt = 8
  /** Period of the channel's own server entry, in server seconds. */
  server_begintime = 1_576_807_200
  server_endtime = 1_578_664_800
  restart_time = 1_579_528_800
}
