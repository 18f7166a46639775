/*
 * Runs the bond between master and apprentice: finding one another, asking, accepting, daily
 * homework and lessons, and parting or graduating. Bonds, pleas and notices live in the school
 * state of the world, so both partners see the same ones. Most changes start as a plea from one
 * player to another, and `consent` turns a plea into a new bond, a parting or a graduation.
 * Residents have nobody to answer for them, so `catch_up` does it whenever she opens a school view
 * that calls it. The tables in the middle translate one set of hindrances into different answers,
 * depending on who asked and who is told.
 */
import { gold } from '#core/growth/cost'
import type { Num, Said } from '#core/names/messages/fields'
import type { Apprentice, BoardEntry, MasterEntry, SchoolPlea } from '#core/names/messages/social'
import { plain_outcome } from '#core/names/outcomes'
import {
  apprentice_notice,
  forced_parting,
  graduating,
  homework_giving,
  homework_look,
  homework_return,
  master_notice,
  school_answer,
  school_board,
  school_bond_look,
  school_parting,
  school_request,
  school_requests_look,
  sparring,
  teaching,
} from '#social/state/outcomes'
import {
  FEAST_PRICE,
  FORCED_PRICE,
  find_mode,
  GRADUATION_AWARDS,
  GRADUATION_LEVEL,
  graduation,
  LEAST_LEVEL,
  school_role,
  verdict,
} from '#social/state/schools'
import { starting } from '../accounts'
import { DAY } from '../calendar'
import { daily, day_of } from '../daily'
import { deed } from '../deeds'
import type { Handlers, Visit } from '../define'
import type { Dots } from '../dots'
import { combat, last_login, portrait } from '../faces'
import { give, take } from '../give'
import { everybody, is_resident, manner, player_of, shuffled } from '../others'
import { level } from '../profile'
import { rows } from '../rows'
import {
  assign,
  type Bond,
  bond_between,
  bond_of_student,
  bonds_of_master,
  dissolve,
  enrol,
  find_plea,
  type Hindrance,
  has_parted,
  hindrance,
  homework,
  is_full_school,
  type Notice,
  PLEA_TIME,
  type Plea,
  parted,
  plead,
  progress,
  schools,
  withdraw,
} from '../schools'
import { corner, type Player } from '../World'
import { send_mail } from './mail'
import { outfit } from './wardrobe'

/** Residents on a board, and how long somebody must be away to be left without her consent. */
const ON_BOARD = 12
/**
 * Measured against the partner's last login in `CS_SHITU_QIANGZHIJIECHU`.
 */
const AWAY = 3 * DAY
/** Nobody graduates sooner: a school of graduates alone would live on their gifts. */
const LEAST_LEARNING = 7 * DAY
/**
 * Handed to `day_of` both when a lesson is recorded and when it is looked up. The two must agree,
 * or the count of one lesson a day breaks.
 */
const DAWN = 5
/** Tasks of a day's homework. */
const MOST_TASKS = 5
/**
 * The mail that a lesson sends; the master's name is added as its sender.
 */
const LESSON = { title: '师父传授', text: '徒弟收好。\n这是今日的课。学不会也不要紧，为师当年也没学会。' }
const LESSON_AWARD = '4#901#5|4#902#2'

const seen_in_school = (player: Player) => ({ ...portrait(player), last_login: last_login(player) })

/** A veteran has apprentices from the beginning: one may graduate, and one asks to part. */
const settled = corner('school_settled', () => ({ done: false }))

/**
 * Sets up the school of a player once. The flag is set before the work, so a second call does
 * nothing even if no suitable resident was found.
 */
