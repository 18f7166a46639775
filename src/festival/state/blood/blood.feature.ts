import { is_running } from '#activity/state/entry'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { asked } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { BLOOD_ACTS, MIXING_ACT } from './acts'
import { Draws } from './Draws'
import { cs_config, line_of } from './lines'
import { can_mix, MATERIALS } from './mixing'

declare module '#core/facade/proxies' {
  interface Proxies {
    Acty75Proxy: Draws
    Acty139Proxy: Draws
  }
}

/** Whoever was asked keeps the answer. */
const line = () => line_of(Number(asked().act_id))

const entered = answer<'SC_139_MAIN'>({
  0: 'znq_award_receive_tip.0',
  1: 'znq_award_receive_tip.0',
  2: (reply) => line().onMain(reply),
})
const drawn = answer<'SC_139_PICK'>({
  0: 'znq_award_receive_tip.0',
  1: 'znq_award_receive_tip.0',
  2: 'jf017',
  3: (reply) => line().onPick(reply),
})
const told = answer<'SC_139_DROP'>({
  0: 'znq_award_receive_tip.0',
  1: (reply) => line().onDrop(reply),
})

/** What payments and children have earned is told by the server. */
function ask_again(): void {
  for (const act of BLOOD_ACTS) {
    const run = retrv('Acty2Proxy').get_acty(act)
    if (run && is_running(run)) fronts.cs_data({ t: cs_config(act).main, act_id: act, difinfo: true })
  }
}

export const feature: Feature = {
  state: {
    Acty75Proxy: () => new Draws(),
    Acty139Proxy: () => new Draws(),
  },
  command: {
    [OZ_NETS.SC_ACTY75_MAIN]: entered,
    [OZ_NETS.SC_139_MAIN]: entered,
    [OZ_NETS.SC_ACTY75_PICK]: drawn,
    [OZ_NETS.SC_ACTY99_PICK]: drawn,
    [OZ_NETS.SC_139_PICK]: drawn,
    [OZ_NETS.SC_ACTY75_DROP]: told,
    [OZ_NETS.SC_ACTY99_DROP]: told,
    [OZ_NETS.SC_139_DROP]: told,
    [OZ_NETS.SC_ACTY75_CLOTH]: (reply) => line().onCloth(reply),
    [OZ_NETS.SC_139_CLOTH]: (reply) => line().onCloth(reply),
    [OZ_NETS.SC_ACTY75_CHARGE]: answer<'SC_ACTY75_CHARGE'>({
      0: 'znq_award_receive_tip.0',
      1: 'acty7538',
      2: (reply) => line().onCharge(reply),
    }),
    [OZ_NETS.SC_ACTY75_POINT]: answer<'SC_ACTY75_POINT'>({
      0: 'znq_award_receive_tip.0',
      1: 'err01',
      2: 'acty7514',
      4: ({ actualAdd }) => {
        if (actualAdd === undefined) return
        if (actualAdd) fronts.float(texts.format(Lang.blood_child_points, actualAdd))
        ask_again()
      },
    }),
    [OZ_NETS.SC_ACTY75_HC]: answer<'SC_ACTY75_HC'>({
      0: 'err01',
      1: (reply) => line().onHecheng(reply),
      2: 'pick011',
    }),
    [OZ_NETS.SC_ACTY75_ZBDH]: answer<'SC_ACTY75_ZBDH'>({
      0: 'acty75118.0',
      1: 'acty75118.1',
      2: 'acty75118.2',
      3: 'acty75118.3',
      4: ['acty75118.4', (reply) => line().zbdh_cb(reply)],
    }),
    [OZ_NETS.SC_ACTY82_AVGLQ]: answer<'SC_ACTY82_AVGLQ'>({
      0: 'bhhd028',
      1: 'p0014',
      2: 'err01',
      4: (reply) => line().onHhLq(reply),
    }),
    [OZ_NETS.SC_ACTY82_SELECT]: answer<'SC_ACTY82_SELECT'>({
      0: 'znq_award_receive_tip.0',
      1: (reply) => line().on_select(reply),
    }),
  },
  events: [
    {
      acts: BLOOD_ACTS,
      asks: ({ act_id }) => [{ t: cs_config(act_id).main, act_id: Number(act_id), difinfo: true }],
      enter: ({ act_id }) => line_of(act_id).checkSelect(act_id),
      dot: ({ act_id }) => line_of(act_id).acty_of(act_id).charge > 0 || (Number(act_id) === MIXING_ACT && can_mix()),
      paid: ask_again,
    },
  ],
  things: [{ ids: MATERIALS.map(({ id }) => id), changed: () => retrv('Acty75Proxy').cal_tishi_hecheng() }],
}
