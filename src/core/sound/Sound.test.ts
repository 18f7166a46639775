/*
 * Drives the sound channels through the same notices as the game and checks what would be heard,
 * with address, load and play of the engine replaced by fakes. A fake track puts its name into
 * `heard` and takes it out when stopped, while `started` only grows. Loading runs through
 * promises, so a test waits for `loaded` before it looks; a switched-off voice or effect ends by
 * the clock instead.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { facade, notice } from '#core/facade/facade'
import { OZ_MARK } from '#core/names/common'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { later, load_later } from '#core/pack'
import { fresh_page } from '#core/testing'
import { clock } from '#engine/clock'
import { type PlayOptions, sounds } from '#engine/sound/sounds'
import type { Track } from '#engine/sound/Track'
import { music } from './music'
import { Sound, SoundCommand } from './Sound'

const { ef, yuyin, music: background } = SOUND_TYPE

/** What can be heard now, what was ever started, and the voices that were told to be over. */
let heard: string[]
let started: string[]
let over: unknown[]
let options: Record<string, PlayOptions>

const play = (name: string, type: string, more = {}) => notice(OZ_NOTICE.PLAY_MUSIC, { name, type, ...more })
const close = (type: string) => notice(OZ_NOTICE.CLOSE_MUSIC, type)
/** Everything that was asked for has been loaded. */
const loaded = () => new Promise((done) => setImmediate(done))

beforeEach(() => {
  fresh_page([SoundCommand])
  // Sounds outlive a test in the module's own map, so they are stopped here. This comes before the
  // names in `music` are reset, since the music channel is closed by its current name.
  for (const channel of [ef, background]) Sound.close_music(channel)
  Object.assign(OZ_MARK, { GAME_STATE: true, MUSIC_PLAY: true, MUSIC_YUYIN_PLAY: true })
  Object.assign(music, { now_music: '', pre_music: 'base', dft_music: 'base', now_yuyin: '' })
  heard = []
  started = []
  over = []
  options = {}
  facade.registerMediator({
    listNotificationInterests: () => [OZ_NOTICE.SHICONG_YUYIN_OVER],
    handleNotification: ({ body }) => over.push(body),
  })
  vi.spyOn(sounds, 'address').mockImplementation((name) => `${name}.mp3`)
  // Only the name "missing" fails to load.
  vi.spyOn(sounds, 'load').mockImplementation(async (name) => name !== 'missing')
  vi.spyOn(sounds, 'play').mockImplementation((name, how = {}) => {
    started.push(name)
    heard.push(name)
    options[name] = how
    return { stop: () => heard.splice(heard.indexOf(name), 1) } as unknown as Track
  })
})

test('music goes on when it is asked for again, unless it is forced, and gives way to another', async () => {
  play('base', background)
  await loaded()
  play('base', background)
  await loaded()
  expect(started).toEqual(['base'])
  play('base', background, { force: true })
  await loaded()
  expect(started).toEqual(['base', 'base'])
  // Another name closes the current music first, and that is what puts "base" into `pre_music`.
  play('fight', background)
  await loaded()
  expect(heard).toEqual(['fight'])
  expect(music).toMatchObject({ now_music: 'fight', pre_music: 'base' })
  expect(options.fight).toMatchObject({ volume: 0.3, loop: true })
})

test('music steps aside while code is on the line, a voice does not', async () => {
  let arrive = (): void => {}
  const rest = new Promise<void>((done) => {
    arrive = done
  })
  Object.assign(later, { awaited: true, fetch: () => rest })
  // The first load, that of "base", ends only when its signal aborts, and then with false. Any
  // later load falls back to the fake that succeeds.
  vi.spyOn(sounds, 'load').mockImplementationOnce(
    (_name, _address, aside) => new Promise((done) => aside?.addEventListener('abort', () => done(false))),
  )
  play('base', background)
  await loaded()
  void load_later()
  play('hello', yuyin)
  await loaded()
  expect(started).toEqual(['hello'])
  arrive()
  await loaded()
  expect(started).toEqual(['hello', 'base'])
})

test('what a switch keeps silent is remembered', async () => {
  OZ_MARK.MUSIC_PLAY = false
  play('fight', background)
  play('hit', ef)
  await loaded()
  expect(heard).toEqual([])
  expect(music).toMatchObject({ now_music: '', pre_music: 'fight' })
})

test('there is one voice, and its end is always told, to whoever begins to wait after asking for it', async () => {
  play('first', yuyin)
  await loaded()
  play('second', yuyin)
  await loaded()
  expect(heard).toEqual(['second'])
  expect(over).toEqual(['first'])
  // Stands for the track playing to its end.
  options.second?.done?.()
  play('missing', yuyin)
  await loaded()
  expect(over).toEqual(['first', 'second', 'missing'])
  OZ_MARK.MUSIC_YUYIN_PLAY = false
  play('silent', yuyin)
  expect(over).not.toContain('silent')
  // The end of a voice that may not play is told by a timer of 0, so it comes with the clock's
  // next step and not within `play`.
  clock.step(20)
  expect(over).toContain('silent')
})

test('closing the effects leaves the music', async () => {
  play('base', background)
  play('hit', ef)
  play('rain', ef, { loop: true })
  play('hello', yuyin)
  await loaded()
  expect(heard).toHaveLength(4)
  // `ef` covers the voice and the looping effect too.
  close(ef)
  expect(heard).toEqual(['base'])
})

test('a sound that is stopped and asked for again while it loads plays once', async () => {
  play('hit', ef)
  close(ef)
  play('hit', ef)
  await loaded()
  // Both loads come back while the sound is wanted; the second finds a track already there and
  // leaves it.
  expect(started).toEqual(['hit'])
  close(ef)
  expect(heard).toEqual([])
})

// Stays last: nothing resets the host's volume, and it would override the 0.3 that the first test
// expects.
test('the volume of the host counts for every later sound', async () => {
  Sound.change_vol(0.5)
  play('base', background)
  play('new', ef)
  await loaded()
  expect([options.base?.volume, options.new?.volume]).toEqual([0.5, 0.5])
})
