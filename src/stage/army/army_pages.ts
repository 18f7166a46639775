/** What can be raised of the army, in the order of the tabs. */
import type { AttrObject } from '#core/battle/attr/keys'
import { HEROES, SPIRITS } from '#core/battle/power/sources/rules'
import { get_evil_add, get_jtuan_lv, type Officers } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { as_ladder } from '#core/growth/curve'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { levels } from '#core/tools/levels'
import { Tools } from '#core/tools/Tools'
import type { Growth } from '#ui/alerts/TFYLAlert'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { TRAINING } from '../state/wilds/Army'
import {
  colour_bearer,
  evil_row,
  evil_stages,
  grade_of,
  grade_row,
  morale,
  officer_levels,
} from '../state/wilds/army_lines'

/**
 * Fetched anew on each call, so the pages below read the army as it stands when they are built and
 * not as it stood when the module loaded.
 */
const army = () => retrv('HYProxy')

/** What an army with such officers adds, in whole numbers. */
export const army_adds = (officers: Officers, kind = HEROES): AttrObject =>
  Object.fromEntries(Object.entries(get_jtuan_lv(officers, kind)).map(([key, value]) => [key, Tools.fixnum(value)]))

/** What the army adds, and would add after a step. */
const adds = (next?: Officers): GrowthPage['adds'] =>
  [HEROES, SPIRITS].map((kind, place) => ({
    title: Lang.train14[place],
    now: army_adds(army().gj_info, kind),
    next: next && army_adds({ ...army().gj_info, ...next }, kind),
  }))

/**
 * The gain of the next level is found by laying gj_level + 1 over the current gj_info, which
 * leaves the other fields as they are. At the ladder's top no next state is passed, so adds()
 * leaves `next` undefined.
 */
function officers(): GrowthPage {
  const { gj_level: level } = army()
  const ladder = officer_levels()
  return {
    adds: adds(level < ladder.top ? { gj_level: level + 1 } : undefined),
    step: {
      ladder,
      level,
      label: Lang.train5[0],
      short: Lang.train9,
      one_key: { label: Lang.train2, open: (c_max) => Tools.pop_view('TrainSJConfirmAlert', { level, c_max }) },
      request: (target) => ({ t: OZ_NETS.CS_HY_GJSJ, level: target }),
    },
  }
}

/**
 * Here the ladder depends on the experience held as well as on the level, since it is built from
 * morale(exp). The step swaps only morale_lv in gj_info, so the difference between now and next is
 * due to morale alone.
 */
function spirit(): GrowthPage {
  const { morale_lv: level, morale_exp: exp } = army()
  const ladder = as_ladder(morale(exp))
  const percent = Tools.fixnum(levels.cal_fd_val(ApiTool.getAPI('TRAIN_MORALE'), level, 'add'), 1)
  return {
    adds: adds(level < ladder.top ? { morale_lv: level + 1 } : undefined),
    note: `${Lang.hj22}：${percent}%`,
    step: {
      ladder,
      level,
      label: Lang.train5[1],
      short: Lang.train9,
      top: Lang.train19,
      // The alert gets exp besides the level, because the level alone does not tell how far the
      // ladder reaches.
      pick: (c_max) => Tools.pop_view('TrainSQSJConfirmAlert', { level, exp, c_max }),
      request: (target) => ({ t: OZ_NETS.CS_HY_SQSJ, level: target }),
    },
  }
}

/**
 * The gains come straight from get_evil_add by stage and not through adds(), so there is one block
 * under one title instead of one for heroes and one for spirits. Stage 0 counts as not yet begun
 * and has its own label.
 */
function evil(): GrowthPage {
  const { mh_stage: level } = army()
  const ladder = evil_stages()
  return {
    adds: [
      {
        title: Lang.guard_both,
        now: get_evil_add({ evil: level }),
        next: level < ladder.top ? get_evil_add({ evil: level + 1 }) : undefined,
      },
    ],
    step: {
      ladder,
      level,
      label: level ? Lang.train25 : Lang.train24,
      judge: 'server',
      top: Lang.train28,
      // The target is left out on purpose of the message: unlike the other two requests, this one
      // names no level.
      request: () => ({ t: OZ_NETS.CS_HY_MHUP }),
    },
  }
}

/** Their effects in battle count from the grade's first level on. The first two rows are one grade: the first tells its effect. */
function grades(): Growth {
  // The first row gives only its effect and no star of its own. If the second row ended at
  // level_max 10, star 1 would begin at level 1 with the first row's effect, and star 2, made from
  // the third row, at 10 + 1 = 11 with its own.
  const [first, ...rows] = ApiTool.getAPI('TRAINOFFICERS')
  const ad_api = rows.map(({ name: title, texiao_text }, place) => {
    const level = place ? Number(rows[place - 1]?.level_max) + 1 : 1
    const effect = place ? texiao_text : first?.texiao_text
    return { star: place + 1, title, desc: `${Tools.format(Lang.train4, level)}\n${effect}`.trim() }
  })
  return { title: Lang.train11, star: grade_of(army().gj_level), ad_api }
}

function morale_effects(): Growth {
  const ad_api = ApiTool.getAPI('TRAIN_MORALE').map(({ level: star, text: desc }) => ({
    star,
    title: Tools.format(Lang.train21, star),
    desc,
  }))
  return { title: Lang.train22[1], star: army().morale_lv, ad_api }
}

function evil_effects(): Growth {
  const ad_api = ApiTool.getAPI('HUANGYUARMYEVIL').map(({ stage: star, name: title, text: desc, add: att_add }) => ({
    star,
    title,
    desc,
    att_add,
  }))
  return { title: Lang.train27[1], star: army().mh_stage, ad_api }
}

/**
 * The index of the evil page in ARMY_PAGES, counted from 0. Reordering that list means changing
 * this number too.
 */
export const EVIL = 2

/**
 * Pages and previews are kept as functions, so each call reads the army's current levels; a stored
 * result would go stale after a step.
 */
export const ARMY_PAGES: readonly { dot?: string; page: () => GrowthPage; preview: () => Growth }[] = [
  { dot: TRAINING, page: officers, preview: grades },
  { page: spirit, preview: morale_effects },
  { page: evil, preview: evil_effects },
]

/** As whom the army appears. */
export function army_figure(evil: boolean): { name: string; level: string; figure: number } {
  // Stage 0 is raised to 1 for the lookup, so a figure can be shown before the first stage is
  // reached. Missing rows give an empty text.
  const { gj_level, morale_lv, mh_stage } = army()
  const turned = evil_row(Math.max(1, mh_stage))
  const grade = grade_row(gj_level)
  return evil
    ? { name: Lang.train23, level: turned?.name ?? '', figure: colour_bearer(turned?.figure) }
    : {
        name: grade?.name ?? '',
        level: `${Lang.dji}${gj_level} · ${Lang.army_tabs[1]}${morale_lv}`,
        figure: colour_bearer(grade?.figure),
      }
}
