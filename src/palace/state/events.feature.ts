import { WebTool } from '#core/chat/WebTool'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import type { Question, Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { deal_answer } from '#player/state/market/outcomes'
import type { PalaceEvent } from './event_lines'

/** The event of a proposal for her child. */
const PROPOSAL = 3
/** In notices: a proposal was refused. */
const REFUSED_PROPOSAL = 1002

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
    this.sj_total_num = total || 0
    fronts.fresh_view('page', 'ShiJianScreen')
  }

  /** What has come of her answer to a proposal, or to a gift for her child: whom she accepts may find no place. */
  event_answered(
    { from_id, zinv_id, feizi }: Replies['SC_SHIJIAN_LY_DEAL'],
    { a_id, agree }: Question<'SC_SHIJIAN_LY_DEAL'>,
    has_place: boolean,
  ): void {
    const event = this.sjian_info.find((each) => Number(each.a_id) === Number(a_id)) ?? this.sjian_ly_info
    if (!event) return
    const refuses = !Number(agree)
    const is_proposal = Number(event.msg_id) === PROPOSAL
    const is_wed = !!feizi || (has_place && !refuses && is_proposal)
    // A child of hers leaves her; somebody else's joins her consorts.
    if (is_wed && !retrv('PalaceProxy').remove_hz_by_id(event.id))
      fronts.cs_data({ t: OZ_NETS.CS_YXD_DATA, skip: true })
    // Her answer has changed the children of whoever proposed; where there is no place, nothing has come of it.
    if (is_proposal && (refuses || is_wed)) {
      const refused = refuses ? { jy_type: REFUSED_PROPOSAL } : {}
      const to_id = from_id ?? Number(event.to_id)
      WebTool.web_notice({ to_id, from_id, type: WEB_NOTICE.zjbjy, ...refused, zinv_id })
    }
    if (feizi) retrv('HeiShiProxy').tell_suitor(feizi)
    this.delete_sj(event)
    if (is_wed) fronts.float(Lang.kj021)
    else if (refuses) fronts.float(is_proposal ? Lang.cxg019 : Lang.kj017)
  }

  /** An event is dealt with: by default the one that was being answered. */
  delete_sj(dealt = this.sjian_ly_info): void {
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
  if (unread !== undefined) light('shijian', unread)
}

export const feature: Feature = {
  state: { PalaceProxy: () => new Events() },
  seen: {
    shijian: 'ShiJianScreen',
    palace_hzs: 'HZSuoScreen',
    palace_nsf: 'NSFangScreen',
    palace_cjg: 'CangJingGeScreen',
  },
  command: {
    [OZ_NETS.SC_SHIJIAN_INFO](reply) {
      light_dot(reply)
      // She may be reading them, and would not see that one more has come.
      if (reply.unread) fronts.fresh_view(undefined, 'ShiJianScreen')
    },
    [OZ_NETS.SC_SHIJIAN_RED_DEAL]: light_dot,
    [OZ_NETS.SC_SHIJIAN_NEW]: (reply) => palace().take_events(reply),
    [OZ_NETS.SC_SHIJIAN_LY_DEAL]: answer<'SC_SHIJIAN_LY_DEAL'>({
      // Nothing can come of it any more. The page is asked for what is left.
      [deal_answer.void]: () => fronts.fresh_view(undefined, 'ShiJianScreen'),
      [deal_answer.done]: (reply, { request }) => palace().event_answered(reply, request, true),
      // There is no place for the child.
      [deal_answer.full]: ['p0144', (reply, { request }) => palace().event_answered(reply, request, false)],
    }),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_SHIJIAN_INFO }] }],
}