function settle({ world, player, now }: Visit): void {
  if (settled(player).done) return
  settled(player).done = true
  const students = starting(player, { fresh: 0, veteran: 2 })
  const others = shuffled(everybody(world, player.sid), player.user_id)
  // Every resident in the pair must be willing, and `hindrance` must find nothing. The player
  // herself is exempt from the first test, since her manner does not matter.
  const fits = (student: Player, master: Player): boolean =>
    [student, master].every((each) => each === player || manner(each) === 'willing') &&
    !hindrance(world, student, master, now)
  const find = (fit: (other: Player) => boolean) => others.find(fit)
  for (let place = 0; place < students; place++) {
    // The comparison is made before the `===`. For place 0 the student must have reached the
    // graduation level, for place 1 she must still be below it.
    const student = find((other) => fits(other, player) && level(other) >= GRADUATION_LEVEL === !place)
    // Without a fitting resident this place stays empty, and the other one is still tried.
    if (!student) continue
    const bond = enrol(world, student, player, now)
    // Moves the start back by 9 days for the first and 18 for the second. Both lie beyond
    // `LEAST_LEARNING`, so the first can graduate at once.
    bond.since -= (place + 1) * 9 * DAY
    // The first apprentice asks to graduate, the second to part.
    plead(world, { kind: place ? 'part' : 'graduate', from: student.user_id, to: player.user_id, time: now })
  }
  const played = starting(player, { fresh: false, played: true })
  // Runs after the apprentices are enrolled, so `hindrance` already reckons with them. Somebody
  // who has asked before is passed over.
  const student = played && find((other) => fits(other, player) && !find_plea(world, 'learn', other, player, now))
  const master = played && find((other) => fits(player, other))
  // Earlier times let these pleas look as if they had been waiting for a while.
  if (student) plead(world, { kind: 'learn', from: student.user_id, to: player.user_id, time: now - 1800 })
  if (master) plead(world, { kind: 'teach', from: master.user_id, to: player.user_id, time: now - 7200 })
}

/**
 * Kept per day. It is set only when a resident has really answered her notice.
 */
const answered = daily('school_notice', () => ({ done: false }))

/** Residents answer what she has asked, and each day one of them answers her notice. */
function catch_up(visit: Visit): void {
  const { world, player, now } = visit
  settle(visit)
  // `filter` makes a new list, so withdrawing pleas inside the loop does not disturb it.
  for (const plea of schools(world).pleas.filter(({ from }) => from === player.user_id)) {
    const other = player_of(world, plea.to)
    // A resident who is neither willing nor unwilling gives no answer, and the plea stays open.
    const way = other && manner(other)
    if (way === 'unwilling') withdraw(world, plea)
    else if (other && way === 'willing') consent(visit, plea, player, other)
  }
  const notice = schools(world).notices.find(({ user_id }) => user_id === player.user_id)
  if (!notice || answered(visit).done) return
  const fits = (other: Player): boolean => {
    // `hindrance` takes the student first and the master second, so the pair is turned round
    // according to the notice.
    const pair = notice.kind === 'learn' ? ([player, other] as const) : ([other, player] as const)
    return manner(other) === 'willing' && !hindrance(world, ...pair, now)
  }
  // The day goes into the shuffle, so a different resident may come first on another day.
  const other = shuffled(everybody(world, player.sid), day_of(visit)).find(fits)
  // The flag is still unset here, so a later call on the same day tries again.
  if (!other) return
  answered(visit).done = true
  // A notice to learn is answered by an offer to teach, and the other way round.
  const kind = notice.kind === 'learn' ? 'teach' : 'learn'
  plead(world, { kind, from: other.user_id, to: player.user_id, time: now })
}

/** Does what was asked, if it still can be done. */
function consent(visit: Visit, plea: Plea, from: Player, to: Player): Hindrance | 'gone' | undefined {
  const { world, now } = visit
  // The plea is used up whatever comes of it, including when the bond turns out to be impossible.
  withdraw(world, plea)
  if (plea.kind === 'learn' || plea.kind === 'teach') {
    const [student, master] = plea.kind === 'learn' ? [from, to] : [to, from]
    // Checked again although it was checked when the plea was made, because either side may have
    // found somebody else since.
    const reason = hindrance(world, student, master, now)
    if (!reason) enrol(world, student, master, now)
    return reason
  }
  // The bond may have ended while the plea was waiting.
  const bond = bond_between(world, from, to)
  if (!bond) return 'gone'
  if (plea.kind === 'part') part(visit, bond)
  else graduate(visit, bond, graduation.plain)
  return undefined
}

/**
 * Ends a bond and notes the time for both players, which is what sets a parting apart from a
 * graduation: `graduate` leaves no such mark on them.
 */
function part({ world, now }: Visit, bond: Bond): void {
  dissolve(world, bond)
  for (const id of [bond.master, bond.student]) {
    const player = player_of(world, id)
    if (player) parted(player).time = now
  }
}

