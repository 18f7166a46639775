import { beforeAll, expect, test } from 'vitest'
import { loadContent } from '#battle/testing/content'
import { fight, role } from '#battle/testing/fight'
import { battle_mode } from '#core/battle/battle_mode'
import { ApiTool } from '#core/tables/ApiTool'
import { hero2battle } from '#stage/state/battle_setup/teams'

beforeAll(() => {
  loadContent()
  loadContent(['SKILLADVANCE'])
})

const STURDY = { HP: 100_000, AD: 1000, AD_Armor: 100 }
/** It begins with its ultimate, and casts its second skill whenever that is ready. */
const EAGER = { mp: 1000, skill_gailv: 100 }

/** By how much HP a hero leads after some rounds against a quicker enemy, with one of its skills advanced so often. */
function lead(mid: number, slot: number, advances: number): number {
  const skills = (ApiTool.getAPINodes('SKILLNEWGROUP', { CasterID: mid }) ?? [])
    .filter(({ Slot }) => Slot <= 3)
    .map(({ skill_id, Slot }) => ({ skill_id, Slot, skill_level: 1, skill_advance: Slot === slot ? advances : 0 }))
  const hero = { mid, level: 30, quality: 1, star: 5, skills, zdsxing: { ...STURDY, AttactSpeed: 1 } }
  const ours = JSON.parse(JSON.stringify({ ...hero2battle(hero, battle_mode.jjc), ...EAGER }))
  const b = fight([ours], [{ ...STURDY, AD: 8000 }], { until: 7, every: 1000 })
  return role(b, 1).hp - role(b, -1).hp
}

test.each([1, 2])('an advance of skill %i helps every hero in a fight', (slot) => {
  const heroes = ApiTool.getAPI('HERO').filter(({ equip_id }) => equip_id)
  expect(heroes).not.toEqual([])
  expect(heroes.filter(({ id }) => lead(id, slot, 5) <= lead(id, slot, 0)).map(({ id }) => id)).toEqual([])
})
