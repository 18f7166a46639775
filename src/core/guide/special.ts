import { find_proxy } from '#core/facade/proxies'
import { recharge } from '#core/tools/recharge'
import { condition_of, type GuideRow, type GuideStep } from './steps'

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

/** Does it point at a stage of the first chapter that she has won? That was before a reload. */
function points_at_won({ scene, touchrect }: GuideStep): boolean {
  const place = scene === 'FubenScreen' && /^s\|stage_list\|(\d+)$/.exec(touchrect)?.[1]
  return !!place && Number(place) < (find_proxy('GameProxy')?.tg_stage_id ?? 0)
}

/** The steps without those at the beginning that are done already, or not offered to this player. */
export function without_done(row: GuideRow, steps: readonly GuideStep[]): GuideStep[] {
  if (steps.some(points_at_won)) return []
  const path = steps[0] && `${steps[0].scene}|${steps[0].touchrect}`
  const heroes = find_proxy('HeroProxy')?.get_cqu_data().filter(Boolean) ?? []
  const has_two = row.id === SECOND_HERO && heroes.length > 1 && path?.endsWith('|s|hero_list|3|select_b')
  return steps.slice(has_two ? TAKES : path === 'HeiShiScreen|s|dh_b' && recharge.pay_zjb ? 1 : 0)
}
