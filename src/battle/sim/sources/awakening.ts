import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { type EffectInfo, eff2skill, get_skill_tinfo, push_ef, toEffect } from '#core/battle/effect'
import { att_type, buff_type, cleanType, event_type, skill_type, sskill_id } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { effects_upto, get_hero_type } from '#core/battle/lookup'
import type { WornForm } from '#core/battle/power/sources/awakening'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { stars } from '#core/tools/stars'
import type { Attack } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { cleanBuff } from '../buffs/live'
import { addEvent } from '../events'
import { effect, source } from '../hooks'
import { check_galiv } from '../random'
import { attributeOf } from '../roles/attributes'
import { findRoles } from '../roles/table'
import { largen, set_look, show_bars, show_skill } from '../show'
import type { Battle, Role, Skill, SkillInfo } from '../state'
import { reads } from '../tables'
import { forge } from './arm'
import { add_space_cwml, add_space_nl } from './costume'

/** A hero's awakening in this battle. */
interface Awakening {
  form: number
  /** Own actions until it comes, those so far, and the energy that it brings. */
  need: number
  num: number
  nl: number
  /** How often it may still come. */
  cishu: number
  /** Energy that was drained before there was any; 0 or negative. */
  debt: number
  ef: string
  /** What lasts as long as the form. */
  state: string
  /** What she does in it. */
  skill: Skill | null
  /** Her six paths: a chance at each awakened action. */
  ld: { num: number; galiv: number; EffectParam: string } | null
  /** Her companion, who helps from the second action on. */
  yw: { id: number; EffectParam: string; count: number } | null
}

const stateOf = (role: Role): Awakening | undefined => role.own.awakening as Awakening | undefined

/** Which of her forms she may take: all are kept by their number. */
function worn_form({ hero_info }: Role): WornForm | undefined {
  const found = Object.entries(hero_info.csjx ?? {}).find(([, form]) => Number(form?.status) === 1)
  return found && { star: 0, ...found[1], form: Number(found[1]?.form ?? found[0]) }
}

/** The stars by which contests between equal heroes are decided: those of the form that she may take. */
export const form_stars = (role: Role): number => Number(worn_form(role)?.star) || 0

/** The effects of an awakened skill by what they are good for. Passive ones act at once. */
function set_csjx(b: Battle, list: readonly EffectInfo[], skill: SkillInfo) {
  const amount = (name: buff_name): number | undefined => list.find(({ type }) => type === name)?.value
  const blow = list.find(({ type }) => type === buff_name.damage)
  const rest = list.filter(({ type }) => type !== buff_name.csjl && type !== buff_name.addcsnl)
  const passive = rest.filter(({ bufftype }) => bufftype === buff_type.passive)
  creatFactorys(
    b,
    skill,
    skill.hero_id,
    passive.filter(({ cd }) => cd !== LASTING),
  )
  return {
    ef: rest
      .filter(({ bufftype }) => bufftype !== buff_type.passive)
      .map((entry) => (entry === blow ? toEffect(entry, { target_type: '0' }) : entry.EffectParam))
      .join('$'),
    state: eff2skill(passive.filter(({ cd }) => cd === LASTING)),
    aim: blow && get_skill_tinfo(blow),
    need: amount(buff_name.csjl),
    nl: amount(buff_name.addcsnl),
  }
}

/** So many rounds last effects that end with the form. */
const LASTING = 99
const NEED = 3
const ENERGY = 4
const SIX_PATHS = 4

