/*
 * Checks that face_of makes a sound face of records with differing field names or broken values.
 * toMatchObject compares just the fields that a row lists.
 */
import { beforeAll, expect, test } from 'vitest'
import { special_title_type } from '#core/names/views'
import { play } from '#dev/server/playing'
import { face_of, own_face } from './face'

beforeAll(() => void play('m1'))

const NOBODY = { name: '', level: 0, avatar: [1, 0], bubble: 0, title_id: 0, special: special_title_type.none }
const DRESSED = { avatar: [102, 204], bubble: 302, title_id: 405 }

// A wound until 4e9 still lasts and outranks is_biguo; one until 1 is over. Number 102 is an
// avatar, so as a title it counts for 0. The long name keeps 16 signs, the a and fifteen more,
// though each of those takes two code units.
test.each([
  [DRESSED, DRESSED],
  [{ user_avatar: ['102', '204'], user_qpao: '302', user_title: '405' }, DRESSED],
  [{ avatar: 102, frame_id: 204 }, { avatar: [102, 204] }],
  [
    { ...DRESSED, is_biguo: '1' },
    { bubble: 0, special: special_title_type.bgsg },
  ],
  [
    { ...DRESSED, is_biguo: 1, attack_by: { time: 4e9 } },
    { avatar: ['shps', 204], special: special_title_type.shps },
  ],
  [{ ...DRESSED, attack_by: { time: 1 } }, DRESSED],
  [null, NOBODY],
  [{ avatar: ['http://elsewhere/x.png', '__proto__'], bubble: 302.5, title_id: 102, name: [{ text: 'x' }] }, NOBODY],
  [{ avatar: { toString: 0 }, user_id: { toString: 0 }, level: '1e999', title_id: 31_337, attack_by: 5 }, NOBODY],
  [{ name: `a${'𠮷'.repeat(1e5)}` }, { name: `a${'𠮷'.repeat(15)}` }],
])('the face of record %#', (record, face) => expect(face_of(record)).toMatchObject(face))

test('her own face', () => expect(own_face()).toMatchObject({ user_id: 101, name: '沈知微', level: 36, sid: 1 }))
