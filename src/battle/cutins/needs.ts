/*
 * Works out from a launch record, before anything is shown, which pictures the cut-ins and signs
 * will want and which extra bodies may come onto the field. Small readers flatten the record and
 * its waves into fights, sides and heroes; `companion_pictures` and `companions_of` build their
 * lists from these. Cut-ins are sketched and passed through `subject_of`, so the keys match what
 * `CutInBand` will ask for. Portraits of all the heroes are added only if some side has an entry
 * in `hj_arr`.
 */
import { role_type, skill_type } from '#core/battle/enums'
import type { LaunchRecord, RoleRecord, SideInfo } from '#core/battle/record'
import { guardian_picture } from '#core/tools/guardian_look'
import type { Wanted } from '#core/views/use'
import { bubble_of } from '#ui/people/bubbles'
import { COUNTER_GROUNDS, COUNTER_SIGNS } from '../badges/signs'
import { row_in } from '../common/names'
import { shown } from '../common/shown'
import type { CutIn } from '../sim/orders'
import { callable } from '../sim/phases/summons'
import { beast_skill_id } from '../sim/sources/beast'
import { space_suit } from '../sim/sources/costume'
import { comrades_of } from '../sim/sources/relics'
import { portrait_of, subject_of } from './subjects'

/**
 * The record is itself the first fight, and its waves are the later ones.
 */
const fights_of = (record: LaunchRecord) => [record, ...(record.waves_info ?? [])]
const sides_of = (record: LaunchRecord): SideInfo[] =>
  fights_of(record).flatMap(({ zdinfo }) => Object.values(zdinfo ?? {}))
/**
 * Both the teams and their places are keyed objects, hence the two steps of `Object.values`.
 * Somebody who is listed in several waves comes up once for each.
 */
const heroes_of = (record: LaunchRecord): RoleRecord[] =>
  fights_of(record).flatMap(({ hero_data }) => Object.values(hero_data).flatMap((team) => Object.values(team)))
/**
 * Takes an array or a keyed object, and nothing at all gives an empty list. Ids that are strings
 * become numbers.
 */
const ids_of = (list: unknown, key: string): number[] =>
  Object.values((list ?? {}) as object).map((each) => Number((each as Record<string, unknown>)[key]))

/** The cut-ins of all that a side brings beside its heroes. */
function cutins_of(side: SideInfo): Pick<CutIn, 'view' | 'skill_id' | 'skill_type'>[] {
  // The pet and the beast count only on a side that has a costume; without a suit they bring no
  // cut-in here.
  const { pet, space_beast: beast } = side
  const suit = space_suit(side)
  const wardrobe = suit ? [{ view: 'FightSKBig', skill_id: suit, skill_type: skill_type.skcloth } as const] : []
  const animals = suit
    ? [
        ...(pet ? [{ skill_id: Number(pet.id), skill_type: skill_type.skpet }] : []),
        ...(beast ? [{ skill_id: beast_skill_id(beast), skill_type: skill_type.skzh }] : []),
      ]
    : []
  return [
    ...wardrobe,
    ...animals.map((animal) => ({ view: 'FightSKHBig' as const, ...animal })),
    ...ids_of(side.artifact_info, 'artifact_id').map((skill_id) => ({
      view: 'FightSQEF' as const,
      skill_id,
      skill_type: skill_type.sqi,
    })),
    ...ids_of(side.hj_arr, 'id').map((skill_id) => ({ view: 'FightHJ' as const, skill_id, skill_type: skill_type.hj })),
  ]
}

/** Widths in a cut-in of a person, also beside another, a thing, what people bring, and a counter's sign and its ground. */
export const PERSON = 300
/**
 * These widths go into the scale that `shown` works out. `THING` and `PERSON` agree with the boxes
 * `CutInBand` gives a lone thing and a single person, so a change there belongs here too.
 */
const THING = 240
const BESIDE = 84
const SIGN = 44
const GROUND = 72

