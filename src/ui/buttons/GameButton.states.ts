/*
 * Lays out one page with the looks of the game's buttons: words, pictures and hub buildings, each
 * at a fixed place. `made` turns a short record into a button, sending plain properties to its
 * setters and the rest through method calls. The three lists are functions, so their nodes come
 * into being only when `all` calls them, after the content is open.
 */
import { itemtype } from '#core/names/items'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Rect } from '#engine/display/Rect'
import type { States } from '#engine/skin/States'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { open_content } from '../testing'
import { BButton } from './BButton'
import type { Cost, GameButton } from './GameButton'
import { HubBuildingUI } from './HubBuildingUI'
import { OZButton } from './OZButton'
import { SSButton } from './SSButton'
import { TButton } from './TButton'

/**
 * Button properties, plus three entries that are no properties of it and that `made` takes out
 * before assigning the rest.
 */
interface Wish extends Partial<GameButton> {
  dot?: unknown
  cost?: Cost
  style?: string
}

/**
 * The style goes first, so that a property in the wish wins over the same one in the style.
 * Without a cost, `set_cost` makes no price tag.
 */
function made<T extends GameButton>(button: T, x: number, y: number, { dot, cost, style, ...wish }: Wish): T {
  if (style) styled(button, style)
  Object.assign(button, { x, y }, wish)
  button.set_tsres(dot)
  button.set_cost(cost)
  return button
}

/**
 * Without a type, `set_cost` takes the id for an ITEM.
 */
const tickets = (xh: number): Cost => ({ id: 617, xh })
const words = (): DisplayNode[] => [
  made(new SSButton(), 24, 80, { style: 'primary', label: '升十级' }),
  made(new SSButton(), 248, 80, { style: 'primary', label: '领取', dot: true }),
  made(new SSButton(), 472, 80, { style: 'primary', label: '停用', enabled: false }),
  made(new SSButton(), 24, 260, { style: 'secondary', label: '一次', cost: tickets(10) }),
  made(new SSButton(), 248, 260, { style: 'primary', label: '十次', cost: tickets(100) }),
  made(new SSButton(), 472, 260, {
    style: 'secondary',
    label: '购买',
    cost: { id: 0, type: itemtype.YINBI, xh: 1234567 },
  }),
  made(new SSButton(), 24, 380, { label: '查看' }),
  made(new SSButton(), 200, 380, { label: '立即前往领取全部奖励' }),
  made(new SSButton(), 560, 380, { style: 'smallDanger', label: '' }),
]

/**
 * The label "button-secondary-a-w" splits at its last two hyphens: face "button-secondary", size
 * "a" (26, bold), colour "w" (white). `btext` is assigned afterwards because a Wish knows only
 * what GameButton has.
 */
const pictures = (): DisplayNode[] => [
  made(new BButton(), 24, 480, { label: 'thing-gift' }),
  made(new BButton(), 172, 480, { label: 'thing-gift_png', dot: 'flag_png' }),
  made(new BButton(), 320, 480, { label: 'thing-gift_png', enabled: false }),
  made(new OZButton(), 468, 496, { label: 'button-round|sign-sort' }),
  Object.assign(made(new TButton(), 584, 496, { label: 'button-secondary-a-w' }), { btext: '出战' }),
]

/**
 * A note means locked: with one the building is darkened and shows its lock, without one it is
 * open and the note is hidden.
 */
function house(x: number, look: Partial<HubBuildingUI>, note?: string): DisplayNode {
  // Assigning `data` starts the drawing, which reads `house`, so `house` has to come before `data`
  // in the look.
  const building = Object.assign(new HubBuildingUI(), { x, y: 680 }, look)
  building.set_visible(!note)
  building.set_note(note)
  return building
}

/**
 * The empty `img` is not used, since a `house` takes its place.
 */
const houses = (): DisplayNode[] => [
  house(60, { label: '竞技场', house: 'arena', data: { key: 'jjc', img: '', ts: true } }),
  house(400, { label: '外传', house: 'gate', data: { key: 'sidestory', img: '' } }, '45级开启'),
]

export const states: States = {
  async all() {
    await open_content()
    const group = new Group()
    // Added first, so it lies behind the rest. It ends at 460, so the pictures from 480 down stand
    // outside it.
    group.addChild(Object.assign(new Rect(), { color: colors.ivory, width: 720, height: 460 }))
    for (const node of [...words(), ...pictures(), ...houses()]) group.addChild(node)
    return group
  },
}
