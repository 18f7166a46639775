import { find_proxy } from '#core/facade/proxies'

/** What the codex has gained is told later: now it would lie on what she is to see. */
export function hold_news(held: boolean): void {
  const codex = find_proxy('CangJingGeProxy')
  if (codex) codex.tujian_tip_flag = held
}
