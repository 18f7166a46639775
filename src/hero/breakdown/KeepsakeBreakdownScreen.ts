/*
 * Gives the keepsake screens their rows, question, request and tip, led by the `rule` and `tip`
 * that a subclass sets. The talent of a keepsake becomes the `type` of its row, travels with it
 * into the choice, and there decides whether a question comes first.
 */
import { retrv } from '#core/facade/proxies'
import type { RequestOf } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type KeepsakeSoul, soul_of, UNBREAKABLE } from '#hero/state/awakening/breakdown_rules'
import { colors } from '#ui/theme/colors'
import { BreakdownScreen } from './BreakdownScreen'
import type { Material } from './XinWuCHunRender'

/** The talent from which heroes are so rare that she is asked first. */
const RARE = 4

/** Pieces of the keepsakes that she owns become one kind of soul. */
export abstract class KeepsakeBreakdownScreen extends BreakdownScreen {
  static override readonly oz_support = () => ['api.EQUIP', 'api.KEEPSAKE']

  protected abstract readonly rule: KeepsakeSoul
  /** Of the tip that explains the soul. */
  protected abstract readonly tip: string

  protected materials(type: number): Material[] {
    const { rule } = this
    // A hero who is not found counts as quality 0 and so sorts before the others.
    const quality = (mid: number): number => retrv('HeroProxy').get_hero_by_mid(mid)?.quality ?? 0
    const last = (id: number): number => Number(UNBREAKABLE.includes(id))
    // Unbreakable ones compare as 1 against 0 and sink to the end whatever their quality; the rest
    // rise by their hero's quality, and equal ones by the hero's id, which keeps the order steady
    // between drawings.
    return retrv('XinWuProxy')
      .get_xinwu_by_talent(type, rule.lowest)
      .sort((a, b) => last(a.id) - last(b.id) || quality(a.hid) - quality(b.hid) || a.hid - b.hid)
      .map(({ id, num, hname, talent }) => ({ id, num, name: hname, type: talent, soul: soul_of(rule, talent) }))
  }

  protected question(): TextRun[] | undefined {
    // One piece of talent 4 or more is enough. With talents 2 and 3 alone there is no question,
    // and the base class sends the request at once.
    const is_rare = this.choice.pieces.some(({ type }) => type >= RARE)
    return is_rare ? Tools.setKeywordColor2(Lang.xinwu063, [colors.gold, colors.red]) : undefined
  }

  protected request(): RequestOf<typeof OZ_NETS.CS_XINWU_CHUN_FJ> {
    return { t: OZ_NETS.CS_XINWU_CHUN_FJ, use_id: JSON.stringify(this.choice.counts) }
  }

  protected explain(): void {
    Tools.show_tip(this.title_ui.sm_b, { type: this.tip })
  }
}
