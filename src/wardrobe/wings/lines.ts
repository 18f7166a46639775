/** The four lines of the wing screen. */
import { AttrTools } from '#core/battle/AttrTools'
import { SPIRITS } from '#core/battle/power/sources/rules'
import { get_shengyu_add, get_zdshengyu_add, wing_pve_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import type { Step } from '#ui/growth/StepUI'
import { after } from '../common/after'
import type { Companion } from '../common/CompanionUI'
import type { GrowthPage } from '../common/GrowthPageUI'
import type { WingLook } from '../common/SpaceWingUI'
import { level_adds, skill_bonus } from '../state/cloth_sums'
import {
  cloth_levels,
  type FeatherKind,
  feather_grades,
  feather_lines,
  feather_look,
  look_at,
  feather_text as named,
  WING_KEEPSAKE,
  WINGS,
  type WingId,
  wing_gate,
  wing_looks,
  wing_picture,
} from '../state/space_growth'

/**
 * Asked for at each call: `LINES` is built while the module loads, and a value read then would
 * never change.
 */
const wardrobe = () => retrv('ClothesProxy')
/** The second page; the first raises levels. */
const EFFECTS = 1
/** What unlocks the co-op wing. */
const BOOK = 877

/** What differs between them: all are raised on the same pages. */
export interface Line {
  /**
   * What is drawn now. The pages close over the state read here, so after a change it has to be
   * called again.
   */
  shown(): Omit<Companion, 'tabs'>
  tabs(): readonly string[]
  looks(): WingLook[]
  /** Whom it is drawn on; else it is drawn alone. */
  grade?(): number
}

/** What a wing brings beside attributes. */
function wing_note(id: WingId, level: number): string {
  if (id !== OZ_ITEM.spacewing) return level ? '' : Lang.swing20
  // A wing not yet won is described with the values of level 1. The attribute is the part of the
  // key before `#`. A share of 0.125 becomes 12.5%: `toFixed` gives 12.50 and `Number` drops the
  // zero.
  const in_stages = Object.entries(wing_pve_add(level || 1)).map(([name, share]) => {
    const attribute = AttrTools.getAttrName(name.split('#')[0] ?? '')
    return `${Lang.swing17}${attribute}+${Number((share * 100).toFixed(2))}%`
  })
  const of_skills = skill_bonus({ type: WINGS[id].looks }, level || 1) / 100
  return `${in_stages.join('  ')}\n${Lang.swing18} +${of_skills}%`
}

/** What she has to find before the wing can rise, if anything. */
function wing_lack(id: WingId, level: number, held: boolean): { type: itemtype; id: number } | undefined {
  // `held` needs a level above 0 and the book a level of 0, so the two never compete for the one
  // button.
  if (held) return { type: itemtype.XINWU, id: ApiTool.getAPINode('KEEPSAKE', { id: WING_KEEPSAKE })?.hero ?? 0 }
  const lacks_book = !level && id === OZ_ITEM.teamwing && !get_item_num(BOOK)
  return lacks_book ? { type: itemtype.ITEM, id: BOOK } : undefined
}

function wing_levels(id: WingId, level: number): GrowthPage {
  const cloth_type = WINGS[id].type
  const ladder = cloth_levels(id)
  const adds = (at: number) => level_adds({ cloth_type }, at)
  const gate = level ? wing_gate(id, wardrobe().xinwu_lv) : undefined
  // With a cap of 10, level 9 can still rise and level 10 is held: the step is then no longer
  // `counted`, and the button beside it leads to the keepsake. At level 0 there is no gate, hence
  // nothing is held.
  const held = !!gate && level >= gate.cap
  const lack = wing_lack(id, level, held)
  const winning = { label: Lang.swing09[1], short: Lang.swing10 }
  // Only a wing already won has a `pick`, which opens the choice of levels. At level 0 the step
  // has just its `request`.
  const raising = {
    label: Lang.swing09[2],
    short: Lang.swing11,
    pick: (c_max: number) => Tools.pop_view('SpaceClothSJConfirmAlert', { cloth_id: id, cloth_type, level, c_max }),
  }
  // At level 0 `now` holds what level 1 would give, under a title of its own.
  return {
    adds: [{ title: Lang.swing06[level ? 1 : 0], now: adds(level || 1), next: after(ladder, level, adds) }],
    note: wing_note(id, level),
    step: {
      ladder,
      level,
      top: id === OZ_ITEM.spacewing ? Lang.swing15 : Lang.swing21,
      counted: level > 0 && !held,
      ...(gate && { gate: { cap: gate.cap, text: Tools.format(Lang.swing22, gate.keepsake) } }),
      ...(lack && { beside: { label: Lang.swing09[3], act: () => Tools.pop_view('GetWayView', lack) } }),
      ...(level ? raising : winning),
      request: () => ({ t: OZ_NETS.CS_SPACE_CLOTH_HC, cloth_id: id }),
    },
  }
}

function wing(id: WingId): Line {
  const own = (): number => wardrobe()[WINGS[id].field].qianghua
  const effects = (): GrowthPage => {
    const stages = wing_looks(id).map(({ level: at, skill_describe: text, skill_name }) => ({
      at,
      text,
      hint: `${skill_name} ${Tools.format(Lang.swing13, at)}`,
    }))
    return { stages: { stages, value: own(), of: id } }
  }
  return {
    tabs: () => Lang.swing03,
    // `on` compares rows by identity, so `look_at` has to return the very objects that
    // `wing_looks` lists. At level 0 no row is on, whatever `look_at` returns.
    looks: () =>
      wing_looks(id).map((row) => ({
        show: wing_picture(id, row.battle_show),
        name: row.skill_name,
        desc: Tools.format(Lang.swing13, row.level),
        reached: own() >= row.level,
        on: own() > 0 && row === look_at(id, own()),
      })),
    shown() {
      const level = own()
      const look = look_at(id, own())
      return {
        name: look?.skill_name ?? '',
        level: level ? `${Lang.swing12[0]}${level}` : Lang.h0221,
        picture: wing_picture(id, look?.battle_show ?? 1),
        locked: !level,
        page: (tab) => (tab === EFFECTS ? effects() : wing_levels(id, level)),
      }
    },
  }
}

/**
 * `unlock` has two uses: it opens a sealed kind, and from level 1 on it is also the plain request
 * of the level page.
 */
const FEATHER_WORDS = {
  shengyu: { adds: get_shengyu_add, unlock: OZ_NETS.CS_SPACE_YU_JFEN, promote: OZ_NETS.CS_SPACE_YU_JJIE },
  zdshengyu: { adds: get_zdshengyu_add, unlock: OZ_NETS.CS_SPACE_ZDYU_JFEN, promote: OZ_NETS.CS_SPACE_ZDYU_JJIE },
} as const

/** Holy feathers are given for other things at any time, also while hers are sealed or at their top. */
const exchange = (kind: FeatherKind): Pick<Step, 'beside'> =>
  kind === 'shengyu'
    ? { beside: { label: Lang.feather_swap, act: () => Tools.pop_view('NSFDHuanView', { shengyu_exchange: 1 }) } }
    : {}

/**
 * Stands on both pages while the level is 0. The question names the first price from level 0 to 1,
 * with what she owns and what is needed, and hands the request on to `ask_first`. Without a price,
 * `pick` does nothing.
 */
function unlock_step(kind: FeatherKind): Required<Pick<GrowthPage, 'step'>> {
  const ladder = feather_lines.level(kind)
  const request = { t: FEATHER_WORDS[kind].unlock }
  const [price] = ladder.cost(0, 1)
  const ask = (): void => {
    if (!price) return
    const { type, id, num } = price
    const param = Tools.format(Lang.shengyu05, Tools.get_item_name(type, id), get_item_num(id, type), num)
    Tools.ask_first(named(kind, param), request)
  }
  return {
    step: {
      ladder,
      level: 0,
      label: Lang.jfcloth004,
      short: Lang.jfcloth014,
      counted: false,
      pick: ask,
      request: () => request,
      ...exchange(kind),
    },
  }
}

function feather_levels(kind: FeatherKind): GrowthPage {
  const { level, advance } = wardrobe()[kind]
  const ladder = feather_lines.level(kind)
  // While the feathers are sealed, the page shows what they give at the top of both ladders. The
  // titles say so through `at`, and there is no `next` to compare with.
  const best = { level: ladder.top, advance: feather_lines.advance(kind).top }
  // `next` moves the level alone: at level 12 and grade 3 it is reckoned with grade 3 still.
  // `whose` is left out for the first block and is `SPIRITS` for the second.
  const adds = (whose?: number) => ({
    now: FEATHER_WORDS[kind].adds(level ? { level, advance } : best, whose),
    next: level ? after(ladder, level, (next) => FEATHER_WORDS[kind].adds({ level: next, advance }, whose)) : undefined,
  })
  const at = level ? '' : Lang.feather_at_best
  return {
    adds: [
      { title: `${Lang.zhenfa14[0]}${at}`, ...adds() },
      { title: `${Lang.zhenfa14[1]}${at}`, ...adds(SPIRITS) },
    ],
    ...(level
      ? {
          step: {
            ladder,
            level,
            label: Lang.yhy065,
            short: Lang.train003,
            top: named(kind, Lang.shengyu12),
            pick: (c_max) => Tools.pop_view('SpaceSYSJConfirmAlert', { level, c_max, type: kind }),
            request: () => ({ t: FEATHER_WORDS[kind].unlock }),
            ...exchange(kind),
          },
        }
      : unlock_step(kind)),
  }
}

function grades(kind: FeatherKind): GrowthPage {
  const { level, advance } = wardrobe()[kind]
  // Sealed feathers have no grade to raise, so this page offers the unlocking instead.
  if (!level) return { note: named(kind, Lang.shengyu04[1]), ...unlock_step(kind) }
  const ladder = feather_lines.advance(kind)
  const row_at = (at: number) => feather_grades(kind).find((row) => row.advance === at)
  // The next grade with a text of its own: with texts at 3 and 6, grade 3 announces 6. `find`
  // takes the first match, so the rows have to stand in rising order.
  const coming = feather_grades(kind).find((row) => row.advance > advance && row.text)
  const bonus = (at: number): string => Tools.format(Lang.shengyu06, row_at(at)?.advance_add ?? 0)
  // Up to three lines: the bonus now, that of the next grade, and the coming text. At the top the
  // second is `false`, and with nothing to come the third is undefined; the filter drops both, so
  // no blank lines remain.
  return {
    note: named(
      kind,
      [
        bonus(advance),
        advance < ladder.top && `${Lang.swing01[3]}：${bonus(advance + 1)}`,
        coming && Tools.format(Lang.shengyu07, coming.advance) + coming.text,
      ]
        .filter(Boolean)
        .join('\n'),
    ),
    step: {
      ladder,
      level: advance,
      label: Lang.shengyu02,
      short: Lang.train003,
      top: named(kind, Lang.shengyu13),
      counted: false,
      request: () => ({ t: FEATHER_WORDS[kind].promote }),
      ...exchange(kind),
    },
  }
}

function feathers(kind: FeatherKind): Line {
  const own = () => wardrobe()[kind]
  const title = (): string => named(kind, Lang.shengyu16)
  return {
    tabs: () => Lang.shengyu03,
    // Feathers without a grade are drawn as grade 1, so she can see them before they are hers.
    grade: () => own().advance || 1,
    // Only grades with a text are listed. `on` compares looks and not grades: if grade 5 still has
    // the look of grade 3, the row of 3 is on.
    looks: () =>
      feather_grades(kind)
        .filter(({ text }) => text)
        .map(({ advance }) => ({
          show: `wings-${feather_look(advance)}_png`,
          name: Tools.format(Lang.guardzb28, advance),
          desc: named(kind, Tools.format(Lang.shengyu11, advance)),
          reached: own().advance >= advance,
          on: own().advance > 0 && feather_look(own().advance) === feather_look(advance),
        })),
    shown() {
      const { level, advance } = own()
      // Found by the exact grade; a grade without a row counts as 0.
      const saves = feather_grades(kind).find((row) => row.advance === advance)?.shenyu_num ?? 0
      return {
        name: title(),
        level: level
          ? `${Tools.format(Lang.shengyu09, level)} · ${Tools.format(Lang.guardzb28, advance)} ×${saves}`
          : Lang.h0221,
        picture: '',
        locked: !level,
        // Both pages read level and grade again when they are built, unlike the level page of a
        // wing, which is given its level.
        page: (tab) => (tab === EFFECTS ? grades(kind) : feather_levels(kind)),
      }
    },
  }
}

/** In the order of the labels `shengyu01`. */
export const LINES: readonly Line[] = [
  wing(OZ_ITEM.spacewing),
  wing(OZ_ITEM.teamwing),
  feathers('shengyu'),
  feathers('zdshengyu'),
]
