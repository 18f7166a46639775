import { pace } from '#core/battle/pace'
import type { Camp } from '#core/battle/record'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { show_stars } from '../common/show_stars'
import { dressed } from '../cutins/subjects'
import type { Contest, Contestant } from '../sim/orders'
import skin from './DuelHalf.skin.xml'
import type { DuelSide } from './DuelSide'

/** The form that stands for each contest; in the others she comes herself. */
export const SIGNS: Partial<Record<Contest['name'], string>> = {
  star: 'star',
  fchao: 'peony',
  jtuan: 'banner',
  wgdq1: 'brush',
  wgdq2: 'flame',
  wgdq3: 'bolt',
  wgdq4: 'orb',
}

export const lost = ({ winner }: Contest, camp: Camp): boolean => winner !== 0 && winner !== camp

/** What is stamped on a side: nothing on who has lost, or has stood alone. */
export function verdict(contest: Contest, camp: Camp): string {
  if (!contest.sides[2] || lost(contest, camp)) return ''
  return contest.winner ? Lang.zd_stamps.won : Lang.zd_stamps.draw
}

type Side = DuelHalf | DuelSide

/** Which side it is, and which is hers. */
interface Half {
  camp: Camp
  own: Camp
}

/** What a side brings to a contest, in the colour of her own or of a foe. */
export function show_strength(side: Side, contest: Contest['name'], { camp, own }: Half, brought: Contestant): void {
  const sign = SIGNS[contest]
  if (camp === 2) side.currentState = 'second'
  side.ground_r.color = camp === own ? colors.jade : colors.vermilion
  if (sign) side.sign_p.source = `thing-${sign}_png`
  else side.role_p.source = dressed(brought.suit_id, brought.dress)
  side.level_t.text = `${Tools.num2str(brought.level)}${Lang.ji}`
}

export function press(side: Side, word: string): void {
  side.stamp_t.text = word
  side
    .oz_tween(side.stamp_g)
    .set({ scaleX: 4, scaleY: 4, alpha: 0.3 })
    .to({ scaleX: 0.9, scaleY: 0.9, alpha: 1 }, pace.ms(3), 'in')
    .to({ scaleX: 1, scaleY: 1 }, pace.ms(2))
}

export class DuelHalf extends widget(skin) {
  set_data(contest: Contest['name'], half: Half, brought: Contestant): void {
    const { name, star, ts } = brought
    show_strength(this, contest, half, brought)
    this.name_t.text = name || (Lang.zd_sides[half.camp === half.own ? 0 : 1] ?? '')
    if (ts) Object.assign(this.level_t, { text: ts, size: 26 })
    show_stars(this.stars, star)
  }
}
