import type { Camp, Id } from '#core/battle/record'
import type { Attack, DamageRecord, Entry, Hit } from './attack/records'
import type { BattleEvent, Booking, Buff, Role, Rule, Trigger } from './state'

/** The first answer ends it; undefined hands on. */
interface Ask<Answer, X = undefined, Y = undefined> {
  kind: 'ask'
  answer: Answer | undefined
  x: X
  y: Y
}
/** Everybody is told. */
interface Tell<X = undefined, Y = undefined> {
  kind: 'tell'
  answer: unknown
  x: X
  y: Y
}
/** A number goes through all. */
interface Fold<Y = undefined> {
  kind: 'fold'
  answer: number
  x: number
  y: Y
}

/**
 * When effects act. The first word says whose effects are asked: `self` the role it happens to, `foe` the attacker, `side`
 * anybody on that side; without such a word anybody in the battle.
 */
export interface Moments {
  /** May the role act? */
  'self.action.may': Ask<false>
  /** May it use a skill of this action_s? */
  'self.skill.may': Ask<false, string>
  /** Another camp than the skill's to strike at. */
  'self.target.camp': Ask<number, number>
  /** May it be selected at all, and as a target? x: the camp as the selecting role sees it, negative for an enemy. */
  'self.there': Ask<false>
  'self.target.may': Ask<false, number>

  /** May the buff be dispelled? */
  'clean.may': Ask<false, Buff>
  /** An effect reaches the role. An answer refuses it: 1 as a control, 2 as a debuff. */
  'self.receive.immune': Ask<number, Buff>
  /** y: how forcefully it comes. */
  'self.receive.refuse': Ask<1 | 2, Buff, number>
  'self.receive.control': Ask<1, Buff>
  'self.receive.debuff': Ask<2, Buff>
  /** Nothing can resist it by chance any more. */
  'foe.receive.force': Ask<true, Buff>
  /** The attribute that resists it. */
  'self.receive.resistance': Fold<Buff>

  /** Added to the factor of a blow at the main target. */
  'self.attack.bonus': Fold<Attack>
  'self.attack.tojj': Fold<Attack>
  /** The attack has dealt its damage. */
  'self.attack.hit': Tell<Attack>

  /** The hit does not count. */
  'self.hit.cancel': Ask<true, Hit>
  'self.hit.coef': Fold<Hit>
  'foe.hit.coef': Fold<Hit>
  /** Where the stage gives a hit no factor of its own. */
  'self.hit.stage': Fold<Hit>
  /** Factors of a hit of 10000 damage or more. */
  'self.hit.huge': Fold<Hit>
  'self.hit.weak': Fold<Hit>
  'foe.hit.pierce': Fold<Hit>
  'foe.hit.huge': Fold<Hit>
  /** Damage is negative: caps and absorptions, then what other roles take over. */
  'self.hit.absorb': Fold<Hit>
  'self.hit.share': Fold<Hit>

  /** The least HP that a hit leaves. */
  'self.hp.floor': Fold<Hit>
  /** The attacker's hit asks no protection against death. */
  'foe.hp.ruthless': Ask<true, Hit>
  /** A lethal hit. An answer is the HP to keep: first what holds without more ado, then what is spent. */
  'self.hp.hold': Ask<number, Hit>
  'self.hp.save': Ask<number, Hit>
  'self.hp.lastsave': Ask<number, Hit>
  'self.hp.lost': Tell<Hit>
  'self.hp.changed': Tell
  'self.heal': Fold<Hit>
  /** y: how much. */
  'self.healed': Tell<Hit, number>

  /** Mana; y: the effect that gives or takes it. */
  'self.mp.gain': Fold<Buff | null>
  'self.mp.loss': Fold<Buff | null>

  /** x: the killer. */
  'self.die.catch': Ask<true, Id>
  /** x: the role that fell. */
  'foe.die.reward': Tell<Id>
  /** Books the revival of x, who is dying. */
  'die.book': Ask<Omit<Booking, 'hero_id'>, Role>
  'self.die.rattle': Tell<Id>
  /** x has died; y: the killer. */
  'die.after': Tell<Role, Id>
  /** x leaves for good. */
  'die.gone': Tell<Role>

  /** A round begins, after the stage's rules and before the order of action is settled. */
  'round.begin': Tell
  /** Over-time effects of the round. */
  'self.round': Tell
  /** The attack value after all else, for roles that lean on others. */
  'self.attribute.AD': Fold
}
export type Moment = keyof Moments
export type MomentOf<Kind> = { [M in Moment]: Moments[M]['kind'] extends Kind ? M : never }[Moment]

/** When equipment systems and single modes act. An answer of `true` ends the moment. */
export interface Times {
  /** Guardians and the like take the field, after the heroes and before the spirits. */
  'side.build': []
  'side.set': [camp: Camp]
  'wave.set': []
  'round.start': []
  /** One of the contests between the start of a round and its first attack. */
  'round.check': [name: RoundCheck]
  'round.order': []
  'round.end': []
  /** Before anybody's turn; `true`: something that was waiting has acted. */
  'turn.pending': []
  /** An entry's turn has come; `true`: somebody else than its role acts for it. */
  'turn.entry': [entry: Entry]
  /** The role can act; `true`: a deputy does, or something comes first. */
  'turn.role': [role: Role, entry: Entry]
  /** The role begins its action. */
  'role.action': [role: Role, entry: Entry]
  /** A blow has hit the role, critically or not, or missed it; it lives. */
  'role.struck': [role: Role, attack: Attack, record: DamageRecord]
  /** A loss would leave the role `left.hp`, 0 when no other protection holds; a source may raise that. */
  'hp.keep': [role: Role, left: { hp: number }, hit: Hit]
  /** The wave is decided or out of rounds; `true`: the fight goes on all the same, at the phase that the source put in `b.at`. */
  'wave.end': []
  /** An attack is about to be computed, and over. */
  'attack.start': [attack: Attack]
  'attack.end': [attack: Attack]
  /** Nobody is left to act in this round; `true`: somebody does after all. */
  'turn.gap': []
  /** A trigger's skill fires and is more than its effects: an attack, a charge or a skill of the next round. */
  'skill.fire': [skill: Trigger['EventSkill'], event: BattleEvent]
  /** A boss has lost further fifths of its HP: helpers are due from step `now` to `tar`, with this share of its attributes. */
  'boss.summon': [boss: Role, due: { now: number; tar: number; sxper: number }]
  /** The last enemy has fallen, and falls into parts; it has done so `count` times before. */
  'boss.split': [boss: Role, count: number]
  /** A rule of the stage calls somebody onto the field. */
  'rule.summon': [rule: Rule]
  'role.build': [role: Role]
  'role.enter': [role: Role, kind: 'init' | 'fuhuo' | 'buwei']
}
export type Time = keyof Times

/** Barriers, then painting level and three guild awakenings. */
export type RoundCheck = 'jjie' | 'wgdq1' | 'wgdq2' | 'wgdq3' | 'wgdq4'
