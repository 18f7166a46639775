/*
 * Lists the fruits as cards and describes the chosen one as a companion whose tabs each produce a
 * growth page. Her record in `fruit_info` decides the form of a page: with one, levels and
 * refining can be raised; without one, both pages offer the unlocking step instead. Control runs
 * from `shown`, which reads the table row and the record, through `page` to the function standing
 * at the tab's place in `PAGES`. The tab after those belongs to one shared pool component, which
 * `page` shows or hides as tabs are asked for. Steps only describe their requests, and nothing is
 * sent from here.
 */
import type { AttrObject } from '#core/battle/attr/keys'
import { getatt2 } from '#core/battle/attr/strings'
import { get_hero } from '#core/battle/lookup'
import { fruit_loans, get_fruit } from '#core/battle/power/sources/gear'
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type FruitRecord, fruit_levels, fruit_refining } from '#hero/state/gear/collecting'
import type { IconCellData } from '#ui/cells/GSSRender'
import type { Stage } from '#ui/growth/StagesUI'
import type { Companion } from '#wardrobe/common/CompanionUI'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import { CollectionScreen, card_state, held_by, question_of } from './CollectionScreen'
import { FruitPoolUI } from './FruitPoolUI'

type Fruit = Row<'FRUIT'>

const picture = (id: number): string => `fruit${id}_png`

/** Lists of a row that belong together, joined by "@". */
const steps = (levels: string, texts: string): { at: number; text: string }[] => {
  // Pairs by place: levels "1@10" with texts "a@b" give 1 with "a" and 10 with "b". A missing text
  // becomes "", so the levels alone decide how many entries there are.
  const parts = texts.split('@')
  return levels.split('@').map((level, place) => ({ at: Number(level), text: parts[place] ?? '' }))
}

/**
 * The joined list is split again by `steps`, so a loan's text must not itself hold "@", or the
 * texts after it would slip to the wrong levels.
 */
const loans = (row: Fruit) => steps(row.advance_level, fruit_loans(row).join('@'))

/**
 * Undefined means that nothing stands in the way: the row names no hero, or she has that hero
 * already.
 */
const owner = ({ unlock_hero: mid }: Fruit): string | undefined =>
  mid && !retrv('HeroProxy').get_hero_by_mid(mid) ? Tools.format(Lang.gs32, get_hero(mid)?.hero_name) : undefined

const unlocking = (row: Fruit): GrowthPage => ({
  step: {
    ladder: fruit_levels(row),
    level: 0,
    label: Lang.hecheng,
    short: Lang.gs09,
    counted: false,
    ...held_by(owner(row)),
    request: () => ({ t: OZ_NETS.CS_FRUIT_HC, fruit_id: row.id }),
  },
})

/** Type 2 takes several steps at once. */
const raising =
  (t: typeof OZ_NETS.CS_FRUIT_LVUP | typeof OZ_NETS.CS_FRUIT_JLUP, { id: fruit_id }: Fruit, from: number) =>
  (level: number): Request => ({ t, fruit_id, type: level > from + 1 ? 2 : 1, level })

/**
 * The request comes from `raising` with the present level as its start: from level 3, a target of
 * 4 is sent as type 1 and a target of 7 as type 2.
 */
function level_page(row: Fruit, own?: FruitRecord): GrowthPage {
  const ladder = fruit_levels(row)
  // A fruit she lacks is described by its gains at level 1.
  const level = own?.fruit_level ?? 1
  const at = (fruit_level: number) => get_fruit({ fruit_id: row.id, fruit_level })
  const now = at(level)
  // Left undefined at the top of the ladder and for a fruit she lacks, so no row beyond the last
  // level is looked up.
  const next = own && level < ladder.top ? at(level + 1) : undefined
  const adds = [
    { title: Lang.zhenfa14[0], now: now?.hero ?? {}, next: next?.hero },
    { title: Lang.zhenfa14[1], now: now?.elf ?? {}, next: next?.elf },
  ]
  if (!own) return { adds, ...unlocking(row) }
  return {
    adds,
    step: {
      ladder,
      level,
      label: Lang.xinwu008,
      short: Lang.gs10,
      top: Lang.gs06,
      one_key: { label: Lang.tyviewbtn18, question: question_of(row.name, Lang.gs11) },
      request: raising(OZ_NETS.CS_FRUIT_LVUP, row, level),
    },
  }
}

/** Percentages of the strongest hero that a refined fruit lends in battle. */
function lent(row: Fruit, refining: number): AttrObject {
  // Loans replace one another and do not add up: with steps at 5, 10 and 15, a refining of 12
  // lends only what stands at 10. The last match is the highest only while the row lists its
  // levels in rising order.
  const reached = loans(row).findLast(({ at }) => at <= refining)
  return Object.fromEntries(getatt2(reached?.text).map(({ attr, value }) => [attr, value]))
}

/**
 * What is lent changes only at certain refinings, so the comparison is with the next of those and
 * not with the next level. With steps at 5 and 10 and a refining of 6, `now` is the loan of 5 and
 * `next` that of 10.
 */