function graduate(visit: Visit, bond: Bond, grade: graduation): void {
  const award = GRADUATION_AWARDS[grade]
  // The players are looked up one by one, and each mail goes out only if its receiver was found.
  // Both receive the same award, set by the grade.
  const [master, student] = [bond.master, bond.student].map((id) => player_of(visit.world, id))
  dissolve(visit.world, bond)
  if (master) send_mail(master, { title: '桃李出师', text: `${student?.name}今日出师，特备谢师礼。`, award })
  if (student) send_mail(student, { title: '学成出师', text: `${master?.name}送到门口，又叫住，塞来一份礼。`, award })
}

/**
 * A player with a master sees the apprentice's view: the master and everybody who learns from the
 * same one, herself included, ranked from the highest level. With levels 50, 70 and 60 the ranks
 * are 3, 1 and 2. Without a master she sees her own apprentices instead.
 */
function school_of(visit: Visit) {
  const { world, player } = visit
  const bond = bond_of_student(world, player)
  const master = bond && player_of(world, bond.master)
  if (bond && master) {
    const mates = bonds_of_master(world, master)
      .flatMap((each) => player_of(world, each.student) ?? [])
      .sort((a, b) => level(b) - level(a))
      .map((mate, place) => ({ ...seen_in_school(mate), rank_id: place + 1 }))
    const data: MasterEntry = { master_id: master.user_id, master_name: master.name }
    return { state: school_role.apprentice, data, data_bro: mates }
  }
  // An apprentice who cannot be found is left out. `is_remember` is 1 when homework is remembered
  // for that bond.
  const data = bonds_of_master(world, player).flatMap((each): Apprentice | [] => {
    const student = player_of(world, each.student)
    if (!student) return []
    const { user_id: stu_id, ...seen } = seen_in_school(student)
    return { ...seen, stu_id, is_remember: Number(!!each.remembered) }
  })
  return { state: data.length ? school_role.master : school_role.none, data }
}

/**
 * A plea lapses when `PLEA_TIME` has passed, at the exact moment and not after it. Lapsed ones are
 * skipped here, not removed.
 */
const open_pleas = ({ world, player, now }: Visit): Plea[] =>
  schools(world).pleas.filter(({ to, time }) => to === player.user_id && now < time + PLEA_TIME)

function pleas_of(visit: Visit) {
  // `flag` is 0 for the first kind and 1 for the second, so a wish to learn has 1 and an offer to
  // teach 0. `apply_id` is the asker's player id, with which `CS_SHITU_SHENGQINEND` finds the plea
  // again.
  const listed = (first: Plea['kind'], second: Plea['kind']) =>
    open_pleas(visit).flatMap(({ kind, from, time }): SchoolPlea | [] => {
      const other = player_of(visit.world, from)
      if (!other || ![first, second].includes(kind)) return []
      return { ...seen_in_school(other), apply_id: from, flag: Number(kind === second), time }
    })
  const result_apply = listed('teach', 'learn')
  const result_relieve = listed('graduate', 'part')
  const told = result_apply.length + result_relieve.length > 0
  return { state: told ? school_requests_look.told : school_requests_look.nothing, result_apply, result_relieve }
}

/** Who offers to teach, or wants to learn: members by their notices, and some residents. */
function board(visit: Visit, mode: number): Player[] {
  const { world, player, now } = visit
  const kind: Notice['kind'] = mode === find_mode.masters ? 'teach' : 'learn'
  // Notices run out after the same time as pleas.
  const posted = schools(world).notices.filter((notice) => notice.kind === kind && now < notice.time + PLEA_TIME)
  const named = posted.flatMap(({ user_id }) => player_of(world, user_id) ?? [])
  const suits = (other: Player): boolean => {
    // Only residents are proposed without a notice, and not those who already share a bond with
    // her.
    if (!is_resident(other) || bond_between(world, player, other)) return false
    // A master must be at least at her level and at the least level for teaching; an apprentice
    // must be below her. At her level of 40, a resident of 40 can appear as a master but not as an
    // apprentice.
    return kind === 'teach'
      ? level(other) >= Math.max(LEAST_LEVEL.master, level(player)) && !bond_of_student(world, other)
      : level(other) >= LEAST_LEVEL.apprentice && level(other) < level(player) && !bond_of_student(world, other)
  }
  // The day and her id go into the shuffle, so her selection can change from day to day and differ
  // from other players'.
  const settled_here = shuffled(everybody(world, player.sid).filter(suits), day_of(visit) + player.user_id)
  // The cut to `ON_BOARD` applies to residents alone, so all posted notices stay visible. She is
  // taken out at the end, as her own notice may be among them.
  return [...named, ...settled_here.slice(0, ON_BOARD)].filter((other) => other !== player)
}

