/*
 * Follows space weapons through the client's state and the played server: forging, linking,
 * unreadable bonuses, sorting, the market and the hint for idle forges. Cases start with `open`,
 * then either send requests with `ask` or hand a made-up reply to the client with `notice`. Much
 * is measured by `zl`, the power of her lineup, read before and after a step so that the
 * difference is what the weapon gave.
 */
import { expect, test } from 'vitest'
import { battle_mode } from '#core/battle/battle_mode'
import { AppConfig } from '#core/config/AppConfig'
import { notice } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { monitors } from '#core/system/monitors'
import { get_item_num } from '#core/tools/owned'
import { ask, play } from '#dev/server/playing'
import { clock } from '#engine/clock'
import { own_team } from '#stage/state/battle_setup/sides'
import { read_weapon, type SpaceWeapon } from './weapon_rules'

const wardrobe = () => retrv('ClothesProxy')
const zl = () => retrv('HeroProxy').teamzl
/**
 * Gives the first weapon of a kind, read afresh from the proxy. It throws when there is none, so a
 * failed step is reported by the kind that is missing.
 */
const find = (kind: number): SpaceWeapon => {
  const weapon = wardrobe()
    .get_spaceweapons()
    .find(({ weapon_id }) => weapon_id === kind)
  if (!weapon) throw new Error(`She has no ${kind}`)
  return weapon
}

/**
 * The bag, the heroes and the first lineup are loaded along with the weapons, because the cases
 * count items and compare the power of that lineup.
 */
function open() {
  play('old1')
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  ask({ t: OZ_NETS.CS_HERO_INFO })
  ask({ t: OZ_NETS.CS_QUEUE_INFO, team_id: 1 })
  ask({ t: OZ_NETS.CS_SPACEWEAPON_MAIN })
}

const SWORD = 103
const WEAKER = 102
const SABRE = 203
const IRON = 49202
const DRUM = 49211

test('a weapon is forged, sped up, collected, identified and enchanted, and its power reaches the lineup and the battle', () => {
  open()
  const iron = get_item_num(IRON)
  const bare = zl()
  ask({ t: OZ_NETS.CS_SPACEWEAPON_DZAO, weapon_id: SABRE })
  const forge = wardrobe().forge_weapon.find(({ weapon_id }) => weapon_id === SABRE)
  expect(iron - get_item_num(IRON)).toBe(70)
  // Too early: the forge still runs, so the request must change nothing and the same forge must
  // still be in the list.
  ask({ t: OZ_NETS.CS_SPACEWEAPON_GET, id: forge?.id ?? 0 })
  expect(wardrobe().forge_weapon).toContain(forge)
  // More than the twelve that it needs
  ask({ t: OZ_NETS.CS_SPACEWEAPON_SPEED, id: forge?.id ?? 0, num: 14 })
  // A drum takes off 1800 seconds, so twelve of them cover a forge with up to 21600 seconds left.
  expect(get_item_num(DRUM)).toBe(18)
  ask({ t: OZ_NETS.CS_SPACEWEAPON_GET, id: forge?.id ?? 0 })
  const { id } = find(SABRE)
  // Type 1 gives the weapon to the lineup and type 2 takes it away again. The difference between
  // the two readings is the worth of this weapon alone.
  ask({ t: OZ_NETS.CS_SPACEWEAPON_TEAM, id, type: 1, team_id: 1 })
  const fresh = wardrobe().get_weapon_score(find(SABRE))
  const worn = zl()
  ask({ t: OZ_NETS.CS_SPACEWEAPON_TEAM, id, type: 2, team_id: 1 })
  expect(worn - zl()).toBe(10 * fresh)
  // She began with another weapon in this lineup. The new one took its place, so with neither her
  // power is below that of the start.
  expect(zl()).toBeLessThan(bare)
  ask({ t: OZ_NETS.CS_SPACEWEAPON_IDENTIFY, id })
  ask({ t: OZ_NETS.CS_SPACEWEAPON_FUMO, id, use_item: 49213 })
  expect(find(SABRE)).toMatchObject({ star: expect.any(Number), enchant: expect.any(Number) })
  expect(wardrobe().get_weapon_score(find(SABRE))).toBeGreaterThan(fresh)
  ask({ t: OZ_NETS.CS_SPACEWEAPON_TEAM, id, type: 1, team_id: 1 })
  expect(own_team(battle_mode.jjc).info.spaceWeaponData).toContainEqual(expect.objectContaining({ id, level: 80 }))
})

