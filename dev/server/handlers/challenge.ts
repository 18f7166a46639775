/*
 * Serves the team challenge: its main page, the start and report of a battle, awards, battle
 * items, supply tasks and the ranking. A report only writes an outcome into the open battle.
 * Energy, score and counts change later in settle, which is reached either when the player asks
 * for her award or, if she was away, through missed_battle when she opens the page. Both ways take
 * the battle off her list first, so that it is settled once. The counts that settle keeps feed the
 * supply tasks, and its score feeds the ranking.
 */
import { getsx } from '#core/battle/attr/strings'
import { item } from '#core/growth/cost'
import { plain_outcome } from '#core/names/outcomes'
import { CAREER_ACT, variant_of } from '#team/state/challenge/variants'
import { battle_report, challenge_claim, challenge_prize, item_choice, room_start } from '#team/state/outcomes'
import { brought, choose_item, is_battle_item, use_up } from '../battle_items'
import { type Held, per_run } from '../calendar'
import { claim } from '../claims'
import type { Handlers, Visit } from '../define'
import { energy_of } from '../energies'
import { card, power } from '../faces'
import { give, take } from '../give'
import { residents } from '../others'
import { packs_of_act } from '../packs'
import { ranking } from '../ranks'
import { zone_names } from '../rivals'
import { begin_battle, type OpenBattle, open_battles, report_battle } from '../room_battles'
import { awakenings } from '../room_members'
import { owner_of } from '../rooms'
import { rows } from '../rows'
import type { World } from '../World'
import { bag } from './bag'
import { arena_of } from './career_arena'
import { careers_of } from './careers'
import { exchange_choices } from './exchanges'
import { send_mail } from './mail'
import { challenge_run, entry_again, room_of_challenge } from './team_rooms'

/** All rooms look for members on one channel. */
const FIGHT_AREA = 1
const RUNNING = 4
const OVER = 5
/** Each stage is worth so many points, and the best places have about so many. */
const POINTS = 100
/**
 * A full victory on stage 5 without awakenings brings 500 points, so this stands for 120 of them.
 */
const BEST = 60_000
const PLACES = 20
/** What the supply gift adds to each victory. */
const SUPPLY_PRIZE = '4#901#5'
/** Seconds after which a member who has not reported has left the battle: once another has, and at the latest. */
const PATIENCE = 60
const LONGEST = 900

/**
 * Only settle adds to the score and the two counts. A stage without an entry counts as 0.
 */
const kept = per_run('challenge', () => ({
  score: 0,
  /** Battles fought and bosses beaten, by stage: what supply tasks count. */
  fought: {} as Record<string, number>,
  beaten: {} as Record<string, number>,
  claimed: [] as number[],
}))

/**
 * These two are compared with the type column of the supply tasks, so they have to agree with that
 * table.
 */
const FOUGHT = 1
const BEATEN = 2

/**
 * One bought pack of this event is enough, whichever it is. It opens the supply tasks and the
 * extra prize for victories.
 */
const has_supply = (visit: Visit, run: Held): boolean =>
  packs_of_act(visit, run.act_id).some(({ buy_num }) => buy_num > 0)

function task_progress(run: Held) {
  const { fought, beaten } = kept(run)
  // Object keys are strings, so the stage is made a number again; otherwise the strict comparison
  // with the task rows would never match.
  const counted = (type: number, counts: Record<string, number>) =>
    Object.entries(counts).map(([stage_id, num]) => ({ type, stage_id: Number(stage_id), num }))
  return [...counted(FOUGHT, fought), ...counted(BEATEN, beaten)]
}

const stage_of = ({ stage_id }: Pick<OpenBattle, 'stage_id'>) => rows('ACTZUDUISTAGE').find(({ id }) => id === stage_id)

