/*
 * Plays studying from the screen down to the stored record. The first test taps through books,
 * locks and both questions and reloads at the end; the second sends requests directly, to try sets
 * of locks that leave the outcome no room for chance.
 */
import { expect, test } from 'vitest'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { enter } from '#dev/member/enter'
import { spirit_of } from '#dev/server/spirits'

/**
 * Looks the record up anew on each call, so it shows the state after the latest answer.
 */
const known = () => retrv('LingYaoProxy').get_elf_by_id(1)
const book = (name: string): string => `LYaoSelectBookAlert.paged > ${name}`
const ALL = [3212001, 3212002, 3212003, 3212004, 3212001, 3212002, 3212003]

test('a book fills a free place, then takes that of a skill without a lock; a rare one is asked about twice', async () => {
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(spirit_of(player, 1) ?? {}, { passive_skill: '3212001#3226001' }),
  })
  // Both buttons are tapped before a book is chosen, so the toast about the missing book must
  // appear.
  await game.tap('dock_list.1', 'type_list > 灵妖', 'fun_list > 修习', 'xiuxi_b', 'lock_b')
  expect(game.page.floats()).toContain(Lang.lyao_xiuxi_alert[2])
  await game.tap('add_book_b', book('《壳很厚》'), 'skill_list > 吃饱就睡', 'lock_b')
  const gold = Tools.get_item_num(0, itemtype.YBAO)
  await game.tap('xiuxi_b')
  expect(game.text()).toContain('共有3个技能，已锁定1个，将额外花费30元宝')
  // Two questions come because the rare 3226001 is open, though a free place takes the new skill.
  await game.tap('AlertView.ok_b', 'LYaoXXQRAlert.ok_b')
  expect(known()?.passive_skill).toEqual([3212001, 3226001, 3212002])
  expect([Tools.get_item_num(0, itemtype.YBAO), Tools.get_item_num(42112)]).toEqual([gold - 30, 8])
  // The new book is for the special skill, so locking a passive one is refused and a single
  // question is enough.
  await game.tap('add_book_b', book('《瞪眼三年》'), 'skill_list > 壳很厚', 'lock_b')
  expect(game.page.floats()).toContain(Lang.lyao_xiuxi_lock_tips5[1])
  await game.tap('xiuxi_b', 'AlertView.ok_b')
  expect(known()?.special_skill).toBe(5901)
  // After a reload the skills must still be there, so they were kept beyond the running screen.
  await game.reload()
  expect(known()).toMatchObject({ special_skill: 5901, passive_skill: [3212001, 3226001, 3212002] })
})

test('with all places taken only an open skill goes, and with all locked none', async () => {
  // Eight different skills fill all places: the first four ids stay, the next three move up by
  // 10,000, such as 3212001 to 3222001, because they would repeat earlier ones, and 3226001 is the
  // eighth.
  const skills = [...ALL.map((id, place) => (place < 4 ? id : id + 10_000)), 3226001]
  const game = await enter('old1', {
    prepare: ({ player }) => void Object.assign(spirit_of(player, 1) ?? {}, { passive_skill: skills.join('#') }),
  })
  const ask = (locks: readonly number[]) =>
    Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_XIUXI, id: 1, book_id: 83324, lock: locks.join('|') })
  ask(skills)
  await game.settle()
  expect(known()?.passive_skill).toEqual(skills)
  // Leaves only the first skill open, so it must be the one to go; the new one is expected at the
  // end of the list, not in the freed place.
  ask(skills.slice(1))
  await game.settle()
  expect(known()?.passive_skill).toEqual([...skills.slice(1), 3226002])
})
