/*
 * Fills the popup of UnlockedLineAlert with the sacred object that belongs to the current hero's
 * six paths. line() gathers name, level, prices and effects from the tables and her record, and
 * the base class draws them and runs the unlocking and raising. An object that has an image gets a
 * third tab, which draw() fills after the base has drawn. The button there goes through
 * change_image(), which picks the request from the same record that gave the button its label.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, shortage, sum } from '#core/growth/cost'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { SIX_PATHS_FORM, sacred_image, sacred_ladder, sacred_of, sacred_rows } from '#hero/state/awakening/form_rules'
import { play_then } from '#ui/base/play_then'
import { form_portrait } from './shown_form'
import { LineTab, type UnlockedLine, UnlockedLineAlert } from './UnlockedLineAlert'

const CHANGE = 'ldsqi_thua'
const UNLOCK = 1
const LEVEL_UP = 2

/** The sacred object of the current hero's six paths. */
export class HeroLDSQAlert extends UnlockedLineAlert<void> {
  static override readonly S_NAME: string = 'HeroLDSQAlert'
  static override readonly oz_support = () => ['api.LDSQ', 'api.LDSQLEVEL', 'api.LDSQTH']

  override init_view_by_type(): void {
    this.oz_evter(this.image_b, 'touchTap', this.change_image)
    super.init_view_by_type()
  }

  /**
   * After `yh` the change plays over the figures first and the new state is drawn when it ends;
   * other news is drawn at once.
   */
  override fresh_cview(change?: 'yh'): void {
    if (change === 'yh') play_then(this, { name: CHANGE, on: this.figure_g }, () => this.draw())
    else super.fresh_cview()
  }

  /**
   * Without a hero or an object for her it gives undefined, and the base then draws nothing.
   */
  protected line(): UnlockedLine | undefined {
    const hero = retrv('HeroProxy').get_chero_info()
    const object = hero && sacred_of(hero.mid)
    if (!hero || !object) return undefined
    const { mid, liudao_sacred: own } = hero
    const image = sacred_image(hero.mid)
    const [level, look, effects]: readonly string[] = Lang.ldsq13
    const rows = sacred_rows(object.id)
    return {
      title: Lang.ldsq01,
      name: object.name,
      level: own?.level ?? 0,
      rows,
      levels: sacred_ladder(object.id),
      unlock: object.unlock,
      figures: [form_portrait(mid, SIX_PATHS_FORM), `thing-${object.id === 1 ? 'roundfan' : 'lantern'}_png`],
      tabs: [
        { type: LineTab.level, txt: level ?? '' },
        ...(image ? [{ type: LineTab.image, txt: look ?? '' }] : []),
        { type: LineTab.effects, txt: effects ?? '' },
      ],
      effects: rows.flatMap(({ level: at, skill_text: text }) =>
        text ? { at, text, hint: `【${at}${Lang.ji}】` } : [],
      ),
      // A missing record means that the object is still locked, so the same button first unlocks
      // and later raises to `target`.
      request: (target) => ({
        t: OZ_NETS.CS_CSJX_LDSQ,
        type: own ? LEVEL_UP : UNLOCK,
        mid,
        hallows_id: object.id,
        level: target,
      }),
      texts: { question: Lang.ldsq09, top: Lang.ldsq05, unlock: Lang.sacred_unlock },
    }
  }

  protected override draw(): void {
    super.draw()
    const hero = retrv('HeroProxy').get_chero_info()
    const image = hero && sacred_image(hero.mid)
    if (!image) return
    // `unlock_image` comes as text: '2' counts as owned, while '' and a missing value count as not
    // owned.
    const { hallows_id = 0, unlock_image, use_image } = hero.liudao_sacred ?? {}
    const owned = !!Number(unlock_image)
    const [buy, wear, take_off]: readonly string[] = Lang.ldsq18
    // `||` is needed because an id of 0 must also fall through, first to the object in the table
    // and then to the default name.
    const name = Lang.ldsq17[hallows_id || (sacred_of(hero.mid)?.id ?? 0)] ?? Lang.ldsq17.default
    const button = (!owned ? buy : use_image ? take_off : wear) ?? ''
    this.draw_image({ name, add: image.add, text: image.text, cost: image.cost, button, owned })
    // Dimmed until the object is unlocked; a tap then just floats a message.
    this.image_b.dimmed = !hero.liudao_sacred
  }

  /** Bought once, then worn or taken off. */
  private change_image(): void {
    const hero = retrv('HeroProxy').get_chero_info()
    const image = hero && sacred_image(hero.mid)
    if (!image) return
    const { mid, liudao_sacred: own } = hero
    const image_id = image.id
    // The order of the cases matters: the object must be unlocked before its image, and ownership
    // is asked before the price, so that wearing isn't held up by an empty bag. Image id 0 takes
    // the image off.
    if (!own) Tools.float(Lang.ldsq14)
    else if (Number(own.unlock_image))
      Tools.cs_data({ t: OZ_NETS.CS_CSJX_SYXX, mid, image_id: own.use_image ? 0 : image_id })
    else if (shortage(sum(image.cost), in_stock)) Tools.float(Lang.scfy054)
    else Tools.cs_data({ t: OZ_NETS.CS_CSJX_JSTH, mid, image_id })
  }
}
