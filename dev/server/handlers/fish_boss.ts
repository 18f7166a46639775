/*
 * Runs the boss fights of the fishing event. A player's own boss goes from none to here when
 * called, to beaten when its barrier is used up, and back to none when the box is collected; the
 * stage number stays, so the next call takes the following stage. A fight passes refusal and then
 * repeat_best, which settles rounds through fight. That counts the try, lowers a barrier through
 * strike or help, and gives the award. Progress is kept per run of the event, the counts of tries
 * per day.
 */
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { blow_of, FISHING, HELP_INTIMACY, lake_boss } from '#team/state/fishing/rules'
import { event_look, lake_box, lake_call, lake_fight } from '#team/state/outcomes'
import { act_run, type Held, per_run, takes_results } from '../calendar'
import { daily } from '../daily'
import type { Handlers, Visit } from '../define'
import { portrait } from '../faces'
import { friends_of } from '../friendships'
import { give, spent, take } from '../give'
import { is_resident, manner } from '../others'
import { repeat_best } from '../repeats'
import { rows } from '../rows'
import { find_tie } from '../ties'
import { vip_limit } from '../vip'
import type { Player } from '../World'
import { ration, tries_bought } from './tries'

/** Fights a day for her own boss, and for those of her friends. */
const FREE = 3
const MOST_AT_ONCE = 10
/** A friend comes to help every so many seconds after the boss has been called. */
const HELP_PAUSE = 1800
/**
 * Base of a resident's blow. be_helped adds the remainder of the user id, which makes it 5 to 9.
 */
const RESIDENT_HELP = 5
/**
 * How many entries of helped_by remain after be_helped has trimmed it.
 */
const LOGGED = 30

interface Help {
  stage_id: number
  user_id: number
  name: string
  del_num: number
  time: number
}

const kept = per_run('fish_boss', () => ({
  /** The last one that she has beaten or called. */
  stage: 0,
  state: lake_boss.none,
  barrier: 0,
  called: 0,
  best: 0,
  /** Who has helped her, and whom she has helped; the latest first. */
  helped_by: [] as Help[],
  helped: [] as Help[],
  /** Friends' bosses by their owner: what she knows to be left of a resident's. */
  friends: {} as Record<string, number>,
}))

/**
 * Raised by one for each settled round in fight, and read by fights_left and helps_left.
 */
const today = daily('fish_boss_today', () => ({ fights: 0, helps: 0 }))

/**
 * Finds the price of the nth extra try of one type; a number without a row gives 0.
 */
const price = (type: number) => (nth: number) =>
  rows('FISHBATTLEBUY').find((row) => row.type === type && row.act_id === FISHING && row.num === nth)?.jiage ?? 0
ration(OZ_ITEM.hytzcs, {
  price: price(1),
  limit: (visit) => vip_limit(visit.player, 'fishing_challenge_limit'),
})
ration(OZ_ITEM.hyyzcs, {
  price: price(2),
  limit: (visit) => vip_limit(visit.player, 'fishing_help_challenge_limit'),
})

/**
 * Free tries plus bought ones less those used: with 2 bought and 4 fought, 3 + 2 - 4 leaves 1.
 */
const fights_left = (visit: Visit): number => FREE + tries_bought(visit, OZ_ITEM.hytzcs) - today(visit).fights
const helps_left = (visit: Visit): number => FREE + tries_bought(visit, OZ_ITEM.hyyzcs) - today(visit).helps

const stage_row = (id: number) => rows('FISHBATTLE').find(({ stage }) => stage === id)

function strike(run: Held, del_num: number): number {
  // The blow is cut to what is left: 7 against a barrier of 3 removes 3 and beats the boss. Even a
  // blow of 0 on an empty barrier sets the state to beaten, so callers must first make sure that
  // there is a boss to hit.
  const own = kept(run)
  const removed = Math.min(own.barrier, del_num)
  own.barrier -= removed
  if (own.barrier <= 0) own.state = lake_boss.beaten
  return removed
}

/** Friends who have time help her, one after the other. */
function be_helped({ world, player, now }: Visit, run: Held): void {
  const own = kept(run)
  if (own.state !== lake_boss.here) return
  const willing = friends_of(world, player).filter((friend) => manner(friend) === 'willing')
  // One friend's turn comes up per full pause. 4000 seconds after the call two turns are due, so
  // the first two willing friends have come.
  const due = Math.floor((now - own.called) / HELP_PAUSE)
  // The log also holds help from earlier stages, so it is narrowed to the present call. This is
  // what keeps a friend from striking twice when the function runs again.
  const came = own.helped_by.filter(({ stage_id, time }) => stage_id === own.stage && time >= own.called)
  for (const [place, friend] of willing.slice(0, due).entries()) {
    if (own.barrier <= 0) return
    if (came.some(({ user_id }) => user_id === friend.user_id)) continue
    // The blow depends on the id alone, so a friend hits equally hard each time: id 1003 gives 5 +
    // 3 = 8.
    const del_num = strike(run, RESIDENT_HELP + (friend.user_id % RESIDENT_HELP))
    // Help is worked out late, when the state is asked for, so the entry gets the time of the
    // friend's turn and not the present one. The second friend's is 3600 seconds after the call.
    const time = own.called + (place + 1) * HELP_PAUSE
    own.helped_by.unshift({ stage_id: own.stage, user_id: friend.user_id, name: friend.name, del_num, time })
  }
  own.helped_by.length = Math.min(own.helped_by.length, LOGGED)
}

