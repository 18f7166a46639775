/*
 * Holds the table of what a blood line's scene leads to and turns it into entries for the
 * showcase. `entries_of` drops the rows that do not suit the activity, then gives each of the rest
 * its label, its dot and a tap that may be refused. Rows hold conditions and not results, so they
 * are asked again with the present model at each call. Where activities differ in the view behind
 * an entry, small functions such as `open_ranking` choose it.
 */
import { why_act_closed } from '#activity/common/times'
import { blood_funds } from '#activity/state/funds/families'
import { retrv } from '#core/facade/proxies'
import { event_dot } from '#core/names/dots'
import { OZ_NETS } from '#core/names/nets'
import { text_of } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ShowcaseEntry } from '../common/ShowcaseEntryRender'
import type { ActyBloodBaseModel } from '../state/blood/ActyBloodBaseModel'
import { bonus_of, CHOICE_ACT, has_tasks, heroes_of, is_contained, is_rerun, MIXING_ACT } from '../state/blood/acts'
import { cs_config, line_of } from '../state/blood/lines'
import { can_mix } from '../state/blood/mixing'
import { suit_prize } from '../state/blood/prizes'
import { form_of, requests_of } from '../state/bloodboss/rules'
import { hero_feats, is_festival, listed_chapters } from '../state/bloodgoods/feats'
import { WAITING } from '../state/bloodgoods/waiting'

/**
 * What is left out has a meaning: without `shown` the entry is there in each activity, without
 * `dot` it never calls her, and without `when_over` a tap in a closed activity tells only the
 * reason.
 */
interface BloodEntry {
  /** Its key in the texts `blood_entries`. */
  key: string
  thing: string
  shown?(acty: ActyBloodBaseModel): boolean
  /** Something waits for her there. */
  dot?(acty: ActyBloodBaseModel): boolean
  /** It can be seen when all is over. */
  when_over?: true
  /** It tells of whoever is on show. */
  own?: true
  /** Told which hero is on show. */
  enter(acty: ActyBloodBaseModel, hero: number): void
}

/** A draw that payments have earned; the container has a wheel for them. */
function charged_draw({ act_id }: ActyBloodBaseModel): void {
  // The container opens its wheel; elsewhere the request goes out at once, with no view between.
  if (is_contained(act_id)) Tools.pop_view('Acty139BChargeAlert', { act_id })
  else Tools.cs_data({ t: OZ_NETS.CS_ACTY75_CHARGE, act_id })
}

/**
 * The first test that fits decides, so an activity in phases goes to `Acty139RankEnter` even if it
 * is a festival or has bosses as well. `form_of` is compared with undefined, so a form whose value
 * is 0 would still count.
 */
function open_ranking(act_id: number): void {
  if (is_contained(act_id) || is_rerun(act_id) || line_of(act_id).acty_of(act_id).phase)
    Tools.pop_view('Acty139RankEnter', { act_id })
  else if (is_festival(act_id)) Tools.pop_view('MsjPhAlert', { act_id })
  else if (form_of(act_id) !== undefined) Tools.pop_view('Acty82RankAlert', { act_id })
  else Tools.pop_view('Acty86RankAlert', { act_id })
}

/** Awards for days, or tasks. */
function open_signing(act_id: number): void {
  // The request for tasks carries what is found for this activity as a type, while the view gets
  // `act_id` itself.
  const run = retrv('Acty2Proxy').check_acty_by_type(act_id)
  if (has_tasks(act_id))
    Tools.pop_view('Acty139AwardScreen', { act_id, net: [{ t: OZ_NETS.CS_SSZF_DATA, act_id: run }] })
  else if (act_id === MIXING_ACT) Tools.pop_view('Acty78AwardAlert', { act_id })
  else Tools.pop_view('Acty97AwardAlert', { act_id })
}

