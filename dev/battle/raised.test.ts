/*
 * Checks that whatever strengthens a member reaches her next battle. Tests log in a dressed
 * member, change something, and compare the fighters that her own client builds with those from
 * before, or with the side that an opponent's client builds of her. Server and client share one
 * process, so a test may change the player in place, but her client learns of it only at the next
 * login. Requests sent with ask have taken effect when it returns, which is why the sides are read
 * right after it.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { server_clock } from '#core/tools/server_clock'
import { bag } from '../server/handlers/bag'
import { purse } from '../server/handlers/purse'
import { household } from '../server/household'
import { ask } from '../server/playing'
import { rows } from '../server/rows'
import { log_in_dressed } from './dressed'
import { raise_suit } from './everything'
import { type Fighters, own_side, seen_side, strength } from './told'

/** One step of each line of growth, as its page asks for it. */
const STEPS: readonly Request[] = [
  // Heroes
  { t: OZ_NETS.CS_HERO_LVCY, mid: 128, exceed_level: 21 },
  { t: OZ_NETS.CS_HERO_TALENT, mid: 318 },
  { t: OZ_NETS.CS_HERO_XYSJ, mid: 318, type: 1 },
  { t: OZ_NETS.CS_HERO_XXJL, mid: 510 },
  { t: OZ_NETS.CS_HERO_GMQH, mid: 318, type: 1 },
  { t: OZ_NETS.CS_HERO_SKIN_ADVANCE, mid: 128, skin_id: 128001, targetLv: 6 },
  { t: OZ_NETS.CS_CSJX_STAR, id: 1831 },
  { t: OZ_NETS.CS_510_UP, type: 1, mid: 318, rapt_id: 2 },
  { t: OZ_NETS.CS_CSJX_YW_UP, id: 2, level: 701 },
  { t: OZ_NETS.CS_CCSKILL_STAR, type: 1 },
  { t: OZ_NETS.CS_MAYFLY_LEVELUP, mayfly_mid: 105, level: 62 },
  { t: OZ_NETS.CS_MAYFLY_JJ, mayfly_mid: 104 },
  // What they wear and carry
  { t: OZ_NETS.CS_GEM_STAMP_LVUP, gem_id: 15, level: 22 },
  { t: OZ_NETS.CS_GEM_TF_SX, gem_id: 5 },
  { t: OZ_NETS.CS_XINWU_TFSX, keepsake_id: 6 },
  { t: OZ_NETS.CS_HJ_SJ, heji_id: 4, level: 2, num: 1 },
  { t: OZ_NETS.CS_HJ_TFSX, heji_id: 3 },
  { t: OZ_NETS.CS_FRUIT_LVUP, fruit_id: 3, type: 2, level: 2 },
  { t: OZ_NETS.CS_ARTIFACT_DSLVUP, id: 2 },
  { t: OZ_NETS.CS_CLOTH_CUSTOM_HXUP, suit_id: 7, type: 1 },
  { t: OZ_NETS.CS_SPACEYU_SJ, level: 11 },
  { t: OZ_NETS.CS_SPACE_ZDYU_SJ, level: 31 },
  // Who helps them
  { t: OZ_NETS.CS_SUPPORT_LVUP, assist_team_id: 1 },
  { t: OZ_NETS.CS_LINGYAO_SHENGJI, id: 8, level: 22 },
  { t: OZ_NETS.CS_LINGYAO_TALENT, elf_id: 3 },
  { t: OZ_NETS.CS_YAOQI_SJ, elf_weapon_id: 60011 },
  { t: OZ_NETS.CS_GUARD_CR_SJ, id: 3, type: 2, level: 21 },
  { t: OZ_NETS.CS_GUARD_SJUE_SJ, beast_id: 6, secret_id: 1 },
  { t: OZ_NETS.CS_GUARD_EQUIP_LVUP, beast_id: 9, equip_id: 4, level: 32 },
  { t: OZ_NETS.CS_SPACEBEAST_HL, unreal_beast_id: 1, level: 3 },
  { t: OZ_NETS.CS_SPACEHERO_SX, hero_id: 137, level: 3 },
  { t: OZ_NETS.CS_PET_LV, pet_id: 1001, level: 61 },
  { t: OZ_NETS.CS_MOUNT_LVUP, mount_id: 1, to_level: 21, act_id: 529 },
  // Her palace
  { t: OZ_NETS.CS_ZNFZ_UP, type: 1, zinv_id: 8, level: 32 },
  { t: OZ_NETS.CS_JNXX_LVUP, type: 1, id: 8, skill_id: 9 },
  { t: OZ_NETS.CS_BAOJU_STAR, noble: 46001 },
  { t: OZ_NETS.CS_GONGYUAN_JYQH, palace_id: 3, type: 1 },
  { t: OZ_NETS.CS_FENGCHAO_SKILL_SJ },
  { t: OZ_NETS.CS_ZHENFAJJ_JJ, type: 1 },
  { t: OZ_NETS.CS_TOWER_MAP },
]

