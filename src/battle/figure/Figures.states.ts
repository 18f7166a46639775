/*
 * Builds the gallery's still pictures of figures: fields of fighters with different marks and
 * looks, attacks caught at a given moment, and single orders caught some ticks after they were
 * given. The picture is taken at a fixed time, so whatever moves is scheduled backwards from it:
 * an order that should look seven ticks old is given seven ticks before PICTURE. A state hands
 * over a function that makes the field, and the field fills itself once it has been added.
 */
import { buff_type, hit_type, role_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import { clock } from '#engine/clock'
import type { States } from '#engine/skin/States'
import { SACRIFICE } from '../sim/hit/die'
import type { Order } from '../sim/orders'
import type { Figure } from '../sim/picture'
import { atk_time } from '../state/show'
import { attack, fighter, hit, mark, TestField } from './testing'

const MIDS = [128, 120, 131, 123, 103, 195, 111, 113, 112, 104]
/**
 * Goes round the list: place 12 takes MIDS[2], which is 131.
 */
const mid = (place: number) => MIDS[place % MIDS.length] ?? 0

/** A field on which `fill` puts figures once it stands. */
function field(fill: (field: TestField) => void): TestField {
  return new (class extends TestField {
    protected override onAdded(): void {
      clock.after(0, () => fill(this))
    }
  })()
}

const crowd = (looks: Partial<Figure>[]) => () =>
  field((field) => {
    // In a row the left two get positive ids and the right two negative: places 0 to 3 become 1,
    // 2, -2 and -3. No id comes twice, since figures are looked up by it.
    for (const [place, look] of looks.entries())
      field.put(fighter(place % 4 < 2 ? place + 1 : -place, mid(place), look), {
        x: 98 + (place % 4) * 175,
        y: 290 + Math.floor(place / 4) * 305,
      })
  })

/**
 * Shared by the rows that spread it: with shield 500 the shield's bar is half full, 500 / 1000,
 * and energy 60 fills its own bar, because that bar measures against the most it has been shown.
 */
const bars = { hp: 350, maxHp: 1000, shield: 0, mp: 0, max_mp: 1000, energy: 0 }
const MARKED = [
  'vertigo',
  'chaos',
  'freeze',
  'bangke',
  'silence',
  'palsy',
  'lethargy',
  'meihuo',
  'flame',
  'blood',
  'Poison',
] as const

/** ms after which the gallery takes its picture. */
const PICTURE = 1500

/** Every kind of attack, this many ticks after its blow. */
const blows = (ticks: number) => () =>
  field((field) => {
    for (const [place, act] of ['slash', 'volley', 'wind', 'fire', 'thunder', 'curse', 'charm', 'heal'].entries()) {
      const id = place + 1
      const x = 70 + (place % 2) * 360
      const y = 290 + Math.floor(place / 2) * 305
      const actor = field.put(fighter(id, mid(place)), { x, y })
      const target = field.put(fighter(-id, mid(place + 3)), { x: x + 215, y })
      // Places 0, 3 and 6 land a baoji; the heal ignores this.
      const kind = place % 3 ? hit_type.damage : hit_type.baoji
      const blow = act === 'heal' ? hit(-id, 960, hit_type.heal) : hit(-id, -2115, kind)
      // With -2 the blow lands two ticks after the picture is taken; with 9, nine ticks before it.
      const lands = PICTURE - pace.ms(ticks)
      // attack counts its blow from its own start, so it begins atk_time earlier than the landing.
      actor.oz_time(
        actor.attack,
        actor,
        lands - pace.ms(atk_time(act)),
        attack(id, act, [-id], act === 'fire' ? 'ult' : 'atk'),
      )
      target.oz_time(target.play, target, lands, blow)
      // A hit draws the number and the flinch; in play the bars move on this order.
      target.oz_time(target.play, target, lands, { kind: 'bars', id: -id, bars })
    }
  })

const die = { kind: 'die', type: 0, ef: '', teyin: 0, last: false, stays: false } as const

/** What a figure is told, and how many ticks ago. */
const events = (id: number): [ticks: number, ...orders: Order[]][] => [
  [7, { ...die, id }],
  [18, { ...die, id, teyin: 2 }],
  [6, { ...die, id, ...SACRIFICE }],
  [4, { kind: 'leave', id }],
  [14, { kind: 'enter', id, figure: fighter(id, 0), entrance: 'fuhuo', ef: '' }],
  [5, { kind: 'word', id, word: 'missed', about: '' }],
  [8, { kind: 'word', id, word: 'idle', about: '' }],
  [17, hit(id, -320, hit_type.shield), hit(id, -128_000), hit(id, -96, hit_type.Poison)],
  [8, { kind: 'buff', id, buff: { ...mark('AD'), bufftype: buff_type.buff }, rounds: 1 }],
  [8, { kind: 'buff', id, buff: mark('AD_Armor'), rounds: 1 }],
  [8, { kind: 'buff', id, buff: mark('vertigo'), rounds: 1 }],
  [8, { kind: 'figure', id, op: 'say', text: '有我在，谁也别想靠近陛下半步。' }],
]

export const states: States = {
  events: () =>
    field((field) => {
      // The rows of id 0 serve for counting; the orders are read again below with the id that the
      // place gets.
      for (const place of events(0).keys()) {
        const id = place % 4 < 2 ? place + 1 : -place
        const figure = field.put(fighter(id, mid(place)), {
          x: 98 + (place % 4) * 175,
          y: 330 + Math.floor(place / 4) * 400,
        })
        const [ticks = 0, ...orders] = events(id)[place] ?? []
        for (const order of orders) figure.oz_time(figure.play, figure, PICTURE - pace.ms(ticks), order)
      }
    }),
  marks: crowd([
    ...MARKED.map((name) => ({ buffs: [mark(name)] })),
    { buffs: [mark('shield')], bars: { ...bars, shield: 500 } },
    { buffs: [mark('jianyi', 1, 6)] },
    { buffs: [mark('wlzs', 1, 7)] },
    { bars: { ...bars, mp: 1000 } },
    { buffs: [mark('hui')], bars: { ...bars, energy: 60 } },
  ]),
  looks: crowd([
    { looks: { ssww: 'ghost' } },
    { looks: { change: 'egg' } },
    { looks: { bs: 'dragon' } },
    { looks: { bs: 'transform' } },
    { looks: { cs: 'role103_1' }, size: 0.1, auradi: 4 },
    { wings_jie: 13 },
    { zd_wing: 200 },
    { looks: { ldsq: 'role113' } },
    { roletype: role_type.guard, mid: 1 },
    { roletype: role_type.skcloth, mid: 1001 },
    { roletype: role_type.skcloth, mid: 1005, skin_data: { weapon: { type: 3, level: 120 } } },
    { roletype: role_type.yao, mid: 60001 },
    { roletype: role_type.monster, mid: 1103 },
    { roletype: role_type.boss, mid: 1160 },
    { roletype: role_type.boss, mid: 1157 },
    { bars: { ...bars, hp: 0 } },
  ]),
  flying: blows(-2),
  landing: blows(3),
  after: blows(9),
}
