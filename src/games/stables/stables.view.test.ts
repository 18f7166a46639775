/*
 * Plays whole visits to the stables by taps, moves time on by hand, and compares screens, floats
 * and coins with what RacingProxy holds. with_rider brings her to the stables with a rider chosen;
 * ride starts the race and lets five seconds pass, so it needs a chosen rider first. Where a
 * reload follows, the proxies are read again, which shows that a result does not live on the page
 * alone.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { cs_data } from '#core/net/NetLoader'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import type { Game } from '#dev/member/Game'
import { heroes } from '#dev/server/handlers/heroes'
import { household } from '#dev/server/household'
import { HORSEMAN, WORLD_RACE } from '../state/stables/rules'

const COIN = 91_301

const races = () => retrv('RacingProxy')

/**
 * The last tap closes ZNSZAniView, so the stables lie free for the next tap.
 */
async function with_rider(who = 'old1') {
  const game = await enter(who)
  await game.tap('后宫', '赛马场', 'avatar_b', 'cards.paged.list.0', 'queding_b', 'ZNSZAniView.bg_rect')
  return game
}

test('the stables open with their own answer, whatever else comes before it, and only for who still waits', async () => {
  const game = await enter('act281')
  const knock = async () => {
    await game.tap('后宫')
    // The fault is set before the touch, so that the opening request is the one that gets lost.
    // The wgms request sent after it is answered first and must not open the stables in its stead.
    game.server.faults.add(OZ_NETS.CS_RACING_MAIN, 'lost')
    await game.touch('赛马场')
    cs_data({ t: OZ_NETS.CS_RACING_WGMS_MAIN })
    await game.pass(1000)
  }
  await knock()
  await game.settle()
  expect(game.shown).toEqual(['HorseMainScreen'])
  await game.open('MainScreen')
  // This time she goes back to MainScreen without waiting, and the late answer must not pull her
  // into the stables.
  await knock()
  await game.open('MainScreen')
  expect(game.shown).toEqual(['MainScreen'])
})

/** From the start to the first drum, and further on. */
async function ride(game: Game): Promise<void> {
  await game.tap('ksbsai_b')
  await game.pass(5000)
}

test('hooves are heard while the horses run, and no longer than she stays', async () => {
  const game = await with_rider()
  game.page.hush()
  await ride(game)
  expect(game.page.bodies('PLAY_MUSIC')).toContainEqual({ name: 'h_r_step', type: 'ef', loop: true })
  // An empty list here shows that the sound has not been stopped while the horses run; the stop
  // comes with leaving the screen.
  expect(game.page.bodies('CLOSE_MUSIC')).toEqual([])
  await game.open('MainScreen')
  expect(game.page.bodies('CLOSE_MUSIC')).toContain('ef')
})

test('somebody rides for her, is cheered, and comes in when the server says; all of it is there after a reload', async () => {
  const game = await with_rider()
  const { left, speed, rider } = races().home
  const coins = get_item_num(COIN)
  await ride(game)
  // At a speed of 200 this is 15 seconds and a half, on top of the five that ride has let pass.
  await game.pass((3000 / speed) * 1000 + 500)
  await game.tap('jlsjun_b')
  expect(races().home.course?.cheers).toBe(1)
  // The expected time, rounded to a tenth of a second: at a speed of 180, 32 000 / 180 is 177.78,
  // less 1.6 is 176.18, which gives 176.2.
  const before = Math.round(10 * (32_000 / speed - 1.6)) / 10
  // Counted from the cheer and not from the start, so the end is certainly reached.
  await game.pass(before * 1000)
  expect(game.shown.at(-1)).toBe('HorseEndAlert')
  expect(races().home.course?.end?.running_time).toBe(before)
  await game.tap('HorseEndAlert.ok_b')
  expect(game.sees('ksbsai_b')).toBe(true)
  const won = get_item_num(COIN)
  expect(won).toBeGreaterThan(coins)
  await game.reload()
  await game.open('HorseMainScreen')
  expect([races().home.left, races().home.best_time, races().home.rider?.id]).toEqual([left - 1, before, rider?.id])
  // The prize is the same after the reload: it was neither lost nor given a second time.
  expect(get_item_num(COIN)).toBe(won)
  await game.tap('phbang_b')
  expect(game.text('HorseRankAlert')).toContain(`${before}秒`)
})

