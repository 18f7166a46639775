/** Who teaches whom, the homework of a day, and what masters and apprentices ask of each other. */

import { LEAST_LEVEL, MOST_APPRENTICES, school_role } from '#social/state/schools'
import { DAY } from './calendar'
import { day_of } from './daily'
import { type Deed, deeds } from './deeds'
import { heroes } from './handlers/heroes'
import { household } from './household'
import { manner, player_of, shuffled } from './others'
import { level } from './profile'
import { rows } from './rows'
import { corner, type Player, shared, type World } from './World'

/** A day's homework: what she had done of each task before it was assigned, by id. */
interface Homework {
  day: number
  time: number
  before: Record<string, number>
  handed_in: number[]
}

export interface Bond {
  master: number
  student: number
  since: number
  homework?: Homework
  /** The master wants these tasks to be proposed again. */
  remembered?: number[]
  /** The day on which the master has taught last. */
  taught?: number
}

/** `learn`: to become the other's apprentice; `teach`: her master. */
export interface Plea {
  kind: 'learn' | 'teach' | 'graduate' | 'part'
  from: number
  to: number
  time: number
}

export interface Notice {
  user_id: number
  kind: 'learn' | 'teach'
  time: number
}

/** A plea and a notice lapse after so many seconds, and a bond that ended keeps her apart so long. */
export const PLEA_TIME = 3 * DAY
export const PAUSE = DAY
const DAWN = 5
const HOMEWORK_OF_RESIDENTS = 3
const TIME_FOR_A_TASK = 600

export const schools = shared('schools', () => ({ bonds: [] as Bond[], pleas: [] as Plea[], notices: [] as Notice[] }))

/** When her last bond has ended before its time. */
export const parted = corner('school_parted', () => ({ time: 0 }))

export const bond_of_student = (world: World, { user_id }: Player): Bond | undefined =>
  schools(world).bonds.find(({ student }) => student === user_id)

export const bonds_of_master = (world: World, { user_id }: Player): Bond[] =>
  schools(world).bonds.filter(({ master }) => master === user_id)

export const bond_between = (world: World, a: Player, b: Player): Bond | undefined =>
  schools(world).bonds.find(({ master, student }) => [a, b].every(({ user_id }) => [master, student].includes(user_id)))

/** What the other one is to her, as profiles and lists tell it. */
export function relation_flag(world: World, player: Player, other: Player): school_role {
  const bond = bond_between(world, player, other)
  if (!bond) return school_role.none
  return bond.master === other.user_id ? school_role.master : school_role.apprentice
}

export const is_full_school = (world: World, master: Player): boolean =>
  manner(master) === 'full' || bonds_of_master(world, master).length >= MOST_APPRENTICES

export const has_parted = (player: Player, now: number): boolean => parted(player).time + PAUSE > now

/** Why these two cannot become master and apprentice, if anything hinders them. */
export function hindrance(world: World, student: Player, master: Player, now: number) {
  if (level(student) < LEAST_LEVEL.apprentice) return 'young'
  if (level(master) < LEAST_LEVEL.master) return 'inexperienced'
  if (bond_of_student(world, student)) return 'taken'
  if (bond_of_student(world, master)) return 'unfinished'
  if (bonds_of_master(world, student).length) return 'teaches'
  if (is_full_school(world, master)) return 'full'
  if (level(student) >= level(master)) return 'equal'
  return has_parted(student, now) ? 'parted' : undefined
}
export type Hindrance = NonNullable<ReturnType<typeof hindrance>>

export function enrol(world: World, student: Player, master: Player, now: number): Bond {
  const all = schools(world)
  const bond = { master: master.user_id, student: student.user_id, since: now }
  all.bonds.push(bond)
  all.pleas = all.pleas.filter(({ kind, from, to }) => {
    const wishes = kind === 'learn' ? from : to
    return !(['learn', 'teach'].includes(kind) && wishes === student.user_id)
  })
  all.notices = all.notices.filter(({ user_id }) => user_id !== student.user_id)
  return bond
}