function init_csjx(b: Battle, role: Role): void {
  const worn = worn_form(role)
  if (!worn || b.mode === battle_mode.zudui) return
  const { hero_id, mid, hero_info } = role
  const { form, star, skill1 = 1, skill2 = 1, shengM = 0 } = worn
  role.talent2 = 6 + ((Number(Lang.cst2tl?.[form]) || 0) + (fconfig.hero2tl[mid] ?? 0)) / 100
  pierce(b, role, form, star)
  const talent = stars.get_cs_talent(form, mid)
  if (form > 1) grant_tiers(b, role)
  const holy = { type: form, hero_type: get_hero_type(mid), talent }
  const holiness = eff2skill(effects_upto('HEROAWAKEHOLINESS', holy, shengM, { column: 'skill' }))
  const cssm = { hero_id, skill_id: form, skill_level: Math.max(shengM, 1), skill_type: skill_type.cssm }
  creatFactorys(b, cssm, hero_id, holiness.replace('max_f_AD', 'max_h_AD'))

  const rows = { type: form, talent }
  const skill = { hero_id, skill_level: 1 }
  const common = set_csjx(
    b,
    effects_upto('CSJX_SKILL', { hero_id: 0, skill_id: 1, ...rows }, skill1, { column: 'skill' }),
    { ...skill, skill_id: form, skill_type: skill_type.cszl },
  )
  const big = { ...skill, skill_id: 100 * mid + form, skill_level: Math.max(skill2, 1), skill_type: skill_type.cszm }
  const own = set_csjx(
    b,
    effects_upto('CSJX_SKILL', { hero_id: mid, skill_id: 2, ...rows }, skill2, { column: 'skill' }),
    big,
  )
  role.own.awakening = {
    form,
    num: 0,
    cishu: 1,
    debt: 0,
    ef: common.ef,
    state: own.state,
    need: common.need ?? own.need ?? NEED,
    nl: common.nl ?? own.nl ?? ENERGY,
    skill: own.ef ? forge({ ...big, action_s: 'cszm', EffectParam: own.ef }, own.aim || '-1|6|all') : null,
    ld: form === SIX_PATHS ? six_paths(mid, Number(hero_info.csld) || 0) : null,
    yw: companion(hero_info.yingwu),
  } satisfies Awakening
}

/** Two heroes who are bound to each other dance once. */
function show_dance(b: Battle, { hero_id }: Role, id: number): void {
  const bond = b.show ? ApiTool.getAPINode('AWAKEYW', { id }) : undefined
  if (!bond) return
  const units = [bond.unlock_hero, bond.unlock_hero2].map((mid) => ({ mid, use_skin: 0 }))
  const shown = { units, skill_id: id, skill_type: skill_type.yw, skill_name: bond.name }
  b.show?.push({ kind: 'cutin', cutin: { view: 'CSYWXX', hero_id, ...shown } })
}

/** The costume effect that she wears helps her in each awakened action. */
function wear_effect(b: Battle, { hero_id, hero_info }: Role): void {
  const id = Number(hero_info.ycfs) || 0
  const effects = id ? ApiTool.getAPINode('TXNAME', { id })?.effect : ''
  const skill = { hero_id, skill_id: id, skill_level: 1, skill_type: skill_type.ycfc }
  if (effects) creatFactorys(b, skill, hero_id, String(effects))
}

/** In some battles a form pierces protection from huge hits. */
function pierce(b: Battle, { hero_id, mid }: Role, type: number, star: number): void {
  const rows = ApiTool.getAPINodes('CSJXADD', { hero: mid, type }) ?? []
  const row = rows.find(({ mode, stage }) => mode === b.mode && (!stage || stage === b.stage_id))
  if (!row) return
  const values = String(row.IM_reduction_damage).split('#').map(Number)
  const value = values.length === 2 ? values[star === 7 ? 1 : 0] : values[star - 1] || values.at(-1)
  const skill = { hero_id, skill_id: type, skill_level: 1, skill_type: skill_type.cszl }
  if (value) creatFactorys(b, skill, hero_id, `igjian#state#0#noclean|0|0|${100 * value}|0|999|0`)
}

