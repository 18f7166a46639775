/*
 * Decides whether a freshly created effect is turned away by the role it is aimed at, before it is
 * stacked or started. check_dkang runs a fixed ladder: immunity, kinds that pass freely, effects
 * that force their way in, refusals by hooks, the role's own defence, a chance from attributes,
 * and last the side's free resists. The first rung with an answer ends it, so the order decides
 * both the result and how many random numbers are drawn. The creator counts with the attributes
 * kept in the buff, the receiver with its present ones.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { buff_type, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { treasure_bonus } from '#core/battle/power/sources/treasures'
import type { Id } from '#core/battle/record'
import { ask, fold, rowOf } from '../hooks'
import { draw } from '../random'
import { attributes } from '../roles/attributes'
import { checkBoss } from '../roles/boss'
import { get_team_info, get_zd_info } from '../roles/table'
import { bonus_of } from '../sources/nobles'
import type { Attributes, Battle, Buff, Role } from '../state'

/** 0: it takes hold. 1: resisted as a control or blocked. 2: resisted as a debuff. */
type Resisted = 0 | 1 | 2

const ACCEPTED: readonly number[] = [buff_type.buff, buff_type.state, buff_type.aura]

/** Whether a new buff is resisted. Draws exactly where the chance decides. */
export function check_dkang(b: Battle, buff: Buff): Resisted {
  const role = b.ix.roles.get(buff.buffdim)
  if (!role) return 0
  const { bufftype } = buff
  // Comes before the two early acceptances, so immunity also stops an enemy's beneficial effects
  // and those with `nobuff`.
  if (isImmune(b, role, buff)) return 1
  if (ACCEPTED.includes(bufftype)) return 0
  let force = Number(buff.con_info.nobuff ?? 0)
  let certain = buff.con_info.noattr !== undefined || force >= 1
  // With `nobuff` 1 this accepts at once; `noattr` alone goes on and merely skips the attribute
  // chance below.
  if (force > 0 && certain) return 0
  const refused = ask(b, 'self.receive.refuse', role.hero_id, buff, force)
  if (refused) return refused
  if (rowOf(buff.type).noBoss && checkBoss(b, role.hero_id, 2)) return 1
  // Forcing skips ownDefence and the chance, but not the refusals above, nor resistsKind and
  // spendFree below.
  if (ask(b, 'foe.receive.force', buff.creatHeroId, buff)) {
    force = 1
    certain = true
  }
  const own = force === 0 && ownDefence(b, role, buff)
  if (own) return own
  const chance = resistChance(b, role, buff)
  const drawn = !certain && !buff.skillInfo.forceSkill && chance > 0 && chance >= draw(b)
  // spendFree stays last because it uses up a charge, which must not happen when something else
  // has already resisted.
  const resisted = drawn || resistsKind(b, role, buff) || spendFree(b, role, buff)
  return resisted ? (bufftype === buff_type.debuff ? 2 : 1) : 0
}

/** Immunity to control (1) or to debuffs too (2) also blocks whatever an enemy sends. */
function isImmune(b: Battle, role: Role, buff: Buff): boolean {
  const level = role.hero_info.imcontrol || ask(b, 'self.receive.immune', role.hero_id, buff)
  if (!level) return false
  if (buff.bufftype === buff_type.control || (level === 2 && buff.bufftype === buff_type.debuff)) return true
  // Ids of opposing sides have opposite signs, so a negative product means an enemy; effects
  // created by the stage are exempt.
  return role.hero_id * buff.creatHeroId < 0 && Math.abs(buff.creatHeroId) !== target_type.stage
}

function ownDefence(b: Battle, role: Role, buff: Buff): Resisted {
  if (buff.bufftype === buff_type.debuff) return ask(b, 'self.receive.debuff', role.hero_id, buff) ?? 0
  if (buff.bufftype !== buff_type.control) return 0
  const answer = ask(b, 'self.receive.control', role.hero_id, buff)
  if (answer) return answer
  const chance = attributes(b, role).uncontrol ?? 0
  // `uncontrol` is a percentage: at 25, draws below 0.25 resist.
  return chance > 0 && draw(b) * 100 < chance ? 1 : 0
}

/** `CTRL` and `DBF` of who has none. */
export const PLAIN_STRENGTH = 10_000

function resistChance(b: Battle, role: Role, buff: Buff): number {
  const debuff = buff.bufftype === buff_type.debuff
  if (!debuff && buff.bufftype !== buff_type.control) return 0
  const attacker = buff.fight_info
  const defender = attributes(b, role)
  if (b.isPVP && fconfig.ctrltype === 2 && (debuff || b.mode !== battle_mode.ldzz)) {
    return 1 - check_control_galiv(b, buff.creatHeroId, attacker, defender, debuff ? 2 : 1)
  }
  // `||` also replaces a strength of 0 with the plain one.
  const strength = (debuff ? attacker.DBF : attacker.CTRL) || PLAIN_STRENGTH
  const resistance = fold(
    b,
    'self.receive.resistance',
    role.hero_id,
    (debuff ? defender.IM_DBF : defender.IM_CTRL) ?? 0,
    buff,
  )
  // Strength 10000 against resistance 2000 gives 1 - 0.8 = 0.2; strength 12000 against 1000 gives
  // -0.1, which resists nothing and costs no draw.
  return 1 - (strength - resistance) / 10000
}

function resistsKind(b: Battle, role: Role, buff: Buff): boolean {
  return buff.con_info.kbdr !== undefined && draw(b) < bonus_of(role, treasure_bonus.resist) / 100
}

/** A side may resist its first few controls and debuffs outright. */
function spendFree(b: Battle, role: Role, { bufftype }: Buff): boolean {
  const side = get_team_info(b, role.hero_id)
  const kind = bufftype === buff_type.control ? 'mianctrl' : bufftype === buff_type.debuff ? 'miandbf' : null
  if (!kind || side[kind] <= 0) return false
  side[kind]--
  return true
}

/** The chance of a control (kind 1) or debuff (2) between ranked players, weighed by both sides' power. */
function check_control_galiv(b: Battle, from: Id, attacker: Attributes, defender: Attributes, kind: 1 | 2): number {
  if (b.mode === battle_mode.cmpvp) return 1
  // A power that is absent or 0 counts as 1, which keeps the ratio below free of division by zero.
  const power = (id: Id): number => Number(get_zd_info(b, id).zl) || 1
  const ours = power(from)
  const theirs = power(-from)
  const lead =
    kind === 1 ? (attacker.CTRL ?? 0) - (defender.IM_CTRL ?? 0) : (attacker.DBF ?? 0) - (defender.IM_DBF ?? 0)
  const ratio = Math.max(ours / theirs, theirs / ours)
  // Takes the last row whose threshold the ratio reaches, so the rows must ascend for the highest
  // one to win.
  const bonus = fconfig.ctrlzl.findLast(([least]) => least <= ratio)?.[1] ?? 0
  // The stronger creator with a lead equal to the curve's width and a bonus of 0.1 gets 0.3 + 0.35
  // + 0.1 = 0.75, leaving 0.25 to resist. The sum is not clamped.
  return (ours > theirs ? 0.3 : 0) + cal_per_sx2(fconfig.ctrlxs, lead) + (theirs > ours ? -bonus : bonus)
}

/** A curve from -0.7 to 0.7 that is steep around 0. */
const cal_per_sx2 = (width: number, difference: number): number => (0.7 * difference) / (Math.abs(difference) + width)
