/*
 * Plays visits through the interface and compares two sides of the same lineup: what the client's
 * proxies report and what the simulated server has stored for the player. Tests enter as a member,
 * in some cases with server records prepared first, tap through views by path, and then read both
 * sides. Where a test reloads, the later checks show what the client gets back from the server.
 * Some tests also change the server's records in mid-visit, so that the two sides disagree on
 * purpose.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { lingyao_team, lingyao_team_type } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { enter } from '#dev/member/enter'
import { power } from '#dev/server/faces'
import { lineups } from '#dev/server/handlers/heroes'
import { purse } from '#dev/server/handlers/purse'
import { space_weapons } from '#dev/server/space_weapons'
import { menagerie } from '#dev/server/spirits'
import type { List } from '#engine/kit/List'
import { read_weapon } from '#wardrobe/state/weapon_rules'

const spirits = () => retrv('LingYaoProxy')
/**
 * Places in these tap paths count from 0: picked(1) gives LYaoSelect.lingyao_list.list.1, the
 * second entry.
 */
const picked = (place: number): string => `LYaoSelect.lingyao_list.list.${place}`
const candidate = (place: number): string => `all_list.list.${place}`

test('she leads two spirits, takes one out, and after a reload has the other and its power', async () => {
  const game = await enter('m1')
  const before = retrv('HeroProxy').teamzl
  await game.tap('dock_list.1', 'type_list > 灵妖', 'lingyao_list.0.select_b', picked(0), picked(1), 'quere_b')
  // The second id is read before the next taps change the lineup, because the last check expects
  // exactly this one to remain.
  const [, second] = spirits().get_team()
  await game.tap('lingyao_list.4.select_b', 'back_b')
  const after = retrv('HeroProxy').teamzl
  expect(after).toBeGreaterThan(before)
  await game.reload()
  // Before the reload a gain in power is enough; here the value must be exactly the one seen
  // before it.
  expect([spirits().get_team(), retrv('HeroProxy').teamzl]).toEqual([[second], after])
})

test('while her spirits have not come, their lineup is not saved; home asks for them until they are there', async () => {
  const game = await enter('old1')
  const saved = () => menagerie(game.visit.player).teams[lingyao_team.default]
  // The ids are copied into a new array, so a later change to the stored one cannot alter what it
  // is compared with. A team without an entry counts as empty.
  const before = [...(saved() ?? [])]
  // The fault has to be in place before the reload, since the reload is what makes the client ask
  // for the spirits again.
  game.server.faults.add(OZ_NETS.CS_LINGYAO_INFO, -1, 2)
  await game.reload()
  await game.tap('dock_list.1', 'type_list > 灵妖', 'lingyao_list.0.select_b', 'back_b')
  // The client shows an empty team while the server still holds three ids. Leaving the picker in
  // this condition must not write the empty team over them.
  expect([before.length, spirits().get_team(), saved()]).toEqual([3, [], before])
  await game.tap('dock_list.1', 'back_b')
  expect([spirits().get_team(), saved()]).toEqual([before, before])
})

test('others see the power that her spirits give her', async () => {
  const game = await enter('old1')
  expect(spirits().get_team()).toHaveLength(3)
  const seen = power(game.visit.player)
  // Full power minus the power with an empty team2 leaves the spirits' share. Emptying team 1 on
  // the server must lower the power that others see by exactly this amount, so seen has to be
  // taken first.
  const own = retrv('HeroProxy').teamzl - retrv('HeroProxy').get_fightPower({ team2: [] })
  menagerie(game.visit.player).teams[1] = []
  expect(seen - power(game.visit.player)).toBe(own)
})

test('bought places are hers after a reload', async () => {
  const game = await enter('m1')
  await game.open('LYaoSelect', { type: 0 })
  await game.tap('LYaoSelect.add_b', 'AlertView.ok_b')
  await game.reload()
  await game.open('LYaoSelect', { type: 0 })
  expect(game.text('have_t')).toContain('8/110')
})

test('who has too little gold for more places is told so', async () => {
  const game = await enter('m1', {
    // The amount is set on the server's side of the player; void drops the object that
    // Object.assign returns, so prepare returns nothing.
    prepare: ({ player }) => void Object.assign(purse(player), { [itemtype.YBAO]: 99 }),
  })
  await game.open('LYaoSelect', {})
  await game.tap('LYaoSelect.add_b')
  expect(game.text()).toContain(Lang.gold_short)
})

