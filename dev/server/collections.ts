/** The fruits, artifacts and joint gear that a player owns. */
import { type ArtifactRecord, type FruitRecord, new_artifact, new_fruit } from '#hero/state/gear/collecting'
import { in_use, type JointPiece, new_joint_piece, OPEN_SLOTS } from '#hero/state/gear/team_gear'
import { starting } from './accounts'
import { is_resident } from './others'
import { rows } from './rows'
import { corner, type Player } from './World'

/**
 * What somebody begins with, by id. Only fields that differ from a new piece are given.
 */
interface Start {
  fruits: Record<number, Partial<FruitRecord>>
  artifacts: Record<number, Partial<ArtifactRecord>>
  joint: Record<number, Partial<JointPiece>>
}

const NONE: Start = { fruits: {}, artifacts: {}, joint: {} }
/** By id. She has one of each kind still to win. */
const VETERAN: Start = {
  fruits: { 1: { fruit_level: 18, refining: 8 } },
  artifacts: { 1: { level: 26, ds_level: 1, element_advance: { 1: 1, 2: 0 } } },
  joint: { 1: { level: 12, star: 2, slot: 1 }, 3: { level: 5 } },
}
/**
 * An empty entry such as `3: {}` is still owned, with the values of a new piece; an id that is
 * absent is not owned.
 */
const TOP: Start = {
  fruits: { 1: { fruit_level: 40, refining: 30 }, 2: { fruit_level: 25, refining: 12 }, 3: {} },
  artifacts: { 1: { level: 100, ds_level: 5, element_advance: { 1: 5, 2: 3 } }, 2: { level: 60, ds_level: 2 } },
  joint: {
    1: { level: 60, star: 7, talent_star: 9, yunling: 20, slot: 1 },
    2: { level: 35, star: 4, slot: 2 },
    3: { level: 40, star: 3, slot: 3 },
    4: { slot: 4 },
    5: {},
  },
}

/**
 * The given fields go over those of a new piece: `3: { level: 5 }` becomes a new piece 3 whose
 * level is 5. A nested field like `element_advance` is replaced whole, not merged.
 */
const made = <T>(start: Record<number, Partial<T>>, make: (id: number) => T): Record<string, T> =>
  Object.fromEntries(Object.entries(start).map(([id, fields]) => [id, { ...make(Number(id)), ...fields }]))

/** Change them in place. */
export const collections = corner('collections', (player) => {
  // Residents own nothing here, whatever kind of start an account has.
  const { fruits, artifacts, joint } = is_resident(player)
    ? NONE
    : starting(player, { fresh: NONE, veteran: VETERAN, top: TOP })
  // A piece without a row in the table gets quality 0.
  const quality_of = (id: number): number => rows('HJMAIN').find((row) => row.id === id)?.quality ?? 0
  // The spread in `made` is shallow, so `element_advance` would still be the object in the
  // constants above. Without the deep copy, a change in place for one player would reach everybody
  // who starts from the same constant.
  return structuredClone({
    fruit_info: made(fruits, new_fruit),
    artifact_info: made(artifacts, new_artifact),
    hj_infos: made(joint, (id) => new_joint_piece({ id, quality: quality_of(id) })),
    hj_max: OPEN_SLOTS,
  })
})

/** The pieces of her joint gear that have a place, in its order. */
export const joint_team = (player: Player): number[] => in_use(collections(player).hj_infos).map(({ id }) => id)

/** As combat data name them. */
export function collected(player: Player) {
  // These are the kept records themselves, not copies, so a change to them changes what she owns.
  // Only the joint gear takes another form, from a map by id to a list.
  const { fruit_info, artifact_info, hj_infos } = collections(player)
  return { fruit_info, artifact_info, hj_arr: Object.values(hj_infos) }
}
