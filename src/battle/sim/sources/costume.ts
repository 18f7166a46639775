/*
 * Gives each side that has a costume one extra, hidden fighter that acts when its charges are
 * full. The `side.build` hook makes the role and keeps its skills, beast, pet and wing form in
 * `own.wardrobe`. `gather` adds energy after attacks, the counters turn full charges into entries
 * of `b.temp_atk`, and `turn.entry` hands those to `do_space`. Until the costume is on the field
 * (`inchang`), only its first skill can act. The `space` phase can bring it in early, without the
 * queue.
 */
import { parseEffects } from '#core/battle/effect'
import { att_type, buff_type, role_type, skill_type, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { get_skill_group } from '#core/battle/lookup'
import { beast_battle_add, weapon_space_add } from '#core/battle/power/sources/space'
import type { Camp, Id, SideInfo } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import type { Attack, Entry } from '../attack/records'
import { creatFactorys } from '../buffs/factory'
import { effect_record, get_effect_num } from '../hit/record'
import { source } from '../hooks'
import { stand_in } from '../phases/deputies'
import { check_galiv } from '../random'
import { phase } from '../road'
import { get_teamall_sx } from '../roles/attributes'
import { init_hero, newSkill } from '../roles/build'
import { choose, get_target } from '../roles/choose'
import { dchang } from '../roles/field'
import { findRoles, get_role, get_team_info, get_zd_info, HEROES, isHero, signOf } from '../roles/table'
import type { Battle, Role, Skill } from '../state'
import { reads } from '../tables'
import { get_space_beast_skill } from './beast'
import { charge, counter, pay } from './charges'
import { big_skill } from './mayfly'
import { together } from './together'

export interface Pet {
  id: number
  level: number
}

/** What a costume brings: its skills by their kind, and who comes with it. */
interface Wardrobe {
  /**
   * Keyed by the number after the underscore in the skill's name, so `skills[1]` is the one that
   * brings the costume in.
   */
  skills: Record<number, Skill>
  beast?: Skill | undefined
  pet?: Skill | undefined
  /** The form of its wings. */
  wing: number
}

/** Kinds of its attacks beyond its own skills. */
const BEAST = 91
/**
 * Both numbers share the `type` field of a queued entry with the costume's own kinds, so no kind
 * in `space_skill` may equal them.
 */
const PET = 92
/** The kind that changes the scene. */
const SCENERY = 6
/**
 * The charge needed when a skill has no CD; a CD of 0 counts as none.
 */
const USUAL = 8
/**
 * Equal to USUAL but unrelated to it: this one is the role's `pos_id`.
 */
const BESIDE = 8

export const get_skcloth = (b: Battle, id: Id): Role | undefined => get_role(b, id, role_type.skcloth)
/** Members of a room stand behind their heroes in their costumes, without its skills. */
const PLAIN: Wardrobe = { skills: {}, wing: 0 }
/**
 * Callers get the one shared PLAIN when a role has no wardrobe, so the result must not be changed
 * in place.
 */
const wardrobeOf = ({ own }: Role): Wardrobe => (own.wardrobe as Wardrobe | undefined) ?? PLAIN
const needs = (skill?: Skill): number => skill?.CD || USUAL

/** The suit that the side's skills belong to: they are named "1001_1". */
export function space_suit({ space_skill }: SideInfo): number {
  const [first = '', ...others] = Object.keys(space_skill ?? {})
  // With two names or more, parseInt stops at the underscore and "1001_1" gives 1001. A single
  // name gives 0, as does an empty or absent `space_skill`. Only the first name is read, so the
  // others are taken to be of the same suit.
  return others.length ? Number.parseInt(first, 10) || 0 : 0
}

function skillsOf(hero_id: Id, info: SideInfo): Record<number, Skill> {
  const skills: Record<number, Skill> = {}
  for (const [name, level] of Object.entries(info.space_skill ?? {})) {
    // "1001_2" gives suit 1001 and kind 2, so skill id 100 * 1001 + 2 = 100102. Kinds have to stay
    // below 100, or they would run into the ids of the next suit.
    const [suit = 0, kind = 0] = name.split('_').map(Number)
    const skill = newSkill(hero_id, { skill_id: 100 * suit + kind, skill_level: Math.max(Number(level) || 1, 1) })
    // A skill that can't be built leaves a gap in the record. Later lookups of its kind find
    // nothing, so it neither gathers energy nor gets queued.
    if (skill) skills[kind] = { ...skill, skill_type: skill_type.skcloth }
  }
  return skills
}

/** How far a skill or the wings have come, from 1 to 4. */
const form_of = (skill_id: string, level: unknown): number =>
  (ApiTool.getAPINodes('CLOTHSPACESKILL', { skill_id }) ?? []).findLast((row) => row.level <= Number(level))
    ?.battle_show ?? 0

function beast_of({ space_beast }: SideInfo, hero_id: Id): Skill | undefined {
  const { unreal_beast_id = 0, level = 0 } = space_beast ?? {}
  return unreal_beast_id ? get_space_beast_skill({ unreal_beast_id, level }, hero_id) : undefined
}

/** The empress's costume waits beside the field until it has gathered enough. */
function add_costume(b: Battle, camp: Camp): void {
  const info = b.zdinfo[camp]
  // A side without a suit gets no role here, which is why the callers of `get_skcloth` check for
  // undefined.
  const mid = space_suit(info)
  if (!mid) return
  const levels: Readonly<Record<string, number>> = info.space_skill ?? {}
  // Adds up the first two levels in the order of the keys: levels 3, 5 and 2 give 8.
  const aura = Object.values(levels)
    .slice(0, 2)
    .reduce((sum, level) => sum + Number(level), 0)
  const { id: pet_id = 0, level: pet_level = 1 } = info.pet ?? {}
  const skin_data = { weapon: info.spaceweapon }
  // The same bonus goes into PVP_DMG and PVE_DMG.
  const more = weapon_space_add(info.spaceweapon ?? undefined)
  const record = {
    mid,
    level: 1,
    HP: 100,
    PVP_DMG: more,
    PVE_DMG: more,
    mpmax: 0,
    pos_id: BESIDE,
    skill_list: [],
    aura,
    skin_data,
    hide: true,
  }
  const role = init_hero(b, { ...record, roletype: role_type.skcloth }, signOf(camp), 'deputy')
  if (!role) return
  const beast = beast_of(info, role.hero_id)
  const pet = pet_id ? newSkill(role.hero_id, { skill_id: pet_id, skill_level: Math.max(pet_level, 1) }) : undefined
  role.own.wardrobe = {
    skills: skillsOf(role.hero_id, info),
    wing: form_of('wing', info.space_wing),
    ...(beast && { beast }),
    ...(pet && { pet: { ...pet, skill_type: skill_type.skpet } }),
  } satisfies Wardrobe
  // Has to follow the wardrobe, because `add_space_nl` ignores a skill that it can't find there.
  // The form of the first skill is its starting charge: form 3 begins with 3, and form 0 with
  // nothing.
  add_space_nl(b, role.hero_id, form_of(`${mid}_1`, levels[`${mid}_1`]))
}

/**
 * True while an entry of this kind is still queued, so that a full charge doesn't queue the same
 * skill a second time.
 */
const waits = (b: Battle, { hero_id }: Role, kind: number): boolean =>
  b.temp_atk.some((entry) => entry.hero_id === hero_id && entry.atttype === att_type.skcloth && entry.type === kind)

const queue = (b: Battle, { hero_id }: Role, type: number, skill_info: Skill, snum = 1): void => {
  b.temp_atk.push({ hero_id, atttype: att_type.skcloth, type, skill_info, snum })
}

const kindOf = (key: string): number => Number(key.split(':')[1])
/** Its first skill brings it onto the field, and there it uses the second; both gather together. */
const current = ({ inchang }: Role, kind: number): number => (kind > 1 ? kind : inchang ? 2 : 1)

// The charge `skcloth:1` serves two skills in turn. Before the costume enters it is measured
// against the CD of skill 1 and queues that; afterwards the same key is measured against skill 2
// and queues skill 2.
counter('skcloth', {
  order: 30,
  needs: (_b, holder, key) => needs(wardrobeOf(holder).skills[current(holder, kindOf(key))]),
  // Nothing is queued while `round_num` is 0; an entry that early belongs to the `space` phase.
  when: (b, holder, key) => (b.round_num && !waits(b, holder, current(holder, kindOf(key))) ? 'full' : undefined),
  fire: (b, holder, key) => {
    const kind = current(holder, kindOf(key))
    const skill = wardrobeOf(holder).skills[kind]
    if (skill) queue(b, holder, kind, skill)
  },
})
for (const [name, order, kind, member, tuning] of [
  ['skpet', 20, PET, 'pet', 'snum_pet'],
  ['skzh', 21, BEAST, 'beast', 'snum_space'],
] as const) {
  counter(name, {
    order,
    needs: (_b, holder) => needs(wardrobeOf(holder)[member]),
    // With a tuning value set, the answer is 'gap' whether or not an entry is waiting. Without
    // one, a waiting entry holds the counter back.
    when: (b, holder) => (fconfig[tuning] ? 'gap' : waits(b, holder, kind) ? undefined : 'full'),
    all: () => true,
    // `snum` travels in the entry to `do_space`, where the beast gets that many chances of an
    // extra strike.
    fire: (b, holder, _key, snum) => {
      const skill = wardrobeOf(holder)[member]
      if (skill) queue(b, holder, kind, skill, snum)
    },
  })
}

/** Energy for a skill of the costume on the id's side; kind 1 is the one that it would use now. */
export function add_space_nl(b: Battle, id: Id, amount = 1, kind = 1): void {
  const costume = get_skcloth(b, id)
  // The check looks at the skill that would be used now, but the charge goes under the kind that
  // was asked for. On the field, kind 1 needs skill 2 to exist and still fills `skcloth:1`.
  if (costume && amount > 0 && wardrobeOf(costume).skills[current(costume, kind)])
    charge(b, costume, `skcloth:${kind}`, amount)
}

/** Energy for the beast, and for the pet: they gather while their mistress is on the field. */
function add_space_huo(b: Battle, id: Id, amount = 1): void {
  const costume = get_skcloth(b, id)
  if (costume?.inchang && wardrobeOf(costume).beast) charge(b, costume, 'skzh', amount)
}
export function add_space_cwml(b: Battle, id: Id, amount = 1): void {
  const costume = get_skcloth(b, id)
  if (costume?.inchang && wardrobeOf(costume).pet) charge(b, costume, 'skpet', amount)
}

/** Each skill of its side's heroes moves the beast, and each ultimate the costume, too; a pet waits for awakenings. */
function gather(b: Battle, { hero_id, skill }: Attack): void {
  const role = b.ix.roles.get(hero_id)
  // Plain attacks and roles that aren't heroes add nothing. Any other action gives the beast 1,
  // and an 'ult' gives the costume 1 as well.
  if (!role || skill.action_s === 'atk' || !isHero(role.roletype)) return
  add_space_huo(b, hero_id)
  if (skill.action_s === 'ult') add_space_nl(b, hero_id)
}

/** What a skill does to each of its targets, without a blow of anybody's. */
function quick_zdskill(b: Battle, skill: Skill): void {
  for (const id of choose(b, skill.hero_id, skill)) creatFactorys(b, together(b, skill), id, skill.EffectParam)
}

const banner = (b: Battle, skill: Skill, source = skill.skill_type): void => {
  const { hero_id, skill_id } = skill
  b.show?.push({ kind: 'banner', banner: { hero_id, skill_id, skill_type: source } })
}

/** It steps onto the field with its wings and its beast, and helps its side for the first time. */
function show_space1(b: Battle, costume: Role, skill: Skill): void {
  const { skills, beast, pet, wing } = wardrobeOf(costume)
  dchang(b, costume)
  quick_zdskill(b, skill)
  if (wing) {
    // A copy, so the first skill keeps its own level and type while the form of the wings serves
    // as the level for their effects.
    const winged = { ...skill, skill_level: wing, skill_type: skill_type.skwing }
    creatFactorys(b, winged, costume.hero_id, fconfig.space_wing)
    banner(b, winged)
  }
  if (beast) {
    const { unreal_beast_id = 0, talent_star = 0 } = get_zd_info(b, costume.hero_id).space_beast ?? {}
    const talents = beast_battle_add({ unreal_beast_id, talent_star })
    // The percentage goes into the third value after the target: a talent of 12 under the key `AD`
    // would be written `AD#buff#3|0|0|12|0|999|0`.
    const effects = Object.entries(talents).map(([key, percent]) => `${key}#buff#3|0|0|${percent}|0|999|0`)
    creatFactorys(b, beast, costume.hero_id, effects.join('$'))
    banner(b, beast)
    // Entering already gives the beast one chance, before any charge of its own has been used.
    check_hl(b, costume.hero_id)
  }
  for (const known of [...Object.values(skills), ...(pet ? [pet] : [])]) {
    // Skills that haven't been used yet, and the pet, give their passive effects from the moment
    // of entry. The filter leaves their other effects out.
    const passive = parseEffects(known.EffectParam, known.skill_level).filter(
      ({ bufftype }) => bufftype === buff_type.passive,
    )
    creatFactorys(b, known, costume.hero_id, passive)
  }
}

function announce(b: Battle, { mid, hero_id }: Role, kind: number, skill: Skill): void {
  const { skill_type: source, skill_id } = skill
  // The beast and the pet are shown by their skill's id, while the costume's own skills are shown
  // by its `mid`.
  const animal = kind === BEAST || kind === PET
  const skill_name = get_skill_group(skill_id)?.SC_name
  const shown = {
    hero_id,
    units: [],
    skill_id: animal ? skill_id : mid,
    skill_type: source,
    ...(skill_name && { skill_name }),
  }
  b.show?.push({ kind: 'cutin', cutin: { view: animal ? 'FightSKHBig' : 'FightSKBig', ...shown } })
}

function do_space(b: Battle, { hero_id, type = 1, snum = 1, skill_info }: Entry): void {
  const costume = b.ix.roles.get(hero_id)
  // Off the field only type 1 is carried out; any other entry is dropped before its cut-in is
  // shown.
  if (!costume || !skill_info || (!costume.inchang && type !== 1)) return
  announce(b, costume, type, skill_info)
  if (type === 1) {
    show_space1(b, costume, skill_info)
    return
  }
  if (type === BEAST) {
    banner(b, skill_info)
    // Each use rolls separately: an `snum` of 3 can queue up to three strikes, as long as
    // `hlinfo.num` lasts.
    for (let use = 0; use < snum; use++) check_hl(b, hero_id)
  } else if (type !== PET) check_space_hero(b, costume)
  quick_zdskill(b, { ...skill_info, snum })
  const { space_scene_id: id } = get_zd_info(b, hero_id)
  // Only kind 6 on a side that names a scene looks one up. A scene without an effect still sets
  // `changescene`, as the filter merely drops the empty part.
  const scene = type === SCENERY && id ? ApiTool.getAPINode('SCENE', { id: Number(id) }) : undefined
  if (scene)
    creatFactorys(b, skill_info, hero_id, [scene.effect, 'changescene#state#0|0|0|0|0|999|0'].filter(Boolean).join('$'))
}

/** The beast lets the strongest hero of its side strike once more. */
function check_hl(b: Battle, id: Id): void {
  const { hlinfo } = get_team_info(b, id)
  // The count is tested first, so no chance is rolled once it is used up.
  if (hlinfo.num <= 0 || !check_galiv(b, hlinfo.gailv)) return
  const hero = strongest(b, id)
  const blow = hero?.skills.find(({ action_s }) => action_s === 'atk2')
  const beast = get_skcloth(b, id)
  if (!hero || !blow || !beast) return
  // Taken off only when the hero, its 'atk2' skill and the costume have all been found; a failed
  // search costs nothing.
  hlinfo.num--
  const skill = wardrobeOf(beast).beast
  if (hlinfo.shenwei && skill)
    creatFactorys(
      b,
      skill,
      -Math.sign(id) * target_type.teamhero,
      `sdamage#effect#2#shenwei|${hlinfo.shenwei}|0|0|0|0|0`,
    )
  b.temp_atk.push({ hero_id: hero.hero_id, atttype: att_type.atk, skill_id: blow.skill_id })
  b.show?.push({
    kind: 'banner',
    banner: { hero_id: hero.hero_id, type: 'hl', mid: hero.mid, use_skin: Number(hero.hero_info.use_skin ?? 0) },
  })
}

const strongest = (b: Battle, id: Id): Role | undefined =>
  get_target(b, findRoles(b, id, { roletype: HEROES }), 'max_f_AD', 1)[0]

/** Once a wave the hero of the costume takes the place of the strongest. */
function check_space_hero(b: Battle, { hero_id }: Role): void {
  const { hero_id: mid = 0 } = get_zd_info(b, hero_id).space_hero ?? {}
  // Keyed by the costume and not by the strongest hero, so a change of the strongest during a wave
  // gives no second turn.
  const use = { hero_id, type: target_type.spacehero, wave: b.wave_num }
  const owner = strongest(b, hero_id)
  const skill_info = owner && mid ? big_skill(owner.hero_id, mid) : undefined
  if (!owner || !skill_info || get_effect_num(b, use)) return
  // Recorded as soon as the turn is queued. When no skill was found the wave's use stays open.
  effect_record(b, use)
  b.temp_atk.push({ hero_id: owner.hero_id, atttype: att_type.spacehero, skill_info, type: mid })
}

function space_hero_attack(b: Battle, role: Role, entry: Entry): true | undefined {
  // `check_space_hero` put the `mid` of the hero to bring in into `type`, and here it is read
  // back.
  const { atttype, type: mid } = entry
  if (atttype !== att_type.spacehero || !mid) return undefined
  // One number serves as life, attack and armour: a team attack of 50000 with `space_hero` at 40
  // gives 20000 for each.
  const share = (get_teamall_sx(b, role.hero_id, 'AD') * fconfig.space_hero) / 100
  stand_in(b, role, entry, { id: target_type.spacehero, mid, own: { HP: share, AD: share, AD_Armor: share } })
  return true
}

/** Before the first round the costumes that are ready come in, that of the faster side first. */
phase('space', (b) => {
  if (!b.basic_wave || b.fight_result > -1) return undefined
  const ready = [1, -1]
    .flatMap((id) => get_skcloth(b, id) ?? [])
    .filter(
      (costume) => !costume.inchang && (costume.charges['skcloth:1'] ?? 0) >= needs(wardrobeOf(costume).skills[1]),
    )
    .sort(
      (one, other) => get_teamall_sx(b, other.hero_id, 'AttactSpeed') - get_teamall_sx(b, one.hero_id, 'AttactSpeed'),
    )
  // Only one costume enters in a run of the phase. The other is left for a later run, where the
  // `inchang` filter skips the one already in.
  const first = ready[0]
  const skill_info = first && wardrobeOf(first).skills[1]
  // This way in bypasses the counter, so the charge has to be paid here; if that fails, the
  // costume stays out.
  if (!skill_info || !pay(b, first, 'skcloth:1')) return undefined
  do_space(b, { hero_id: first.hero_id, atttype: att_type.skcloth, type: 1, skill_info })
  return 'space'
})

reads('space_skill', ['CLOTHSPACESKILL', 'CLOTH', 'CLOTH_SUIT_CONFIG'])
reads(
  'skin_data',
  ['CLOTH', 'CLOTH_SUIT_CONFIG'],
  (look) => (look as { type?: unknown } | undefined)?.type === role_type.skcloth,
)
reads('spaceWeaponData', ['SPACEWEAPONADD'])
reads('space_beast', ['UNREALBEAST', 'UNREALBEASTLEVEL', 'UNREALBEASTTALENTSTAR'])
reads('space_scene_id', ['SCENE'])
reads('pet', ['CATMAIN'])
source({
  'side.build': [
    20,
    (b) => {
      for (const camp of [1, 2] as const) add_costume(b, camp)
    },
  ],
  'attack.end': [30, gather],
  'turn.entry': [
    20,
    (b, entry) => {
      if (entry.atttype !== att_type.skcloth) return undefined
      do_space(b, entry)
      return true
    },
  ],
  'turn.role': [40, space_hero_attack],
})