test('her main heroes defend her until she edits a defence: changing the half asks to save, and the alert beneath shows the result', async () => {
  const game = await enter('m1')
  const { player } = game.visit
  await game.open('JJCQueAlert', lingyao_team_type.jjc_def)
  const shown = game.part<List>('own_ui.hero_row.list').data
  const led = retrv('HeroProxy').get_team()
  expect(shown?.length).toBe(led.length)
  // One tap is made for each hero she leads, at places 0 to led.length - 1: three heroes would
  // give candidates 0, 1 and 2. A float must follow, and the save after it stores a single hero.
  await game.tap('JJCQueAlert.bar.list.0', ...led.map((_, place) => candidate(place)))
  expect(game.page.floats()).toContain(Lang.h00350)
  await game.tap('fun1_b', 'AlertView.ok_b')
  expect(lineups(player)[lingyao_team.jjc]).toHaveLength(1)
  // After the change of half the same path picks a spirit and no longer a hero, which is why the
  // spirit store then holds [1] for this team.
  await game.tap(candidate(0), 'bc_b')
  expect(game.shown.includes('LYaoTeamAlert')).toBe(false)
  expect(menagerie(player).teams).toEqual({ [lingyao_team.jjc]: [1] })
  expect(game.text('own_ui.spirit_row')).toContain('绣球狮')
})

test('who takes one hero out of a lineup keeps the others, with spirits, formation and weapon; also where a type is asked for', async () => {
  const { lueduo, xbskhfy } = lingyao_team
  const weapon = 7
  const game = await enter('old1', {
    prepare({ player }) {
      const armoury = space_weapons(player)
      armoury.owned.push({ ...read_weapon({}), id: weapon, status: 1 })
      // Only the default team wears the weapon here, yet the first check expects it for lueduo
      // too.
      armoury.worn[lingyao_team.default] = weapon
    },
  })
  const { player } = game.visit
  const fighters = (team: number) => retrv('HeroProxy').fighters_of(team)
  const before = fighters(lueduo)
  expect([before.heroes.length, before.spirits.length, before.way?.id, before.weapon]).toEqual([5, 3, 1, weapon])
  await game.open('JJCQueAlert', lingyao_team_type.ld_def)
  await game.tap('JJCQueAlert.bar.list.0', candidate(0), 'bc_b')
  const after = fighters(lueduo)
  expect(before.heroes.filter((id) => !after.heroes.includes(id))).toHaveLength(1)
  // Both sides get the same 4 in place of their heroes, which takes the heroes out of the
  // comparison. All other parts must match exactly; the heroes themselves were checked one line
  // above.
  expect({ ...after, heroes: 4 }).toEqual({ ...before, heroes: 4 })
  // Heroes, spirits and weapons lie in three separate stores on the server, and a save must reach
  // each of them under the same team number.
  const kept = () => [
    lineups(player)[lueduo]?.length,
    menagerie(player).teams[lueduo],
    space_weapons(player).worn[lueduo],
  ]
  expect(kept()).toEqual([4, before.spirits, weapon])
  await game.reload()
  expect(fighters(lueduo)).toEqual(after)
  // Her heroes break the rule there: she chooses anew, and keeps all else.
  await game.open('JJCQueAlert', xbskhfy)
  await game.tap('JJCQueAlert.bar.list.0', candidate(0), 'bc_b')
  expect([lineups(player)[xbskhfy]?.length, menagerie(player).teams[xbskhfy]]).toEqual([1, before.spirits])
  expect(game.part<List>('own_ui.hero_row.list').data).toHaveLength(1)
})

test('a refused save leaves the editor open with its edits; declining drops them', async () => {
  const game = await enter('m1')
  await game.open('LYaoTeamAlert', { type: 1, team_type: lingyao_team_type.union })
  // Setting the length to 0 empties the server's array in place. The client still lists the
  // spirits it got earlier, so she can choose one that the server then refuses.
  menagerie(game.visit.player).all.length = 0
  await game.tap(candidate(0), 'bc_b')
  expect(game.page.floats()).toContain(Lang.ly005)
  expect(game.text('team_row')).toContain('绣球狮')
  await game.tap('LYaoTeamAlert.close_b', 'AlertView.exit_b')
  expect([game.shown.includes('LYaoTeamAlert'), spirits().get_team(lingyao_team.shilian)]).toEqual([false, []])
})

test('of three teams a hero stands in one, and one save sends all', async () => {
  const game = await enter('m1')
  const { player } = game.visit
  await game.open('LYaoTeamAlert', { type: 2, team_type: lingyao_team.nhjjcs1 })
  // The candidate path acts on whatever is current: first on the first team's heroes, after the
  // tap on 二队 on the second team's, and after fun1_b on the spirits. Only bc_b at the end saves,
  // so the checks below cover the result of one save.
  await game.tap(candidate(0), 'my_select > 二队', 'all_list > 一队', candidate(0), 'fun1_b', candidate(0), 'bc_b')
  const [first, second] = [19, 20].map((id) => lineups(player)[id] ?? [])
  // The fallback 0 stands in for a missing hero in the last check, so it is the length of 1 beside
  // it that proves the second team has one.
  expect([first?.length, second?.length, first?.includes(second?.[0] ?? 0)]).toEqual([4, 1, false])
  expect([menagerie(player).teams[20], game.shown.includes('LYaoTeamAlert')]).toEqual([[1], false])
})
