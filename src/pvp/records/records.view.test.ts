/*
 * Fights on the ladder, opens the battle's details from the log and compares the page with the
 * record that the server holds. From there it goes on to an attack on her and the way to revenge.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import { fight } from '#dev/member/fight'
import { amount_text } from '#ui/cells/amounts'
import { fighters_in } from './battle_units'

test('the log of a ladder tells what each hero did and had, and leads to revenge for an attack', async () => {
  const game = await enter('old1')
  await game.open('JJCNewMainScreen')
  await game.tap('挑战')
  await fight(game)
  await game.tap('战报', 'JJCLogAlert.fun_b')
  const stored = game.visit.player.corners.jjc_climber as { log: { fights: { detail: string }[] } }
  // Takes the first fight in the log that has a detail, as entries may lack one.
  const detail = JSON.parse(stored.log.fights.find((each) => each.detail)?.detail ?? '{}')
  const heroes = ([1, 2] as const).flatMap((camp) => fighters_in(detail, 0, camp).heroes)
  // toSorted leaves the list itself as it was; the hero with the most damage comes first.
  const best = heroes.toSorted((one, other) => other.damage - one.damage)[0]
  expect(best?.damage).toBeGreaterThan(0)
  expect(game.text('JJCXiangQingAlert')).toContain(amount_text(best?.damage ?? 0))
  await game.tap('JJCXiangQingAlert.last_b')
  expect(game.text('JJCXiangQingAlert.attacker_list')).toMatch(/\+\d/)
  // The latest battle is a resident's attack on her place.
  await game.tap('JJCXiangQingAlert.close_b', 'JJCLogAlert.tx_ui', 'JJCDetailAlert.revenge_b')
  expect(game.shown.at(-1)).toBe('JJCQueAlert')
  // The flag tells that the next fight is meant as revenge.
  expect(retrv('JingJiProxy').cur_enemy.fuchou).toBe(true)
})
