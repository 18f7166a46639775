import { find_proxy } from '#core/facade/proxies'
import { recharge } from '#core/tools/recharge'
import { condition_of, type GuideRow, type GuideStep, steps_of } from './steps'

/** The hero who joins the player in these rows. They mean nothing to somebody who leaves her out of the lineup. */
const COMPANION = 195
const JOINS = 604
const JOINED = 618

/** The stage before which she asks to join. */
const ASKS = 16

export const companion = {
  last_row: JOINED,
  concerns: (row: GuideRow): boolean => row.id >= JOINS && row.id <= JOINED,
  is_left_out: (): boolean => !find_proxy('HeroProxy')?.check_in_team_bymid(COMPANION),
  should_have_joined: (row: GuideRow): boolean => row.id === JOINS && companion.is_left_out(),
  was_refused: (): boolean => find_proxy('GameProxy')?.normal_fb_stage === ASKS && companion.is_left_out(),
}

/** Lessons are about heroes: none begins before they have come. */
export const has_heroes = (): boolean => !!find_proxy('HeroProxy')?.hero_arr.length

/** In this lesson she who explains puts the equipment on herself. */
const ON_HERSELF = 'm_equip'

/** Whom a lesson is about. That of stars takes somebody who can have another one. */
export function choose_pupil(row: GuideRow): void {
  const heroes = find_proxy('HeroProxy')
  const by_star = condition_of(row)?.key === 'star' && heroes?.ready_for_star
  const pupil = row.jqid === ON_HERSELF ? heroes?.get_hero_by_mid(COMPANION) : by_star
  if (pupil) heroes?.set_chid(pupil)
}

/** The row in which a second hero is put into the lineup, and how many steps that takes. */
const SECOND_HERO = 533
const TAKES = 3

/** Rows whose deed is no battle: three heroes read, and her first child is born. */
const TRAINING = 'g_level'
const FIRST_CHILD = 'm_yxd'
/** Here the hero on show is trained. */
const TRAINS = 's|add_ui|ok_b'

/** The stage of the first chapter that it points at, counted from 0. */
function stage_of({ scene, touchrect }: GuideStep): number | undefined {
  const place = scene === 'FubenScreen' && /^s\|stage_list\|(\d+)$/.exec(touchrect)?.[1]
  return place ? Number(place) : undefined
}

/** Which of the stages that they point at are won? */
const wins = (steps: readonly GuideStep[]): boolean[] =>
  steps.flatMap((step) => stage_of(step) ?? []).map((place) => place < (find_proxy('GameProxy')?.tg_stage_id ?? 0))

const has_child = (): boolean => !!find_proxy('PalaceProxy')?.hz_total_num

/** Who of her lineup can be trained now, by record id. */
const trainable = (): (number | undefined)[] =>
  (find_proxy('HeroProxy')?.growths() ?? []).filter(({ way }) => way === 'level').map(({ at }) => at?.id)

/** Is nothing left to do of what these steps lead to? She may have done it before a reload, or by herself. */
function is_needless({ jqid }: GuideRow, steps: readonly GuideStep[]): boolean {
  if (!steps.some(({ through }) => through)) return false
  if (jqid === FIRST_CHILD) return has_child()
  if (jqid === TRAINING) return !trainable().length
  return wins(steps).some(Boolean)
}

/** Has the deed been done that the row's last words praise? */
function is_earned(row: GuideRow): boolean {
  if (row.jqid === FIRST_CHILD) return has_child()
  if (row.jqid === TRAINING) return !!find_proxy('HeroProxy')?.hero_arr.some(({ level }) => level > 1)
  return wins(steps_of(row)).every(Boolean)
}

/** How many steps at the beginning are done already, or not offered to this player. */
function passed_over(row: GuideRow, [first]: readonly GuideStep[]): number {
  const heroes = find_proxy('HeroProxy')
  const path = first && `${first.scene}|${first.touchrect}`
  if (row.id === SECOND_HERO && path?.endsWith('|s|hero_list|3|select_b'))
    return (heroes?.get_cqu_data().filter(Boolean).length ?? 0) > 1 ? TAKES : 0
  if (row.jqid === TRAINING && first?.touchrect === TRAINS)
    return Number(!trainable().includes(heroes?.get_chero_info()?.id))
  return Number(path === 'HeiShiScreen|s|dh_b' && !!recharge.pay_zjb)
}

/** The steps without those that are done already, not offered to this player, or praise what has not happened. */
export function without_done(row: GuideRow, steps: readonly GuideStep[]): GuideStep[] {
  const [first] = steps
  const praises = steps.length === 1 && first?.touchrect === 's|this' && !first.through
  if (is_needless(row, steps) || (praises && !is_earned(row))) return []
  return steps.slice(passed_over(row, steps))
}
