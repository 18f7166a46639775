/*
 * Connects the tower to messages, payments and the list of events. Its state is split: Building is
 * part of Acty2Proxy, PointAwards of ActyProxy. Entering asks for the tower's data and the points;
 * the data bring the edition, and only then can the ranking be asked for. Draws and payments ask
 * again for what they have changed.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { fronts } from '#core/tools/fronts'
import { message } from '#social/state/chat/message'
import type { ActyTimeItem } from '../entry'
import { Building } from './Building'
import { PointAwards } from './PointAwards'
import { BUILDING, build_box, build_claim, build_draw, build_sale } from './rules'

declare module '../Acty2Proxy' {
  interface Acty2Proxy extends Building {}
}
declare module '../ActyProxy' {
  interface ActyProxy extends PointAwards {}
}

const building = () => retrv('Acty2Proxy')
const points = () => retrv('ActyProxy')

/**
 * Both requests go together, as the two halves of the state are filled by separate answers.
 */
const asks = ({ id: act_id }: ActyTimeItem) => [{ t: OZ_NETS.CS_ZHENXING_DATA, act_id }, { t: OZ_NETS.CS_PAY_DATA }]

/** What she has built, which opens wares, comes with the ranking. */
function ask_points(): void {
  // The edition is 0 until the first data have come, and then nothing is sent.
  const { edition } = building()
  if (edition) fronts.cs_data({ t: OZ_NETS.CS_ZHENXING_RANK, act_id: edition })
}

/** What she has paid lies in the box, and counts as points. */
function paid(): void {
  const run = building().get_acty(BUILDING)
  // The box and the points are not counted here but asked for again, with the same two requests as
  // on entering.
  if (run) for (const request of asks(run)) fronts.cs_data(request)
}

export const feature: Feature = {
  later: true,
  state: { Acty2Proxy: () => new Building(), ActyProxy: () => new PointAwards() },
  command: {
    [OZ_NETS.SC_ZHENXING_DATA]: answer<'SC_ZHENXING_DATA'>({
      [plain_outcome.refused]: null,
      // The order matters: the first call sets the edition that the second puts into its request.
      // The other way round, the first visit would ask for no ranking.
      [plain_outcome.done](reply) {
        building().init_zhenxing_data(reply)
        ask_points()
      },
    }),
    [OZ_NETS.SC_ZHENXING_RANK]: (reply) => building().init_zhenxing_rank(reply),
    // The page is taken from the request; if that names none, NaN becomes page 1 in
    // init_zhenxing_jilu.
    [OZ_NETS.SC_ZHENXING_JILU]: (reply, { request }) => building().init_zhenxing_jilu(reply, Number(request.page)),
    [OZ_NETS.SC_ZHENXING_PICK]: answer<'SC_ZHENXING_PICK'>({
      [build_draw.over]: 'znq_award_receive_tip.0',
      [build_draw.short]: ['zxshpick01', () => retrv('ClothesProxy').cal_cloth_msg()],
      // onZxPick counts the coins and the pity itself, but no points, so these are asked for
      // afterwards.
      [build_draw.done](reply) {
        building().onZxPick(reply)
        // Draws bring points.
        fronts.cs_data({ t: OZ_NETS.CS_PAY_DATA })
        ask_points()
      },
    }),
    [OZ_NETS.SC_ZHENXING_DUIHUAN]: answer<'SC_ZHENXING_DUIHUAN'>({
      [build_sale.over]: 'p0013',
      [build_sale.bad]: 'err01',
      [build_sale.locked]: 'hd141.0',
      [build_sale.short]: 'hd141.1',
      [build_sale.sold_out]: 'hd141.2',
      [build_sale.done]: (reply) => building().buy_zhenxing_shop(reply),
    }),
    [OZ_NETS.SC_ZHENXING_MONEY]: answer<'SC_ZHENXING_MONEY'>({
      [build_box.over]: 'hd138.0',
      [build_box.empty]: 'hd138.2',
      [build_box.done]: ['hd138.1', () => building().get_zhenxing_money()],
    }),
    [OZ_NETS.SC_PAY_DATA]: (reply) => points().onPayData(reply),
    [OZ_NETS.SC_PAY_LQ]: answer<'SC_PAY_LQ'>({
      [build_claim.bad]: 'err01',
      [build_claim.over]: 'bhhd028',
      [build_claim.twice]: 'p0014',
      [build_claim.early]: 'hd026',
      [build_claim.done]: (reply) => points().onPayLq(reply),
    }),
  },
  events: [
    {
      acts: [BUILDING],
      tables: ['ACTBUILD', 'ACTBUILDEX', 'ACTY146_LIBAO'],
      asks,
      enter: (run) => fronts.scene_change('ActyZhenXingScreen', { net: asks(run) }),
      poster: () => 'Acty198DLAlert',
      poster_when_over: true,
      // Takes back what seen_exchanges has set. The dot itself changes with the next
      // light_building.
      scheduled: () => {
        building().tishi = true
      },
      dot_when_over: true,
      paid,
    },
  ],
  heard: {
    /** Everybody's payments count. */
    'chat pay': message({
      live: true,
      // Without a run of the tower the list is empty, and nothing is asked.
      asks: () => (building().get_acty(BUILDING) ? [{ t: OZ_NETS.CS_PAY_DATA }] : []),
    }),
  },
}