/** Widths of the two ornaments on a costume effect's paper. */
const FIRST = 36
const LAST = 28

/** Signs of what is worn and shown when it works. */
function worn_signs(record: LaunchRecord): string[] {
  // A gem shows its sign only if it has a stamp level; fruits and `noble` entries are taken
  // without a condition.
  const gems = heroes_of(record).flatMap(({ equip_gem }) => Object.values(equip_gem ?? {}))
  return [
    ...gems.flatMap(({ equip_gem, stamp_level }) => (stamp_level ? `item${equip_gem}_png` : [])),
    ...sides_of(record).flatMap(({ fruit_info }) => ids_of(fruit_info, 'fruit_id').map((id) => `fruit${id}_png`)),
    ...heroes_of(record).flatMap(({ noble }) => ids_of(noble, 'noble').map((id) => `baoju${id}_png`)),
  ]
}

/**
 * A hero without `huashen` yields an empty list, which `flatMap` drops.
 */
const embodiments_of = (record: LaunchRecord): number[] => heroes_of(record).flatMap(({ huashen }) => huashen?.id ?? [])

/** What heroes bring into their cut-ins: battle arts and keepsakes. */
const brought_by = (record: LaunchRecord): string[] =>
  heroes_of(record).flatMap(({ mid, zf, keepsake }) => {
    // Each hero gets a sketch of the cut-ins that can carry a thing: one for an art with an id,
    // one for a keepsake with stars. `star: 1` is there because the `KEEPSAKE` table is looked up
    // only for a cut-in with stars. `hero_id` merely completes the type, as `subject_of` does not
    // read it. If the row is missing there is no thing, and the empty list drops it.
    const { id = 0 } = zf ?? {}
    const art = { view: 'FightZFBig' as const, skill_id: id, skill_type: skill_type.zf }
    const blow = { view: 'FightHeroBig' as const, skill_id: 0, skill_type: skill_type.skill, star: 1 }
    const cutins = [...(id ? [art] : []), ...(keepsake?.star ? [blow] : [])]
    return cutins.flatMap((cutin) => subject_of({ ...cutin, hero_id: 1, units: [{ mid, use_skin: 0 }] }).thing || [])
  })

function guard_of({ guard }: SideInfo): string {
  const { id = 0, is_use, cloth_dress } = guard ?? {}
  return guardian_picture({ id, colour: Number(is_use), clothes: cloth_dress })
}

/** The paper of a costume effect and its ornaments. */
function bubble_pictures(id: number): Wanted[] {
  // The paper is wanted by its bare key, while the two ornaments are wanted at the widths they are
  // shown in.
  const [paper, first, last] = bubble_of(id)
  return [paper, shown(first, FIRST), shown(last, LAST)]
}

/** Who dances with an awakened hero. */
const partners_of = (record: LaunchRecord): RoleRecord[] =>
  heroes_of(record).flatMap(({ yingwu }) => {
    // No id, or an id without a row in `AWAKEYW`, brings nobody; otherwise both heroes of the row
    // are wanted.
    const { yw_id: id = 0 } = yingwu ?? {}
    const bond = id ? row_in('AWAKEYW', { id: Number(id) }) : undefined
    return bond ? [{ mid: bond.unlock_hero }, { mid: bond.unlock_hero2 }] : []
  })

