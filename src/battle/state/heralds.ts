import { battle_mode } from '#core/battle/battle_mode'
import { att_type, role_type, skill_type } from '#core/battle/enums'
import type { LaunchRecord } from '#core/battle/record'
import type { AttackOrder, CutInName, OrderOf } from '../sim/orders'
import type { Figure } from '../sim/picture'

/** Ticks from the cut-in of an ultimate to its attack, and from a guardian's. */
export const ULTIMATE = 54
const GUARDIAN = 20
/** Ticks from one banner of a side to its next, and of a whole banner. */
export const BANNER = { next: 15, whole: 25 }

const LENGTHS: Partial<Record<CutInName, number>> = { FightMayBig: 40, FightSKBig: 40, FightHJ: 38, FightSQEF: 24 }
export const cut_in_ticks = (view: CutInName): number => LENGTHS[view] ?? 30

/** How long the battle waits for the banners of so many auras: the last one leaves while it goes on. */
export const aura_ticks = (count: number): number => BANNER.next * count

/** Their players wait for each other, and not for a show. */
const BRIEF: readonly (battle_mode | undefined)[] = [battle_mode.zudui, battle_mode.dxwj]
export const is_brief = (mode?: battle_mode): boolean => BRIEF.includes(mode)
const BORROWED: Partial<Record<att_type, CutInName>> = {
  [att_type.mayfly]: 'FightMayBig',
  [att_type.spacehero]: 'FightSKHero',
}

export type Setting = Pick<LaunchRecord, 'mode' | 'zdinfo'>

/** The avatar of the member of a team room who commands the figure; none in other battles. */
function commander({ id, nhid = 1 }: Figure, record?: Setting): string[] {
  const members = record?.mode === battle_mode.zudui && record.zdinfo?.[id > 0 ? 1 : 2]?.player_infos
  return Array.isArray(members) ? [(members[nhid - 1] ?? members[0])?.avatar ?? []].flat().map(String) : []
}

interface Herald {
  order: OrderOf<'banner' | 'cutin'>
  /** Until the attack begins. */
  ticks: number
}

/** What announces the attack of a role's own skill: nothing a plain blow, a cut-in an ultimate, a banner any other. */
export function herald_of(attack: AttackOrder, figure: Figure, record?: Setting): Herald | undefined {
  const { id, skill_id, action_s, atttype, snum } = attack
  const { mid, use_skin = 0, roletype, battle_skin, cloth_dress } = figure
  const skill = { hero_id: id, skill_id, skill_type: attack.skill_type }
  const unit =
    roletype === role_type.guard ? { mid, use_skin: Number(battle_skin), clothes: cloth_dress } : { mid, use_skin }
  const cutin = (view: CutInName, ticks: number, stars?: { star?: number; talent_star?: number } | null): Herald => {
    const { star = 0, talent_star = 0 } = stars ?? {}
    const shown = { view, units: [unit], star, talent_star, close_up: ticks === ULTIMATE }
    return { order: { kind: 'cutin', cutin: { ...skill, ...shown } }, ticks }
  }
  const grand = action_s === 'ult' && !is_brief(record?.mode)

  if (grand && roletype === role_type.guard && attack.skill_type === skill_type.guard)
    return cutin('FightGuardBig', GUARDIAN, figure)
  if (attack.skill_type === skill_type.guardj) return { order: { kind: 'banner', banner: skill }, ticks: 0 }
  if (attack.skill_type !== skill_type.skill || action_s === 'atk' || roletype === role_type.skcloth) return undefined
  const lent = atttype === att_type.sz
  if (grand && !lent && roletype !== role_type.monster && roletype !== role_type.yao)
    return cutin(BORROWED[atttype] ?? 'FightHeroBig', ULTIMATE, figure.keepsake)
  const banner = { ...skill, mid, use_skin, snum, avatar: commander(figure, record) }
  return { order: { kind: 'banner', banner: lent ? { ...banner, skill_type: skill_type.lysz } : banner }, ticks: 0 }
}