const board_of = (mode: number) => (mode === find_mode.masters ? school_board.masters : school_board.apprentices)
/**
 * The type arrives from the request, perhaps as text, and is compared as a number.
 */
const is_mode = (type: Num): boolean => [find_mode.masters, find_mode.apprentices].includes(Number(type))

function entry(visit: Visit, mode: number, other: Player): BoardEntry {
  // On the masters' board she would be the one to learn. `apply` is 1 when she has already asked
  // that player for this.
  const kind = mode === find_mode.masters ? 'learn' : 'teach'
  return { ...seen_in_school(other), apply: Number(!!find_plea(visit.world, kind, visit.player, other, visit.now)) }
}

/** What refuses her as an apprentice, and as a master. */
const REFUSALS: Record<'learn' | 'teach', Record<Hindrance, Said<typeof school_request>>> = {
  learn: {
    young: school_request.own_level_to_learn,
    inexperienced: school_request.low_level,
    taken: school_request.own_master,
    unfinished: school_request.gone,
    teaches: school_request.own_master,
    full: school_request.full,
    equal: school_request.own_level_too_high,
    parted: school_request.own_parted,
  },
  teach: {
    young: school_request.low_level,
    inexperienced: school_request.own_level_to_teach,
    taken: school_request.taken,
    unfinished: school_request.gone,
    teaches: school_request.bad,
    full: school_request.own_full,
    equal: school_request.level_too_high,
    parted: school_request.parted,
  },
}
type Verdict = Said<typeof school_answer>
/** The same when she accepts somebody's plea: who wanted to learn from her, and who wanted to teach her. */
const VERDICTS: Record<'learn' | 'teach', Record<Hindrance, Verdict>> = {
  learn: {
    young: school_answer.low_level,
    inexperienced: school_answer.own_low_level,
    taken: school_answer.taken,
    unfinished: school_answer.nobody,
    teaches: school_answer.learner_gone,
    full: school_answer.own_full,
    equal: school_answer.low_level_26,
    parted: school_answer.learner_parted,
  },
  teach: {
    young: school_answer.own_low_level,
    inexperienced: school_answer.low_level_26,
    taken: school_answer.own_master,
    unfinished: school_answer.teacher_gone,
    teaches: school_answer.own_master,
    full: school_answer.full,
    equal: school_answer.low_level_26,
    parted: school_answer.own_parted,
  },
}
/**
 * Told to the one who accepts, so a plea to learn ends with her having an apprentice.
 */
const ACCEPTED: Record<Plea['kind'], Verdict> = {
  learn: school_answer.has_apprentice,
  teach: school_answer.has_master,
  graduate: school_answer.graduated,
  part: school_answer.parted,
}
const REFUSED: Record<Plea['kind'], Verdict> = {
  learn: school_answer.learner_declined,
  teach: school_answer.teacher_declined,
  graduate: school_answer.graduation_declined,
  part: school_answer.parting_declined,
}
/**
 * Used when the asker is no longer found, or the bond or plea is.
 */
const GONE: Record<Plea['kind'], Verdict> = {
  learn: school_answer.learner_gone,
  teach: school_answer.teacher_gone,
  graduate: school_answer.graduation_gone,
  part: school_answer.parting_gone,
}
/**
 * Numbers that the client sends for its four lists. Any other number gives no kind and is answered
 * with `bad`.
 */
const LISTS: Readonly<Record<string, Plea['kind']>> = { 5: 'teach', 6: 'learn', 7: 'graduate', 8: 'part' }

function judge(visit: Visit, plea: Plea, accepts: boolean): Verdict {
  const { world, player } = visit
  const { kind } = plea
  const other = player_of(world, plea.from)
  // A refusal and a vanished asker both end here, and the plea is removed by hand because
  // `consent` is not reached.
  if (!accepts || !other) {
    withdraw(world, plea)
    return accepts ? GONE[kind] : REFUSED[kind]
  }
  const reason = consent(visit, plea, other, player)
  if (!reason) return ACCEPTED[kind]
  // For graduating and parting the only failure is a missing bond. Testing their kinds also leaves
  // `VERDICTS` with just the two kinds it has rows for.
  return reason === 'gone' || kind === 'graduate' || kind === 'part' ? GONE[kind] : VERDICTS[kind][reason]
}

