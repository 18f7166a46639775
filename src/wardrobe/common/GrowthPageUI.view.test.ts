/*
 * Measures the free space between the costs and the button of a growth page, with one and with two
 * blocks of lines above them, on a sheet of fixed height.
 */
import { expect, test } from 'vitest'
import { item } from '#core/growth/cost'
import { by_steps } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { fresh_page } from '#core/testing'
import { Group } from '#engine/display/Group'
import { openStage } from '#engine/testing'
import { open_content } from '#ui/testing'
import { GrowthPageUI } from './GrowthPageUI'

test('however many lines stand above them, the costs end above the buttons', async () => {
  const stage = await openStage()
  fresh_page()
  await open_content()
  const sheet = stage.stage.addChild(Object.assign(new Group(), { width: 640, height: 486 }))
  const page = sheet.addChild(new GrowthPageUI())
  const request = (level: number) => ({ t: OZ_NETS.CS_HERO_UPLV, id: 1, level })
  const step = { ladder: by_steps(9, () => [item(901, 2)]), level: 2, request }
  const some = { title: '英雄加成', now: { HP: 10, AD: 10, AD_Armor: 10 } }
  const room = (...adds: (typeof some)[]): number => {
    page.set_data({ adds, step })
    // Lets the stage lay the page out before positions are read.
    stage.step()
    const { cost, button_g } = page.step
    // Top of the button less the bottom of the costs, both in stage coordinates; below zero they
    // overlap.
    return button_g.toStage(0, 0).y - cost.toStage(0, cost.height).y
  }
  // Goes back and forth on one page, so that a layout left over from the call before would show
  // too.
  const rooms = [room(some), room(some, some), room(some), room(some, some)]
  expect(rooms.filter((free) => free < 0)).toEqual([])
})