test('a race that she has left does not begin again; she finds its prize in the mail, once', async () => {
  const game = await with_rider()
  await ride(game)
  // Kept now, because course is undefined once she has left, and the request below needs the
  // number.
  const seq = races().home.course?.seq ?? 0
  await game.tap('back_b', '赛马场', 'phbang_b', 'HorseRankAlert.close_b')
  expect([races().home.course, game.sees('ksbsai_b')]).toEqual([undefined, true])
  await game.rest(300_000, 60_000)
  await game.reload()
  // Asks for the end of the race she left, as a page would that still remembered it; she is
  // answered with a float instead of a result.
  cs_data({ t: OZ_NETS.CS_RACING_END, race_seq: seq })
  await game.settle()
  expect(game.page.floats()).toContain(Lang.racing101)
  await game.open('MainScreen')
  await game.tap('邮件')
  // Two parts mean that the word stands in the mail exactly once.
  expect(game.text('MailView').split('赛马')).toHaveLength(2)
})

test('a rider cannot be sent away, and one who is gone is not waited for', async () => {
  const game = await with_rider()
  const { rider } = races().home
  expect(rider && races().check_in_horse(rider)).toBe(true)
  const home = household(game.visit.player)
  // The consort is taken from the server's household behind the page's back, so the page still
  // believes in its rider when the start is tapped.
  home.consorts = home.consorts.filter(({ id }) => id !== rider?.id)
  await game.tap('ksbsai_b')
  // The start clears the rider, and no further view is left open.
  expect([races().home.rider, game.shown]).toEqual([undefined, ['HorseMainScreen']])
})

test('races can be bought, and all that are left run at once', async () => {
  const game = await with_rider()
  const { left } = races().home
  await game.tap('gmai_b', 'AlertView.ok_b')
  expect([races().home.left, game.shown.at(-1)]).toEqual([left + 1, 'AlertView'])
  await game.tap('AlertView.exit_b')
  const coins = get_item_num(COIN)
  await game.tap('yjbsai_b')
  expect(game.shown.at(-1)).toBe('HorseYJAlert')
  // left was read before the purchase, so left + 1 races are run. They all pay alike, so the gain
  // divides evenly: four races of 70 bring 280, and 280 % 4 is 0.
  expect([races().home.left, (get_item_num(COIN) - coins) % (left + 1)]).toEqual([0, 0])
})

test('who has bought more races than the page knows of asks for another, and the server answers', async () => {
  const game = await enter('old1', { answers: { CS_RACING_CISHU: { remain_num: 0, day_buy: 99 } } })
  await game.tap('后宫', '赛马场')
  // Set after entering, so that the purchase alone meets this refusal.
  game.server.by_hand({ CS_RACING_GM_CISHU: { state: 2 } })
  await game.tap('gmai_b', 'AlertView.ok_b')
  expect(game.page.floats().at(-1)).toBe(Lang.racing20)
})

test('until the servers race again, the best of the last race are in its hall, and one of them gets a heart a day', async () => {
  const game = await enter('act281_soon')
  // A function, since the proxy must be asked again after the reload.
  const hall = () => retrv('UnionProxy').fame_of(WORLD_RACE)
  await game.tap('后宫', '赛马场', Lang.wgms01[1])
  // The entry from before the heart; both checks below count one up from its like_num.
  const [first] = hall().entries
  expect(game.text()).toContain(first?.name)
  await game.tap('HorseMRTUI.likes')
  const liked = () => [hall().entries[0]?.like_num, hall().may]
  expect(liked()).toEqual([Number(first?.like_num) + 1, false])
  await game.reload()
  await game.tap('后宫', '赛马场', Lang.wgms01[1])
  // The heart and the spent turn must both come back from the server, or she could give another on
  // the same day.
  expect(liked()).toEqual([Number(first?.like_num) + 1, false])
})

