/*
 * Asks for the contest's packs when its event is entered. A reply that tells of them is reshaped,
 * handed to the proxy shared with the wish pools and shown in an alert; the two refusals show an
 * error instead.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { contest_packs_look } from '../outcomes'

const CONTEST = 8802

/**
 * A reply without an act id counts as one for 8802, and one without packs as an empty list, so the
 * alert opens either way.
 */
function open_packs({ act_open_id: act_id = CONTEST, libao = [] }: Told<'SC_ACTYZL_LIBAO'>): void {
  const states = libao.map(({ id, hasBuyNum, buy_type }) => ({
    gift_id: id,
    gift_select: [],
    buy_num: hasBuyNum,
    buy_type,
  }))
  retrv('Acty146Proxy').format_libao(states, act_id)
  fronts.pop_view('ActyZLLibaoAlert', { act_id })
}

/** The packs of the contest of power. */
export const feature: Feature = {
  command: {
    [OZ_NETS.SC_ACTYZL_LIBAO]: answer<'SC_ACTYZL_LIBAO'>({
      [contest_packs_look.closed]: 'error',
      [contest_packs_look.bad]: 'err01',
      [contest_packs_look.told]: open_packs,
    }),
  },
  events: [{ acts: [CONTEST], tables: ['ACTY146_LIBAO'], enter: () => fronts.cs_data({ t: OZ_NETS.CS_ACTYZL_LIBAO }) }],
}
