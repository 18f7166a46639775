/*
 * Enrols a student, assigns two tasks and runs three stages, then checks that progress keeps
 * normal and elite runs apart.
 */
import { expect, test } from 'vitest'
import { run_stage } from './handlers/stages'
import { rows } from './rows'
import { assign, enrol, progress } from './schools'
import { World } from './World'
import './handler_files'

test('homework of normal stages counts no elite ones', () => {
  const world = new World()
  const account = world.account('old1')
  const [master, student] = [1, 2].map((server) => world.create(account, server, '知微'))
  if (!master || !student) throw new Error('Nobody plays')
  const visit = { world, account, player: student, now: 0, say() {}, add() {} }
  const bond = enrol(world, student, master, 0)
  assign(bond, student, [1, 2], 0)
  // These runs must follow assign, which stores her counts so far; progress subtracts them.
  for (const id of [2, 3, 10_001])
    for (const stage of rows('STAGE').filter((row) => row.id === id)) run_stage(visit, stage)
  const { homework } = bond
  // All three runs count in fuben1, the elite one also in fuben2: 3 - 1 = 2 normal, 1 elite.
  expect(homework && [1, 2].map((id) => progress(student, homework, id))).toEqual([2, 1])
})
