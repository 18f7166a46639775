/*
 * Shows one treasure in tabs for its levels, its stars and its effects, and sends the requests
 * that raise, reset, unseal or take it back. `fresh_cview` runs on opening, on a change of tab and
 * on a refresh, and reads the record anew each time. The same page serves three cases: an owned
 * treasure, a sealed one and a preview at its best. `levels_of` and `stars_of` build the
 * comparison and the step from that record.
 */
import { get_baoju_add, get_baoju_aura, get_baoju_gems, get_baoju_star } from '#core/battle/power/sources/treasures'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { attr_lines, type Comparison, gains_among } from '#ui/growth/CompareUI'
import type { Step } from '#ui/growth/StepUI'
import { colors } from '#ui/theme/colors'
import { type BaoJuRecord, full_name, is_child } from '../state/records'
import { level_ladder, star_ladder, TAKEN_BACK, treasure_row, unseal_cost, unsealed } from '../state/treasury'
import { holder_of, treasure_tile } from './BaoJuMainRender'
import skin from './BaoJuQHAlert.skin.xml'

const LEVEL = 0
const STAR = 1

/**
 * Without a next record the `next` values stay undefined, as at the last star. The aura follows
 * the attributes as a line of its own.
 */
const star_lines = (now: BaoJuRecord, next: BaoJuRecord | undefined) =>
  gains_among([
    ...attr_lines(get_baoju_star(now), next && get_baoju_star(next), '%').map((line) => ({
      ...line,
      name: `${Lang.xz002}${line.name}`,
    })),
    { name: Lang.treasure_aura, now: get_baoju_aura(now), next: next && get_baoju_aura(next), unit: '%' },
  ])

/** What it raises in battle beside attributes. */
function gem_bonus(record: BaoJuRecord): string {
  // Kinds count from 1 and the texts from 0, so kind 1 takes the first text.
  const lines = get_baoju_gems(record).map(({ kind, value }) => Tools.format(Lang.scdju129[kind - 1], value))
  return lines.length ? `${Lang.scdju128}：${lines.join('，')}` : ''
}

/** A treasure's levels, stars and effects; with `yl` as it is at its best. */
export class BaoJuQHAlert extends popup(skin)<{ bjid?: number; yl?: boolean } | undefined> {
  static override readonly oz_support = () => ['api.BAOJU', 'api.BAOJUADD', 'api.BAOJUSTAR', 'api.BAOJUTYPE']

  private id = 0

