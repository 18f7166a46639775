/*
 * Plays generated silent recordings through the browser's real audio and checks when sounds load,
 * end and report it. Loaded sounds stay in the shared `sounds` between tests, so `music` must not
 * be loaded before the test that counts its fetches.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { userEvent } from 'vitest/browser'
import { clock } from '../clock'
import { sounds } from './sounds'

const RATE = 8000

/** The address of a silent recording that lasts so long. */
function silence(seconds: number): string {
  const head = new ArrayBuffer(44)
  const view = new DataView(head)
  const length = seconds * RATE
  const words = { 0: 'RIFF', 8: 'WAVE', 12: 'fmt ', 36: 'data' }
  for (const [at, word] of Object.entries(words))
    for (let i = 0; i < 4; i++) view.setUint8(Number(at) + i, word.charCodeAt(i))
  // One byte per sample makes the byte rate equal `RATE`. The writes at 20 and 32 each fill two
  // 16-bit fields.
  for (const [at, value] of Object.entries({
    4: 36 + length,
    16: 16,
    20: 0x10001,
    24: RATE,
    28: RATE,
    32: 0x80001,
    40: length,
  }))
    view.setUint32(Number(at), value, true)
  return URL.createObjectURL(new Blob([head, new Uint8Array(length).fill(128)]))
}

const short = silence(0.1)

beforeEach(async () => {
  clock.manual()
  sounds.open({
    short: { address: short },
    music: { address: silence(1.3), loop: 1 },
    lost: { address: 'nowhere.mp3' },
  })
  await sounds.load('short')
  // Loading comes first because it creates the audio context that this click resumes.
  await userEvent.click(document.body)
  await expect.poll(() => sounds.awake).toBe(true)
})

test('a sound tells when it has played to its end, not when it is stopped', async () => {
  const done = vi.fn()
  const stopped = vi.fn()
  // Fades out in 0.03 seconds, well before the 0.1 second sound below ends, so a wrong call would
  // show by then.
  sounds.play('short', { done: stopped })?.stop()
  sounds.play('short', { done })
  await expect.poll(() => done).toHaveBeenCalledOnce()
  expect(stopped).not.toHaveBeenCalled()
})

test('a sound that cannot be had is over in the next turn, and can be asked for again', async () => {
  const done = vi.fn()
  expect(await sounds.load('lost')).toBe(false)
  expect(sounds.play('lost', { done })).toBeNull()
  expect(done).not.toHaveBeenCalled()
  clock.step(20)
  expect(done).toHaveBeenCalledOnce()
  // Works because the failed load was forgotten before its awaiter went on.
  expect(await sounds.load('lost', short)).toBe(true)
})

test('a sound is loaded once, however often it is asked for', async () => {
  const fetch = vi.spyOn(globalThis, 'fetch')
  await Promise.all([sounds.load('music'), sounds.load('music')])
  expect(fetch).toHaveBeenCalledOnce()
  fetch.mockRestore()
})
