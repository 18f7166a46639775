/*
 * Shows one contraption or combat art with its picture, its tabs for raising it and its resonance
 * slots. `info` and `type` are worked out from the line's own records on each read, and `look` and
 * `draw` build on them, so the dialog follows the stored record rather than the one it was opened
 * with. Taps on slots and buttons end in requests or further views; nothing here changes a record
 * itself.
 */
import { hero_name } from '#core/battle/lookup'
import { shortage } from '#core/growth/cost'
import { gem_ui_name, jqeq, jqgz_state, jqpy } from '#core/names/gear'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CultivateAlert, type CultivateLook } from '#hero/common/CultivateAlert'
import { type GearSlot, GearSlotUI } from '#hero/common/GearSlotUI'
import { type GearFront, JQ_FRONT } from '#hero/common/gear_fronts'
import { empty_slot_state, SLOTS, slotted_in, TOP_STAR, type WornPiece } from '#hero/state/gear/wearing'
import { kind_of, ladder_of, slot_cap } from '#hero/state/gear/worn_lines'
import { GearTiersUI } from './GearTiersUI'
import { JQHLUI } from './JQHLUI'
import { WornLevelUI } from './WornLevelUI'
import { WornStarUI } from './WornStarUI'

const { sj, sx, hl, gz } = gem_ui_name
const HL_FROM = 7

/** A contraption or a combat art: raised while it is hers, else previewed. */
export abstract class WornGearAlert extends CultivateAlert<WornPiece> {
  protected abstract readonly line: GearFront

  /** Her own record; of one that she lacks, a copy at its top. */
  protected override get info(): WornPiece {
    // The listed piece is needed only for its id when she owns it. The copy leaves the listed
    // object untouched, so the top stars don't leak into the list.
    const { line } = this
    const listed = super.info
    return (
      line.own().infos[listed.id] ?? {
        ...listed,
        star: TOP_STAR,
        talent_star: ladder_of(line, 'talent_star', listed.id).top,
      }
    )
  }

  /**
   * Owning is tested first: a piece that she lacks is a preview whatever type was asked for. Of
   * the owned ones, only `py` keeps its type; the rest become `xq`.
   */
  protected override get type(): jqpy {
    if (!this.line.own().infos[this.info.id]) return jqpy.yl
    return super.type === jqpy.py ? jqpy.py : jqpy.xq
  }

  override init_view_by_type(): void {
    this.side_list.renderer = GearSlotUI
    this.back_ui.add_sm_btn(this.line.explanation)
    super.init_view_by_type()
  }

  /**
   * Keyed by tab type and made by functions, so each widget gets its line on creation. Every tab
   * type used in `look` needs a maker here.
   */
  protected makers() {
    const { line } = this
    return {
      [sj]: () => new WornLevelUI(line),
      [sx]: () => new WornStarUI(line),
      [hl]: () => new JQHLUI(),
      [gz]: () => new GearTiersUI(line),
    }
  }

  protected look(): CultivateLook {
    const { line, type } = this
    const { id, quality, mid } = this.info
    const texts = line.texts()
    const { name = '', talent = 0 } = kind_of(line, id) ?? {}
    // The hero's and the piece's names go into the question, and the request is handed over with
    // it to be sent on consent.
    const take_off = (): void => Tools.ask_first(Tools.format(texts.take_off, hero_name(mid), name), line.take_off(id))
    return {
      title: texts.titles[type] ?? '',
      name,
      note: `${Lang.zizhi} ${talent}`,
      quality,
      top_star: TOP_STAR,
      picture: Tools.get_item_res(line.item, id),
      tabs: [
        { type: sj, txt: Lang.xinwu008 },
        { type: sx, txt: Lang.stary09 },
        ...(line === JQ_FRONT && quality >= HL_FROM ? [{ type: hl, txt: Lang.sbeast07 }] : []),
        ...(quality >= line.slots_from ? [{ type: gz, txt: texts.resonance }] : []),
      ],
      actions:
        type === jqpy.py
          ? [
              { label: Lang.gem043, act: take_off },
              { label: Lang.gem042, act: () => Tools.pop_view(line.views.list, { type: jqeq.gh }) },
            ]
          : [],
    }
  }

  protected override draw(): void {
    super.draw()
    // Slots belong only to a piece opened as `py` that is of sufficient quality. Otherwise the
    // list gets length 0, which also clears slots left from a piece shown before.
    const shown = this.type === jqpy.py && this.info.quality >= this.line.slots_from
    // Places count from 0 and `hole_num` counts open slots: with 1 open, place 0 can hold a piece
    // and the later places are closed.
    this.side_list.data = Array.from({ length: shown ? SLOTS : 0 }, (_, place) =>
      place < this.info.hole_num ? this.open_slot(place) : this.closed_slot(place),
    )
  }

  private open_slot(place: number): GearSlot {
    const { line, info } = this
    const held = slotted_in(line.own(), info.id)[place]
    if (held)
      return {
        type: line.item,
        id: held.id,
        level: held.level,
        star: held.star,
        act: () => line.choose(info.id, held.id),
      }
    // The state of an empty slot depends on what she has within the quality cap, so it is worked
    // out only when nothing is held here.
    const state = empty_slot_state(line.own(), slot_cap(line, info.quality))
    const none = state === jqgz_state.no_choose
    return {
      grayfy: none,
      tishi: state === jqgz_state.can_equiped_directly,
      // With nothing to choose from, the tap gives a message instead of opening an empty chooser.
      // The 0 stands for no piece to replace.
      act: () => (none ? Tools.float(line.texts().no_choice) : line.choose(info.id, 0)),
    }
  }

  /** Only the first one tells its price, and can be opened. */
  private closed_slot(place: number): GearSlot {
    const { line, info } = this
    // Prices count slots from 1, places from 0. With one slot open, place 1 is next and asks for
    // the price of slot 2.
    const price = line.slot_price(place + 1)
    const next = place === info.hole_num
    // A later slot passes both branches and so ignores the tap. For the next one the shortage is
    // tested at the tap, before any request goes out.
    const act = (): void => {
      if (next && shortage(price)) Tools.float(Lang.scfy054)
      else if (next) Tools.cs_data(line.open_slot(info.id))
    }
    const word = next ? Tools.format(line.texts().slot_price, price[0]?.num) : ''
    return { locked: true, word, lacks: next && shortage(price) ? price[0] : undefined, act }
  }
}