/** What the first answer of the event says of it. */
export function challenge_of(visit: Visit, run: Held) {
  // Must come before the state is read below, because the numbers are copied out and would
  // otherwise miss the help that has just arrived.
  be_helped(visit, run)
  const { stage, state, barrier, best } = kept(run)
  return {
    curr_stage: stage,
    stage_state: state,
    sur_barrier: barrier,
    userBattleInfo: { challenge_num: fights_left(visit), assist_num: helps_left(visit), max_damage: best },
    has_buy_num: {
      challenge_num: tries_bought(visit, OZ_ITEM.hytzcs),
      assist_num: tries_bought(visit, OZ_ITEM.hyyzcs),
    },
  }
}

/** The boss at which a friend fights. Each resident has one, which her own friends leave to the player. */
function boss_of(visit: Visit, run: Held, friend: Player): { stage_id: number; barrier: number } | undefined {
  if (is_resident(friend)) {
    // Stage and strength of a resident's boss follow from her id and the table. With 20 stages, id
    // 1003 gets stage 4; a barrier of 15 there starts at 8, half of it rounded up. Once the player
    // has fought it, the remainder stored in friends takes the place of that start, and a stored 0
    // stays 0.
    const stage_id = 1 + (friend.user_id % rows('FISHBATTLE').length)
    const full = Math.ceil((stage_row(stage_id)?.barrier ?? 0) / 2)
    return manner(friend) === 'willing' ? { stage_id, barrier: kept(run).friends[friend.user_id] ?? full } : undefined
  }
  // The friend's own run is reached by a copy of the visit with the player exchanged.
  const theirs = act_run({ ...visit, player: friend }, FISHING)
  if (!theirs || kept(theirs).state !== lake_boss.here) return undefined
  return { stage_id: kept(theirs).stage, barrier: kept(theirs).barrier }
}

function help(visit: Visit, run: Held, friend: Player, del_num: number): { removed: number; left: number } {
  const boss = boss_of(visit, run, friend)
  // A friend without a boss counts as having a barrier of 0, so nothing is removed.
  const removed = Math.min(boss?.barrier ?? 0, del_num)
  const left = (boss?.barrier ?? 0) - removed
  const note = { stage_id: boss?.stage_id ?? 0, del_num: removed, time: visit.now }
  // What is left of a resident's boss is noted in the helper's own run, so other players do not
  // see it shrink. Another player's boss is struck in that player's run and the help entered in
  // her log.
  if (is_resident(friend)) kept(run).friends[friend.user_id] = left
  else {
    const theirs = act_run({ ...visit, player: friend }, FISHING)
    if (theirs) {
      strike(theirs, removed)
      kept(theirs).helped_by.unshift({ ...note, user_id: visit.player.user_id, name: visit.player.name })
    }
  }
  kept(run).helped.unshift({ ...note, user_id: friend.user_id, name: friend.name })
  return { removed, left }
}

/** One fight, which has been counted: what it does, and what it brings. */
function fight(visit: Visit, run: Held, friend: Player | undefined, damage: number) {
  // Damage that matches no row removes nothing and brings no award, yet the try is still counted.
  const blow = blow_of(damage)
  const del_num = blow?.barrier ?? 0
  if (friend) today(visit).helps += 1
  else today(visit).fights += 1
  // For her own boss, removed stands before left on purpose: properties are evaluated in order, so
  // the barrier is read after the strike.
  const { removed, left } = friend
    ? help(visit, run, friend, del_num)
    : { removed: strike(run, del_num), left: kept(run).barrier }
  return { removed, left, awards: blow ? give(visit, blow.award, 'add') : [] }
}

/** The state that keeps her from it. */
function refusal(visit: Visit, run: Held, friend: Player | undefined, to_user_id: Num) {
  // An id was sent, but it belongs to none of her friends.
  if (Number(to_user_id) && !friend) return lake_fight.void
  const boss = friend ? boss_of(visit, run, friend) : kept(run)
  // Before the first call her own barrier is 0, so having no boss gets the same answer as having
  // beaten it.
  if (!boss || boss.barrier <= 0) return lake_fight.beaten
  if (friend ? helps_left(visit) < 1 : fights_left(visit) < 1)
    return friend ? lake_fight.helped_enough : lake_fight.spent
  return undefined
}

