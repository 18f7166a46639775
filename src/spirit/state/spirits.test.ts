/*
 * Tests the spirits from the server's messages to the lists, lineups and texts made of them. There
 * are two ways to begin: owning feeds a made-up reply to the client, of which the server knows
 * nothing, and leading takes a spirit that the server itself keeps. Tests of the first sort often
 * set the server's answers by hand; those of the second change the server's objects and then send
 * real requests. The last tests work on drafts of lineups, which send nothing by themselves.
 */
import { expect, test, vi } from 'vitest'
import { chance } from '#core/chance'
import { AppConfig } from '#core/config/AppConfig'
import { facade } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { lingyao_team_type as kind, lingyao_team as team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { monitors } from '#core/system/monitors'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { stand_in } from '#core/testing'
import { get_item_num } from '#core/tools/owned'
import { server_clock } from '#core/tools/server_clock'
import type { ByHand } from '#dev/server/by_hand'
import { set_phase } from '#dev/server/calendar'
import { hall } from '#dev/server/hall'
import { bag } from '#dev/server/handlers/bag'
import { encounter_of } from '#dev/server/handlers/spirit_catch'
import { ask, play } from '#dev/server/playing'
import { profile } from '#dev/server/profile'
import { menagerie } from '#dev/server/spirits'
import { OWNED } from '#palace/state/hall/codex'
import { get_passive_desc } from './describe'
import { Draft, half } from './draft'
import { lineup_kind, opposed } from './lineup_kinds'
import { get_elf_by_type, get_lianhua_elf } from './lists'

const all = () => retrv('LingYaoProxy')
const hear = (t: string, reply: object) => facade.sendNotification(t, reply)
const ids = (list: readonly { id: number }[]) => list.map(({ id }) => id)

/** A player of level 30 with these spirits, numbered from 1; they are plain cats unless told otherwise. */
function owning(spirits: object[], main: number[] = []) {
  // The page has to be played before the level is set and the reply is heard, as both need its
  // proxies. Level 30 matters: spirits of level 31 in the tests below are above her.
  const page = play()
  retrv('GameProxy').user_lv = 30
  // Ids go in as text, as the server may send them, though lookups by number must find them. What
  // a test tells of a spirit comes last and so replaces the defaults.
  const data = spirits.map((each, place) => ({ id: String(place + 1), mid: 60001, ...each }))
  hear(OZ_NETS.SC_LINGYAO_INFO, { data, tips: 0, team_data: [{ team_id: '1', team: main }] })
  return page
}

test('what the server sends is made whole, and what is broken counts as nothing', () => {
  // The list of assistants becomes the text "2,0,9" and then 2 and 9, as zero is dropped. No
  // spirit 9 is owned, so 2 alone may remain.
  owning([
    { passive_skill: '3#5', growth: '{"HP":"4.5"}', assist_id: ['2', 0, 9] },
    { passive_skill: '', growth: '{HP' },
  ])
  expect(all().get_elf_by_id('1')).toMatchObject({
    name: '灯花猫',
    passive_skill: [3, 5],
    growth: { HP: 4.5 },
    assist_id: [2],
  })
  // Nothing sent says whom spirit 2 assists; that is derived from the list of its host.
  expect(all().get_elf_by_id(2)).toMatchObject({ passive_skill: [], assist_to: 1 })
  // The text '{HP' cannot be parsed, which must cost the spirit its growth and not stop the whole
  // reply.
  expect(all().get_elf_by_id(2)?.growth).toEqual({})
})

test('lists put the lineup first and the tied last; refining begins with the cheapest; nobody lists what is on sale', () => {
  const rare = { mid: 60011 }
  // Numbered from 1: the rare ones are 3 and 4, 5 is the host of 6, 7 is in the lineup, and 8
  // stays on sale for another minute.
  owning([{}, {}, { ...rare, level: 31 }, rare, { assist_id: [6] }, {}, {}, { sell: server_clock.s_time + 60 }], [7])
  // After the lineup comes the rare 4, then the cats by falling id. The rare 3 is last, being of
  // level 31 where she has 30.
  expect(ids(get_elf_by_type(0))).toEqual([7, 4, 6, 5, 2, 1, 3])
  // With this option the host 5 and its assistant 6 fall behind even 3.
  expect(ids(get_elf_by_type(0, { zzhan: 2 }))).toEqual([7, 4, 2, 1, 3, 6, 5])
  expect(ids(get_lianhua_elf())).toEqual([3, 1, 2, 4, 5, 6, 7])
  // Here neither the rare ones nor the lineup's 7 are offered, but the host and its assistant
  // still are.
  expect(ids(get_lianhua_elf('zd'))).toEqual([1, 2, 5, 6])
  // A spirit on sale is missing from the lists alone; it can still be found by its id.
  expect(all().get_elf_by_id(8)).toBeDefined()
})

test('a refined spirit leaves its lineups and its host', () => {
  owning([{ assist_id: [2] }, {}, {}], [3, 1])
  // One reply consumes both an assistant, 2, and a member of the lineup, 3, so each tie has to be
  // undone.
  hear(OZ_NETS.SC_LINGYAO_LIANHUA, { state: 4, ids: '2|3' })
  expect([all().get_team(), all().get_elf_by_id(1)?.assist_id]).toEqual([[1], []])
})

test('a weapon that changes hands leaves its former wearer, and frees the one that was worn', () => {
  owning([{ elf_weapon_id: 60008 }, { elf_weapon_id: 60009 }])
  // Gives the weapons 60008 and 60009, of the kinds 1 and 2.
  hear(OZ_NETS.SC_YAOQI_INIT, { data: [1, 2].map((mid) => ({ id: 60007 + mid, mid })) })
  hear(OZ_NETS.SC_YAOQI_USE, { state: 3, user_elf_id: 2, elf_weapon_id: 60008 })
  // The weapons are not swapped: the former wearer is left with 0, not with 60009.
  expect([1, 2].map((id) => all().get_elf_by_id(id)?.elf_weapon_id)).toEqual([0, 60008])
  // The free weapon of kind 2 is listed and the worn one is not. The list ends with an entry of
  // kind 0, which whoever walks through it must expect.
  expect(all().yq_arr.map(({ mid }) => mid)).toEqual([2, 0])
})

test('a lineup that is refused says why, and an assistant joins and leaves, although the answers repeat nothing', () => {
  const { server, floats } = owning([{}, {}])
  // These answers bear a state alone, so what has changed must be known from elsewhere than the
  // reply.
  server.by_hand({ CS_LINGYAO_SAVE: { state: 3 }, CS_LINGYAO_ZZ: { state: 1 } })
  ask({ t: OZ_NETS.CS_LINGYAO_SAVE, team_id: 12, team: '1' })
  expect(floats()).toEqual([Lang.ly005])
  const assistants = (flag?: number) => {
    // Without a flag the spread adds no field at all, so the request to join does not carry an
    // undefined one.
    ask({ t: OZ_NETS.CS_LINGYAO_ZZ, elf_id: 1, assist_id: 2, ...(flag && { flag }) })
    return all().get_elf_by_id(1)?.assist_id
  }
  // The order counts: the elements are evaluated from left to right, so the assistant joins before
  // it leaves.
  expect([assistants(), assistants(1)]).toEqual([[2], []])
})

const SPENT = { id: 49_620, type: itemtype.ITEM, shuliang: 3 }

/** Each takes three of a thing, which every answer says in its own way. */
test.each<[string, Request, ByHand, object]>([
  [
    'learns',
    { t: OZ_NETS.CS_LINGYAO_SHENGJI, id: 1, level: 4 },
    { CS_LINGYAO_SHENGJI: { state: 5, elf_info: { id: 1, level: 4, exp: 9 }, cost: [SPENT] } },
    { level: 4, exp: 9 },
  ],
  [
    'grows in talent',
    { t: OZ_NETS.CS_LINGYAO_TALENT, elf_id: 1 },
    { CS_LINGYAO_TALENT: { state: 6, elf_id: 1, newStar: 2, cost: [`4#${SPENT.id}#3`] } },
    { talent_star: 2 },
  ],
  [
    'shines',
    { t: OZ_NETS.CS_LINGYAO_XYSJ, id: 1, type: 1 },
    { CS_LINGYAO_XYSJ: { state: 4, id: 1, elf_up: { shine_star: 1, shine_star_exp: 5 }, xiaohao: [SPENT] } },
    { shine_star: 1, shine_star_exp: 5 },
  ],
  [
    'supports better',
    { t: OZ_NETS.CS_LY_SZ_LV, id: 1, level: 2 },
    { CS_LY_SZ_LV: { state: 7, id: 1, level: 2, equip_id: SPENT.id, cost_num: 3 } },
    { assist_level: 2 },
  ],
  [
    'has other growth',
    { t: OZ_NETS.CS_LINGYAO_CL, id: 1, lock: '' },
    { CS_LINGYAO_CL: { state: 3, id: 1, growth: { HP: '4.5' }, item_id: SPENT.id, remainItem: 7 } },
    { growth: { HP: 4.5 } },
  ],
  [
    'studies',
    { t: OZ_NETS.CS_LINGYAO_XIUXI, id: 1, book_id: SPENT.id, lock: '' },
    { CS_LINGYAO_XIUXI: { state: 8, type: 2, id: 1, newSkillStr: '3#5', book_id: SPENT.id, remainBook: 7 } },
    { passive_skill: [3, 5] },
  ],
])('a spirit %s, and what it took leaves her bag', (_, request, answers, grown) => {
  const { server } = owning([{}])
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  // Set after the bag has been asked for, so that the answer does not replace the ten.
  retrv('PackProxy').set_item_num(SPENT.id, 10)
  server.by_hand(answers)
  ask(request)
  // Ten less three is seven, whether the answer names what was taken, as in cost, xiaohao and
  // cost_num, or what remains, as in remainItem and remainBook.
  expect([all().get_elf_by_id(1), get_item_num(SPENT.id)]).toEqual([expect.objectContaining(grown), 7])
})

test.each([
  ['a spirit that she has surprised', { state: 6, chose: 1, id: 1, awards: [] }, 1, []],
  ['a fight that she has won in vain', { state: 5, chose: 2, sl: 1, awards: [] }, 21, ['FightResult2View']],
  ['a lost fight that brings nothing', { state: 5, chose: 2, sl: 0 }, 20, ['FightResult2View']],
])('%s comes to its end', (_, answer, tishi, views) => {
  const { server, bodies } = owning([{}])
  AppConfig.CURR_SCENE_ID = 'ZhuoYaoMainScreen'
  all().LY_FIRST_ENTER = 1
  // Both answers are fixed, so neither the spirit she meets nor the outcome depends on chance.
  server.by_hand({
    CS_ZHUOYAO: { state: 5, id: 1, handle: { elf_id: 60_001, type: 1, diamond: 30 } },
    CS_ZHUOYAO_SELECTED: answer,
  })
  ask({ t: OZ_NETS.CS_ZHUOYAO, id: 1 }, { t: OZ_NETS.CS_ZHUOYAO_SELECTED, chose: answer.chose })
  // A surprise opens no view. Both ends of a fight open the same one, and tishi tells them apart:
  // 21 for won, 20 for lost. The lost one is answered without any awards field.
  expect([all().ud_zhuoyao_reward?.tishi, bodies('POP_VIEW').map(({ name }) => name)]).toEqual([tishi, views])
})

test('a spirit of the lineup calls her as soon as there is enough for a weapon, until it is spent', () => {
  owning([{ mid: 60013 }], [1])
  ask({ t: OZ_NETS.CS_PACK_TYPE_ITEM })
  monitors.init_data_monitor()
  // Six stones are enough: 5 leaves the mark dark, 6 lights it and 0 puts it out. It is read right
  // after the change, so it must follow the bag without another request.
  const lit = [5, 6, 0].map((stones) => {
    retrv('PackProxy').set_item_num(49620, stones)
    return retrv('DataProxy').get_tishi('bbu_lingyao_1_yaoqi_hc')
  })
  expect(lit).toEqual([0, 1, 0])
})

/** The first spirit of the member fights. */
function leading() {
  const page = play()
  const [player] = page.server.world.players
  if (!player) throw new Error('Nobody plays')
  const [spirit] = menagerie(player).all
  // The lineup is written on the server first; the request below then brings it to the client. The
  // spirit returned is the server's own object, so tests that change it do not change the client's
  // copy.
  menagerie(player).teams[1] = [1]
  ask({ t: OZ_NETS.CS_LINGYAO_INFO })
  return { player, spirit }
}

test('a won stage teaches the spirits of the lineup, here as on the server', () => {
  const { player, spirit } = leading()
  Object.assign(spirit ?? {}, { level: 1, exp: 0 })
  // The stage after the last one that she has reached. The same number must go into the fight and
  // into the request for its award.
  const stage = profile(player).tg_stage_id + 1
  ask({ t: OZ_NETS.CS_FUBEN_CHUZHAN, stage })
  ask({ t: OZ_NETS.CS_FUBEN_GET_AWARD, stage, sl: 'succ' })
  expect(spirit?.level).toBeGreaterThan(1)
  // Compares the client's copy with the server's object instead of with fixed numbers, so the
  // tables of experience may change.
  expect(all().get_elf_by_id(1)).toMatchObject({ level: spirit?.level, exp: spirit?.exp })
})

test('the rarest spirit is found by who knows its blood line, also without its hero', () => {
  const { player } = leading()
  profile(player).tg_stage_id = 96
  hall(player).portraits = { 21101: OWNED }
  // With chance held at 0 the draw has one outcome. It is released before the check, so that a
  // failure there does not leave it fixed for the tests that follow.
  const next = vi.spyOn(chance, 'next').mockReturnValue(0)
  ask({ t: OZ_NETS.CS_ZHUOYAO, id: 6 })
  next.mockRestore()
  expect(encounter_of(player)).toMatchObject({ met: { elf_id: 60013 }, target: 6 })
})

test('a skill that a spirit knows is not learnt again, and its book stays', () => {
  const { player, spirit } = leading()
  Object.assign(spirit ?? {}, { passive_skill: '3212002' })
  bag(player)[42_112] = 1
  ask({ t: OZ_NETS.CS_LINGYAO_XIUXI, id: 1, book_id: 42_112, lock: '' })
  // Both are read on the server: the skill is not joined to the text a second time, and the one
  // book is not used up.
  expect([spirit?.passive_skill, bag(player)[42_112]]).toEqual(['3212002', 1])
})

test('a passive skill is told by its gains alone where no table has words for it', () => {
  owning([])
  const [skill] = ApiTool.getAPI('ELFPASSIVE')
  // Works on a copy of the row, so the table keeps its words for other tests.
  const { name, desc } = get_passive_desc({ ...(skill as Row<'ELFPASSIVE'>), name: undefined, text: undefined })
  // The first line must begin with a gain such as "name+5"; a heading closed by a colon before it
  // would not match.
  expect([name, desc.split('\n')[0]]).toEqual(['', expect.stringMatching(/^[^：]+\+\d/)])
})

test('a rebirth is paid, resets the parts that it names, and returns their experience once', () => {
  const { player, spirit } = leading()
  Object.assign(spirit ?? {}, { exp: 12_600, talent_star: 2 })
  // The foods start at 0, so what comes back can be counted. Object.assign returns the bag itself,
  // so own shows later changes too.
  const own = Object.assign(bag(player), { 1016: 5, 911: 0, 912: 0, 913: 0, 914: 0 })
  // The same request goes out twice. The second finds nothing to reset: 1016 falls from 5 to 4,
  // not to 3, and the foods come back once.
  for (const _ of [1, 2]) ask({ t: OZ_NETS.CS_LINGYAO_CHONGSHENG, id: 1, type: '101|103', skip: true })
  expect(own).toMatchObject({ 1016: 4, 911: 1, 912: 1, 913: 1, 914: 1 })
  // Part 101 is the level and 103 the glow; 102, the talent, is not named, so its two stars stay.
  expect([spirit?.level, spirit?.talent_star, all().get_elf_by_id(1)?.level]).toEqual([1, 2, 1])
})

test('every kind of lineup is saved under its own id', () => {
  owning([{}])
  // Several kinds share a lineup, such as the two defences saved as 11. The third column is for a
  // kind that is given its own team_id.
  const saved_as: [team_type: number, lineup: number, team_id?: number][] = [
    [kind.ld_def, 12],
    [kind.jjc_def, 11],
    [kind.jjckf_def, 11],
    [kind.jjc_att, 1],
    [kind.jjckf_att, 1],
    [kind.shitu, 1],
    [kind.union, 24],
    [kind.zxl, 9],
    [kind.jmwj, 14],
    [kind.fwp, 22],
    [kind.wlm, 23],
    [kind.jgsl, 13, 13],
    [team.ghsecret, 15],
    [team.nhjjcg2, 17],
    [team.nhjjcs3, 21],
    [team.kfjjc3, 26],
    [team.xbskhfy, 52],
  ]
  for (const [team_type, lineup, team_id] of saved_as) {
    const draft = new Draft(lineup_kind({ team_type, team_id }), half.spirits)
    draft.toggle(1)
    // All kinds run in one test, so the message says which of them failed.
    expect(draft.saves, `kind ${team_type}`).toEqual([{ t: OZ_NETS.CS_LINGYAO_SAVE, team_id: lineup, team: '1' }])
  }
})

test('the lineup of an event holds a spirit until the event has gone', () => {
  const { player } = leading()
  menagerie(player).teams[team.nianshou] = [1]
  const held = () => {
    ask({ t: OZ_NETS.CS_LINGYAO_INFO })
    // Read from the server's own lineups. Keys that are whole numbers come in rising order, so the
    // main lineup stands first.
    return Object.keys(menagerie(player).teams).map(Number)
  }
  expect(held()).toEqual([1, team.nianshou])
  set_phase(player, 155, 'off')
  expect(held()).toEqual([1])
})

test('every lineup has a name', () => {
  owning([])
  // A numeric enum has its names among its values as well; the filter leaves the ids.
  const lineups = Object.values(team).filter((id) => typeof id === 'number')
  // Compared with an empty list, so that a failure shows which ids lack a name.
  expect(lineups.filter((id) => !Lang.elfcy032[id])).toEqual([])
})

test('a draft refuses a sixth, one above her level and an assistant; it may become empty', () => {
  owning([{ assist_id: [2], name: '团子' }, {}, { level: 31 }, {}, {}, {}, {}, {}], [1])
  const draft = new Draft({ lineup: 1 }, half.spirits)
  // No refusal is undefined. Spirit 1 is in the lineup already, 2 assists it, and 3 is one level
  // above her.
  expect([1, 2, 3].map((id) => draft.refusal(id))).toEqual([undefined, '该灵妖正在为团子助战，无法上阵', Lang.ly001])
  // Toggling a member takes it out, here the last one.
  draft.toggle(1)
  expect(draft.members).toEqual([])
  draft.members = [1, 4, 5, 6, 7]
  // Nothing speaks against 8 itself, so the refusal comes from the five places being taken.
  expect(draft.refusal(8)).toBe(Lang.h00841)
})

test('of a hero who is bound to another she is told so, also where there is no room', () => {
  stand_in('HeroProxy', { heroes: { 8: { mid: 108 }, 9: { mid: 109, resonance_mid: 101 } } })
  const draft = new Draft({ lineup: 1 }, half.heroes)
  // All five places are taken, so both heroes lack room; for the bound one the bond must be named
  // before that.
  draft.members = [1, 2, 3, 4, 5]
  expect([draft.refusal(8), draft.refusal(9)]).toEqual([Lang.h0084, expect.stringContaining('共鸣')])
})

test.each([
  [10, [false, true, true]],
  [11, [false, false, true]],
  [101, [false, false, false]],
])('an opponent of rank %i hides these of her three teams', (rank, hidden) => {
  // The ranks lie on both sides of a limit: at 10 two teams are hidden, at 11 one, and at 101
  // none.
  stand_in('JingJiProxy', { cur_enemy: { rank } })
  const attack = lineup_kind({ team_type: team.nhjjcg1 })
  expect([0, 1, 2].map((place) => opposed(attack, place)?.hide)).toEqual(hidden)
})

test('until she has set the first of three teams her main lineup stands there, and its members join no other', () => {
  owning([{}, {}, {}], [1])
  const draft = new Draft(lineup_kind({ team_type: team.nhjjcg2 }), half.spirits)
  const free = () => [1, 2, 3].filter((id) => draft.may_join(id))
  // The first team has not been set, so the main lineup with spirit 1 counts as it, and 1 is not
  // free for the second.
  expect(free()).toEqual([2, 3])
  draft.kind = lineup_kind({ team_type: team.nhjjcg1 })
  draft.toggle(3)
  draft.kind = lineup_kind({ team_type: team.nhjjcg2 })
  // The draft keeps its changes when its kind changes: 3 has joined 1 in the first team, which
  // leaves 2.
  expect(free()).toEqual([2])
})

test('she goes on with a lineup that is held back until it keeps to its rule', () => {
  owning([{}])
  // The held back lineup is a text joined by "|", from which the draft must make numbers.
  stand_in('JingJiProxy', { xbskh_temp_team: { team_id: team.xbskhfy, team: '4|37' } })
  expect(new Draft(lineup_kind({ team_type: team.xbskhfy }), half.heroes).members).toEqual([4, 37])
})
