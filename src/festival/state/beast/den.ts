/**
 * The New Year's beast as her screens know it, by what the server tells of it. An answer tells only what has changed: all else
 * stays, and what follows from it is reckoned here.
 */
import type { Told } from '#core/names/messages'
import type { BeastHero, BeastRecord, BeastSkill, SentBeast } from '#core/names/messages/festival'
import type { Award } from '#core/names/messages/fields'
import { beast_row, boon, only_strengthens, surge_force } from './rules'

export interface Den {
  beast: SentBeast
  /** Absent until she has looked at the beast. */
  hero?: BeastHero
  /** Her blows of today, and the hardest of all. */
  struck: number
  best: number
  /** All blows of her guild. */
  guild_blows: number
  revived: number
  helped: number
  helped_by: number
  energy: number
  /** Levels by kind, and the kinds that she can choose from. */
  boons: Readonly<Record<string, number>>
  offer: readonly number[]
  /** By so many percent her next blow is stronger. */
  surge: number
  /** By hero. */
  skills: Readonly<Record<string, BeastSkill>>
}

export const NOTHING: Den = {
  beast: { level: 1, blood: 0, deadline: 0, inc_id: 0 },
  struck: 0,
  best: 0,
  guild_blows: 0,
  revived: 0,
  helped: 0,
  helped_by: 0,
  energy: 0,
  boons: {},
  offer: [],
  surge: 0,
  skills: {},
}

/** What her own record says now. */
function with_record(den: Den, sent: Partial<BeastRecord>): Den {
  const hero = sent.hero_battle ? { ...den.hero, ...sent.hero_battle } : den.hero
  return {
    ...den,
    ...(hero && { hero }),
    struck: sent.battle_num ?? den.struck,
    best: sent.max_damage ?? den.best,
    revived: sent.revive_num ?? den.revived,
    helped: sent.assist_num ?? den.helped,
    helped_by: sent.get_add_num ?? den.helped_by,
    energy: sent.add_num ?? den.energy,
    boons: sent.add_data ?? den.boons,
    offer: sent.att_type?.map((choice) => Number(choice?.type ?? choice)) ?? den.offer,
    surge: sent.specialSkill === undefined ? den.surge : sent.specialSkill ? surge_force(sent.cost_power_sum ?? 0) : 0,
  }
}

export const entered = ({ personData, nianBloodData, ghData, userSpecialAdd }: Told<'SC_DNS_MAIN'>): Den =>
  with_record(
    {
      ...NOTHING,
      beast: nianBloodData ?? NOTHING.beast,
      guild_blows: ghData?.battle_num ?? 0,
      skills: userSpecialAdd ?? {},
    },
    personData ?? {},
  )

/** Her own blow. It uses up what has made it stronger, and the last one fells the beast. */
export function struck(den: Den, { personalUpdate, nianData, ghUpdate }: Told<'SC_DNS_FIGHT'>): Den {
  const fell = nianData?.blood === 0
  return with_record(
    {
      ...den,
      beast: { ...den.beast, ...nianData, inc_id: den.beast.inc_id + Number(fell) },
      guild_blows: ghUpdate?.battle_num ?? den.guild_blows,
    },
    { ...personalUpdate, specialSkill: 0 },
  )
}

/** Without new choices there are none. */
export const blessed = (den: Den, { update }: Told<'SC_DNS_ZY'>): Den =>
  update ? with_record(den, { ...update, att_type: update.att_type ?? [] }) : den

export const revived = (den: Den, { update }: Told<'SC_DNS_FUHUO'>): Den => (update ? with_record(den, update) : den)

export function triggered(den: Den, { addData, personData }: Told<'SC_DNS_CFSKILL'>): Den {
  if (!addData) return den
  const { att_type, ...record } = personData ?? {}
  return with_record(
    { ...den, skills: { ...den.skills, [addData.mid]: addData } },
    { ...record, ...(att_type?.length && { att_type }) },
  )
}

/** The boons of which full energy brings her one: for a wounded striker still a remedy when none can grow any more. */
export function choices_in({ offer, boons, hero }: Den): readonly number[] {
  if (only_strengthens(hero, boons)) return []
  return offer.length ? offer : [boon.remedy]
}

/** She has struck for a friend. */
export const helped = (den: Den, { personalUpdate }: Told<'SC_DNS_FIGHT'>): Den => ({
  ...den,
  helped: personalUpdate?.assist_num ?? den.helped + 1,
})

/** Once it has rested long enough, it comes back stronger. */
export function awake(den: Den, act_id: number, now: number): Den {
  const { beast } = den
  if (!beast.deadline || beast.deadline > now) return den
  const level = beast.level + 1
  return { ...den, beast: { ...beast, level, deadline: 0, blood: beast_row(act_id, level)?.hp ?? beast.blood } }
}

/** What a blow has done, as her screen shows it. */
export interface Blow {
  hits: { damage: number; critical: boolean }[]
  /** What the beast has struck back, in a rage or not; below 0 she has been healed by more. */
  taken: number
  rage: boolean
  fell: boolean
  awards: Award[]
  /** They are three times the usual ones. */
  tripled: boolean
  /** What else she has won, and whether a boon for critical hits has brought it. */
  more: Award[]
  by_boon: boolean
}

/** Her striker has been healed by a remedy, or has been revived. */
export interface Healing {
  healed: number
}

export function blow_of(before: Den, after: Den, reply: Told<'SC_DNS_FIGHT'>): Blow {
  const { damage = 0, userLjFlag: extra = 0, userLNFMNum: image = 0, userBJXGFlag: second = 0 } = reply
  const hits = [
    { damage: damage - extra, critical: !!reply.userBjFlag },
    { damage: extra, critical: false },
    { damage: image, critical: false },
    { damage: second, critical: true },
  ]
  return {
    hits: hits.filter((hit) => hit.damage > 0),
    taken: (before.hero?.hero_blood ?? 0) - (after.hero?.hero_blood ?? 0),
    rage: !!reply.bossBjFlag,
    fell: after.beast.inc_id > before.beast.inc_id,
    awards: reply.awards ?? [],
    tripled: !!reply.userTripleFlag,
    more: reply.szAwards ?? [],
    by_boon: !!reply.userCQBJOddsFlag,
  }
}