export const handlers: Handlers = {
  CS_ZDDY_ZHHY(_, visit) {
    const run = act_run(visit, FISHING)
    if (!run?.running) return { state: lake_call.over }
    const own = kept(run)
    // A beaten boss whose box has not been collected also blocks the next call.
    if (own.state !== lake_boss.none) return { state: lake_call.there }
    const next = stage_row(own.stage + 1)
    if (!next) return { state: lake_call.last }
    const cost = awards.get_award(next.cost)
    // Taking the cost is the last check, so a refused call changes neither stage nor barrier.
    if (!take(visit, cost)) return { state: lake_call.short }
    own.stage = next.stage
    own.state = lake_boss.here
    own.barrier = next.barrier
    own.called = visit.now
    return { state: lake_call.done, stage_id: next.stage, need: spent(cost) }
  },

  /** A fight that she has fought, or several like her best one. */
  CS_ZDDY_TZHY({ to_user_id, num, type, damage }, visit) {
    const run = act_run(visit, FISHING)
    const swept = Number(type) === 1
    // A fight already fought goes by takes_results alone, while a sweep also needs the event to be
    // running.
    if (!takes_results(visit, run) || (swept && !run.running)) return { state: lake_fight.closed }
    const friend = Number(to_user_id)
      ? friends_of(visit.world, visit.player).find(({ user_id }) => user_id === Number(to_user_id))
      : undefined
    const refused = refusal(visit, run, friend, to_user_id)
    if (refused !== undefined) return { state: refused, to_user_id: Number(to_user_id) }
    const own = kept(run)
    const max_damage = own.best
    // A sweep repeats her best damage. Otherwise the reported number is rounded down, and a
    // negative or unreadable one becomes 0.
    const dealt = swept ? max_damage : Math.max(0, Math.floor(Number(damage)) || 0)
    // For a single fight repeat_best is told at least 1, while fight and the best score use the
    // real figure, which may be 0. A sweep is limited by the tries left and by MOST_AT_ONCE: 4
    // left allow 4 rounds, 14 allow 10.
    const repeated = repeat_best({
      damage: swept ? dealt : Math.max(1, dealt),
      left: swept ? Math.min(MOST_AT_ONCE, friend ? helps_left(visit) : fights_left(visit)) : 1,
      asked: swept ? num : 1,
      // Takes nothing. It asks refusal again, because each settled round uses up a try and may
      // empty the barrier.
      pay: () => refusal(visit, run, friend, to_user_id) === undefined,
      settle: () => fight(visit, run, friend, dealt),
    })
    if (repeated.outcome !== 'done') return { state: lake_fight.void }
    own.best = Math.max(own.best, dealt)
    const { won } = repeated
    const tie = friend && find_tie(visit.world, visit.player, friend)
    // Intimacy grows with every round settled, so five rounds bring five times HELP_INTIMACY.
    if (tie) tie.qinmi += HELP_INTIMACY * won.length
    return {
      state: lake_fight.done,
      type: Number(type) || 0,
      to_user_id: Number(to_user_id) || 0,
      cost_num: won.length,
      cishu: won.length,
      newBarrierNum: won.at(-1)?.left ?? 0,
      real_del_num: won.reduce((sum, { removed }) => sum + removed, 0),
      damage: dealt,
      max_damage: own.best,
      awards: spent(awards.costhb(won.flatMap(({ awards: given }) => awards.arr2cost(given)))),
    }
  },

  CS_ZDDY_LQHY(_, visit) {
    const run = act_run(visit, FISHING)
    // The run need not be running, so a box can still be collected as long as act_run returns one.
    if (!run) return { state: lake_box.over }
    const own = kept(run)
    if (own.state !== lake_boss.beaten) return { state: lake_box.unbeaten }
    // Leaving the beaten state is what prevents a second collection. The stage is kept, since both
    // the award here and the next call depend on it.
    own.state = lake_boss.none
    give(visit, stage_row(own.stage)?.award ?? '', 'wait')
    return { state: lake_box.done }
  },

  CS_ZDDY_YZ_LIST(_, visit) {
    const run = act_run(visit, FISHING)
    if (!run?.running) return { state: event_look.over }
    const { world, player } = visit
    const data = friends_of(world, player).flatMap((friend) => {
      // Friends without a boss are left out, but a resident's boss at 0 stays in the list.
      const boss = boss_of(visit, run, friend)
      return boss ? [{ ...portrait(friend), qinmi: find_tie(world, player, friend)?.qinmi ?? 0, ...boss }] : []
    })
    return { state: event_look.told, data }
  },

  CS_ZDDY_YZ_LOG({ type }, visit) {
    const run = act_run(visit, FISHING)
    if (!run) return { state: event_look.over }
    const { helped_by, helped } = kept(run)
    // Any number other than 0 asks for those who helped her; otherwise she sees whom she helped.
    return { state: event_look.told, data: Number(type) ? helped_by : helped }
  },
}
