import { hit_type, role_type } from '#core/battle/enums'
import { pace } from '#core/battle/pace'
import { clock } from '#engine/clock'
import type { States } from '#engine/skin/States'
import type { Figure } from '../sim/picture'
import { atk_time } from '../state/show'
import { dragon_eff } from './effects'
import { attack, TestField, fighter, hit, mark } from './testing'

const MIDS = [128, 120, 131, 123, 103, 195, 111, 113, 112, 104]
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
    for (const [place, look] of looks.entries())
      field.put(fighter(place % 4 < 2 ? place + 1 : -place, mid(place), look), {
        x: 98 + (place % 4) * 175,
        y: 290 + Math.floor(place / 4) * 305,
      })
  })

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

export const states: States = {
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
    { roletype: role_type.skcloth },
    { roletype: role_type.yao, mid: 60001 },
    { roletype: role_type.monster, mid: 1103 },
    { roletype: role_type.boss, mid: 1160 },
    { roletype: role_type.boss, mid: 1157 },
    { bars: { ...bars, hp: 0 } },
  ]),
  /** Every kind of attack, over and over. */
  blows: () =>
    field((field) => {
      for (const [place, act] of Object.keys(dragon_eff).slice(0, 8).entries()) {
        const [id, x, y] = [place + 1, 70 + (place % 2) * 360, 290 + Math.floor(place / 2) * 305]
        const actor = field.put(fighter(id, mid(place)), { x, y })
        const target = field.put(fighter(-id, mid(place + 3)), { x: x + 215, y })
        const blow =
          act === 'heal' ? hit(-id, 960, hit_type.heal) : hit(-id, -2115, place % 3 ? hit_type.damage : hit_type.baoji)
        actor.oz_interval(
          () => {
            actor.oz_time(() => actor.attack(attack(id, act, [-id])), null, pace.ms(14 - atk_time(act)))
            target.oz_time(() => target.play(blow), null, pace.ms(14))
          },
          null,
          1600,
        )
      }
    }),
}