/** Everybody who wants to learn, or the first who can teach her. */
function judge_all(visit: Visit, kind: 'learn' | 'teach'): Verdict {
  // Works through the pleas in order, and each bond made can hinder the next plea. For offers to
  // teach, one success is therefore enough, and the rest are still judged and withdrawn.
  const states = open_pleas(visit)
    .filter((plea) => plea.kind === kind)
    .map((plea) => judge(visit, plea, true))
  // One success counts for the whole. Otherwise the first reason is told, or `bad` if there was no
  // plea.
  return states.includes(ACCEPTED[kind]) ? ACCEPTED[kind] : (states[0] ?? school_answer.bad)
}

/** Her bond with that player. */
function bond_with({ world, player }: Visit, id: Num) {
  // Finds the bond whichever of the two is the master. Callers for whom it matters compare
  // `bond.master` themselves.
  const other = player_of(world, id)
  const bond = other && bond_between(world, player, other)
  return bond && { bond, other }
}

/** Puts up her notice, unless she has one. */
function publish(visit: Visit, kind: Notice['kind']): 'twice' | 'done' {
  const { world, player, now } = visit
  const all = schools(world)
  // A notice that has run out does not block a new one; it is replaced below, so each player has
  // one at most.
  if (all.notices.some(({ user_id, time }) => user_id === player.user_id && now < time + PLEA_TIME)) return 'twice'
  all.notices = [
    ...all.notices.filter(({ user_id }) => user_id !== player.user_id),
    { user_id: player.user_id, kind, time: now },
  ]
  return 'done'
}

export const dots: Dots = {
  risk_gzjian_shenqing(visit) {
    // Must come first, since it can add the very plea that lights the dot.
    catch_up(visit)
    return open_pleas(visit).length > 0
  },
}

