/*
 * Describes the ways of training a person, one entry for each panel. An entry couples a label and
 * an optional dot with the condition under which she is offered it and a maker for the panel. The
 * conditions read her charm and generation as well as the player's level and the state of events,
 * so the answer can differ from one moment to the next.
 */
import { retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { Tools } from '#core/tools/Tools'
import type { Panel } from '#ui/growth/Panels'
import { HZhiTrainShineUI } from '../shine/HZhiTrainShineUI'
import { CHARMING, REFINING_LEVEL, shining } from '../state/cultivation'
import { get_base_meili } from '../state/grades'
import type { Person } from '../state/records'
import { HZhiTrainYXueUI } from '../travel/HZhiTrainYXueUI'
import { HZhiTrainSJUI } from './HZhiTrainSJUI'
import { HZhiTrainXLUI } from './HZhiTrainXLUI'
import { HZhiTrainXXIUI } from './HZhiTrainXXIUI'

export interface Tab {
  /** Its name in the list of texts. */
  label: number
  /**
   * Left out where the tab has no condition.
   */
  shown?: (who: Person) => boolean
  /** Its red dot. */
  dot?: string
  /**
   * A function, so that describing the tabs creates no panel.
   */
  make: () => Panel<Person>
}

/** Of the first generation of her line. */
const is_first = ({ daishu }: Person): boolean => Number(daishu.split('_')[1]) === 1

export const TABS: Readonly<Record<string, Tab>> = {
  strengthen: { label: 0, make: () => new HZhiTrainSJUI() },
  skills: { label: 1, make: () => new HZhiTrainXXIUI() },
  travel: {
    label: 2,
    dot: 'py_yx',
    shown: ({ meili }) => meili >= CHARMING && !!Tools.check_fun_open(MODULE_NAME.travel, false),
    make: () => new HZhiTrainYXueUI(),
  },
  refine: {
    label: 3,
    shown: ({ meili }) => meili >= CHARMING && retrv('GameProxy').user_lv >= REFINING_LEVEL,
    make: () => new HZhiTrainXLUI(),
  },
  shine: {
    label: 4,
    // Her base charm counts here, where travel and refining go by the full one. She also needs a
    // form that shines, and that form must not have been taken offline.
    shown(who) {
      const form = shining(who)
      const withdrawn = form && retrv('Acty2Proxy').check_offline(`lh${form.sharp_id}`)
      return is_first(who) && get_base_meili(who) >= CHARMING && !!form && !withdrawn
    },
    make: () => new HZhiTrainShineUI(),
  },
}
