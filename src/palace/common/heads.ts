import { hz_zt } from '#core/names/palace'
import { Tools } from '#core/tools/Tools'
import { type Person, shown_in } from '#ui/people/figures'
import { is_small } from '../state/records'

/** Heroes and the game's own consorts have numbers below. */
const HEIRS = 1000
const CRADLE = 'thing-cradle_png'

export const is_baby = ({ zhuangtai }: Person): boolean => Number.parseInt(String(zhuangtai), 10) === hz_zt.baby

function picture_of(who: Person, hero: string, heir: (figure: number) => string): string {
  if (is_baby(who)) return CRADLE
  const figure = shown_in(who)
  if (!Number(figure)) return String(figure || '')
  return Number(figure) < HEIRS ? Tools.get_mn_res(figure, hero) : heir(Number(figure))
}

/** A consort has no `zhuangtai`, and is always drawn grown up. */
export const head_of = (who: Person): string =>
  picture_of(who, 'tx', (figure) => Tools.get_bb_res('tx', Number(who.zhuangtai), figure))

/** From the waist up; a small child is shown whole, a baby in its wraps. */
export const half_figure_of = (who: Person): string =>
  picture_of(who, 'dh', (figure) => Tools.get_zn_res(figure, is_small(who) ? 'tlh' : 'jq'))
