/*
 * Builds sample pages of BossUI, one for each standing in states. boss returns an async function
 * that waits for open_content, lays a BossUI over a scene picture, hands it the boss and the
 * standing, and returns the page.
 */
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { open_content } from '#ui/testing'
import { type BossStanding, BossUI } from './BossUI'

const FIGHT = { label: '挑战', cost: '今日剩余3次', action: () => {} }
const SWEEP = { label: '连战十次', cost: '铜钥匙：10', action: () => {} }
/**
 * Only the first box is done. With the 12.86 million points of together, the box at 8 million is
 * reached but not done, and the one at 15 million is still ahead.
 */
const BOXES = [2, 8, 15, 30, 60].map((need, place) => ({
  need: need * 1e6,
  award: `4#100${place + 1}#1`,
  done: place < 1,
  claim: () => {},
}))

/** With a line it speaks. */
const boss = (standing: BossStanding, line?: string) => async () => {
  await open_content()
  const page = Object.assign(new Group(), { left: 0, right: 0, top: 0, bottom: 0 })
  page.addChild(Object.assign(new Picture('scene-peak_jpg'), { left: 0, right: 0, top: 0, bottom: 0, fit: 'cover' }))
  const ui = page.addChild(Object.assign(new BossUI(), { left: 0, right: 0, top: 0, bottom: 0 }))
  ui.set_boss({
    figure: { mid: 106 },
    name: '年兽 · 岁末凶煞',
    special: '怕红，怕响，怕人多',
    sayings: line ? [line] : [],
  })
  ui.set_data(standing)
  // Comes after set_boss, which hands over the sayings through when_ready too; without a line the
  // list is empty.
  ui.when_ready(() => ui.saying.say())
  return page
}

export const states: States = {
  together: boss({
    total: '累计伤害：1286万',
    best: '今日最高412万',
    life: { now: 634, max: 1000 },
    bar: { points: 12_860_000, boxes: BOXES },
    fights: [FIGHT, SWEEP],
  }),
  keys: boss({
    total: '最高伤害：412万',
    item: '4|1001',
    fights: [FIGHT, SWEEP, { ...SWEEP, label: '连战百次', cost: '铜钥匙：100', refusal: '钥匙不足' }],
  }),
  alone: boss({ total: '还没有人打过它', fights: [FIGHT] }),
  speaking: boss(
    { total: '还没有人打过它', life: { now: 1000, max: 1000 }, fights: [FIGHT] },
    '还有三个席位空着。等人齐了，我再站起来。',
  ),
}