test('a weaker weapon lends the main one a tenth of its worth while it is linked, and is kept from everything else', () => {
  open()
  const main = find(SWORD)
  const partner = find(WEAKER)
  const before = zl()
  ask({ t: OZ_NETS.CS_SPACEWEAPON_GM, main_id: main.id, fu_id: partner.id })
  // The main weapon gains a tenth of the partner's score, rounded down, and each point counts ten
  // times in the power: a score of 1234 would lend 123 and add 1230.
  expect(zl() - before).toBe(10 * Math.floor(partner.score / 10))
  // While it is linked, the partner can neither be carried by another lineup nor be taken apart:
  // lineup 11 stays at 0 and the weapon is still hers.
  ask({ t: OZ_NETS.CS_SPACEWEAPON_TEAM, id: partner.id, type: 1, team_id: 11 })
  ask({ t: OZ_NETS.CS_SPACEWEAPON_DECOMPOSE, id: `${partner.id}` })
  expect([retrv('HeroProxy').get_team_space_weapon(11), find(WEAKER)]).toEqual([0, partner])
  ask({ t: OZ_NETS.CS_SPACEWEAPON_GMX, main_id: main.id, fu_id: partner.id })
  expect(zl()).toBe(before)
})

test('a bonus that cannot be read adds nothing, and the other weapons come all the same', () => {
  open()
  // Each text fails in its own way: broken JSON, no map, an empty entry, a row that the table
  // lacks, and tier 9 where 4 is the highest. Row 77777 gets through `read_addition`, since its
  // numbers are fine, and has to be dropped when the line is written.
  const sent = ['{', 'null', '{"1":null}', '{"77777":{"type":1,"value":2}}', '{"11":{"type":9,"value":2}}']
  const allWeapon = [...sent, '{"11":{"type":2,"value":4}}'].map((addition, place) => ({ id: place + 1, addition }))
  notice(OZ_NETS.SC_SPACEWEAPON_MAIN, { state: 1, allWeapon, forgeWeapon: [] })
  const lines = wardrobe()
    .get_spaceweapons()
    .map((weapon) => wardrobe().get_addition_txt(weapon).length)
  expect(lines).toEqual([0, 0, 0, 0, 0, 1])
})

test('lists put first what matters to them', () => {
  open()
  const carried = wardrobe().equip_weapon_id
  // So far ahead that weapon 6 is still cooling down whenever the test runs.
  const late = 4e9
  // `read_weapon` fills in what is left out with 0, so weapon 3 has no stars and those without a
  // status are free.
  const weapons = [
    { id: 1, level: 60, star: 2 },
    { id: 2, level: 40, star: 5 },
    { id: 3, level: 80 },
    { id: 4, level: 60, star: 2, status: 2 },
    { id: 5, level: 60, star: 2, status: 1 },
    { id: 6, level: 120, star: 7, cold_time: late },
    { id: carried, level: 100, star: 1, status: 1 },
  ].map(read_weapon)
  // Sorts a copy, so one order cannot influence the next. The carried weapon is shown as 0,
  // because its real id comes from the server.
  const order = (kind: 1 | 2 | 3 | 4) =>
    wardrobe()
      .spaceweapon_sort([...weapons], kind)
      .map(({ id }) => (id === carried ? 0 : id))
  // One row for each kind of list. The carried weapon leads the first and closes the third, the
  // cooling one closes the second, and the one without stars closes the first and the last.
  expect([1, 2, 3, 4].map((kind) => order(kind as 1))).toEqual([
    [0, 6, 5, 4, 2, 1, 3],
    [1, 2, 3, 0, 5, 4, 6],
    [2, 1, 6, 3, 4, 5, 0],
    [6, 1, 2, 4, 0, 5, 3],
  ])
})

test('the market asks once for her weapons when an offer of hers has left it', () => {
  open()
  const listed = wardrobe().get_spaceweapons().slice(0, 3)
  for (const { id } of listed) notice(OZ_NETS.SC_WQJY_CS, { state: 5, id, time: 9, sell_price: 30 })
  AppConfig.CURR_SCENE_ID = 'MiBaoSellScreen'
  // Three weapons were put up for sale but the reply lists one, so two offers have gone. Still a
  // single request for the weapons is expected.
  const data = [{ u_weapon_id: listed[0]?.id }]
  notice(OZ_NETS.SC_WQJY_WD, { state: 1, data, msg: 2 })
  expect([wardrobe().trade_resync, wardrobe().wqjy_toast]).toEqual([1, 2])
  clock.step(1000)
  expect([wardrobe().trade_resync, AppConfig.CURR_SCENE_ID]).toEqual([0, 'MiBaoSellScreen'])
})

test('cold forges call her as soon as she has enough iron and silver', () => {
  open()
  wardrobe().forge_weapon = []
  monitors.init_data_monitor()
  const pack = retrv('PackProxy')
  const data = retrv('DataProxy')
  const steps = [
    () => pack.set_item_num(IRON, 0),
    () => pack.set_item_num(IRON, 500),
    () => data.set_currency(itemtype.YINBI, 0),
    () => data.set_currency(itemtype.YINBI, 1e9),
  ]
  // The elements of an array are evaluated from left to right, so the step is done before the hint
  // is read. Each shortage, first of iron and then of silver, must switch the hint off, and each
  // refill must switch it on again.
  expect(steps.map((step) => [step(), data.get_tishi('cloth_space_weapon_dzao')][1])).toEqual([0, 1, 0, 1])
})
