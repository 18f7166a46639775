/** The trial of the duel season as her screens know it, by what the server tells of it. */
import type { Told } from '#core/names/messages'
import type { SentBoons, SentDuelRival } from '#core/names/messages/arena'
import type { Counts } from '#core/names/messages/fields'

export interface DuelTrial {
  /** With which her hero fights. */
  power: number
  /** What he has left, in percent, and the energy that he brings into the next duel. */
  hp: number
  anger: number
  /** Revivals of today. */
  revived: number
  /** Points. */
  num: number
  /** On the way to the next boon. */
  boon: number
  /** Levels of the boons, by their kinds. */
  boons: Counts
  /** Kinds of which she has to choose one now. */
  offer: readonly number[]
  rivals: readonly DuelRival[]
  /** The most that he has done to the boss, and battles against it today. */
  best: number
  fought: number
}

/** An opponent with the same hero. */
export interface DuelRival extends Omit<SentDuelRival, 'state' | 'anger' | 'frame_id'> {
  /** What he has left, in percent. */
  state: number
  anger: number
  /** Stars of his forms. */
  forms: readonly number[]
}

export const NOTHING: DuelTrial = {
  power: 0,
  hp: 0,
  anger: 0,
  revived: 0,
  num: 0,
  boon: 0,
  boons: {},
  offer: [],
  rivals: [],
  best: 0,
  fought: 0,
}

const rival_of = (sent: SentDuelRival): DuelRival => ({
  ...sent,
  state: Number(sent.state) || 0,
  anger: Number(sent.anger) || 0,
  forms: [sent.hero_form1, sent.hero_form2, sent.hero_form3].map((stars) => stars ?? 0),
})

const offered = (boons: SentBoons = []): number[] => boons.map((boon) => (typeof boon === 'number' ? boon : boon.type))

export function entered(trial: DuelTrial, reply: Told<'SC_DX_MAIN'>): DuelTrial {
  const { personData: own, pvp_inf = [], myXjDamage = 0, xJNum = 0 } = reply
  if (!own) return trial
  return {
    power: own.zhanli,
    hp: Number(own.hp) || 0,
    anger: Number(own.anger) || 0,
    revived: own.revive_num ?? 0,
    num: own.num ?? 0,
    boon: own.add_num ?? 0,
    boons: own.add_data ?? {},
    offer: offered(own.att_type),
    rivals: pvp_inf.map(rival_of),
    best: myXjDamage,
    fought: xJNum,
  }
}

/** She has chosen a boon. */
export const blessed = (trial: DuelTrial, { update }: Told<'SC_DX_BUFF'>): DuelTrial =>
  update
    ? { ...trial, boon: update.add_num ?? 0, boons: update.add_data ?? {}, offer: offered(update.att_type) }
    : trial

export const revived = (trial: DuelTrial, { update }: Told<'SC_DX_FH'>): DuelTrial =>
  update ? { ...trial, revived: update.revive_num, hp: Number(update.hp) || 0 } : trial

/** A duel is over. An answer that names no new sums leaves hers as they are. */
export function duelled(trial: DuelTrial, reply: Told<'SC_DX_JS'>): DuelTrial {
  const { pvp_id, self_hp, other_hp, toAnger, get_num = trial.boon, update } = reply
  if (!pvp_id) return trial
  const hurt = (rival: DuelRival): DuelRival => ({
    ...rival,
    state: Number(other_hp) || 0,
    anger: Number(toAnger) || 0,
  })
  return {
    ...trial,
    hp: Number(self_hp) || 0,
    boon: update?.add_num || get_num,
    rivals: trial.rivals.map((rival) => (rival.id === pvp_id ? hurt(rival) : rival)),
    ...(update && { num: update.num, offer: offered(update.att_type), anger: Number(update.anger) || 0 }),
  }
}

/** He has fought the boss so many times. */
export const boss_fought = (trial: DuelTrial, damage: number, times: number): DuelTrial => ({
  ...trial,
  best: Math.max(trial.best, damage),
  fought: trial.fought + times,
})
