/*
 * Keeps a player's heir skills and mayflies, and brings the skills up to date with her heirlooms
 * whenever they are read.
 */
import { taught } from '#hero/state/awakening/heir_rules'
import { type LateLines, new_heir_skill } from '#hero/state/awakening/records'
import { heirlooms } from './heirlooms'
import { corner, type Player } from './World'

type Heirs = Pick<LateLines, 'heir_skill' | 'unlock_ccs_cfg'>

const kept = corner('heir_skills', (): Heirs => ({ heir_skill: [], unlock_ccs_cfg: {} }))

/** A skill is hers once she has an heirloom that teaches it. Change them in place. */
export function heir_skills(player: Player): Heirs {
  const heirs = kept(player)
  for (const [type, level] of taught(heirlooms(player))) {
    const skill = heirs.heir_skill.find((own) => own.type === type)
    // The type is the key, so repeated reads add no duplicates. Only the level is overwritten, and
    // the record's other fields stay.
    if (skill) skill.level = level
    else heirs.heir_skill.push({ ...new_heir_skill(), type, level })
  }
  return heirs
}

export const mayflies = corner('mayflies', (): Pick<LateLines, 'mayfly_heros'> => ({ mayfly_heros: [] }))