  override init_view_by_type(): void {
    // Without an id of its own the popup shows the treasure last noted on the palace proxy.
    this.id = this.adata?.bjid ?? retrv('PalaceProxy').tar_bjid
    // A preview has its own tab texts, yet the first two have to stay levels and stars, as `LEVEL`
    // and `STAR` are indexes.
    const data = Lang[this.adata?.yl ? 'bjjb19' : 'scdju111'].map((txt: string, type: number) => ({ txt, type }))
    this.tab_ui.set_list({ data }, () => this.fresh_cview())
    this.oz_evter(this.remove_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_BAOJU_SC, noble_id: this.id, type: TAKEN_BACK, zinv_id: 0 }),
    )
    this.oz_evter(this.unseal_b, 'touchTap', () => this.unseal())
    this.fresh_cview()
  }

  private get record(): BaoJuRecord {
    const best = { level: level_ladder(this.id).top, star: OZ_COMMON.NOBLE_STAR }
    const own = retrv('PalaceProxy').bj_info[this.id] ?? unsealed(this.id)
    // The best level and stars are spread last and so win, while the other fields stay as owned. A
    // treasure not owned starts from the `unsealed` record.
    return this.adata?.yl ? { ...own, ...best } : own
  }

  override fresh_cview(): void {
    const { id, record, adata } = this
    const tab = this.tab_ui.selectedIndex
    const locked = !retrv('PalaceProxy').bj_info[id]
    const preview = !!adata?.yl
    // A preview of an owned treasure still has the holder in its record, so the holder is left out
    // here.
    const holder = preview ? undefined : holder_of(record)
    // The list's tile is reused with changes: the note gives the level alone because the stars
    // have their own row, a preview is not marked as missing, and the red dot is off.
    this.tile.data = {
      ...treasure_tile(id),
      note: `${record.level}${Lang.ji}`,
      missing: locked && !preview,
      tishi: false,
    }
    this.stars.init_multiui({ num: record.star, total: OZ_COMMON.NOBLE_STAR })
    this.holder_t.text = holder
      ? Tools.format(Lang.scdju110, Lang[is_child(holder) ? 'zn' : 'fz'], full_name(holder))
      : preview
        ? Lang.treasure_best
        : Lang[locked ? 'baoju01' : 'treasure_free']
    this.remove_b.present = !!holder
    this.compare.present = tab === LEVEL || tab === STAR
    this.gems_t.text = tab === LEVEL ? gem_bonus(record) : ''
    // Depends on the text set just before: without gem bonuses the field is taken away.
    this.gems_t.present = this.gems_t.text !== ''
    this.text_t.present = !this.compare.present
    this.text_t.textFlow = effects(id)
    // The step is for an owned treasure and the unsealing for a sealed one, so they never appear
    // together. A preview shows neither.
    this.step.present = this.compare.present && !locked && !preview
    this.unseal_g.present = this.compare.present && locked && !preview
    this.cost.set_data(unseal_cost(id))
    // The effects tab takes the levels too, but its comparison and step are hidden.
    const { comparison, step } = tab === STAR ? this.stars_of(record) : this.levels_of(record)
    this.compare.set_data({ ...comparison, of: `${id}_${tab}` })
    this.step.set_data(step)
  }

  private levels_of(record: BaoJuRecord): { comparison: Comparison; step: Step } {
    const { noble: noble_id, level } = record
    const ladder = level_ladder(noble_id)
    // With a top of 60, level 59 is compared with 60, and at 60 there is nothing to compare with.
    const next = level < ladder.top ? get_baoju_add({ noble: noble_id, level: level + 1 }) : undefined
    return {
      comparison: { lines: attr_lines(get_baoju_add(record), next) },
      step: {
        ladder,
        level,
        judge: 'server',
        label: Lang.scdju114,
        top: Lang.scdju115,
        request: () => ({ t: OZ_NETS.CS_BAOJU_UPLV, noble_id }),
        one_key: {
          label: Lang.scdju113,
          short: Tools.format(Lang.scdju120, treasure_row(noble_id)?.name),
          question: Lang.cultivate_all,
          // `type: 1` is all that sets this request apart from the one for a single level.
          request: () => ({ t: OZ_NETS.CS_BAOJU_UPLV, noble_id, type: 1 }),
        },
      },
    }
  }

  private stars_of(record: BaoJuRecord): { comparison: Comparison; step: Step } {
    const { noble, star } = record
    const ladder = star_ladder(noble)
    // The whole record is copied, not just id and star, since `star_lines` expects a full one.
    const next = star < ladder.top ? { ...record, star: star + 1 } : undefined
    return {
      comparison: { lines: star_lines(record, next) },
      step: {
        ladder,
        level: star,
        short: Lang.nine05,
        label: Lang.bjjb04,
        top: Lang.bjjb06,
        unit: 'star',
        // The id travels as `noble` here and in the reset, but as `noble_id` in the requests for
        // levels and unsealing.
        request: () => ({ t: OZ_NETS.CS_BAOJU_STAR, noble }),
        beside: { label: Lang.bjjb03, dimmed: !star, act: () => ask_reset(record) },
      },
    }
  }

  private unseal(): void {
    const { id: noble_id } = this
    // Noted on the palace proxy before the popup closes and the request leaves.
    retrv('PalaceProxy').tar_bjid = noble_id
    this.close_self()
    Tools.cs_data({ t: OZ_NETS.CS_BAOJU_JCFY, noble_id })
  }
}

function ask_reset({ noble, star }: BaoJuRecord): void {
  // The button is dimmed without stars but can still call this, so the case is answered with a
  // message.
  if (!star) {
    Tools.float(Lang.bjjb07)
    return
  }
  Tools.ask_first(Tools.format(Lang.bjjb08, treasure_row(noble)?.name), { t: OZ_NETS.CS_BAOJU_CZ, noble })
}

/** What a treasure's kind brings beside attributes. */
export function effects(id: number) {
  // A treasure without a table row is looked up as type 0.
  const kind = ApiTool.getAPINode('BAOJUTYPE', { type: treasure_row(id)?.type ?? 0 })
  const [ticket] = Tools.get_award(kind?.award)
  // An empty list clears the text where the kind is unknown or has no award; only the first award
  // is described.
  if (!kind || !ticket) return []
  // With 2 used of a limit of 5 this reads `2/5`.
  const claimed = `${retrv('PalaceProxy').get_noble_use(kind.type)}/${kind.award_limit}`
  const lines = [
    Tools.format(Lang.scdju116, kind.award_limit, Tools.get_item_name(ticket.type, ticket.id)),
    Tools.format(Lang.scdju117, kind.name, claimed),
    Lang.scdju118,
  ]
  return Tools.setKeywordColor2(lines.join('\n'), [colors.red])
}
