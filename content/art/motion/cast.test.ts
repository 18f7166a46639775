/*
 * Checks that `cast`, `cut` and the skeletons agree. A name goes through `cast` for its skeleton
 * and sheet, the sheet goes through `cut`, and the pictures that come out are compared with those
 * that the slots and clips can show. Further tests pin down which skeleton a name gets, that
 * people and creatures share their timing, and that menu entries stay out of the cast.
 */
import { expect, test } from 'vitest'
import type { Armature } from '#engine/motion/armature'
import { hasFile, openCast, type Role } from '#engine/motion/cast'
import { MENU } from '../menu'
import { cast } from './cast'
import { cut } from './cutouts'
import { FIGHT } from './fight'
import { MOVES_LIKE } from './names'

/** Between them they wear and do everything there is. */
const PEOPLE = ['dance', 'court', 'armour'].map((robe) => `role101?robe:${robe}|sex:woman|hair:long|pose:behind`)
const CREATURES = ['role1157', 'role1103']
const EFFECTS = 'slash flame petals levelup levelup_down seal thunder heal guard shine burst halo firework tap'.split(
  ' ',
)

/** All that the slots and clips of an armature can show. */
function shown({ slots, clips }: Armature): Set<string> {
  // A slot without a list shows the picture of its own name. Empty names, and frames that show
  // nothing, are dropped below, since no drawing answers to them.
  const tracks = clips.flatMap((clip) => Object.values(clip.slots ?? {}).flatMap(({ show = [] }) => show))
  const pictures = slots.flatMap(({ name, pictures = [name] }) => pictures)
  return new Set([...pictures, ...tracks.flatMap(([, picture]) => picture ?? [])].filter(Boolean))
}

// Each row becomes the arguments of one run, so the names in a row are judged together: one robe
// alone need not draw every picture.
test.each([PEOPLE, CREATURES, ...EFFECTS.map((effect) => [effect])])(
  '%s: all bones and pictures are there',
  (...names) => {
    const roles = names.map((name) => cast(name, '') as Role)
    const { armature } = roles[0] as Role
    const { bones, slots, clips } = armature
    const drawn = roles.flatMap(({ sheet }) => Object.keys(cut(sheet)?.pictures ?? {}))
    // Equal sets fail both ways: for a drawing that no slot shows, and for a slot that has no
    // drawing.
    expect(new Set(drawn)).toEqual(shown(armature))
    const used = [
      ...slots.map(({ name, bone = name }) => bone),
      ...clips.flatMap((clip) => Object.keys(clip.bones ?? {})),
    ]
    expect(bones.map(({ name }) => name)).toEqual(expect.arrayContaining(used))
  },
)

test('what fights show is drawn with the parts that its skeleton moves', () => {
  for (const effect of Object.keys(FIGHT)) {
    // An effect may borrow the skeleton of another, and then its own parts must carry the picture
    // names of that skeleton.
    const { armature } = cast(MOVES_LIKE[effect] ?? effect, '') as Role
    expect(new Set(Object.keys(cut(effect)?.pictures ?? {})), effect).toEqual(shown(armature))
  }
})

test.each([
  ['huode', 'halo'],
  ['gem_quality4', 'shine'],
  ['hejisj', 'burst'],
  ['djgxiao', 'tap'],
  ['a1101?robe:court', 'person'],
  ['role1103', 'creature'],
  ['a2103', 'creature'],
  ['a9249', 'creature'],
  ['a61001', 'creature'],
  ['guard3', 'creature'],
  ['role1162', 'person'],
  ['zn1103', 'person'],
  ['face_20', 'face'],
  ['face_21', undefined],
  ['facenh_13', undefined],
  ['rcrwu', undefined],
  ['bag', undefined],
])('%s plays as %s', (name, armature) => {
  // `face_21` is past the 20 feelings and `facenh_13` past the 12 that stand alone, so both give
  // undefined.
  expect(cast(name, '')?.armature.name).toBe(armature)
})

test('people and creatures have the same clips, lengths and events, so a battle need not tell them apart', () => {
  // Endless clips have no `times`, so their length is left out and may differ.
  const timing = (name: string) =>
    cast(name, '')?.armature.clips.map(({ name, frames, times, events }) => [name, times && frames, events])
  expect(timing('role1103')).toEqual(timing('role101'))
})

test('entries that have a picture keep it', () => {
  expect(Object.keys(MENU).filter((name) => cast(name, ''))).toEqual([])
})

test('hits have a look of their own, a variant has other colours', () => {
  const sheets = (names: string[], variant = '') => new Set(names.map((name) => cast(name, variant)?.sheet))
  const names = Array.from({ length: 12 }, (_, i) => `eff_pg_${i}`)
  expect(sheets(names).size).toBeGreaterThan(5)
  expect(cast('huode', '2')?.sheet).not.toBe(cast('huode', '')?.sheet)
})

test.each([
  ['a1101_ske_json', true],
  ['huode_ske_json', true],
  ['huode_png', false],
  ['eff_stun_png', true],
  ['eff_stun_ske_json', false],
  ['role101_json', false],
  ['item1001_png', false],
])('%s is a file of something that moves: %s', (key, there) => {
  // `hasFile` gets only the key, so the cast has to be opened first.
  openCast(cast)
  expect(hasFile(key)).toBe(there)
})
