import { role_type, skill_type } from '#core/battle/enums'
import type { LaunchRecord, RoleRecord, SideInfo } from '#core/battle/record'
import { row_in } from '../common/names'
import type { CutIn } from '../sim/orders'
import type { AssistTeam } from '../sim/sources/assist'
import { type SpaceBeast, stage_of } from '../sim/sources/beast'
import { space_suit } from '../sim/sources/costume'
import { subject_of } from './subjects'

const fights_of = (record: LaunchRecord) => [record, ...(record.waves_info ?? [])]
const sides_of = (record: LaunchRecord): SideInfo[] =>
  fights_of(record).flatMap(({ zdinfo }) => Object.values(zdinfo ?? {}))
const ids_of = (list: unknown, key: string): number[] =>
  Object.values((list ?? {}) as object).map((each) => Number((each as Record<string, unknown>)[key]))

/** The cut-ins of all that a side brings beside its heroes. */
function cutins_of(side: SideInfo): Pick<CutIn, 'view' | 'skill_id' | 'skill_type'>[] {
  const { pet, space_beast: beast } = side as { pet?: { id: number }; space_beast?: SpaceBeast }
  const suit = space_suit(side)
  const wardrobe = suit ? [{ view: 'FightSKBig', skill_id: suit, skill_type: skill_type.skcloth } as const] : []
  const animals = suit
    ? [
        ...(pet ? [{ skill_id: Number(pet.id), skill_type: skill_type.skpet }] : []),
        ...(beast ? [{ skill_id: 100 * beast.unreal_beast_id + stage_of(beast), skill_type: skill_type.skzh }] : []),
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

/** What the cut-ins of both sides show beside their people. */
export const cutin_pictures = (record: LaunchRecord): string[] =>
  sides_of(record).flatMap((side) => [
    ...cutins_of(side).flatMap((cutin) => {
      const { people, thing } = subject_of({ ...cutin, hero_id: 1, units: [] })
      return [...people, ...(thing ? [thing] : [])]
    }),
    ...(side.guard ? [`guard${(side.guard as { id: number }).id}_png`] : []),
  ])

/** Who may take a place for a while, or stands beside the heroes. */
export function companions_of(record: LaunchRecord): RoleRecord[] {
  const fights = fights_of(record)
  const heroes = fights.flatMap(({ hero_data }) => Object.values(hero_data).flatMap((team) => Object.values(team)))
  const spirits = fights.flatMap(({ yao_data }) => Object.values(yao_data ?? {}).flat())
  const reliefs = sides_of(record).flatMap(({ tb_info }) => (tb_info as AssistTeam[] | undefined) ?? [])
  const deputies = [
    ...heroes.map(({ mayfly }) => (mayfly as { mayfly_mid?: number } | undefined)?.mayfly_mid),
    ...spirits.map(({ mid, assist_level }) => (assist_level ? row_in('ELFSUPPORT', { elf_id: mid })?.hero_id : 0)),
    ...sides_of(record).map(({ space_hero }) => (space_hero as { hero_id?: number } | undefined)?.hero_id),
  ]
  const beside = sides_of(record).flatMap((side) => {
    const guard = side.guard as { id: number; huanhua_info?: object } | undefined
    return [
      ...(guard ? [{ mid: Number(guard.id), roletype: role_type.guard }] : []),
      ...(guard?.huanhua_info ? [{ mid: 9, roletype: role_type.guard }] : []),
      ...(space_suit(side) ? [{ mid: space_suit(side), roletype: role_type.skcloth }] : []),
    ]
  })
  const relieving = reliefs.flatMap(({ herodata }) => Object.values(herodata))
  return [...relieving, ...[...new Set(deputies)].flatMap((mid) => (mid ? [{ mid }] : [])), ...beside]
}