/** Awakened comrades strengthen each other, tier by tier. */
function grant_tiers(b: Battle, { hero_id, mid, hero_info }: Role): void {
  const list: EffectInfo[] = []
  const tiers = ApiTool.getAPINodes('CSTL', { hero_id: mid }) ?? []
  for (const { buff } of tiers.slice(0, Number(hero_info.cstl) || 0)) push_ef(buff, list)
  const skill = { hero_id, skill_id: sskill_id.cstl, skill_level: 1, skill_type: skill_type.skill }
  creatFactorys(b, skill, hero_id, list)
}

function six_paths(hero_id: number, level: number): Awakening['ld'] {
  const reached = (ApiTool.getAPINodes('HEROLIUDAO', { hero_id }) ?? []).filter((row) => row.level <= level)
  const [num = 0, galiv = 0] = (reached.findLast((row) => row.skill_limit)?.skill_limit ?? '').split('#').map(Number)
  return num > 0 ? { num, galiv, EffectParam: eff2skill(effects_upto('HEROLIUDAO', { hero_id }, level)) } : null
}

/** The bond with another awakened hero. */
export interface Companion {
  yw_id: number
  level: number
}

function companion({ yw_id: id = 0, level = 0 }: Partial<Companion> = {}): Awakening['yw'] {
  const EffectParam = eff2skill(effects_upto('AWAKEYWLEVEL', { yingwu_id: id }, level))
  return EffectParam ? { id, EffectParam, count: 0 } : null
}

export interface SacredObject {
  hallows_id: number
  level: number
  unlock_image: string | number
}

/** The sacred object of the six paths. Against players it helps the fourth form only. */
function init_ldsq(b: Battle, role: Role): void {
  const { hallows_id: id, level, unlock_image } = role.hero_info.liudao_sacred ?? {}
  if (!id || !level || (b.isPVP && stateOf(role)?.form !== SIX_PATHS)) return
  const { hero_id } = role
  const skill = { hero_id, skill_id: id, skill_level: 1, skill_type: skill_type.ldsq }
  creatFactorys(b, skill, hero_id, effects_upto('LDSQLEVEL', { hero_awake_hallows_id: id }, level))
  // Not merged with the others: the image adds to what the levels bring.
  const image = ApiTool.getAPINode('LDSQTH', { id: Number(unlock_image) || 0 })
  if (image) creatFactorys(b, skill, hero_id, String(image.effect))
}

/** An action of hers brings the awakening nearer. */
function check_csjl(b: Battle, role: Role): void {
  const state = stateOf(role)
  if (!state?.cishu || role.csnl > 0 || ++state.num < state.need) return
  const { hero_id } = role
  state.cishu--
  addEvent(b, { Event: event_type.cszl, EventPlayer: hero_id })
  const skill = { hero_id, skill_id: state.form, skill_level: 1, skill_type: skill_type.cszl }
  show_skill(b, skill)
  // Whatever was drained before leaves energy for a single action.
  role.csnl = state.debt ? 1 : Math.max(state.nl, 1)
  state.debt = 0
  show_bars(b, role)
  set_look(b, role, 'cs', 'awakened')
  largen(b, role, role.size + GROWN)
  creatFactorys(b, skill, hero_id, state.ef)
  if (state.skill) creatFactorys(b, state.skill, hero_id, state.state)
  const id = Number(role.hero_info.ycfs)
  if (id) b.show?.push({ kind: 'figure', id: hero_id, op: 'badge', badge: { kind: 'ycfs', id } })
}
const GROWN = 0.1

/** Energy is drained, or lent to who has some. */
function add_csnl(b: Battle, role: Role, amount: number): void {
  const state = stateOf(role)
  if (!state) return
  if (role.csnl <= 0) {
    state.debt += Math.min(amount, 0)
    return
  }
  role.csnl = Math.max(role.csnl + amount, fconfig.addcs === 1 ? state.nl : 0)
  show_bars(b, role)
  if (role.csnl <= 0) csbs_end(b, role, state)
}
effect('addcsnl', { start: (b, role, { value }) => add_csnl(b, role, value) })
/** Its value says how many actions an awakening needs. */
effect('csjl', {})

