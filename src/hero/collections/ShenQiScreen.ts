/*
 * Lists the artifacts as cards and describes the chosen one through four pages: level, stage, and
 * the battle effects that go with each. Her record in `artifact_info` decides whether the level
 * and stage pages offer a raise or the unlocking step, which `condition` may hold back. `shown`
 * reads row and record, hands them to the page functions, and also fills the side list with the
 * elements of an owned artifact. A tap on one of those opens `ShenQiYSAlert` for that row and
 * element.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { getatt2 } from '#core/battle/attr/strings'
import { hero_name } from '#core/battle/lookup'
import { get_artifact } from '#core/battle/power/sources/gear'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import {
  type ArtifactRecord,
  artifact_keeper,
  artifact_levels,
  artifact_rows,
  artifact_stages,
  FIRE,
  ICE,
} from '#hero/state/gear/collecting'
import type { IconCellData } from '#ui/cells/GSSRender'
import type { Stage } from '#ui/growth/StagesUI'
import type { Companion } from '#wardrobe/common/CompanionUI'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { CollectionScreen, card_state, held_by, question_of } from './CollectionScreen'
import { type ElementData, ElementRender } from './ElementRender'

type Artifact = Row<'HEROARTIFACTMAIN'>

const picture = (id: number): string => `sq_item_${id}_png`
/**
 * An artifact without any stage rows gives an empty list, so callers can search and map it without
 * a check.
 */
const stages_of = (artifact_id: number) => ApiTool.getAPINodes('HEROACTIFACTADVANCE', { artifact_id }) ?? []

/** Why an artifact cannot be unlocked yet. */
function condition(row: Artifact): string | undefined {
  // A demand for stars takes the place of the demand to own the hero: if 5 are asked, a hero at 4
  // yields the text with the name and 5, and one at 5 yields undefined. Only where no star is
  // asked does owning decide.
  const { hero, star } = artifact_keeper(row)
  const name = hero_name(hero)
  if (star) return retrv('HeroProxy').get_hero_csstar(hero) < star ? Tools.format(Lang.sq02, name, star) : undefined
  return hero && !retrv('HeroProxy').get_hero_by_mid(hero) ? Tools.format(Lang.gs32, name) : undefined
}

/** What wins an artifact, on each page of one that she lacks. */
const unlocking = (row: Artifact): GrowthPage => ({
  step: {
    ladder: artifact_levels(row),
    level: 0,
    label: Lang.hecheng,
    short: Lang.sq105,
    counted: false,
    ...held_by(condition(row), { last: true }),
    request: () => ({ t: OZ_NETS.CS_ARTIFACT_HC, id: row.id }),
  },
})

function level_page(row: Artifact, own?: ArtifactRecord): GrowthPage {
  const { id, name } = row
  const ladder = artifact_levels(row)
  // An artifact she lacks is shown at its top level, as what it can become; there is then no next
  // level to compare with.
  const level = own?.level ?? ladder.top
  const at = (shown: number) => get_artifact({ artifact_id: id, level: shown })
  const now = at(level)
  const next = own && level < ladder.top ? at(level + 1) : undefined
  const adds = [{ title: own ? Tools.format(Lang.sq102, level) : Lang.sq101, now: now?.add1 ?? {}, next: next?.add1 }]
  if (!own) return { adds, note: condition(row), ...unlocking(row) }
  return {
    adds,
    note: Object.entries(now?.add2 ?? {})
      .filter(([, value]) => value)
      .map(([key, value]) => `${Lang.xz002}${AttrTools.attr_gain(key, value, '%')}`)
      .join('　'),
    step: {
      ladder,
      level,
      label: Lang.xinwu008,
      short: Lang.sq104,
      top: Lang.sq103[0],
      counted: false,
      one_key: { label: Lang.tyviewbtn18, question: question_of(name, Lang.sq106) },
      // The step hands over the level to be reached, and it is sent as it is. The request for a
      // stage carries no target.
      request: (target) => ({ t: OZ_NETS.CS_ARTIFACT_LVUP, id, level: target }),
    },
  }
}

