import { AppConfig } from '#core/config/AppConfig'
import { holds_here } from '#core/config/tags'
import { Main, PlayerData } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { server } from '#core/time'
import type { LoadOrder } from './order'

function login_fields(t: unknown): Record<string, unknown> {
  // The server list is asked for before the channel's number counts.
  const known = String(t) === OZ_NETS.CS_SERVER_INFO ? 0 : Main.PLATFORM_ID
  const least = holds_here('needs_number') ? 1 : undefined
  return {
    member_id: Main.MEMBER_ID,
    ct: server.now(),
    key: Main.MEMBEK_ID,
    user_id: Main.USER_ID || undefined,
    sid: Main.SER_ID || undefined,
    platform_id: known || least,
    addicted: PlayerData.ReportSM,
  }
}

const here = (): string => globalThis.location?.href ?? 'http://localhost/'

/** Does the address belong to the game server? Nobody else gets the login key. */
function is_own(url: string): boolean {
  return new URL(url, here()).href.startsWith(new URL(AppConfig.SERVER_ADD(''), here()).href)
}

/** The order's fields as a form: the login, then its own, which win over a login field of the same name. */
export function form_of({ param, url }: LoadOrder, rid?: string): string {
  const login = url === undefined || is_own(url) ? login_fields(param.t) : {}
  const fields = Object.entries({ ...login, ...param, pt: param.pt?.join('-'), request_id: rid })
  const present = fields.filter(([, value]) => value !== undefined && value !== null)
  return new URLSearchParams(
    present.map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)]),
  ).toString()
}