/** What a battle brings that has left the boss so much life. */
function prize_of({ stage_id, outcome }: OpenBattle): string {
  // A battle without an outcome counts as one that left the boss untouched.
  const hp = outcome?.hp ?? 100
  // Both bounds belong to the tier, so where two tiers share an edge the earlier row wins. A
  // missing lower bound counts as 0.
  const tier = rows('ACTZUDUIAWARD').find(
    (row) => row.stage_id === stage_id && row.type === 1 && (row.min_hp ?? 0) <= hp && hp <= row.max_hp,
  )
  // No fitting tier gives an empty string, which missed_battle takes as nothing to send.
  return String(tier?.award ?? '')
}

/** Takes what the battle costs her, and counts it. Nothing when she has too little energy. */
function settle(visit: Visit, battle: OpenBattle) {
  const run = challenge_run(visit, battle.act_id)
  const stage = stage_of(battle)
  // The outcome has to be set before this is called. Without one nothing is charged or counted.
  if (!run || !stage || !battle.outcome) return undefined
  const variant = variant_of(run.act_id)
  // The result is not used. The call can matter only for what it does to her energy, so it has to
  // stay ahead of take.
  energy_of(visit, variant.energy_item)
  // Energy goes first: if she has too little, her score, her counts and the items she chose stay
  // as they were.
  if (!take(visit, item(variant.energy_item, stage.cost))) return undefined
  const own = kept(run)
  use_up(visit, run, 'room')
  const { hp, won } = battle.outcome
  // Each awakening adds one per cent to the score, not to the awards.
  const bonus = 1 + awakenings(visit.player, variant) / 100
  // Points follow the life taken from the boss. Stage 3 with 40 per cent life left and 10
  // awakenings gives 300 × 0.6 × 1.1 = 198.
  const score = Math.round(stage.stage * POINTS * (1 - hp / 100) * bonus)
  own.score += score
  own.fought[stage.id] = (own.fought[stage.id] ?? 0) + 1
  if (won) own.beaten[stage.id] = (own.beaten[stage.id] ?? 0) + 1
  return { run, stage, score, hp, won }
}

/** Who was away when a battle ended has her awards by mail, and may watch it. */
function missed_battle(visit: Visit, run: Held): string {
  const { player, now } = visit
  const own = open_battles(player)
  // Once a result has been told, the short wait runs from that report. Otherwise the long wait
  // runs from the battle's own time.
  const ended = ({ time, told }: OpenBattle): boolean => (told ? told.time < now - PATIENCE : time < now - LONGEST)
  const missed = own.list.filter((battle) => battle.act_id === run.act_id && ended(battle))
  // Taken off the list before settling, so that the same battle cannot be claimed by request as
  // well.
  own.list = own.list.filter((battle) => !missed.includes(battle))
  for (const battle of missed) {
    // Her own report goes before what she was told. If there is neither, the outcome stays empty,
    // settle refuses, and the battle disappears without cost or mail.
    battle.outcome ??= battle.told
    // Has to follow the line above, because the prize depends on the life left in the outcome.
    const award = prize_of(battle)
    // settle comes first in the condition because it also counts the battle: that must happen even
    // when no award fits. If her energy is short, no mail goes out.
    if (settle(visit, battle) && award) {
      send_mail(player, { title: run.name, text: '您离开时，队友打完了这一场。您的那份在此。', award })
    }
  }
  // If she missed several, only the last one in the list can be watched.
  return missed.at(-1)?.detail ?? ''
}

/** With whom a resident has fought. */
function mates_of(world: World, user_id: number) {
  const others = residents(world).filter((player) => player.user_id !== user_id)
  // If leaving out this id removes nobody, it is not a resident's, and a real player gets no
  // invented mates.
  if (others.length === residents(world).length) return []
  // Places are reckoned from the id, so a resident keeps the same mates while the residents stay
  // the same. For id 6 among 5 others they are 6 % 5 = 1 and 19 % 5 = 4. With no others the
  // remainder is NaN, and the list is empty.
  const mates = [user_id, 3 * user_id + 1].flatMap((place) => others[place % others.length] ?? [])
  return mates.map((mate) => {
    const { name, vip, level, noble_id, grade_id, avatar } = card(mate)
    // An avatar is either a picture alone or a picture with its frame; flattening makes a list of
    // both, and a missing frame becomes 0.
    const [picture, frame_id = 0] = [avatar].flat()
    return { name, vip, level, noble_id, grade_id, avatar: picture, frame_id }
  })
}

