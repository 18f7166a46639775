import { find_proxy } from '#core/facade/proxies'

/** What the codex has gained is told in the middle of the screen: not while she is to see something else there. */
export function hold_news(held: boolean): void {
  const codex = find_proxy('CangJingGeProxy')
  if (codex) codex.tujian_tip_flag = held
}
