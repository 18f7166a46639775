/*
 * Connects the wish pools and the wheels to the server and the event calendar. Replies are sorted
 * by their outcome: some go to the shared proxy, which keeps the state, and the others become a
 * message to the player. That proxy is one object joined from the states of wishes, wheels and
 * event tasks, so the handlers work on the same data. A payment also asks the running pools for
 * their state anew.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { plain_outcome } from '#core/names/outcomes'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { tries_counters } from '#core/tools/tries'
import { state_changed } from '#core/views/changed'
import { award, count, message } from '#social/state/chat/message'
import { is_over, is_running } from '../entry'
import { wheel_claim, wish_draw, wish_task_claim, wish_wheel_turn } from '../outcomes'
import { EventTasks } from './EventTasks'
import { WISH_POOLS } from './pools'
import { Wheels } from './Wheels'
import { Wishes } from './Wishes'

/**
 * Types what retrv returns under this name as the three classes in one, so a handler can call a
 * method without knowing which class it comes from.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    Acty146Proxy: Wishes & Wheels & EventTasks
  }
}

/**
 * Looked up at each call and not once on loading, because the proxy is made by the state factory
 * of the feature below.
 */
const wishes = () => retrv('Acty146Proxy')
const INCENSE = 3060
/** Pools of spirits are announced by their spirits. */
const WITH_POSTER = [222, 223, 224]

/** A pack is hers, and the tasks of every pool count what has been paid. */
function paid(pack?: Id): void {
  // The pack is noted first; then the pools whose run is under way are asked again. A pool without
  // a run is passed over.
  wishes().onLibao(pack)
  for (const act of WISH_POOLS) {
    const run = retrv('Acty2Proxy').get_acty(act)
    if (run && is_running(run)) fronts.cs_data({ t: OZ_NETS.CS_146_MAIN, act_id: run.id, difinfo: true })
  }
}

/** The prizes of an event that is over can still be looked at, and not chosen any more. */
function refuse_choice(run_id: Id | undefined): void {
  // Only a run that is found and is over gives the message about the end. A missing or unknown id
  // falls back to the general error.
  const run = retrv('Acty2Proxy').acty_time?.[run_id ?? '']
  fronts.float(run && is_over(run) ? Lang.acty_ty005 : Lang.err01)
}

export const feature: Feature = {
  state: { Acty146Proxy: () => join({}, new Wishes(), new Wheels(), new EventTasks()) },
  heard: {
    'chat acty146': message({
      fields: { big: award, act_id: count },
      live: true,
      means: (win, { sender }) => void wishes().add_big_record(sender.user_id, win),
    }),
  },
  command: {
    [OZ_NETS.SC_146_MAIN]: answer<'SC_146_MAIN'>({
      [plain_outcome.done]: (reply) => wishes().onMain(reply),
      other: 'err01',
    }),
    [OZ_NETS.SC_146_SELECT]: answer<'SC_146_SELECT'>({
      // What she chose is read from the request, since the reply is not used here.
      [plain_outcome.done]: (_, { request }) => wishes().onSelect(request),
      other: (_, { request }) => refuse_choice(request.act_id),
    }),
    [OZ_NETS.SC_146_PICK]: answer<'SC_146_PICK'>({
      [wish_draw.done]: (reply) => wishes().onPick(reply),
      [wish_draw.short]: 'jf017',
      other: 'err01',
    }),
    [OZ_NETS.SC_146_BOX]: answer<'SC_146_BOX'>({
      [plain_outcome.done]: (_, { request }) => wishes().onBox(Number(request.wish_id)),
      other: 'err01',
    }),
    [OZ_NETS.SC_146_TASK]: answer<'SC_146_TASK'>({
      [wish_task_claim.nothing]: 'acty11317',
      [wish_task_claim.nothing_4]: 'acty11317',
      [wish_task_claim.done]: (reply, { request }) => wishes().onTask(reply, request),
    }),
    [OZ_NETS.SC_ACTY222_RANK]: answer<'SC_ACTY222_RANK'>({
      [plain_outcome.done]: (reply) => wishes().onacty222rank(reply),
      // A server may send the ranking alone.
      other: (reply) => (reply.rankList ? wishes().onacty222rank(reply) : fronts.float(Lang.err01)),
    }),
    [OZ_NETS.SC_NEWYEAR_PICK]: answer<'SC_NEWYEAR_PICK'>({
      [wish_wheel_turn.bad]: 'err01',
      [wish_wheel_turn.unchosen]: () => wishes().told_unchosen(),
      [wish_wheel_turn.short]: () => wishes().told_short(),
      // The reply is spread last, so its fields win over those of the request, which fills in what
      // the reply lacks.
      [wish_wheel_turn.done]: (reply, { request }) => wishes().onNewYearPick({ ...request, ...reply }),
    }),
    [OZ_NETS.SC_NEWYEAR_LQ]: answer<'SC_NEWYEAR_LQ'>({
      [wheel_claim.closed]: 'acty85_libao_lq.0',
      [wheel_claim.early]: 'acty209_011',
      [wheel_claim.done]: () => wishes().onNewYearLQ(),
    }),
  },
  events: [
    {
      acts: WISH_POOLS,
      tables: ['ACTY146_TASK', 'ACTY146_BOX', 'ACTY146_LIBAO'],
      asks: ({ id: act_id }) => [{ t: OZ_NETS.CS_146_MAIN, act_id }],
      enter: ({ act_id }) => wishes().enter(act_id),
      // Pools 222 to 224 have this poster; 146 and 161 get undefined.
      poster: ({ act_id }) => (WITH_POSTER.includes(Number(act_id)) ? 'Acty222DLAlert' : undefined),
      dot_when_over: true,
      paid: (_, pack) => paid(pack),
      progress: () => wishes().ask_again(),
    },
  ],
  start() {
    // The number is added to what is there, so 3 and then 5 make 8, and the change is announced
    // after the sum is made.
    void tries_counters.set(INCENSE, (num) => {
      wishes().pick_buy += num
      state_changed()
    })
  },
  timers: {
    [auto_type.acty146]: () => wishes().auto_cb(),
  },
}