export const handlers: Handlers = {
  CS_SHITU_DATA(_, visit) {
    catch_up(visit)
    return school_of(visit)
  },

  CS_SHITU_SHENGQIN(_, visit) {
    catch_up(visit)
    return pleas_of(visit)
  },

  CS_SHITU_BSSTINFO({ type }, visit) {
    // An unknown type shows the masters' board, while the search in `CS_SHITU_FIND` finds nobody
    // for it.
    const mode = is_mode(type) ? Number(type) : find_mode.masters
    const data = board(visit, mode).map((other) => entry(visit, mode, other))
    return { state: board_of(mode), data }
  },

  CS_SHITU_FIND({ type, content }, visit) {
    const mode = Number(type)
    const everyone = is_mode(type) ? everybody(visit.world, visit.player.sid) : []
    // Searches by the exact player id, among players of her own server, and leaves herself out.
    const found = everyone.filter((other) => other.user_id === Number(content) && other !== visit.player)
    const data = found.map((other) => entry(visit, mode, other))
    return { state: data.length ? board_of(mode) : school_board.nobody, data }
  },

  CS_SHITU_BAISHIFABU(_, visit) {
    const { world, player, now } = visit
    if (level(player) < LEAST_LEVEL.apprentice) return { state: apprentice_notice.low_level }
    // Having an apprentice bars her from seeking a master just as having a master does.
    if (bond_of_student(world, player) || bonds_of_master(world, player).length)
      return { state: apprentice_notice.taken }
    if (has_parted(player, now)) return { state: apprentice_notice.parted }
    return { state: apprentice_notice[publish(visit, 'learn')] }
  },

  CS_SHITU_SHOUTUFABU(_, visit) {
    const { world, player, now } = visit
    if (level(player) < LEAST_LEVEL.master) return { state: master_notice.low_level }
    if (is_full_school(world, player)) return { state: master_notice.full }
    if (bond_of_student(world, player)) return { state: master_notice.unfinished }
    if (has_parted(player, now)) return { state: master_notice.parted }
    return { state: master_notice[publish(visit, 'teach')] }
  },

  CS_SHITU_BSSTEND({ type, id }, visit) {
    const { world, player, now } = visit
    const other = player_of(world, id)
    if (!other || !is_mode(type)) return { state: school_request.gone }
    if (other === player) return { state: school_request.herself }
    // Schools do not reach across servers, so a player from another one counts as not found.
    if (other.sid !== player.sid) return { state: school_request.nobody }
    const learns = Number(type) === find_mode.masters
    const kind = learns ? 'learn' : 'teach'
    if (find_plea(world, kind, player, other, now)) return { state: school_request.twice }
    // The student goes first, so the two are swapped when she offers to teach. The reason is then
    // read from the table for her role.
    const reason = learns ? hindrance(world, player, other, now) : hindrance(world, other, player, now)
    if (reason) return { state: REFUSALS[kind][reason] }
    plead(world, { kind, from: player.user_id, to: other.user_id, time: now })
    return { state: learns ? school_request.asked_to_learn : school_request.asked_to_teach, id: other.user_id }
  },

  CS_SHITU_SHENGQINEND({ type, apply_id, list }, visit) {
    const way = Number(type)
    const kind = LISTS[String(list)]
    // Searched among open pleas only, so one that has run out is answered from `GONE`.
    const plea = open_pleas(visit).find((each) => each.kind === kind && each.from === Number(apply_id))
    const state =
      way === verdict.all_apprentices
        ? judge_all(visit, 'learn')
        : way === verdict.all_masters
          ? judge_all(visit, 'teach')
          : !kind
            ? school_answer.bad
            : plea
              ? judge(visit, plea, way === verdict.accept)
              : GONE[kind]
    return { state, grade: graduation.plain }
  },

  CS_SHITU_SHITUMAIN({ id }, visit) {
    catch_up(visit)
    const { world, player, now } = visit
    const found = bond_with(visit, id)
    if (!found) return { state: school_bond_look.no_bond }
    const { bond, other } = found
    // There may be no homework at present; the counts below then fall back to 0.
    const work = homework(world, bond, now)
    // Looks only for her own wish to part, and the remaining time counts down to when it lapses.
    const plea = find_plea(world, 'part', player, other, now)
    const data = {
      ...seen_in_school(other),
      id: other.user_id,
      since: bond.since,
      dress: outfit(other),
      remain_time: plea ? plea.time + PLEA_TIME - now : 0,
      done: work?.handed_in.length ?? 0,
      assigned: Object.keys(work?.before ?? {}).length,
      taught: Number(bond.taught === day_of(visit, DAWN)),
    }
    return { state: school_bond_look.told, data }
  },

  CS_SHITU_JIECHU({ id }, visit) {
    const { world, player, now } = visit
    const found = bond_with(visit, id)
    if (!found) return { state: school_parting.no_bond }
    const { bond, other } = found
    // A plea she has already made is not repeated, even if the other has not answered.
    if (find_plea(world, 'part', player, other, now)) return { state: school_parting.twice }
    // If the other has asked to part as well, both agree and the bond ends at once. Otherwise her
    // request is recorded and waits.
    if (!find_plea(world, 'part', other, player, now)) {
      plead(world, { kind: 'part', from: player.user_id, to: other.user_id, time: now })
      return { state: school_parting.asked, id: other.user_id }
    }
    part(visit, bond)
    return { state: school_parting.done, id: other.user_id }
  },

  CS_SHITU_QIANGZHIJIECHU({ id }, visit) {
    const found = bond_with(visit, id)
    if (!found) return { state: forced_parting.no_bond }
    const { bond, other } = found
    // With a limit of 3 days, a partner last seen 2 days ago still has to be asked through
    // `CS_SHITU_JIECHU`.
    if (visit.now - last_login(other) < AWAY) return { state: forced_parting.present }
    // Paid last, when nothing else can refuse her any more.
    if (!take(visit, gold(FORCED_PRICE))) return { state: forced_parting.too_poor }
    part(visit, bond)
    return { state: forced_parting.done }
  },

  /** An apprentice asks for it, a master grants it. */
  CS_SHITU_CHUSHI({ id, grade = graduation.plain }, visit) {
    const { world, player, now } = visit
    const found = bond_with(visit, id)
    if (!found) return { state: graduating.no_bond }
    const { bond, other } = found
    const teaches = bond.master === player.user_id
    // The apprentice's level counts, whoever sends the request, and the bond must be at least 7
    // days old.
    if (level(teaches ? other : player) < GRADUATION_LEVEL || bond.since + LEAST_LEARNING > now)
      return { state: graduating.early }
    // An apprentice can only ask here. When the master accepts that plea, `consent` grants the
    // plain grade.
    if (!teaches) {
      if (find_plea(world, 'graduate', player, other, now)) return { state: graduating.twice }
      plead(world, { kind: 'graduate', from: player.user_id, to: other.user_id, time: now })
      return { state: graduating.asked, to_id: other.user_id }
    }
    // Every grade except the feast is treated as plain, and plain costs nothing.
    const chosen = Number(grade) === graduation.feast ? graduation.feast : graduation.plain
    if (chosen === graduation.feast && !take(visit, gold(FEAST_PRICE))) return { state: graduating.too_poor }
    graduate(visit, bond, chosen)
    return { state: graduating.done, grade: chosen }
  },

  CS_SHITU_CHUANSOU({ id }, visit) {
    const found = bond_with(visit, id)
    const today = day_of(visit, DAWN)
    // Without a bond the left side is undefined, so this refuses strangers and apprentices alike.
    if (found?.bond.master !== visit.player.user_id) return { state: teaching.no_bond }
    if (found.bond.taught === today) return { state: teaching.twice }
    // Marks the day on the bond, so each apprentice can get one lesson a day.
    found.bond.taught = today
    send_mail(found.other, { ...LESSON, sender: visit.player.name, award: LESSON_AWARD })
    return { state: teaching.done }
  },

  CS_SHITU_ZUOYE({ to_id }, visit) {
    const found = bond_with(visit, to_id)
    if (!found) return { state: homework_look.nothing }
    const { bond } = found
    const teaches = bond.master === visit.player.user_id
    // Progress is always the student's, even when the master is looking.
    const student = teaches ? found.other : visit.player
    const work = homework(visit.world, bond, visit.now)
    if (!work) {
      // With no homework set, only the master learns more: the remembered tasks to assign again,
      // or that nothing is assigned.
      if (!teaches) return { state: homework_look.nothing }
      return bond.remembered
        ? { state: homework_look.remembered, assign_tasks: bond.remembered }
        : { state: homework_look.unassigned }
    }
    // Keys of an object are strings, so they are turned back into task ids.
    const assign_tasks = Object.keys(work.before).map(Number)
    const complete_tasks = Object.fromEntries(assign_tasks.map((id) => [id, progress(student, work, id)]))
    return { state: homework_look.told, assign_tasks, submit_tasks: work.handed_in, complete_tasks }
  },

  CS_SHITU_BUHZHIZUOYE({ id, tasks = '', is_remember }, visit) {
    const found = bond_with(visit, id)
    if (found?.bond.master !== visit.player.user_id) return { state: homework_giving.no_bond }
    const { bond, other } = found
    const known = rows('MASTERTASK').map((row) => row.id)
    // Doubles and unknown ids fall away before anything is counted. If 3 and 5 are known,
    // "3|3|5|x" leaves 3 and 5.
    const ids = [...new Set(String(tasks).split('|').map(Number))].filter((task) => known.includes(task))
    // An empty choice gets the same answer as homework that is already running.
    if (!ids.length || homework(visit.world, bond, visit.now)) return { state: homework_giving.twice }
    if (ids.length > MOST_TASKS) return { state: homework_giving.too_many }
    assign(bond, other, ids, visit.now)
    // Remembering concerns the whole school: the tasks are stored on every bond of this master,
    // and without the wish they are cleared from every one.
    for (const each of bonds_of_master(visit.world, visit.player)) {
      if (Number(is_remember)) each.remembered = ids
      else delete each.remembered
    }
    return { state: homework_giving.done }
  },

  CS_SHITU_JIAOZUOYE({ id }, visit) {
    const { world, player, now } = visit
    const bond = bond_of_student(world, player)
    const work = bond && homework(world, bond, now)
    const task = rows('MASTERTASK').find((row) => row.id === Number(id))
    // The task must belong to the present homework before its progress is asked for, and progress
    // must have reached the task's `num`.
    if (!work || !task || !(task.id in work.before) || progress(player, work, task.id) < task.num)
      return { state: homework_return.unfinished }
    if (work.handed_in.includes(task.id)) return { state: homework_return.twice }
    // Noted before the award is given, so handing in the same task again is answered with `twice`.
    work.handed_in.push(task.id)
    give(visit, task.award)
    return { state: homework_return.done }
  },

  CS_SHITU_QIECUO({ id }, visit) {
    const found = bond_with(visit, id)
    if (!found) return { state: sparring.no_bond }
    // Combat data is sent only for a partner on the same server.
    return found.other.sid === visit.player.sid
      ? { state: sparring.done, combatData: combat(found.other) }
      : { state: sparring.elsewhere }
  },

  CS_SHITU_QIECUOEND(_, visit) {
    deed(visit, 'spar')
    return { state: plain_outcome.done }
  },
}
