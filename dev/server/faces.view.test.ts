import { expect, test } from 'vitest'
import type { AttrObject } from '#core/battle/attr/keys'
import { battle_mode } from '#core/battle/battle_mode'
import { cal_fight_power, type Unit } from '#core/battle/power/fight_power'
import type { SumOptions } from '#core/battle/power/records'
import { get_team_info } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { enter } from '#dev/member/enter'
import { get_enemy_hero, get_enemy_team_info } from '#hero/state/opponents'
import type { SentHero } from '#hero/state/record'
import { team2zd } from '#stage/state/battle_setup/side_info'
import { enemy_team, own_team } from '#stage/state/battle_setup/sides'
import { attend } from './attendants'
import { combat, team_of } from './faces'
import { hero_of, heroes } from './handlers/heroes'
import { household } from './household'
import { menagerie } from './spirits'
import type { Player } from './World'

/** What each source adds to a hero. */
function sources(hero: Unit | undefined, options: SumOptions): Record<string, AttrObject> {
  const sxlog = {}
  cal_fight_power(hero, { ...options, sxlog })
  return sxlog
}

const LEVEL = 5
/** Each line of growth that is a number, at a level where it adds something. */
const grown_in_all = (hero: SentHero): Partial<SentHero> =>
  Object.fromEntries(
    Object.entries(hero)
      .filter(([name, value]) => typeof value === 'number' && !['id', 'mid', 'use_skin'].includes(name))
      .map(([name, value]) => [name, Math.max(Number(value), LEVEL)]),
  )

/** Her first hero gets a partner and a consort, and whoever supports her first spirit is at its side. */
function help_first(player: Player): void {
  const led = team_of(player)
  const [first] = led
  const partner = heroes(player).find((hero) => !led.includes(hero))
  const [consort] = household(player).consorts
  if (!first || !partner || !consort) throw new Error('Nobody can help')
  first.resonance_field = { 1: partner.mid, 2: -1, 3: -1, 4: -1 }
  Object.assign(consort, { shine_talent_star: 2, meili: 300 })
  attend(player, first, 1, [consort])
  for (const spirit of menagerie(player).all) spirit.assist_level = LEVEL
}

/** What the heroes and spirits of a team have in battle from those who help them. */
const helped = ({ heroes: fighters, elves }: ReturnType<typeof own_team>) => ({
  heroes: Object.values(fighters)
    .map(({ mid, xmgl, mayfly, yingwu }) => ({ mid, xmgl, mayfly, yingwu }))
    .sort((one, other) => one.mid - other.mid),
  spirits: elves.map(({ mid, assistElfHero }) => ({ mid, assistElfHero })),
})

test.for(['m1', 'old1', 'top1'])('%s is as strong in her own client as in an opponent’s', async (who) => {
  const { visit } = await enter(who, {
    prepare({ player }) {
      for (const hero of heroes(player)) Object.assign(hero, grown_in_all(hero))
      // The skin of a hero outside the lineup adds to all of them.
      const skin = { battle_image: '128001', skin_advance: { 128001: 5 } }
      Object.assign(hero_of(player, { mid: 128 }) ?? {}, skin)
      help_first(player)
    },
  })
  const sent = combat(visit.player)
  const data = JSON.parse(JSON.stringify(sent))
  const own = get_team_info()
  const theirs = get_enemy_team_info(data)

  // Her heroes bring their gems and attendants with them. All else that her client counts has to be sent.
  const unsent = Object.keys(own).filter((field) => !(field in { ...sent, ...theirs }))
  expect(unsent).toEqual(['add_mid', 'gem_info', 'inlay_zhenbao_info', 'attendants_of', 'spirit_of'])

  const roster = retrv('HeroProxy')
  for (const hero of get_enemy_hero(data.query, theirs))
    expect(sources(hero, { team_info: theirs, enemy: true }), `hero ${hero.mid}`).toEqual(
      sources(roster.get_hero_by_mid(hero.mid), { team_info: own }),
    )
  expect(data.zl).toBe(roster.teamzl)

  expect(helped(enemy_team(data, battle_mode.jjc))).toEqual(helped(own_team(battle_mode.jjc)))

  const [mine, seen] = [own, theirs].map((team) => team2zd(team, battle_mode.jjc))
  expect(mine?.guard).toMatchObject({ is_assist: 1 })
  expect(seen).toMatchObject({ guard: mine?.guard, guard_info: mine?.guard_info, gj_info: mine?.gj_info })
})