/** The bond and all that was asked about it are gone. */
export function dissolve(world: World, bond: Bond): void {
  const all = schools(world)
  const ids = [bond.master, bond.student]
  all.bonds = all.bonds.filter((each) => each !== bond)
  all.pleas = all.pleas.filter(({ from, to }) => !(ids.includes(from) && ids.includes(to)))
}

export const find_plea = (world: World, kind: Plea['kind'], from: Player, to: Player, now: number): Plea | undefined =>
  schools(world).pleas.find(
    (plea) => plea.kind === kind && plea.from === from.user_id && plea.to === to.user_id && now < plea.time + PLEA_TIME,
  )

export function plead(world: World, plea: Plea): void {
  const all = schools(world)
  all.pleas = all.pleas.filter(({ time }) => plea.time < time + PLEA_TIME)
  all.pleas.push(plea)
}

export function withdraw(world: World, plea: Plea): void {
  schools(world).pleas = schools(world).pleas.filter((each) => each !== plea)
}

// Homework

const counted =
  (kind: Deed) =>
  (player: Player): number =>
    deeds(player, kind)
const sum = (numbers: readonly number[]): number => numbers.reduce((all, each) => all + each, 0)

/** How much she has done of each kind of work, ever. */
const MEASURES: Readonly<Record<string, (player: Player) => number>> = {
  CommonTasks: (player) => deeds(player, 'fuben1') - deeds(player, 'fuben2'),
  EliteTasks: counted('fuben2'),
  Competitive: counted('jjc'),
  UpRank: (player) => sum(heroes(player).map(({ quality }) => Number(quality) || 0)),
  NewHero: (player) => heroes(player).length,
  UpHeroLevel: counted('level_up'),
  UpSkillLevel: counted('skill_up'),
  UpStars: counted('star_up'),
  addseal: counted('seal_up'),
  addblood: counted('lingxi'),
  UpQueenLevel: level,
  MasterBattle: counted('spar'),
  bookroom: counted('lesson'),
  flowergo: counted('flowers'),
  getson: counted('birth'),
  getwife: (player) => household(player).consorts.length,
  visitation: counted('fz_sq'),
  hibiscus: counted('hibiscus'),
  puppet: counted('jz_pp'),
  trial: counted('jz_trial'),
}

/** What residents assign: it can be done any day. */
const EVERYDAY = ['CommonTasks', 'UpHeroLevel', 'UpSkillLevel', 'visitation', 'MasterBattle']

const task_of = (id: number) => rows('MASTERTASK').find((row) => row.id === id)
const done_of = (player: Player, id: number): number => MEASURES[task_of(id)?.tasktype ?? '']?.(player) ?? 0

export function assign(bond: Bond, student: Player, ids: readonly number[], now: number): void {
  const before = Object.fromEntries(ids.map((id) => [id, done_of(student, id)]))
  bond.homework = { day: day_of({ now }, DAWN), time: now, before, handed_in: [] }
}

/** Today's homework. Residents assign and do it by themselves. */
export function homework(world: World, bond: Bond, now: number): Homework | undefined {
  const master = player_of(world, bond.master)
  const student = player_of(world, bond.student)
  const today = day_of({ now }, DAWN)
  if (!master || !student) return undefined
  if (bond.homework?.day !== today) {
    delete bond.homework
    if (!manner(master)) return undefined
    const usual = rows('MASTERTASK').filter(({ tasktype }) => EVERYDAY.includes(tasktype))
    const chosen = shuffled(usual, today + student.user_id).slice(0, HOMEWORK_OF_RESIDENTS)
    assign(
      bond,
      student,
      chosen.map(({ id }) => id),
      now,
    )
  }
  const work = bond.homework
  if (work && manner(student)) {
    const ids = Object.keys(work.before).map(Number)
    work.handed_in = ids.slice(0, Math.floor((now - work.time) / TIME_FOR_A_TASK))
  }
  return work
}

/** How far she is with a task of her homework. */
export function progress(student: Player, work: Homework, id: number): number {
  if (manner(student)) return work.handed_in.includes(id) ? (task_of(id)?.num ?? 0) : 0
  return Math.max(0, done_of(student, id) - (work.before[id] ?? 0))
}
