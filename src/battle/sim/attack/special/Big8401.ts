/*
 * Gives skill 8401 its own steps in an attack. Whatever the skill leaves on a target is tagged in
 * oinfos.sdjc, and those tags decide what a later hit may add. The tags live on the buffs
 * themselves, so they vanish with them.
 */
import { parseEffects } from '#core/battle/effect'
import { creatFactorys } from '../../buffs/factory'
import { draw, random_arr } from '../../random'
import type { Battle, Buff, Role } from '../../state'
import { attack } from '../classes'
import type { Attack } from '../records'

const MARKING = 8402
const STUN = 'vertigo#control#0|0|0|0|0|2|0'
const TYPES = [1, 2, 3]

/** What this skill leaves on its targets is marked, whatever its name, with the kind it stands for. */
const isMark = ({ oinfos }: Buff): boolean => oinfos.sdjc !== undefined
function mark(made: readonly Buff[], kind = 0): void {
  for (const buff of made) buff.oinfos.sdjc = kind || Number(buff.con_info.herotype) || 0
}

/** Leaves the effects of the attacker's second skill: all of them at first, later one kind more. */
function leaveMarks(b: Battle, { hero_id, skill }: Attack, target: Role): void {
  const marking = b.ix.roles.get(hero_id)?.skills.find(({ skill_id }) => skill_id === MARKING)
  if (!marking) return
  const marks = (b.ix.all.get(target.hero_id) ?? []).filter(isMark)
  if (!marks.length) {
    mark(creatFactorys(b, marking, target.hero_id, marking.EffectParam))
    return
  }
  if (skill.skill_id < 8406) return
  // Kinds that the target already bears are left out, so with 1 and 3 present this can yield just
  // 2.
  const type = random_arr(
    b,
    TYPES.filter((one) => !marks.some(({ oinfos }) => oinfos.sdjc === one)),
  )
  const entries = parseEffects(marking.EffectParam, marking.skill_level)
  const entry = entries.find(({ con_info }) => con_info.herotype === type)
  // The undefined check matters: an entry without herotype would otherwise match an undefined
  // type. Its conditions are emptied, so the kind has to be handed to mark.
  if (type !== undefined && entry) mark(creatFactorys(b, marking, target.hero_id, [{ ...entry, con_info: {} }]), type)
}

attack('Big8401', [8401], {
  after_caldamage(b, { hero_id, skill }) {
    if (skill.skill_id < 8407) return
    // Opposite signs mean opposite sides, so marks on enemies start their full duration again.
    for (const buff of b.buffs) if (isMark(buff) && buff.buffdim * hero_id < 0) buff.nowCD = buff.buffCD
  },
  hit_ef(b, attacking, { hero_id, damage }, apply) {
    apply()
    const target = b.ix.roles.get(hero_id)
    if (!target) return
    leaveMarks(b, attacking, target)
    if (attacking.skill.skill_id >= 8408 && damage < 0 && draw(b) > 0.5) {
      mark(creatFactorys(b, attacking.skill, hero_id, STUN))
    }
  },
})
