/*
 * Describes the states in which the lamps can be looked at in development. `at` prepares the same
 * player each time and then taps its way from the lamps' tab to the wanted view.
 */
import { member } from '#dev/member/member'
import type { Visit } from '#dev/server/define'
import { bag } from '#dev/server/handlers/bag'
import { hero_of } from '#dev/server/handlers/heroes'
import { side_lines } from '#dev/server/side_lines'
import type { States } from '#engine/skin/States'

const HERO = 136
/**
 * `prepare` writes the hero's id into this same object, since the id is not known before the
 * visit.
 */
const of_hero = { id: 0, tab_inx: 5 }

const at = (...taps: string[]) =>
  member('HeroTrainScreen', {
    who: 'top1',
    param: of_hero,
    prepare({ player }: Visit) {
      const hero = hero_of(player, { mid: HERO })
      const rapt = [
        { rapt_id: 1, level: 48, talent: 4 },
        { rapt_id: 3, level: 620, talent: 5 },
        { rapt_id: 6, level: 1200, talent: 6 },
      ]
      Object.assign(bag(player), { 81401: 90, 81402: 3 })
      // The total matches the three lamps above: 48 + 620 + 1200 = 1868.
      Object.assign(side_lines(player), { rapt_total: 1868, teyin: 3 })
      Object.assign(hero ?? {}, { rapt })
      of_hero.id = hero?.id ?? 0
    },
    walk: (game) => game.tap('心灯', ...taps),
  })

export const states: States = {
  lamps: at(),
  lit: at('deng_list.2.skill_p'),
  top: at('deng_list.1.skill_p'),
  dark: at('deng_list.0.skill_p'),
  order: at('px_b'),
  tip: at('px_b', 'lamp_list.1.btn1'),
  marks: at('ty_b'),
}