export const handlers: Handlers = {
  CS_ZDTZ_INIT({ act_id }, visit) {
    const run = challenge_run(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    const { player } = visit
    const variant = variant_of(run.act_id)
    const energy = energy_of(visit, variant.energy_item)
    const room = room_of_challenge(visit)
    // Without a room the client gets room_id 0. Careers and the arena are added for the career
    // event alone, since spreading false adds no fields.
    return {
      state: plain_outcome.done,
      act_id: run.act_id,
      act_open_id: run.id,
      energy: energy.num,
      energy_update_time: energy.time,
      activityStatus: run.running ? RUNNING : OVER,
      serverList: zone_names(visit.world),
      fight_area_id: FIGHT_AREA,
      my_zl: power(player),
      csjj_num: awakenings(player, variant),
      gift_buy: packs_of_act(visit, run.act_id).map(({ gift_id, buy_num }) => ({ gift_id, buy_num })),
      task_progress: task_progress(run),
      getTaskId: kept(run).claimed,
      item_chose: brought(run, 'room'),
      item_chose2: brought(run, 'duel'),
      team_dh: exchange_choices(player),
      detail: missed_battle(visit, run),
      room: room ? entry_again(visit, room) : { room_id: 0 },
      ...(run.act_id === CAREER_ACT && { ...careers_of(player), arena: arena_of(visit, run) }),
    }
  },

  CS_ZDTZ_FRESH_JL({ act_id }, visit) {
    const run = challenge_run(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    const { num, time } = energy_of(visit, variant_of(run.act_id).energy_item)
    return { state: plain_outcome.done, energy: num, energy_update_time: time }
  },

  /** 5: the owner's battle begins. */
  CS_ZDTZ_FIGHT_TZ({ room_id, detail }, visit) {
    const { world, player, now } = visit
    const room = room_of_challenge(visit)
    // A room she is not in, another room's id and a member who does not own the room all get the
    // same answer.
    if (!room || room.id !== Number(room_id) || owner_of(room) !== player.user_id) return { state: room_start.no_host }
    if (!room.seats.every(({ ready }) => ready)) return { state: room_start.unready }
    begin_battle(world, room, now, String(detail))
    return { state: room_start.begun }
  },

  /** 5: her result is known now; its awards are asked for at once. */
  CS_ZDTZ_FIGHT_UP(ask, { world, player, now }) {
    // Only a battle without an outcome is found, so a result that is already known cannot be
    // reported over.
    const battle = open_battles(player).list.find(({ room_id, outcome }) => room_id === Number(ask.room_id) && !outcome)
    const stage = battle && stage_of(battle)
    if (!battle || !stage) return { state: battle_report.unknown }
    const won = ask.sl === 'succ'
    const life = getsx(stage.difficulty).HP ?? 100
    // The damage as a percentage of the boss's life, kept between 0 and 99. A missing or
    // unreadable number becomes NaN, which the last step turns into 0.
    const share = Math.min(99, Math.max(0, (100 * Number(ask.damage)) / life) || 0)
    // Since the share ends at 99, a lost battle leaves at least 1 per cent, and 0 is kept for
    // victories. With 8000 life, 2050 damage is 25.625 per cent, and 74.375 is rounded up to 75.
    report_battle(world, battle, { won, hp: won ? 0 : Math.ceil(100 - share) }, now)
    return { state: battle_report.done, stage_id: stage.id, room_id: battle.room_id, act_id: battle.act_id }
  },

  CS_ZDTZ_FIGHT_AWARD({ room_id }, visit) {
    const own = open_battles(visit.player)
    const battle = own.list.find((each) => each.room_id === Number(room_id) && each.outcome)
    if (!battle) return { state: challenge_prize.void }
    // Removed before settling, so a repeated request finds nothing. It is gone also when settle
    // then refuses for want of energy.
    own.list = own.list.filter((each) => each !== battle)
    const settled = settle(visit, battle)
    if (!settled) return { state: challenge_prize.tired }
    const { run, stage, score, hp, won } = settled
    // The last row that she qualifies for counts, so the table has to be in rising order of stars.
    // With rows for 0, 5 and 10, seven awakenings give the one for 5.
    const drop = rows('ACTZUDUIAWAKEDROP').findLast(
      ({ stage_id, hero_awake_star }) =>
        stage_id === stage.id && hero_awake_star <= awakenings(visit.player, variant_of(run.act_id)),
    )
    // The main awards depend on the life left, so a defeat can bring some too. The awakening drop
    // and the supply prize need a victory.
    return {
      state: challenge_prize.done,
      stage_id: stage.id,
      use_energy: stage.cost,
      num: won ? 1 : 0,
      score,
      hp,
      is_kill: Number(won),
      userState: Number(won && battle.leads),
      awards: give(visit, prize_of(battle), 'add'),
      ex_awards: won && drop ? give(visit, drop.award, 'add') : [],
      supply_award: won && has_supply(visit, run) ? give(visit, SUPPLY_PRIZE, 'add') : [],
    }
  },

  CS_ZDTZ_ITEM({ item_id, type, act_id }, visit) {
    const run = challenge_run(visit, act_id)
    const id = Number(item_id)
    const use = Number(type)
    const room = room_of_challenge(visit)
    const seat = room?.seats.find(({ user_id }) => user_id === visit.player.user_id)
    // A type of 0 is valid and withdraws the choice; fractions, negative numbers and unreadable
    // values are refused.
    if (!run || !is_battle_item(id) || !Number.isInteger(use) || use < 0) return { state: item_choice.bad }
    // Who has said she is ready may not change her items any more, except the owner of the room.
    if (seat?.ready && room && owner_of(room) !== visit.player.user_id) return { state: item_choice.ready }
    // One in the bag is enough to choose it. Nothing is taken here; that happens when settle uses
    // up the choice.
    if (use && !(bag(visit.player)[id] ?? 0)) return { state: item_choice.short, item_id: id }
    choose_item(run, id, use)
    return { state: item_choice.done, item_id: id, type: use }
  },

  CS_ZDTZ_AWARD({ task_id, act_id }, visit) {
    const run = challenge_run(visit, act_id)
    if (!run) return { state: challenge_claim.bad }
    if (!has_supply(visit, run)) return { state: challenge_claim.no_supply }
    const progress = task_progress(run)
    const tasks = rows('ACTZUDUISUPPLYTASK')
      .filter(({ act_open_id }) => act_open_id === run.id)
      .map(({ id, type, stage_id, num: need, award }) => {
        // Progress has no row for a stage she has not fought, which counts as 0.
        const now = progress.find((each) => each.type === type && each.stage_id === stage_id)?.num ?? 0
        return { id, need, now, award }
      })
    const { outcome, awards: given } = claim(visit, tasks, kept(run).claimed, task_id)
    // Every outcome other than done is answered as too early, whatever the reason was.
    return { state: outcome === 'done' ? challenge_claim.done : challenge_claim.early, awards: given }
  },

  /** Teams stand under the name of who leads them. */
  CS_ZDTZ_RANK({ act_id }, visit) {
    const run = challenge_run(visit, act_id)
    if (!run) return { state: plain_outcome.refused }
    const board = { best: BEST, places: PLACES, across: true, during: run }
    // The start is part of the board's name, so a later run with the same id begins with an empty
    // ranking.
    const { rows: listed } = ranking(visit, `challenge ${run.id} ${run.start}`, kept(run).score, board)
    // Fields are renamed for this list: point becomes score, and the avatar is split into picture
    // and frame. The three names with an underscore are picked out only to keep them from the
    // answer.
    const user_rank = listed.map(
      ({ avatar, point: score, xlv: _rank, union_id: _, gonghui_name: _guild, ...entry }) => ({
        ...entry,
        score,
        avatar: [avatar].flat()[0],
        frame_id: [avatar].flat()[1] ?? 0,
        helper_info: mates_of(visit.world, entry.user_id),
      }),
    )
    return { state: plain_outcome.done, user_rank }
  },
}
