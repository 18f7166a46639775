import { CHANNEL, VERSION } from './channel'

type Page = Record<string, unknown>

/** Browsers write signs of other scripts, spaces and quotes of an address as "%E5". What is no such code stays. */
function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** The fields of the address's fragment: member id, a free one, the system, and debug words joined by "|". */
function read_fragment(fragment: string): { mid: string; os: number; words: string[] } {
  const [mid, , system, words] = fragment.replace(/^#/, '').split('-')
  return { mid: decoded(mid ?? '') || '2', os: system === 'ios' ? 0 : 2, words: words?.split('|') ?? [] }
}

/** Gives the page the build's settings, as far as it has none of its own, and what its address says. */
export function settle(page: Page, fragment: string): void {
  const { mid, os, words } = read_fragment(fragment)
  for (const [name, value] of Object.entries({ ...CHANNEL, ...VERSION, mid })) page[name] ??= value
  // On "phone" only a shell logs the player in.
  page.OZPLATFORM ??= page.oz_shell || page.peloNative ? 'phone' : 'pc'
  page.OZ_JSONPATH ??= page.OZGameLanguage === 'zh-tw' ? 'tw/json/' : 'json/'
  page.os = os
  page.ozdebug = [...(page.ozdebug as string[]), ...words]
  if ((page.ozdebug as string[]).includes('phone')) page.OZ_JSONPATH = 'wxjson/'
  page.oz_get_opt_iospay = () => (page.ozdebug as string[]).includes('iospay')
}