/** Strengthens her attack when its owner is summoned. */
const LITTLE_GENERAL = 24

/**
 * The key in OZ_NETS, so that a failure names the request; the bare id if there is none.
 */
const name_of = ({ t }: Request): string => Object.entries(OZ_NETS).find(([, id]) => id === t)?.[0] ?? t

/** Everything that decides the battle: her power is only shown. */
const told = (side: Fighters): string => JSON.stringify(side, (key, value) => (key === 'zl' ? undefined : value))

test('each step that she takes on its page is in her very next battle, as whoever meets her sees it', async () => {
  const { player, log_in } = await log_in_dressed()
  raise_suit(player)
  // Plenty of each item and currency, so that no step fails for its cost.
  for (const { id } of rows('EQUIP')) bag(player)[id] = 100_000
  for (const kind of Object.keys(purse(player))) purse(player)[Number(kind)] = 1e9
  // Brings the suit, the items and the money to her client, before the first step is asked.
  await log_in()
  const silent: string[] = []
  const apart: string[] = []
  for (const step of STEPS) {
    // Steps add up: each is held against what the ones before it left, so their order in STEPS
    // matters.
    const before = told(own_side())
    ask(step)
    // A step that raises only zl counts as silent, since told leaves that key out.
    if (told(own_side()) === before) silent.push(name_of(step))
    if (strength(own_side()) !== strength(seen_side(player))) apart.push(name_of(step))
  }
  // Names are gathered first and compared once, so a single run shows all steps that fall short.
  expect({ silent, apart }).toEqual({ silent: [], apart: [] })
})

test('a skill that works in the palace is in her very next battle, also after a login, as whoever meets her sees it', async () => {
  const { player, log_in } = await log_in_dressed()
  const [consort] = household(player).consorts
  // The two lists run in parallel: skill 24 stands at level 3.
  Object.assign(consort ?? {}, { skill: [LITTLE_GENERAL], skill_level: [3] })
  await log_in()
  const before = strength(own_side())
  // Fixes the draw on which the skill depends. The real one returns right after the request,
  // before anything else draws.
  const luck = vi.spyOn(chance, 'next').mockReturnValue(0.2)
  ask({ t: OZ_NETS.CS_YXD_SHIQIN, id: consort?.id ?? 0, type: 0 })
  luck.mockRestore()
  expect(strength(own_side())).not.toBe(before)
  expect(strength(own_side())).toBe(strength(seen_side(player)))
  // Strength that lived only in the client's state would be gone after this login and the sides
  // would differ.
  await log_in()
  expect(strength(own_side())).toBe(strength(seen_side(player)))
})

test('whatever a skill of the palace promises to strengthen is stronger in all her heroes, also what they have none of', async () => {
  await log_in_dressed()
  const skills = [...rows('ZINVSKILL'), ...rows('RACIALSKILL')]
  // A cell may hold several kinds: '3$7' gives 3 and 7, and the set keeps each once.
  const kinds = new Set(skills.flatMap(({ effectType }) => String(effectType).split('$').map(Number)))
  kinds.delete(0)
  const fighters = () => Object.values(own_side().heroes).map((hero) => JSON.stringify(hero))
  const plunder = retrv('LueDuoProxy')
  // Emptied before the plain fighters are taken, so that no racial bonus blurs the comparison.
  plunder.racial_data = []
  const plain = fighters()
  const silent = [...kinds].filter((type) => {
    // Replaces the whole list, so each kind is tried alone. Its end lies a minute ahead, so that
    // it still runs.
    plunder.buff_data = [{ temp: 'skill', type, value2: 1, time: server_clock.s_time + 60 }]
    // One unchanged hero is enough to make the kind silent. Heroes are matched by their place.
    return fighters().some((hero, place) => hero === plain[place])
  })
  expect(silent).toEqual([])
})
