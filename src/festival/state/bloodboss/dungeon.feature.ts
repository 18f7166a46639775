/*
 * Ties Dungeons to the rest of the game: its state, the server's answers, the report of a battle,
 * the start of a challenge and the daily timer. A challenge goes to take_up, whose request leads
 * to an answer that begins the battle; the report of that battle brings another answer, which
 * settles it. Handlers of answers find the activity in the request being answered, while reports
 * and challenges know only a boss and look the activity up in its row.
 */
import { blood_line, type Challenge } from '#battle/state/challenges'
import { lives_left } from '#battle/state/lives'
import { battle_mode } from '#core/battle/battle_mode'
import type { Feature } from '#core/facade/feature'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { refused, refused_otherwise } from '#stage/state/settling'
import { line_of } from '../blood/lines'
import { blood_fight, blood_login, blood_result, swamp_result, timed_fight, timed_result } from '../outcomes'
import { Dungeons } from './Dungeons'
import { form, form_of, requests_of } from './rules'

/**
 * Declaration merging adds types only; the objects themselves come from the state factories below.
 */
declare module '../blood/blood.feature' {
  interface BloodLine extends Dungeons {}
}

/**
 * A function and not a constant, because the activity changes with the request. Call it only while
 * an answer is being handled.
 */
const line = () => line_of(Number(asked().act_id))
/**
 * Gives 0 where no boss is named or the boss has no row.
 */
const act_of = (boss = 0): number => ApiTool.getAPINode('JMWJTEXT', { id: boss })?.act_id ?? 0

const met = answer<'SC_HXLJ_MAIN'>({
  [plain_outcome.refused]: null,
  other: (reply) => line().hxlj_main(reply),
})
const granted = answer<'SC_HXLJ_FIGHT'>({
  [blood_fight.closed]: 'bhhd028',
  [blood_fight.unknown]: 'err01',
  [blood_fight.asleep]: 'acty7553',
  [blood_fight.spent]: 'tower19',
  // The boss to fight is read from the request; the reply is not used.
  [blood_fight.begun]: (_, { request }) => line().hxlj_fight(Number(request.boss_id)),
  [blood_fight.failed]: 'err01',
  [blood_fight.no_ticket]: 'znzban010',
  [blood_fight.used_up]: 'acty75107',
  [blood_fight.barred]: 'acty75108',
})
const fought = answer<'SC_HXLJ_FIGHT_CHECK'>({
  [blood_result.closed]: refused('bhhd028'),
  [blood_result.unknown]: refused('err01'),
  // Nothing is added to her damage: part_changed takes over the reply's hour and boss, sets the
  // challenges back to 0 and leaves the battle.
  [blood_result.late]: (reply) => line().part_changed(reply),
  [blood_result.void]: refused('jmwj005'),
  [blood_result.done]: (reply) => line().hxlj_fight_check(reply),
  [blood_result.failed]: refused('err01'),
  [blood_result.no_ticket]: refused('znzban010'),
  other: refused_otherwise,
})

export const feature: Feature = {
  state: {
    // Each proxy has its own map of dungeons, so what one has been told is not seen in the other.
    Acty75Proxy: () => new Dungeons(),
    Acty139Proxy: () => new Dungeons(),
  },
  command: {
    [OZ_NETS.SC_JMWJ_MAIN]: met,
    [OZ_NETS.SC_HXLJ_MAIN]: met,
    [OZ_NETS.SC_139_BOSS]: met,
    [OZ_NETS.SC_HXJ_FIGHT]: answer<'SC_HXJ_FIGHT'>({
      [plain_outcome.refused]: 'bhhd028',
      // For a swamp this answer can also begin the battle, since requests_of gives it no fight
      // request.
      [plain_outcome.done]: (reply) => line().hxj_fight(reply),
    }),
    [OZ_NETS.SC_HXLJ_FIGHT]: granted,
    [OZ_NETS.SC_139_FIGHT]: granted,
    [OZ_NETS.SC_JMWJ_FIGHT]: answer<'SC_JMWJ_FIGHT'>({
      [timed_fight.closed]: 'bhhd028',
      [timed_fight.unknown]: 'err01',
      // Here the part of the day has changed before the battle began, and the same handler brings
      // the page up to date.
      [timed_fight.asleep]: (reply) => line().part_changed(reply),
      [timed_fight.spent]: 'tower19',
      [timed_fight.no_ticket]: 'jmwj002',
      [timed_fight.begun]: (_, { request }) => line().hxlj_fight(Number(request.boss_id)),
    }),
    [OZ_NETS.SC_HXLJ_FIGHT_CHECK]: fought,
    [OZ_NETS.SC_139_FIGHTRES]: fought,
    [OZ_NETS.SC_JMWJ_FIGHT_CHECK]: answer<'SC_JMWJ_FIGHT_CHECK'>({
      [timed_result.closed]: refused('bhhd028'),
      [timed_result.unknown]: refused('err01'),
      [timed_result.void]: refused('jmwj005'),
      [timed_result.done]: (reply) => line().jmwj_fight_check(reply),
      [timed_result.late]: (reply) => line().part_changed(reply),
      other: refused_otherwise,
    }),
    [OZ_NETS.SC_HXJ_FIGHT_CHECK]: answer<'SC_HXJ_FIGHT_CHECK'>({
      [swamp_result.closed]: refused('bhhd028'),
      [swamp_result.asleep]: (reply) => line().part_changed(reply),
      [swamp_result.purified]: refused('err01'),
      [swamp_result.no_ticket]: refused('znzban010'),
      [swamp_result.void]: refused('jmwj005'),
      [swamp_result.done]: (reply) => line().hxj_fight_check(reply),
      other: refused_otherwise,
    }),
    [OZ_NETS.SC_ACTY91_LXDL]: answer<'SC_ACTY91_LXDL'>({
      [blood_login.closed]: 'bhhd028',
      [blood_login.bad]: 'err01',
      [blood_login.early]: 'acty91lxdl002',
      [blood_login.too_early]: 'acty91lxdl002',
      [blood_login.twice]: 'err01',
      [blood_login.done]: (reply) => line().boss_daily(reply),
    }),
  },
  reports: {
    [battle_mode.jiuwu]: {
      t: OZ_NETS.CS_HXLJ_FIGHT_CHECK,
      // The request depends on the activity, so the fields bring their own t: a boss of a ladder
      // such as 82 is reported with CS_JMWJ_FIGHT_CHECK. Only a swamp adds its monsters' lives,
      // joined like 0|0|50|60|70|80; elsewhere false is spread, which adds nothing.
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
      // Stands after the spread so that it replaces any start in blood_line.
      start: ({ id = 0 }: Challenge) => line_of(act_of(id)).take_up(act_of(id), id),
    },
  },
  timers: {
    // No request is being answered when a timer fires, so the activity comes from the timer's id,
    // which check_91lxdl_red has set.
    [auto_type.daily]: (due) => line_of(Number(due.id)).auto_cb(due),
  },
}
