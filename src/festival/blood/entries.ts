import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ShowcaseEntry } from '../common/ShowcaseEntryRender'
import type { ActyBloodBaseModel } from '../state/blood/ActyBloodBaseModel'
import { bonus_of, CHOICE_ACT, heroes_of, is_contained, is_rerun, MIXING_ACT } from '../state/blood/acts'
import { cs_config } from '../state/blood/lines'
import { can_mix } from '../state/blood/mixing'
import { suit_prize } from '../state/blood/prizes'

interface BloodEntry {
  /** Its key in the texts `blood_entries`. */
  key: string
  thing: string
  shown?(acty: ActyBloodBaseModel): boolean
  /** Something waits for her there. */
  dot?(acty: ActyBloodBaseModel): boolean
  /** It can be seen when all is over. */
  when_over?: true
  /** Told which hero is on show. */
  enter(acty: ActyBloodBaseModel, hero: number): void
}

/** A draw that payments have earned; the container has a wheel for them. */
function charged_draw({ act_id, charge }: ActyBloodBaseModel): void {
  if (is_contained(act_id)) Tools.pop_view('Acty139BChargeAlert', { act_id })
  else if (charge < 1) Tools.float(Lang.acty7538)
  else Tools.cs_data({ t: OZ_NETS.CS_ACTY75_CHARGE, act_id })
}

/** What the scenes of the blood lines lead to, in their order. */
const ENTRIES: readonly BloodEntry[] = [
  {
    key: 'pool',
    thing: 'dice',
    when_over: true,
    enter: ({ act_id }) => Tools.cs_data({ t: cs_config(act_id).cloth, act_id, type: 'sm' }),
  },
  {
    key: 'heroes',
    thing: 'book',
    when_over: true,
    enter: ({ act_id }, hero) =>
      Tools.pop_view('Acty75Hero', { act_id, hero: heroes_of(act_id).join('|'), cur_hero: hero }),
  },
  {
    key: 'suit',
    thing: 'mirror',
    when_over: true,
    shown: ({ act_id }) => !!suit_prize(act_id),
    enter: ({ act_id }) => Tools.pop_view('MsjSuitAlert', { act_id }),
  },
  {
    key: 'line',
    thing: 'seal',
    shown: ({ act_id }) => bonus_of(act_id) > 0,
    dot: ({ act_id }) => !!Tools.get_tishi(`acty_xianshi_${act_id}_blood`),
    enter: ({ act_id }) => Tools.pop_view('Acty75Blood', { act_id }),
  },
  {
    key: 'charge',
    thing: 'orb',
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
    enter: ({ act_id }) => Tools.pop_view('Acty91Select', { act_id }),
  },
]

function label_of(key: string, { charge }: ActyBloodBaseModel): string {
  const label = Lang.blood_entries[key]
  return key === 'charge' && charge ? `${label}×${charge}` : label
}

export function entries_of(acty: ActyBloodBaseModel, hero: number, running: boolean): ShowcaseEntry[] {
  const shown = ENTRIES.filter((entry) => entry.shown?.(acty) ?? true)
  return shown.map(({ key, thing, when_over, dot, enter }) => ({
    thing,
    label: label_of(key, acty),
    ts: running && !!dot?.(acty),
    enter: () => (running || when_over ? enter(acty, hero) : Tools.float(Lang.acty_msj28)),
  }))
}
