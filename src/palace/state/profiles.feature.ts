import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Question, Told } from '#core/names/messages'
import type { SentPerson } from '#core/names/messages/palace'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import type { Asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import type { LifeEvent } from '#core/tools/lookup'
import { BEST_GIFT } from './childhood'
import { as_child, as_consort, people_in } from './records'

/** A consort or a child, and what is said of her beside her record. */
interface Profile {
  info: SentPerson
  jianjie: Record<number, LifeEvent>
  /** Whose she is, if not the player's own. */
  to_id: number
  /** The offer on the market by which she was asked for. */
  hei_id: unknown
}

/** Types for a child on offer: she is looked at, or somebody would give more. */
const FOR_GIFT = 11
const OFFER_MORE = 12
const FOR_PRICE = 17

/** What each type of CS_FZ_INFO is asked for. */
const OPENS: Readonly<Record<number, (profile: Profile) => void>> = {
  1: ({ info }) => fronts.pop_view('HzsZNSkillView', as_consort(info)),
  7: show_stranger,
  8: show_stranger,
  10: show_child,
  [FOR_GIFT]: show_child,
  [OFFER_MORE]: bargain,
  [FOR_PRICE]({ info, jianjie, hei_id }) {
    const offer = { hei_id, ...info }
    retrv('PalaceProxy').query_hszinv({ zinv_info: offer, data: jianjie })
  },
  18: ({ info }) => fronts.scene_change('HzHudongScreen', as_child(info)),
}

function show_profile(reply: Told<'SC_FZ_INFO'>, { request }: Asked<Question<'SC_FZ_INFO'>>): void {
  const { info, zinv_info = info, data = {}, jianjie = data } = reply
  if (!zinv_info) return
  const type = Number(reply.type ?? request.type)
  retrv('PalaceProxy').jianjie = jianjie
  retrv('PalaceProxy').jianjie_type = type
  OPENS[type]?.({ info: zinv_info, jianjie, to_id: Number(request.to_id) || 0, hei_id: request.hei_id })
}

/** A child whom another family has offered may have married meanwhile. */
const refusal = ({ type }: Question<'SC_FZ_INFO'>): string =>
  [FOR_GIFT, OFFER_MORE, FOR_PRICE].includes(Number(type)) ? Lang.kj09 : Lang.err01

function show_child({ info }: Profile): void {
  fronts.pop_view('HzsZNSkillView', as_child(info))
}

/** More can be offered for her than is asked; by now that may be another gift than the chat tells. */
function bargain({ info, to_id }: Profile): void {
  const { id: zinv_id, pinli, meili, strengthen_level } = as_child(info)
  if (Number(pinli) >= BEST_GIFT) fronts.float(Lang.kj06)
  else if (pinli) fronts.pop_view('HzLyinGiftPop', { zinv_id, to_id, kanjia: pinli, meili, strengthen_level })
  else fronts.float(Lang.kj011)
}

function show_stranger({ info }: Profile): void {
  retrv('PalaceProxy').cur_cxgfz = { data: info }
  fronts.scene_change('CXGongFzScreen')
}

export const feature: Feature = {
  command: {
    [OZ_NETS.SC_FZ_INFO]: answer<'SC_FZ_INFO'>({
      [plain_outcome.done]: show_profile,
      // Not every profile comes with a state.
      other: (reply, to) => (reply.zinv_info ? show_profile(reply, to) : fronts.float(refusal(to.request))),
    }),
    [OZ_NETS.SC_YXD_CHILDREN]: answer<'SC_YXD_CHILDREN'>({
      [plain_outcome.done]: ({ mn_name, children = [] }) =>
        fronts.pop_view('HzCFXQAlert', { name: mn_name, hz: people_in(children).map(as_child) }),
      other: 'err01',
    }),
  },
}
