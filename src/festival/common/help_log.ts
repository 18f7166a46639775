/*
 * Opens a popup listing whom she has helped, fed from Acty2Proxy and paired with the request for
 * that log.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** Whom she has helped in that event. */
export function show_help_log(act_id: number): void {
  // Ages are cut off at 0, should the time of an entry lie ahead of Tools.s_time.
  Tools.pop_view('BZMWenYZJLAlert', {
    lines: () =>
      retrv('Acty2Proxy').dns_help_log.map(({ name, time }) => ({
        text: Tools.format(Lang.event_help_line, name),
        time: Tools.format_time3(Math.max(0, Tools.s_time - time)),
      })),
    net: [{ t: OZ_NETS.CS_DNS_HELP_LOG, type: 0, act_id }],
  })
}