function refine_page(row: Fruit, own?: FruitRecord): GrowthPage {
  if (!own) return { note: Lang.gs15, ...unlocking(row) }
  const ladder = fruit_refining(row)
  const level = own.refining
  // Only the levels are wanted here, so the texts are left empty.
  const next = steps(row.advance_level, '').find(({ at }) => at > level)?.at
  return {
    adds: [
      {
        title: Tools.format(Lang.fruit_refined, level),
        unit: '%',
        now: lent(row, level),
        next: next === undefined ? undefined : lent(row, next),
      },
    ],
    note: next === undefined ? Lang.gs15 : Tools.format(Lang.fruit_refine_next, next),
    step: {
      ladder,
      level,
      label: Lang.gs16,
      short: Lang.gs19,
      top: Lang.gs18,
      one_key: { label: Lang.fruit_refine_all, question: question_of(row.name, Lang.gs21) },
      request: raising(OZ_NETS.CS_FRUIT_JLUP, row, level),
    },
  }
}

const level_effects = ({ skill_unlock_level, skill_group }: Fruit): Stage[] =>
  steps(skill_unlock_level, skill_group).map((step) => ({
    ...step,
    hint: step.at === 1 ? Lang.gs12 : Tools.format(Lang.gs05, step.at),
  }))

/**
 * `shenwei_text` runs parallel to the loans; an entry that is "0", empty or missing adds no words
 * to the gains at its place.
 */
const refine_effects = (row: Fruit): Stage[] => {
  const more = row.shenwei_text.split('@')
  return loans(row).map(({ at, text }, place) => {
    const gains = getatt2(text, { sm: 1 }).map(({ show_attr, value }) => Tools.format(Lang.gs24, show_attr, value))
    const words = more[place] && more[place] !== '0' ? [...gains, more[place]] : gains
    return { at, text: `${Tools.format(Lang.gs22, place + 1)}${words.join('，')}`, hint: Tools.format(Lang.gs25, at) }
  })
}

/**
 * Without a record the value arrives as undefined and falls back to 0, below the first level.
 */
const effects = (stages: readonly Stage[], value = 0): GrowthPage => ({ stages: { stages, value } })

/**
 * The place in this list is the tab's number, for the labels in `shown` as for the lookup in
 * `page`, so reordering moves both together. Labels are functions so that `Lang` is read when a
 * fruit is shown, not when the module loads.
 */
const PAGES: readonly { txt: () => string; page(row: Fruit, own?: FruitRecord): GrowthPage }[] = [
  { txt: () => Lang.gs02, page: level_page },
  { txt: () => Lang.gs03, page: (row, own) => effects(level_effects(row), own?.fruit_level) },
  { txt: () => Lang.gemxq002, page: refine_page },
  { txt: () => Lang.gs17, page: (row, own) => effects(refine_effects(row), own?.refining) },
]
const POOL = PAGES.length

/** The fruits of her spirits: each is won, raised, refined, and some can be shaken from their tree. */
export class GuoShiScreen extends CollectionScreen {
  static override readonly S_NAME = 'GuoShiScreen'
  static override readonly oz_support = () => ['api.KEEPSAKE']

  protected readonly scene = 'scene-orchard_jpg'
  protected readonly explanation = sm_type.fruit
  protected override readonly lineup = { type: 'elf' }

  private readonly pool = new FruitPoolUI()

  override init_view(): void {
    this.back_ui.btitle = Lang.gs01
    const { companion, pool } = this
    companion.when_ready(() => companion.panel_g.addChild(pool))
    super.init_view()
  }

  /** Hers first, then the best. */
  protected cards(): IconCellData[] {
    // The record travels through the sort and is dropped afterwards. Owning outweighs quality: an
    // owned fruit of quality 3 stands before a missing one of quality 5. The id settles what is
    // still equal.
    return ApiTool.getAPI('FRUIT')
      .map(({ id, name, quality }) => ({ id, name, quality, own: retrv('HeroProxy').fruit_info[id] }))
      .sort(
        (a, b) =>
          Number(!!b.own) - Number(!!a.own) ||
          b.quality - a.quality ||
          (b.own?.fruit_level ?? 0) - (a.own?.fruit_level ?? 0) ||
          b.id - a.id,
      )
      .map(({ own, ...fruit }) => ({
        ...fruit,
        type: 'fruit',
        item: picture(fruit.id),
        lv: own?.fruit_level,
        ...card_state(own),
      }))
  }

  protected shown(id: number): Companion | undefined {
    const row = ApiTool.getAPINode('FRUIT', { id })
    if (!row) return undefined
    const own = retrv('HeroProxy').fruit_info[id]
    // The pool's tab appears only if an award row names this fruit. It must stay last, since that
    // place is what gives it the number `POOL`.
    const drawn = !!ApiTool.getAPINode('FRUITAWARD', { fruit_id: id })
    const tabs = [...PAGES.map(({ txt }) => txt()), ...(drawn ? [Lang.gs26] : [])]
    return {
      name: row.name,
      picture: picture(id),
      locked: !own,
      level: own ? `${own.fruit_level}${Lang.ji} · ${Lang.gemxq002}${own.refining}` : `${Lang.zizhi}${row.talent}`,
      tabs: tabs.map((txt, type) => ({ type, txt, width: 126 })),
      page: (tab) => this.page(tab, row, own),
    }
  }

  /**
   * Also switches the pool, so it has to run on each change of tab, or the pool would stay over
   * another page. `PAGES` has nothing at `POOL`, which leaves the growth page empty beneath it.
   */
  private page(tab: number, row: Fruit, own?: FruitRecord): GrowthPage {
    this.pool.visible = tab === POOL
    if (tab === POOL) this.pool.set_data({ fruit_id: row.id, locked: !own })
    return PAGES[tab]?.page(row, own) ?? {}
  }
}
