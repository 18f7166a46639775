/*
 * Prepares three kinds of worn pieces as a role enters, each with its own way of coming into play.
 * A contraption is kept in role.own.jq, gathers charge each round and is fired by its counter. A
 * battle art is armed for its own moment and for a rhythm of rounds, and its handler then queues
 * the attack. A spirit's weapon keeps a stock of bursts in role.own.yq, which check_yq spends as
 * attacks start. Attacks that the first two cause go through b.temp_atk.
 */
import { buff_name } from '#core/battle/buff_name'
import { type EffectInfo, eff2skill, push_ef } from '#core/battle/effect'
import { att_type, buff_type, event_type, skill_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { effects_upto } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { Attack } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { hero_arr } from '../roles/table'
import { show_skill } from '../show'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { arm, fires, forge } from './arm'
import { charge, counter } from './charges'
import { divine } from './gems'

/** A contraption or a combat art. */
export interface WornPiece {
  id: number
  star: number
  /** Stars of the pieces that resonate with it. */
  gz_star: number
  talent_star: number
}
/** The weapon of a spirit. */
export type SpiritWeapon = Omit<WornPiece, 'gz_star'>

/** The effects of a piece at its star, with those of the tiers that its resonance has reached. */
function grown(own: EffectInfo[], tiers: readonly { num: number; effect: Cell }[] | undefined, stars = 0): string {
  // Adds to the list that was passed in, so callers must hand over one they no longer need
  // unchanged. With 6 stars, tiers at 3 and 6 count and one at 9 does not; without tiers only the
  // piece's own effects remain.
  for (const { effect } of (tiers ?? []).filter(({ num }) => num <= stars)) push_ef(String(effect), own)
  return eff2skill(own)
}

// ---- contraptions: one charge a round, four for a use

const USE = 4

function init_jq(b: Battle, role: Role): void {
  const { id, star = 1, gz_star = 0 } = role.hero_info.jq ?? {}
  const main = id ? ApiTool.getAPINode('URGENTMAIN', { id }) : undefined
  if (!id || !main) return
  const rows = ApiTool.getAPINodes('URGENTSTAR', { urgent_id: id }) ?? []
  // The highest star row reached may leave its target blank, so the last one that names a target
  // decides. This relies on rows in rising order of stars; if none names any, the piece aims at
  // its bearer.
  const aim = rows.findLast((row) => row.star <= star && row.target)?.target || '1|1|self'
  const EffectParam = grown(
    effects_upto('URGENTSTAR', { urgent_id: id }, star, { column: 'skill', lvkey: 'star' }),
    ApiTool.getAPINodes('URGENT_RESONATE', { type: main.quality }),
    gz_star,
  )
  const info = { hero_id: role.hero_id, skill_id: id, skill_level: star, skill_type: skill_type.jq }
  role.own.jq = forge({ ...info, action_s: 'jq', EffectParam }, aim)
  // Comes after own.jq is set, because the counter's own test answers undefined as long as the
  // role has no contraption.
  charge(b, role, 'jq', 0)
}

/** So often a contraption may still work in this round. */
const jq_left = (b: Battle, { hero_id }: Role): number =>
  fconfig.jqlimit - get_effect_num(b, { hero_id, type: buff_name.jqrnum, round: b.round_num })

counter('jq', {
  order: 10,
  needs: () => USE,
  when: (b, role) => (role.own.jq && jq_left(b, role) > 0 ? 'order' : undefined),
  // With snum_jq at 1, all uses left in this round may go off together: a limit of 3 with 1
  // already noted allows 2. Otherwise they go one at a time.
  most: (b, role) => (fconfig.snum_jq === 1 ? jq_left(b, role) : 1),
  // Each use is noted singly, because jq_left counts the notes of this round, but all of them
  // share one queued attack that carries their number in snum. The cast holds because the test
  // above lets no role through without own.jq.
  fire(b, role, _key, snum) {
    const { hero_id } = role
    const skill_info = role.own.jq as Skill
    for (let use = 0; use < snum; use++) effect_record(b, { hero_id, type: buff_name.jqrnum, round: b.round_num })
    b.temp_atk.push({ hero_id, atttype: att_type.jq, skill_info, snum })
    show_skill(b, skill_info, { snum })
  },
})

/** Time passes, or a boss rages: every contraption winds up. */
export function wind_up(b: Battle, amount = 1): void {
  for (const role of hero_arr(b)) if (role.own.jq) charge(b, role, 'jq', amount)
}

// ---- battle arts: every few rounds, and when their own moment comes

const PAUSE = 10

function init_zf(b: Battle, role: Role): void {
  const { id, star = 1, gz_star = 0, talent_star = 0 } = role.hero_info.zf ?? {}
  const main = id ? ApiTool.getAPINode('ZHANFAMAIN', { id }) : undefined
  if (!id || !main) return
  const { hero_id } = role
  const reached = (ApiTool.getAPINodes('ZHANFASTAR', { zhanfa_id: id }) ?? []).filter((row) => row.star <= star)
  const list: EffectInfo[] = []
  // The grown text is parsed back into a list so that passive effects can be told from the others.
  // Passive ones start now; the rest travel in the skill's EffectParam until the art is used.
  push_ef(
    grown(
      effects_upto('ZHANFASTAR', { zhanfa_id: id }, star, { column: 'skill', lvkey: 'star' }),
      ApiTool.getAPINodes('ZHANFA_RESONATE', { type: main.quality }),
      gz_star,
    ),
    list,
  )
  const EffectParam = eff2skill(list.filter(({ bufftype }) => bufftype !== buff_type.passive))
  const skill = { hero_id, skill_id: id, skill_level: star, skill_type: skill_type.zf, EffectParam }
  const passive = list.filter(({ bufftype }) => bufftype === buff_type.passive)
  creatFactorys(b, skill, hero_id, passive)
  const target = reached.findLast((row) => row.target)?.target
  if (target) arm(b, hero_id, skill, target, { times: 1 })
  // The art is armed twice: once for its own moment, if a reached star names one, and again by
  // rounds. Where no reached star sets a number of rounds, PAUSE applies.
  const count = reached.findLast((row) => row.round)?.round ?? PAUSE
  arm(b, hero_id, skill, { Event: event_type.roundStart, condition: [], count })
  const might = ApiTool.getAPINode('ZHANFATFSTAR', { zhanfa_id: id, star: talent_star })?.effect
  if (!b.isPVP && talent_star && might) creatFactorys(b, skill, hero_id, divine(might))
}
// Serves both ways of arming. It needs no table, since init_zf has put the active effects into the
// skill; they start on the bearer first, and then the attack is queued.
fires([skill_type.zf], (b, skill) => {
  const { hero_id } = skill
  const used = forge({ ...skill, action_s: 'atk2', EffectParam: skill.EffectParam ?? '' }, '1|1|self')
  creatFactorys(b, used, hero_id, used.EffectParam)
  b.temp_atk.push({ hero_id, atttype: att_type.zf, skill_info: used })
})

// ---- weapons of spirits: a few bursts in a battle

interface Bursts {
  skill: Skill
  left: number
  /** Divine damage that the first attack adds. */
  might: number
}

function init_yq(b: Battle, role: Role): void {
  const { id, star = 1, talent_star = 0 } = role.hero_info.yq ?? {}
  const main = id ? ApiTool.getAPINode('ELFWEAPONMAIN', { id }) : undefined
  if (!id || !main) return
  const { hero_id } = role
  const info = { hero_id, skill_id: id, skill_level: 1 }
  const row = ApiTool.getAPINode('ELFWEAPONTALENTSTAR', { talent: main.talent, star: talent_star })
  const left = ApiTool.getAPINodes('ELFWEAPONSTAR', { weapon_id: id })?.findLast((each) => each.star <= star)?.num ?? 0
  const EffectParam = eff2skill(
    effects_upto('ELFWEAPONSTAR', { weapon_id: id }, star, { column: 'skill', lvkey: 'star' }),
  )
  const skill = forge({ ...info, skill_type: skill_type.yqi, action_s: 'atk2', EffectParam }, '-1|1|random')
  // Might stays 0 in PvP or when the talent row gives none, and check_yq then skips the divine
  // damage.
  role.own.yq = { skill, left, might: (!b.isPVP && row?.battle_add) || 0 } satisfies Bursts
}

/** A spirit's own attacks upon the enemy burst as long as there is something left. */
function check_yq(b: Battle, { hero_id, skill, targets, entry }: Attack): void {
  const bursts = b.ix.roles.get(hero_id)?.own.yq as Bursts | undefined
  const target = targets[0]
  if (!bursts || target === undefined || entry.atttype !== att_type.atk || skill.affectcamp > 0) return
  // Stands before the test for bursts left, so the might is dealt even by a weapon with no bursts.
  // It hits the first target only and is then set to 0, which keeps it to one attack in the
  // battle.
  if (bursts.might) creatFactorys(b, bursts.skill, target, `sdamage#effect#0#shenwei|${bursts.might}|0|0|0|0|0`)
  bursts.might = 0
  if (!bursts.left) return
  // One burst is spent for each attack, not for each target: a blow on three enemies lowers the
  // stock by 1 and starts the effects on all three.
  bursts.left--
  const { name = '' } = ApiTool.getAPINode('ELFWEAPONMAIN', { id: bursts.skill.skill_id }) ?? {}
  show_skill(b, bursts.skill, { skill_name: name })
  for (const id of targets) creatFactorys(b, bursts.skill, id, bursts.skill.EffectParam)
}

reads('jq', ['URGENTMAIN', 'URGENTSTAR', 'URGENT_RESONATE'])
reads('zf', ['ZHANFAMAIN', 'ZHANFASTAR', 'ZHANFA_RESONATE', 'ZHANFATFSTAR'])
reads('yq', ['ELFWEAPONMAIN', 'ELFWEAPONSTAR', 'ELFWEAPONTALENTSTAR'])
// The wrapper calls wind_up with the battle alone, so the amount stays at its default of 1
// whatever else the hook may pass.
source({ 'role.enter': [62, init_jq], 'round.start': [30, (b) => wind_up(b)], 'attack.start': [30, check_yq] })
source({ 'role.enter': [64, init_zf] })
source({ 'role.enter': [66, init_yq] })
