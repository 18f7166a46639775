/*
 * Two names each set a timer and wait for promises, and log what handed.now holds when they go on.
 * The test releases the promises in two rounds and checks that nothing is left over after either.
 */
import { expect, test } from 'vitest'
import { clock } from './clock'
import { handed, handing } from './handed'

test('timers and what waits for a promise go on with what belonged to them, each with its own', async () => {
  clock.manual()
  const seen: string[] = []
  const look = (where: string) => seen.push(`${where}: ${handed.now}`)
  const arrive: (() => void)[] = []
  const comes = () => handing(new Promise<void>((done) => arrive.push(done)))
  const wait = async (name: string) => {
    await comes()
    look(name)
    await comes()
    look(`${name} again`)
  }
  for (const name of ['one', 'two'])
    handed.on(name, () => {
      void wait(name)
      void comes().then(() => look(`${name} told`))
      clock.after(10, () => look(`${name} timed`))
    })
  clock.step(20)
  for (const turn of ['first', 'second']) {
    for (const each of arrive.splice(0)) each()
    // The queued promise turns run before this comes back, so whatever waits has gone on before
    // the turn itself looks.
    await new Promise(setImmediate)
    look(turn)
  }
  expect(seen).toEqual([
    ...['one timed: one', 'two timed: two'],
    ...['one told: one', 'two told: two', 'one: one', 'two: two', 'first: undefined'],
    ...['one again: one', 'two again: two', 'second: undefined'],
  ])
})
