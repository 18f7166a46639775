/*
 * Tells after a defeat what decided the battle, and offers ways to grow stronger as a list of
 * buttons. WAYS describes each one: its picture, where it leads and, for some, a test whether it
 * helps right now. Building the view runs these tests on the current growths and sorts the ways by
 * them. `steps` then locks the list until the last button has arrived.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ViewName } from '#core/views/names'
import type { Growth } from '#hero/state/Advice'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { CentredRows } from '#ui/alerts/CentredRows'
import { widget } from '#ui/base/view'
import { is_locked, scene, type Way, within } from '#ui/base/ways'
import { unit_name } from '../common/names'
import { last_battle } from '../state/reports'
import { amount, hid_by_min_zl } from '../state/result_rows'
import type { Setback } from '../state/setback'
import { type Advice, AdviceRender } from './AdviceRender'
import skin from './FightJSLoss.skin.xml'
import { arrive, type Step } from './Reveal'

/** A screen of the heroes, entered as from home and not as from the arena. */
const heroes = (
  to: ViewName,
  param: () => Record<string, unknown> | undefined = () => undefined,
  may = () => true,
): Way => ({
  to,
  // Everything is asked at the moment of the tap: `may` can still refuse, and `param` is a
  // function so that it picks the hero by the state of then and not of when the module was loaded.
  // The arena's flag is cleared before the screen is entered, and only if that proxy exists.
  enter() {
    if (!may()) return
    const arena = find_proxy('JingJiProxy')
    if (arena) arena.jj_flag = false
    router.check_screen(to, param())
  },
})

/**
 * A missing proxy counts as having no spirits.
 */
const has_spirits = (): boolean => !!find_proxy('LingYaoProxy')?.check_have_lyao()
const formations = { net: [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: 1 }] }

/** Whoever can be raised at once, else the weakest. */
const to_train = (): { id: Id | undefined; tab_inx?: number } =>
  retrv('HeroProxy')
    .growths()
    .find(({ at }) => at)?.at ?? { id: hid_by_min_zl() }

/** In the order of their names. */
const WAYS: [form: string, way: Way, helps?: (growths: readonly Growth[]) => boolean][] = [
  ['banner', heroes('TeamScreen'), (growths) => growths.some(({ way }) => way === 'join')],
  ['knot', { to: '', enter: () => retrv('HeroProxy').check_hero_xmgl_by_id(hid_by_min_zl()) }],
  [
    'gourd',
    within(
      MODULE_NAME.elf,
      heroes('TeamScreen', () => ({ type: 'elf' }), has_spirits),
    ),
  ],
  ['sword', heroes('HeroTrainScreen', to_train), (growths) => growths.some(({ at }) => at)],
  [
    'scroll',
    within(MODULE_NAME.xuxiu, { to: 'XXiuNewScreen', enter: () => Tools.jump(scene_type.pick) }),
    () => retrv('HeroProxy').hero_arr.length < LINEUP_SIZE,
  ],
  ['book', within(MODULE_NAME.nsf, scene('NSFangScreen'))],
  ['compass', { to: 'ZhenFaScreen', enter: () => Tools.scene_change('ZhenFaScreen', formations) }],
]

/** What helps at once comes first, what has not opened yet last. */
const usefulness = ({ way, due }: Advice): number => Number(!!due) - Number(is_locked(way))

/**
 * Without a setback there is no text. Running out of rounds is tested first, since only the other
 * kind is read for an enemy and its damage.
 */
function why_lost(setback: Setback | undefined): string {
  if (!setback) return ''
  if ('out_of_rounds' in setback) return Lang.result_out_of_rounds
  return Tools.format(Lang.result_worst_enemy, unit_name(setback.enemy), amount(setback.damage))
}

/** After a defeat: what has decided it, and where a team grows stronger. Nothing is tapped before all of it is there. */
export class FightJSLoss extends widget(skin) {
  override pre_init(): void {
    const { list, why_t } = this
    why_t.text = why_lost(last_battle()?.setback)
    // An empty reason takes up no room.
    why_t.present = !!why_t.text
    list.renderer = AdviceRender
    list.layout = new CentredRows(4, 132, 10)
    // Asked once and handed to every test, so that all ways are judged by the same state.
    const growths = retrv('HeroProxy').growths()
    const ways = WAYS.map(([form, way, helps], place) => ({
      name: Lang.result_ways[place],
      picture: `thing-${form}_png`,
      way,
      due: !is_locked(way) && !!helps?.(growths),
    }))
    // A way that is due gives 1, a locked one -1, any other 0, and none is both, as `due` requires
    // an open way. The sort is stable, so equals keep the order of WAYS. Names were given by place
    // before it, and so must not be looked up afterwards.
    list.data = ways.toSorted((one, other) => usefulness(other) - usefulness(one))
  }

  steps(): Step[] {
    // The list has as many rows as WAYS, so its places serve here even though the rows are sorted
    // otherwise.
    const buttons = WAYS.flatMap((_, place) => this.list.element(place) ?? [])
    const ready = (): void => {
      this.list.touchChildren = true
    }
    // Locked as soon as the steps are made. The last step unlocks it both when played and when
    // finished early, or a skipped reveal would leave the buttons dead.
    this.list.touchChildren = false
    return [...buttons.map((button) => arrive(this, button)), { ms: 0, play: ready, finish: ready }]
  }
}