test.each([
  ['act281', true],
  ['act281_day5', false],
])('%s: between servers everybody rides at first, then only the best', async (who, rides) => {
  const game = await enter(who)
  await game.tap('后宫', '赛马场', Lang.wgms01[1])
  if (rides) await game.tap('HorseXZAlert.ok_b')
  // may_ride and the start button have to agree, for those who ride as for those who watch.
  expect([races().may_ride, game.sees('ksbsai_b')]).toEqual([rides, rides])
  if (rides) return
  // Skips three and taps the fourth of the best by name; the list must still hold all sixteen
  // afterwards.
  const [, , , fourth] = races().best
  await game.tap(`${fourth?.name}`)
  expect(races().best).toHaveLength(16)
})

test('on a server of another hand she chooses a rider, comes in, and goes on when it refuses', async () => {
  const rival = { rank: 3, is_friend: 0, speed: 180, finish_time: 177.8, racer: { avatar: 5 } }
  const game = await enter('old1', {
    answers: {
      CS_RACING_MAIN: { state: 0, is_race_open: 1, race_cycle_begin: 1, race_cycle_end: 2, skill_add: {} },
      CS_RACING_CISHU: { remain_num: 2, day_buy: 1 },
      // Gives back whichever rider was sent, so the test need not know who stands first among the
      // cards.
      CS_RACING_SELECT: ({ racer_id, racer_type }) => ({ state: 0, racer_info: { racer_id, racer_type } }),
      CS_RACING_BEGIN: {
        state: 0,
        start_info: {
          remain_num: 1,
          race_seq: 7,
          runner: [
            { user_id: 0, avatar: 'xdz', avatar_frame: 0, name: '小队长', speed: 180, finish_time: 177.8 },
            { ...rival, user_id: 8, name: '沈青' },
            { user_id: 1, racer: {} },
          ],
        },
      },
      CS_RACING_END: {
        state: 0,
        running_info: {
          best_time: 99.5,
          running_time: 120.5,
          speed: 265,
          award_info: [{ type: 1, id: 0, shuliang: 70 }],
        },
      },
    },
  })
  await game.tap('后宫', '赛马场', 'avatar_b', 'cards.paged.list.0', 'queding_b', 'ZNSZAniView.bg_rect')
  // Held through both races: the checks below rely on this same object being brought up to date.
  const { home } = races()
  expect([home.left, home.bought, home.speed > 150]).toEqual([2, 1, true])
  await ride(game)
  await game.pass((32_000 / home.speed) * 1000 + 5000)
  // The best time is the 99.5 of the answer although this race took 120.5, and left is the
  // remain_num told at the start.
  expect([game.shown.at(-1), home.best_time, home.left]).toEqual(['HorseEndAlert', 99.5, 1])
  expect(game.text('HorseEndAlert')).toContain('120.5')
  await game.tap('HorseEndAlert.ok_b')
  await ride(game)
  // The first race has ended by now, so this refusal meets the second one. Its text is shown for a
  // while, and two seconds later she is back in the stables.
  game.server.by_hand({ CS_RACING_END: { state: 3 } })
  await game.pass((32_000 / home.speed) * 1000 + 500)
  expect(game.sees(Lang.race_results[3])).toBe(true)
  await game.pass(2000)
  expect([game.shown, game.sees('ksbsai_b')]).toEqual([['HorseMainScreen'], true])
  // A refused start leaves her where she was, with the button still there for another try.
  game.server.by_hand({ CS_RACING_BEGIN: { state: 3 } })
  await game.tap('ksbsai_b')
  expect([game.page.floats().at(-1), game.sees('ksbsai_b')]).toEqual([Lang.racing08[0], true])
})

test('the dot of the race between servers goes out also for who lacks its horseman', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => {
      const own = heroes(player)
      // Empties and refills the same array, so that the change reaches the player's own list and
      // not a copy.
      own.splice(0, own.length, ...own.filter(({ mid }) => mid !== HORSEMAN))
    },
  })
  await game.tap('后宫', '赛马场')
  // The dot is lit by hand first; otherwise the 0 below would prove nothing.
  light('palace_smc', true)
  await game.tap(Lang.wgms01[1])
  expect([game.page.floats().at(-1), Tools.get_tishi('palace_smc')]).toEqual([Lang.wgms03, 0])
})
