import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import type { EventAlly } from '#core/names/messages/festival'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { HelpersAlert } from '#social/common/HelpersAlert'
import type { RowButton } from '#social/common/PlayerRowRender'
import { show_help_log } from './help_log'

/** Friends in a festival whose heroes help each other. A subclass says in which, and how. */
export abstract class EventHelpersAlert extends HelpersAlert<EventAlly> {
  protected abstract readonly act_id: number

  protected readonly log = () => show_help_log(this.act_id)

  protected get renew(): Request {
    return { t: OZ_NETS.CS_DNS_HELP_LIST, act_id: this.act_id }
  }

  protected get friends(): readonly EventAlly[] {
    return retrv('Acty2Proxy').dns_help_list
  }

  /** What she does for a friend once a day. Where she can't, a tap says why. */
  protected once_a_day({ today_assist }: EventAlly, request: Request, refusal?: string): RowButton {
    const why = today_assist ? Lang.dns58 : refusal
    return {
      label: today_assist ? Lang.dns58 : this.title,
      dimmed: !!why,
      action: why ? () => Tools.float(why) : request,
    }
  }
}
