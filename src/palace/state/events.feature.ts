import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import type { PalaceEvent } from './event_lines'

/** The palace's log. */
class Events {
  /** The page that is shown, and how many events there are in all. */
  sjian_info: PalaceEvent[] = []
  sj_total_num = 0
  /** The event that is being answered. */
  sjian_ly_info: PalaceEvent | undefined = undefined

  take_events({ list, total }: Replies['SC_SHIJIAN_NEW']): void {
    if (!list) return
    this.sjian_info = list
    this.sj_total_num = Number(total) || 0
    fronts.fresh_view('page', 'ShiJianScreen')
  }

  /** The event that was being answered is dealt with. */
  delete_sj(): void {
    const dealt = this.sjian_ly_info
    if (!dealt) return
    this.sjian_info = this.sjian_info.filter(({ a_id }) => a_id !== dealt.a_id)
    this.sj_total_num--
    this.sjian_ly_info = undefined
    fronts.fresh_view(undefined, 'ShiJianScreen')
  }
}

declare module './PalaceProxy' {
  interface PalaceProxy extends Events {}
}

const palace = () => retrv('PalaceProxy')

function light_dot({ unread }: { unread?: number }): void {
  if (unread !== undefined) light('shijian', Number(unread))
}

export const feature: Feature = {
  state: { PalaceProxy: () => new Events() },
  command: {
    [OZ_NETS.SC_SHIJIAN_INFO]: light_dot,
    [OZ_NETS.SC_SHIJIAN_RED_DEAL]: light_dot,
    [OZ_NETS.SC_SHIJIAN_NEW]: (reply) => palace().take_events(reply),
    [OZ_NETS.SC_SHIJIAN_LY_DEAL]: answer<'SC_SHIJIAN_LY_DEAL'>({
      0: ['cxg002', () => palace().delete_sj()],
      1: ({ zinv_id, hunpei, feizi }) => {
        if (!zinv_id) return
        const is_wed = !!(hunpei || feizi)
        if (is_wed) palace().remove_hz_by_id(zinv_id)
        if (feizi) retrv('HeiShiProxy').tell_suitor(feizi)
        palace().delete_sj()
        fronts.float(is_wed ? Lang.kj021 : Lang.cxg019)
      },
      2: ['p0144', () => fronts.fresh_view(undefined, 'ShiJianScreen')],
    }),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_SHIJIAN_INFO }] }],
}
