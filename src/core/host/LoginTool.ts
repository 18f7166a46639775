import { callNative } from '#core/host/external'
import { type Id, Main } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'

/** A shell that offers several login platforms: which one is in use. */
export const LoginTool = {
  /** Number of the current login platform. */
  apptype: 0,
  /** Number of the binding that the account came through; 29 is the universal build's. */
  bindTag: 0,

  selcet_platform(apptype: number): void {
    LoginTool.apptype = apptype
  },

  /** Starts a login on the current platform. The shell answers with "ts_initgame". */
  getMid(way: number): void {
    callNative('getMid', `${LoginTool.apptype}|${way}`)
  },

  /** The login came out as this member: her servers follow. */
  login_succ(member_id: Id): void {
    Main.MEMBER_ID = String(member_id)
    cs_data({ t: OZ_NETS.CS_SERVER_INFO, member_id, skip: true })
  },
}
