import { blood_line, type Challenge } from '#battle/state/challenges'
import { lives_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { asked } from '#core/net/dispatch'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { refused } from '#stage/state/settling'
import { line_of } from '../blood/lines'
import { Dungeons } from './Dungeons'
import { form, form_of, requests_of } from './rules'

declare module '../blood/blood.feature' {
  interface BloodLine extends Dungeons {}
}

const line = () => line_of(Number(asked().act_id))
const act_of = (boss = 0): number => ApiTool.getAPINode('JMWJTEXT', { id: boss })?.act_id ?? 0

const met = answer<'SC_HXLJ_MAIN'>({
  0: 'bhhd028',
  other: (reply) => line().hxlj_main(reply),
})
const granted = answer<'SC_HXLJ_FIGHT'>({
  0: 'bhhd028',
  2: 'acty7553',
  3: 'tower19',
  4: (reply) => line().hxlj_fight(reply),
  6: 'znzban010',
  7: 'acty75107',
  8: 'acty75108',
  other: 'err01',
})
const fought = answer<'SC_HXLJ_FIGHT_CHECK'>({
  0: refused('bhhd028'),
  2: (reply) => line().part_changed(reply),
  3: refused('jmwj005'),
  4: (reply) => line().hxlj_fight_check(reply),
  6: refused('znzban010'),
  other: refused('err01'),
})

export const feature: Feature = {
  state: {
    Acty75Proxy: () => new Dungeons(),
    Acty139Proxy: () => new Dungeons(),
  },
  command: {
    [OZ_NETS.SC_JMWJ_MAIN]: met,
    [OZ_NETS.SC_HXLJ_MAIN]: met,
    [OZ_NETS.SC_139_BOSS]: met,
    [OZ_NETS.SC_HXJ_FIGHT]: answer<'SC_HXJ_FIGHT'>({
      0: 'bhhd028',
      1: (reply) => line().hxj_fight(reply),
    }),
    [OZ_NETS.SC_HXLJ_FIGHT]: granted,
    [OZ_NETS.SC_139_FIGHT]: granted,
    [OZ_NETS.SC_JMWJ_FIGHT]: answer<'SC_JMWJ_FIGHT'>({
      0: 'bhhd028',
      2: (reply) => line().part_changed(reply),
      3: 'tower19',
      4: 'jmwj002',
      5: (reply) => line().hxlj_fight(reply),
      8: 'acty75108',
      other: 'err01',
    }),
    [OZ_NETS.SC_HXLJ_FIGHT_CHECK]: fought,
    [OZ_NETS.SC_139_FIGHTRES]: fought,
    [OZ_NETS.SC_JMWJ_FIGHT_CHECK]: answer<'SC_JMWJ_FIGHT_CHECK'>({
      0: refused('bhhd028'),
      2: refused('jmwj005'),
      3: (reply) => line().hxlj_fight_check(reply),
      4: (reply) => line().part_changed(reply),
      other: refused('err01'),
    }),
    [OZ_NETS.SC_HXJ_FIGHT_CHECK]: answer<'SC_HXJ_FIGHT_CHECK'>({
      0: refused('bhhd028'),
      1: (reply) => line().part_changed(reply),
      3: refused('znzban010'),
      4: refused('jmwj005'),
      5: (reply) => line().hxj_fight_check(reply),
      other: refused('err01'),
    }),
    [OZ_NETS.SC_ACTY91_LXDL]: answer<'SC_ACTY91_LXDL'>({
      0: 'bhhd028',
      2: 'acty91lxdl002',
      3: 'acty91lxdl002',
      5: (reply) => line().boss_daily(reply),
      other: 'err01',
    }),
  },
  reports: {
    [battle_mode.jiuwu]: {
      t: OZ_NETS.CS_HXLJ_FIGHT_CHECK,
      fields: (b) => {
        const act_id = act_of(b.stage_id)
        const swamp = form_of(act_id) === form.purify && { pro_blood: lives_left(b).join('|') }
        return { t: requests_of(act_id).result, act_id, boss_id: b.stage_id, ...swamp }
      },
    },
  },
  challenges: {
    [battle_mode.jiuwu]: {
      ...blood_line,
      start: ({ id = 0 }: Challenge) => line_of(act_of(id)).take_up(act_of(id), id),
    },
  },
}
