/*
 * Lets spirits answer moments of a battle with body skills and call a supporting hero to strike
 * for them. When a role enters, its levels are turned into skills by way of the tables and kept in
 * role.own, as body_skill and sz_info. The later hooks only read these, so a role that has none is
 * passed over. A call takes two steps: check_sz queues an entry while the round is being ordered,
 * and sz_attack carries it out when its turn comes.
 */
import { getatt } from '#core/battle/attr/strings'
import { buff_name } from '#core/battle/buff_name'
import { eff2skill, get_ef3, toEffect } from '#core/battle/effect'
import { att_type, buff_type, gem_tg, hit_type, skill_type, sskill_id, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { effects_upto } from '#core/battle/lookup'
import { get_elf_supportlv_apis } from '#core/battle/power/sources/supports'
import { ApiTool } from '#core/tables/ApiTool'
import { stars } from '#core/tools/stars'
import type { Attack, Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { effect_record, get_effect_cd, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { stand_in } from '../phases/deputies'
import { check_galiv, draw } from '../random'
import { attributeOf } from '../roles/attributes'
import { newSkill } from '../roles/build'
import { hero_arr, isDead } from '../roles/table'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { big_skill } from './mayfly'

/**
 * Keyed by the trigger as text. Here galiv is a share of 1, to compare with a draw; the one in
 * Support goes to check_galiv as the table gives it.
 */
type BodySkills = Partial<Record<string, { galiv: number; skill: Skill }>>
const BODY_SKILL = 7302

/** A spirit's body level gives it attributes, and skills that answer what happens to it. */
function init_body(b: Battle, role: Role): void {
  const { hero_id, hero_info } = role
  const level = Number(hero_info.body_level) || 0
  if (!level) return
  const own = { hero_id, skill_id: sskill_id.self, skill_level: 1, skill_type: skill_type.skill }
  const att = getatt(String(ApiTool.getAPINode('ELF_BODY_LEVEL', { level })?.att ?? ''))
  // Every attribute becomes a state effect of its own: AD with 50 gives
  // "AD#state#0|50|0|0|0|999|0".
  const states = Object.entries(att).map(([key, value]) => `${key}#state#0|${value}|0|0|0|999|0`)
  creatFactorys(b, own, hero_id, states.join('$'))
  const skills: BodySkills = {}
  // Only the last row within the level counts, and lower rows are not added to it, so the table
  // must be in rising order of level.
  const row = ApiTool.getAPI('ELFBODY').findLast((each) => each.level <= level)
  // Entries are parted by ";", the effect from its answer by ",", and the trigger from its chance
  // by "#". An answer of "3#25" files the skill under "3" with 0.25; without a chance it gets 1.
  // Of two entries with the same trigger the later one stays.
  for (const entry of (row?.skill ?? '').split(';').filter(Boolean)) {
    const [EffectParam = '', answer = ''] = entry.split(',')
    const [trigger = '', chance] = answer.split('#')
    const aim = { affectcamp: -1, aoenum: 0, target: '' }
    const skill = newSkill(hero_id, { skill_id: BODY_SKILL, skill_level: 1, action_s: 'atk2', EffectParam, ...aim })
    if (skill) skills[trigger] = { galiv: (Number(chance) || 100) / 100, skill }
  }
  role.own.body_skill = skills
}

const AT_ONCE: readonly gem_tg[] = [gem_tg.round, gem_tg.bebaoji, gem_tg.miss]

/** The body skill that answers a moment, if chance will; some act at once. */
function check_body(b: Battle, role: Role, trigger: gem_tg, target = role.hero_id): Skill | undefined {
  const body = (role.own.body_skill as BodySkills | undefined)?.[trigger]
  // Chance is drawn only if there is a skill for the moment, so other moments use up no draw.
  if (!body || draw(b) > body.galiv) return undefined
  // The default target is the spirit itself, as at the start of a round; struck passes the
  // attacker instead. For gem_tg.atk nothing happens here: strengthen applies the returned skill.
  if (AT_ONCE.includes(trigger)) creatFactorys(b, body.skill, target, body.skill.EffectParam)
  return body.skill
}

function struck(b: Battle, role: Role, { hero_id }: Attack, { hittype }: { hittype: hit_type }): void {
  if (hittype === hit_type.baoji) check_body(b, role, gem_tg.bebaoji, hero_id)
  else if (hittype === hit_type.miss) check_body(b, role, gem_tg.miss, hero_id)
}

/** An attack with more than a blow brings the body skill upon everybody it has hit. */
function strengthen(b: Battle, attack: Attack): void {
  const role = b.ix.roles.get(attack.hero_id)
  const { action_s, affectcamp } = attack.skill
  if (!role || affectcamp > 0 || !['atk', 'atk2'].includes(action_s)) return
  // One draw decides for the whole attack, not one for each target.
  const skill = check_body(b, role, gem_tg.atk)
  if (!skill) return
  for (const { hero_id, hittype } of attack.damageInfos)
    if (hittype !== hit_type.miss) creatFactorys(b, skill, hero_id, skill.EffectParam, { attack })
}

/** The hero who stands by a spirit: what she lends it. */
export interface Assist {
  big_skill_level: number
  /** Her awakened form of the six paths. */
  csjx_info: { skill2?: number } | undefined
}

interface Support {
  mid: number
  galiv: number
  num: number
  skill: Skill
  /** What the hero has while she is there. */
  ef: string
}

/** The awakened form whose powers heroes lend to spirits, and its skill. */
const SIX_PATHS = { type: 4, skill_id: 2 }
/** They concern the energy of awakened heroes. */
const ENERGY: readonly unknown[] = [buff_name.csjl, buff_name.addcsnl]

/** In place of her big skill, a hero lends that of her six paths. */
function awakened({ hero_id, hero_info }: Role, mid: number, level: number): Skill | undefined {
  const key = { hero_id: mid, ...SIX_PATHS, talent: stars.get_cs_talent(SIX_PATHS.type, mid) }
  const list = effects_upto('CSJX_SKILL', key, Number(hero_info.assist_level), { column: 'skill' })
  const blow = list.find(({ type }) => type === buff_name.damage)
  // The whole skill aims as its blow does. Without a blow, or with one that sets no number of
  // targets, it falls back on up to six.
  const aim = blow?.target_info.aoenum ? blow.target_info : { affectcamp: -1, aoenum: 6, target: 'all' }
  // Passive and energy effects are left out. If nothing remains, the result is undefined and
  // init_sz takes her big skill instead.
  const EffectParam = list
    .filter(({ type, bufftype }) => bufftype !== buff_type.passive && !ENERGY.includes(type))
    .map((entry) => (entry === blow ? toEffect(entry, { target_type: '0' }) : entry.EffectParam))
    .join('$')
  // The id joins hero and type: mid 57 gives 5704.
  const known = { skill_id: 100 * mid + SIX_PATHS.type, skill_level: Math.max(level, 1), action_s: 'cszm' }
  const skill = EffectParam ? newSkill(hero_id, { ...known, EffectParam, ...aim }) : undefined
  return skill && { ...skill, skill_type: skill_type.cszm }
}

/** From its assist levels on, a spirit may call the hero whom it supports. */
function init_sz(_b: Battle, role: Role): void {
  const { mid: elf_id, hero_id, hero_info } = role
  const level = Number(hero_info.assist_level) || 0
  const mid = level ? ApiTool.getAPINode('ELFSUPPORT', { elf_id })?.hero_id : undefined
  if (!mid) return
  const { big_skill_level, csjx_info } = hero_info.assistElfHero ?? {}
  const known = get_elf_supportlv_apis(elf_id).filter((row) => row.level <= level)
  // Uses and chance come from the last reached row that sets them, so a higher row without them
  // changes nothing: "2#30" means two uses with a chance of 30. If no row has any, it is one use
  // with 10.
  const [num = 1, galiv = 10] = String(known.findLast((row) => row.num)?.num ?? '1#10')
    .split('#')
    .map(Number)
  const lent = csjx_info && fconfig.ldszarr.includes(mid) && awakened(role, mid, Number(csjx_info.skill2) || 1)
  const skill = lent || big_skill(hero_id, mid, big_skill_level)
  const ef = eff2skill(get_ef3(known, level, { column: 'skill' }))
  // Stored only together with a skill, so whoever finds sz_info can rely on its skill.
  if (skill) role.own.sz_info = { mid, galiv, num, skill, ef } satisfies Support
}

/** Once a round, and so often in the whole battle, as chance will. */
function check_sz(b: Battle, { hero_id, own }: Role): void {
  const support = own.sz_info as Support | undefined
  const used = { hero_id, type: buff_name.szcount }
  if (!support || get_effect_cd(b, used) === b.round_num || get_effect_num(b, used) >= support.num) return
  // Queuing does not count as a use; sz_attack records it. A failed chance therefore costs
  // nothing, and the spirit may try again next round.
  if (check_galiv(b, support.galiv)) b.temp_atk.push({ hero_id, atttype: att_type.sz, skill_info: support.skill })
}

const MOST_ART = 20_000

function sz_attack(b: Battle, role: Role, entry: Entry): true | undefined {
  const support = role.own.sz_info as Support | undefined
  if (entry.atttype !== att_type.sz || !support) return undefined
  const { mid, skill, ef } = support
  effect_record(b, { hero_id: role.hero_id, type: buff_name.szcount, round: b.round_num })
  stand_in(b, role, entry, {
    id: target_type.lysz,
    mid,
    own: { Esoteric: Math.min(attributeOf(b, role, 'Esoteric'), MOST_ART) },
    before: ({ hero_id }) => creatFactorys(b, skill, hero_id, ef),
  })
  return true
}

const everybody =
  (act: (b: Battle, role: Role) => unknown) =>
  (b: Battle): void => {
    // Death is tested as each role's turn comes, so one who falls through an earlier role's act is
    // skipped.
    for (const role of hero_arr(b)) if (!isDead(role)) act(b, role)
  }

reads('body_level', ['ELF_BODY_LEVEL', 'ELFBODY'])
reads('assist_level', ['ELFSUPPORT', 'ELFSUPPORTLEVEL', 'CSJX_SKILL'])
source({
  'role.enter': [90, init_body],
  'round.start': [10, everybody((b, role) => check_body(b, role, gem_tg.round))],
  'round.order': [20, everybody(check_sz)],
  'role.struck': [20, struck],
  'attack.end': [70, strengthen],
  'turn.role': [30, sz_attack],
})
// Registered apart because one object can hold only one 'role.enter'. The support is set up at
// 100, after the body at 90.
source({ 'role.enter': [100, init_sz] })