/** At first the last stage shows what can be had. */
function stage_page(row: Artifact, own?: ArtifactRecord): GrowthPage {
  const rows = stages_of(row.id)
  const stage = own?.ds_level ?? 0
  // The check for a stage above 0 comes first, so that a table row of stage 0 is not taken for
  // hers. With stages 1 to 5, a stage of 2 shows row 2, while 0 shows row 5.
  const shown = rows.find((each) => stage && each.stage === stage) ?? rows.at(-1)
  // Only gains marked as percentages become lines of the note; the others are dropped.
  const bonuses = getatt2(shown?.add, { sm: 1 }).flatMap(({ per, show_attr, value }) =>
    per ? `${Lang.xz002}${show_attr}+${value}%` : [],
  )
  // The number is that of the row shown, which may be the last one, so the added word tells a
  // preview from a stage she has reached.
  const title = `${shown?.stage ?? 0}${Lang.train16}${stage ? '' : Lang.kfjjc421[1]}`
  const note = [title, ...bonuses, Tools.format(Lang.artifact_battle, shown?.text1)].join('\n')
  if (!own) return { note, ...unlocking(row) }
  // Here the names shift: the alert's `star` receives the row's `stage`, while the row's own
  // `star` only decides whether the row is listed.
  const ad_api = rows.flatMap(({ star, stage: at, add, text1 }) =>
    star ? { star: at, add: String(add), battle_add: text1 } : [],
  )
  return {
    note,
    step: {
      ladder: artifact_stages(row),
      level: stage,
      label: Lang.sq05,
      short: Lang.sq11,
      top: Lang.sq103[1],
      unit: 'jie',
      silver: { toast: Lang.sq11 },
      beside: { label: Lang.sq06, act: () => Tools.pop_view('JQTFAlert', { star: stage, type: 'ds', ad_api }) },
      request: () => ({ t: OZ_NETS.CS_ARTIFACT_DSLVUP, id: row.id }),
    },
  }
}

/** What it does in battle, by its level or by its stage. */
function effects(own: ArtifactRecord | undefined, stages: readonly Stage[], value = 0): GrowthPage {
  // Without a record the value is 0, whatever was passed, so a missing artifact has reached none
  // of its effects.
  return { stages: { stages, value: own ? value : 0, marks: [Lang.kfjjc421[0], Lang.kfjjc421[1]] } }
}

/**
 * Levels without an effect text make no stage, so the list holds only the levels at which
 * something is told.
 */
const level_effects = (id: number): Stage[] =>
  artifact_rows(id).flatMap(({ level: at, effect_text: text }) =>
    text ? { at, text, hint: at === 1 ? Lang.sq04 : Tools.format(Lang.sq03, at) } : [],
  )
const stage_effects = (id: number): Stage[] =>
  stages_of(id).flatMap(({ stage: at, text2: text }) => (text ? { at, text, hint: `${at}${Lang.train16}` } : []))

/**
 * The place in this list is the tab's number, both for the labels and for the lookup in `shown`.
 */
const PAGES: readonly { txt: () => string; page(row: Artifact, own?: ArtifactRecord): GrowthPage }[] = [
  { txt: () => Lang.gs02, page: level_page },
  { txt: () => Lang.sq05, page: stage_page },
  { txt: () => Lang.sq07[0], page: ({ id }, own) => effects(own, level_effects(id), own?.level) },
  { txt: () => Lang.sq07[1], page: ({ id }, own) => effects(own, stage_effects(id), own?.ds_level) },
]

/** The artifacts: each is unlocked through a hero, then raised in level, in stage and in two elements. */
export class ShenQiScreen extends CollectionScreen {
  static override readonly S_NAME = 'ShenQiScreen'

  protected readonly scene = 'scene-treasury_jpg'
  protected readonly explanation = sm_type.hero_artifact

  override init_view(): void {
    this.back_ui.btitle = Lang.sq01
    // Renderer and listener are in place before the base class sets itself up; the list gets its
    // data later, from `shown`.
    this.side_list.renderer = ElementRender
    this.oz_evter(this.side_list, 'itemTap', ({ item }: ListEvent<ElementData>) => {
      if (item) Tools.pop_view('ShenQiYSAlert', { shenqi: item.artifact, element_type: item.type })
    })
    super.init_view()
  }

  /**
   * The order is by id alone, highest first, so unlocking an artifact does not move its card.
   */
  protected cards(): IconCellData[] {
    return ApiTool.getAPI('HEROARTIFACTMAIN')
      .map(({ id, name, quality }) => {
        const own = retrv('HeroProxy').artifact_info[id]
        return { id, name, quality, item: picture(id), lv: own?.level, ...card_state(own) }
      })
      .sort((a, b) => b.id - a.id)
  }

  protected shown(id: number): Companion | undefined {
    const row = ApiTool.getAPINode('HEROARTIFACTMAIN', { id })
    if (!row) return undefined
    const own = retrv('HeroProxy').artifact_info[id]
    // Set on each call, also to an empty list, or the elements of the artifact shown before would
    // remain. An element without an entry in the record counts as 0.
    this.side_list.data = own
      ? [FIRE, ICE].map((type) => ({ type, artifact: row, advance: own.element_advance[type] ?? 0 }))
      : []
    return {
      name: row.name,
      picture: picture(id),
      locked: !own,
      level: own ? `${own.level}${Lang.ji} · ${own.ds_level}${Lang.train16}` : `${Lang.zizhi}${row.talent}`,
      tabs: PAGES.map(({ txt }, type) => ({ type, txt: txt(), width: 150 })),
      page: (tab) => PAGES[tab]?.page(row, own) ?? {},
    }
  }
}