/** What the scenes of the blood lines lead to, in their order. */
const ENTRIES: readonly BloodEntry[] = [
  {
    key: 'sign',
    thing: 'gift',
    dot: WAITING.sign,
    enter: ({ act_id }) => open_signing(act_id),
  },
  {
    key: 'boss',
    thing: 'swords',
    // An activity without a form has no boss scene to lead to.
    shown: ({ act_id }) => form_of(act_id) !== undefined,
    dot: WAITING.streak,
    // The request for the dungeon goes along with the change of scene; which one it is depends on
    // the activity.
    enter: ({ act_id }) =>
      Tools.scene_change('Acty89FubenScreen', { act_id, net: [{ t: requests_of(act_id).info, act_id }] }),
  },
  {
    key: 'rank',
    thing: 'medal',
    when_over: true,
    dot: WAITING.rank,
    enter: ({ act_id }) => open_ranking(act_id),
  },
  {
    key: 'story',
    thing: 'page',
    when_over: true,
    // Either is enough, chapters or feats of heroes; with neither the scene would be empty.
    shown: (acty) => listed_chapters(acty).length > 0 || hero_feats(acty).length > 0,
    dot: WAITING.story,
    enter: ({ act_id }) => Tools.scene_change('MsjAvgScreen', { act_id }),
  },
  {
    key: 'shop',
    thing: 'pouch',
    when_over: true,
    // Packs have a popup, other wares a scene. The entry stays open when all is over, so the popup
    // is told by `gongshi` whether the activity is closed.
    enter: ({ act_id, has_packs }) =>
      has_packs || is_contained(act_id)
        ? Tools.pop_view('Acty146Libao', { act_id, gongshi: !!why_act_closed(act_id) })
        : Tools.scene_change('Acty77ShopScreen', { act_id }),
  },
  {
    key: 'fund',
    thing: 'chest',
    when_over: true,
    // Read from the stored dots and not from the model.
    dot: ({ act_id }) => !!Tools.get_tishi(event_dot(act_id, 'jijin')),
    shown: ({ act_id }) => blood_funds().includes(act_id),
    enter: ({ act_id }) => Tools.scene_change('ActyJijinScreen', { act_id }),
  },
  {
    key: 'drops',
    thing: 'stones',
    shown: ({ act_id }) => is_festival(act_id),
    enter: ({ act_id }) => Tools.pop_view('MsjAlert', { act_id }),
  },
  {
    key: 'bag',
    thing: 'feather',
    when_over: true,
    shown: ({ act_id }) => has_tasks(act_id),
    // `bag` and `pool` send the same request and differ only in `type`; neither opens a view here.
    enter: ({ act_id }) => Tools.cs_data({ t: cs_config(act_id).cloth, act_id, type: 'pack' }),
  },
  {
    key: 'pool',
    thing: 'dice',
    when_over: true,
    own: true,
    enter: ({ act_id }) => Tools.cs_data({ t: cs_config(act_id).cloth, act_id, type: 'sm' }),
  },
  {
    key: 'heroes',
    thing: 'book',
    when_over: true,
    own: true,
    // The heroes go as one text with bars between the ids, and the one on show is named apart, so
    // that the view can start with her.
    enter: ({ act_id }, hero) =>
      Tools.pop_view('Acty75Hero', { act_id, hero: heroes_of(act_id).join('|'), cur_hero: hero }),
  },
  {
    key: 'suit',
    thing: 'mirror',
    when_over: true,
    own: true,
    // `MsjSuitAlert` looks up the same prize, so the entry is hidden where it would have nothing
    // to show.
    shown: ({ act_id }) => !!suit_prize(act_id),
    enter: ({ act_id }) => Tools.pop_view('MsjSuitAlert', { act_id }),
  },
  {
    key: 'line',
    thing: 'seal',
    shown: ({ act_id }) => bonus_of(act_id) > 0,
    // `BloodScreen` puts this dot out when she leaves it.
    dot: ({ act_id }) => !!Tools.get_tishi(event_dot(act_id, 'blood')),
    enter: ({ act_id }) => Tools.pop_view('Acty75Blood', { act_id }),
  },
  {
    key: 'charge',
    thing: 'orb',
    // The rules in `BloodRulesAlert` leave out charging for a rerun by the same test.
    shown: ({ act_id }) => !is_rerun(act_id),
    dot: ({ charge }) => charge > 0,
    enter: charged_draw,
  },
  {
    key: 'swap',
    thing: 'gown',
    when_over: true,
    enter: ({ act_id }) => Tools.scene_change('Acty139ZBFCScreen', { act_id }),
  },
  {
    key: 'mix',
    thing: 'scroll',
    shown: ({ act_id }) => act_id === MIXING_ACT,
    dot: () => can_mix(),
    enter: ({ act_id }) => Tools.pop_view('Acty78LzUI', { act_id }),
  },
  {
    key: 'choose',
    thing: 'knot',
    shown: ({ act_id }) => act_id === CHOICE_ACT,
    // `BloodScreen` opens this popup by itself while nobody is chosen; the entry lets her come
    // back to it later.
    enter: ({ act_id }) => Tools.pop_view('Acty91Select', { act_id }),
  },
]

/**
 * Three earned draws add ×3 to the label of `charge`; with none it stays bare.
 */
function label_of(key: string, { charge }: ActyBloodBaseModel): string {
  const label = text_of(`blood_entries.${key}`)
  return key === 'charge' && charge ? `${label}×${charge}` : label
}

/** `closed`: why the activity cannot be played now. Before it begins nothing calls her. */
export function entries_of(
  acty: ActyBloodBaseModel,
  hero: number,
  { closed, begun }: { closed: string | undefined; begun: boolean },
): ShowcaseEntry[] {
  // A row without `shown` passes, as undefined becomes true. `filter` keeps the order of the
  // table.
  const shown = ENTRIES.filter((entry) => entry.shown?.(acty) ?? true)
  // A dot needs a run that has begun, an activity that is open or an entry that outlasts it, and
  // something waiting. Once all is over `rank` can therefore still call her, while `boss` is
  // silent.
  return shown.map(({ key, thing, when_over, own = false, dot, enter }) => ({
    thing,
    own,
    label: label_of(key, acty),
    ts: begun && (!closed || !!when_over) && !!dot?.(acty),
    // A closed activity floats its reason, unless the entry has `when_over`. `begun` plays no part
    // here, so such entries open before the beginning too.
    enter: () => (closed && !when_over ? Tools.float(closed) : enter(acty, hero)),
  }))
}