/** What companions and relics show beside their bodies. */
export const companion_pictures = (record: LaunchRecord): Wanted[] => [
  ...COUNTER_SIGNS.map((key) => shown(key, SIGN)),
  ...COUNTER_GROUNDS.map((key) => shown(key, GROUND)),
  ...worn_signs(record).map((key) => shown(key, SIGN)),
  ...heroes_of(record).flatMap(({ ycfs }) => (ycfs ? bubble_pictures(Number(ycfs)) : [])),
  ...embodiments_of(record).map((mid) => shown(portrait_of(mid), PERSON)),
  ...brought_by(record).map((thing) => shown(thing, BESIDE)),
  ...sides_of(record).flatMap((side) => [
    ...cutins_of(side).flatMap((cutin) => {
      // Without units `FightSKBig` falls back to the suit, so its dressed figure is the one person
      // here. The other views give only their thing, and that of `FightHJ` is small because it
      // stands beside people.
      const { people, thing } = subject_of({ ...cutin, hero_id: 1, units: [] })
      return [
        ...people.map((key) => shown(key, PERSON)),
        ...(thing ? [shown(thing, cutin.view === 'FightHJ' ? BESIDE : THING)] : []),
      ]
    }),
    ...(side.guard ? [shown(guard_of(side), THING)] : []),
  ]),
  ...[
    ...(sides_of(record).some(({ hj_arr }) => ids_of(hj_arr, 'id').length) ? heroes_of(record) : []),
    ...sides_of(record).flatMap(({ hj_arr }) =>
      ids_of(hj_arr, 'id')
        .flatMap(comrades_of)
        .map((mid) => ({ mid, use_skin: 0 })),
    ),
    ...relieving(record),
    ...partners_of(record),
  ].map(({ mid, use_skin }) => shown(portrait_of(mid, Number(use_skin ?? 0)), PERSON)),
]

/**
 * These heroes come from `tb_info` and not from `hero_data`, so `heroes_of` does not find them and
 * both lists below and above have to add them.
 */
const relieving = (record: LaunchRecord): RoleRecord[] =>
  sides_of(record)
    .flatMap(({ tb_info }) => tb_info ?? [])
    .flatMap(({ herodata }) => Object.values(herodata))

/**
 * The first weapon by the order of the keys, or null if there are none.
 */
const first_weapon = ({ spaceWeaponData }: SideInfo) => Object.values(spaceWeaponData ?? {})[0] ?? null

/** Who may take a place for a while, or stands beside the heroes. */
export function companions_of(record: LaunchRecord): RoleRecord[] {
  // Deputies are gathered from three places: a hero's `mayfly`, the hero whom `ELFSUPPORT` names
  // for a spirit with an assist level, and a side's `space_hero`. Many of these are undefined or
  // 0, and one hero may be named twice, so they are sifted at the end: 5, undefined, 5, 0 leaves a
  // single 5.
  const fights = fights_of(record)
  const spirits = fights.flatMap(({ yao_data }) => Object.values(yao_data ?? {}).flat())
  const deputies = [
    ...heroes_of(record).map(({ mayfly }) => mayfly?.mayfly_mid),
    ...spirits.map(({ mid, assist_level }) => (assist_level ? row_in('ELFSUPPORT', { elf_id: mid })?.hero_id : 0)),
    ...sides_of(record).map(({ space_hero }) => space_hero?.hero_id),
  ]
  // A guard with `huanhua_info` needs two bodies, its own and that of guard 9. For a costume `mid`
  // is the id of the suit, because `costume_look` finds the clothes by it.
  const beside = sides_of(record).flatMap((side) => {
    const { guard } = side
    return [
      ...(guard
        ? [
            {
              mid: Number(guard.id),
              roletype: role_type.guard,
              battle_skin: Number(guard.is_use),
              cloth_dress: guard.cloth_dress ?? '',
            },
          ]
        : []),
      ...(guard?.huanhua_info ? [{ mid: 9, roletype: role_type.guard }] : []),
      ...(space_suit(side)
        ? [{ mid: space_suit(side), roletype: role_type.skcloth, skin_data: { weapon: first_weapon(side) } }]
        : []),
    ]
  })
  // They are marked as monsters, whatever else the record says of them.
  const called = callable(record).map((mid) => ({ mid, roletype: role_type.monster }))
  return [
    ...relieving(record),
    ...called,
    ...[...new Set(deputies)].flatMap((mid) => (mid ? [{ mid }] : [])),
    ...beside,
  ]
}