const OF_FORM: readonly skill_type[] = [skill_type.cszl, skill_type.cszm]

function csbs_end(b: Battle, role: Role, state: Awakening): void {
  const { hero_id } = role
  set_look(b, role, 'cs', '')
  largen(b, role, role.size - GROWN)
  state.yw = null
  cleanBuff(b, hero_id, ({ skillInfo }) => skillInfo.skill_type === skill_type.yw)
  for (const { hero_id: holder } of findRoles(b, hero_id, { camp: 0, type: 1 })) {
    const ends = { type: cleanType.timeEnd }
    cleanBuff(
      b,
      holder,
      ({ creatHeroId, buffCD, skillInfo }) =>
        creatHeroId === hero_id && buffCD === LASTING && OF_FORM.includes(skillInfo.skill_type),
      ends,
    )
  }
}

function check_csld(b: Battle, role: Role, { ld }: Awakening): void {
  if (!ld?.num || !check_galiv(b, ld.galiv)) return
  const drains = ld.EffectParam.includes('addcsnl')
  if (drains && b.isPVP && !findRoles(b, role.hero_id, { camp: -1 }).some(({ csnl }) => csnl > 0)) return
  ld.num--
  const { hero_id, mid } = role
  const skill = { hero_id, skill_id: mid, skill_level: 1, skill_type: skill_type.csld }
  creatFactorys(b, skill, hero_id, ld.EffectParam)
}

/** An awakened action costs a point of energy. */
function use_cs(b: Battle, role: Role, state: Awakening): void {
  const { hero_id } = role
  check_csld(b, role, state)
  if (state.yw && ++state.yw.count > 1) {
    const { id, EffectParam, count } = state.yw
    if (count === 2) show_dance(b, role, id)
    creatFactorys(b, { hero_id, skill_id: id, skill_level: 1, skill_type: skill_type.yw }, hero_id, EffectParam)
  }
  add_space_cwml(b, hero_id)
  add_space_nl(b, hero_id, 1, 5)
  role.csnl--
  show_bars(b, role)
  if (role.csnl <= 0) csbs_end(b, role, state)
  wear_effect(b, role)
}

/** The divine might that she has gathered comes with each awakened skill. */
function strike_divinely(b: Battle, { hero_id, skill, targets: [target] }: Attack): void {
  const role = b.ix.roles.get(hero_id)
  if (!role || target === undefined || skill.skill_type !== skill_type.cszm || skill.affectcamp > 0) return
  const might = attributeOf(b, role, 'cszmsw')
  if (might > 0) creatFactorys(b, skill, target, `sdamage#effect#0#shenwei|${might}|0|0|0|0|0`)
}

reads('csjx', ['CSJX_SKILL', 'CSJX_TYPE', 'CSJXADD', 'HEROAWAKEHOLINESS', 'CSTL'])
reads('csld', ['HEROLIUDAO'])
reads('yingwu', ['AWAKEYW', 'AWAKEYWLEVEL'])
reads('ycfs', ['TXNAME'])
reads('liudao_sacred', ['LDSQLEVEL', 'LDSQTH'])
source({
  'role.enter': [72, init_csjx],
  'attack.start': [35, strike_divinely],
  'turn.role': [
    40,
    (b, role, entry) => {
      const state = stateOf(role)
      if (entry.atttype !== att_type.atk || entry.skill_info || !state) return
      if (role.csnl <= 0) {
        check_csjl(b, role)
        return
      }
      if (!state.skill) return
      entry.skill_info = state.skill
      addEvent(b, { Event: event_type.cszm, EventPlayer: role.hero_id })
      show_skill(b, state.skill)
      use_cs(b, role, state)
    },
  ],
})
source({ 'role.enter': [74, init_ldsq] })
