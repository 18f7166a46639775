/*
 * Lets the player choose how many of each spare treasure to dissolve, shows the dust this yields
 * and asks before the request goes out. The slider edits the count of the selected stack, and a
 * tap on a cell selects another. Counts are kept by id apart from the stock, and are cut down to
 * it when they are summed or sent. The owner calls clear once a dissolving has gone through, then
 * fresh_pop to redraw.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TreasureCell } from '#hero/common/ZhenBaoRender'
import { dust_in } from '#hero/state/gems/refining'
import { is_tq_stone, type TreasureRecord } from '#hero/state/gems/treasure'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './DissolveUI.skin.xml'
import { ZhenBaoNumRender } from './ZhenBaoNumRender'

const SHORT = 1e5

/**
 * Best quality first, then the higher refine level. The id settles ties, so that the cells keep
 * their places between redraws.
 */
const by_worth = (a: TreasureRecord, b: TreasureRecord): number =>
  b.quality - a.quality || b.refine_level - a.refine_level || b.id - a.id

/** Spare treasures become dust. One of the stack that is being refined is kept. */
export class DissolveUI extends widget(skin) {
  private refined: TreasureRecord | undefined
  /**
   * Counts by treasure id. They outlive a redraw and may exceed a stack that has since shrunk,
   * which is why totals and requests read chosen and not this.
   */
  private gem_choosen: Readonly<Record<number, number>> = {}
  private selected = 0

  override pre_init(): void {
    this.paged.list.renderer = ZhenBaoNumRender
    this.slider.set_res({ max: 0 }, this.choose, this)
    // Clearing alone draws nothing; fresh_pop puts the slider back to 0 and redraws the cells.
    this.oz_evter(this.reselect_b, 'touchTap', () => {
      this.clear()
      this.fresh_pop(this.refined)
    })
    this.oz_evter(this.qrrj_b, 'touchTap', () => this.confirm())
  }

  clear(): void {
    this.gem_choosen = {}
  }

  /**
   * Keeps the selection if its id is still on offer, else takes the first stack. With nothing on
   * offer the selection is 0, the controls for choosing are hidden and the slider's range is 0.
   */
  fresh_pop(refined?: TreasureRecord): void {
    this.refined = refined
    const { offered } = this
    const treasure = offered.find(({ id }) => id === this.selected) ?? offered[0]
    this.selected = treasure?.id ?? 0
    this.choice_g.visible = !!treasure
    this.name_t.text = treasure ? treasure_name(treasure) : ''
    this.slider.set_range({ max: treasure?.num ?? 0, value: this.gem_choosen[this.selected] ?? 0 })
    this.draw()
  }

  /**
   * The stack being refined is known by identity, so the test has to read the original and not the
   * copy. A stack of 3 is offered as 2, and a single one drops out. As every read makes new
   * copies, the rest of the class compares ids.
   */
  private get offered(): TreasureRecord[] {
    return retrv('HeroProxy')
      .get_zhenbao_by_attr(0)
      .map((each) => ({ ...each, num: each.num - Number(each === this.refined) }))
      .filter(({ num, type }) => num > 0 && !is_tq_stone(type))
      .sort(by_worth)
  }

  /** What is chosen, as far as she still has it. */
  private get chosen(): { treasure: TreasureRecord; use: number }[] {
    return this.offered
      .map((treasure) => ({ treasure, use: Math.min(treasure.num, this.gem_choosen[treasure.id] ?? 0) }))
      .filter(({ use }) => use)
  }

  private choose(use: number): void {
    this.gem_choosen = { ...this.gem_choosen, [this.selected]: use }
    this.draw()
  }

  private draw(): void {
    this.paged.set_data(
      this.offered.map(
        (treasure): TreasureCell => ({
          treasure,
          use: this.gem_choosen[treasure.id] ?? 0,
          chosen: treasure.id === this.selected,
          tapped: () => {
            // The whole panel is refreshed and not just the cells, as the name and the slider's
            // range belong to the selected stack.
            this.selected = treasure.id
            this.fresh_pop(this.refined)
          },
        }),
      ),
    )
    // Multiplies each chosen count by what read gives for one treasure. With 3 of one stack and 2
    // of another, reading 1 gives 5 pieces, while dust_in weighs each by its own dust.
    const total = (read: (treasure: TreasureRecord) => number): string =>
      amount_text(
        this.chosen.reduce((all, { treasure, use }) => all + use * read(treasure), 0),
        SHORT,
      )
    this.num2_t.text = total(() => 1)
    this.num3_t.text = total(dust_in)
  }

  private confirm(): void {
    const { chosen } = this
    if (!chosen.length) {
      Tools.float(Lang.gemxq039)
      return
    }
    // An object of id to count as text: 3 of id 17 and 1 of id 20 become {"17":3,"20":1}.
    const equip_data = JSON.stringify(Object.fromEntries(chosen.map(({ treasure, use }) => [treasure.id, use])))
    Tools.pop_view('TextScroAlert', {
      title: Lang.zhenbaojl29,
      param: chosen.map(({ treasure, use }) => `${treasure_name(treasure)}*${use}`),
      request: { t: OZ_NETS.CS_BAOCHEN_FJ, equip_data },
    })
  }
}

const treasure_name = ({ name, refine_level }: TreasureRecord): string =>
  name + (refine_level ? `+${refine_level}` : '')
