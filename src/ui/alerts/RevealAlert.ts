import { itemtype } from '#core/names/items'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import type { ItemCellData } from '#ui/cells/ItemCellData'
import { quality_of } from '#ui/cells/quality'
import { write_line } from '../text/write_line'
import { CentredRows } from './CentredRows'
import skin from './RevealAlert.skin.xml'
import { RewardRender } from './RewardRender'

/** A thing that was received, as the server or a feature writes it; cells read further fields. */
export type Reward = ItemCellData & { shuliang?: ItemCellData['num']; is_xy?: unknown }

const RINGS = 'huode'
/** The free middle of the rings; they grow so that no spark lies behind a name. */
const WITHIN = 620
const AROUND_CARD = 1.3
const COLUMNS = 5
/** Of a cell with its name. So few things that they have the stage to themselves are shown larger. */
const CELL = { width: 120, height: 178 }
const GAP = 12
const FEW = 3
const LARGER = 1.4
/** ms between two cells; those behind this one turn together with it. */
const APART = 60
const LAST = 15
/** ms in which the card turns; the cells wait for it. */
const TURN = 320
/** What stands above and below the rows, beside the card. */
const AROUND = 326
/** A line of the remark below them, and as much above it. */
const LINE = 32
/** Stages lower than this have a smaller card. */
const LOW = 1180
const SMALLER = 0.72
/** A consort has no quality; her card is that of this one. */
const CONSORT = 5
/** In the card: a person fills it, a thing lies on its rings. */
const PERSON = { x: 14, y: 14, width: 312, height: 442 }
const THING = { x: 45, y: 90, width: 250, height: 250 }

/** The moment in which something becomes the player's: things turn over before rings of light, the rare one as a card. */
export class RevealAlert<P> extends popup(skin)<P> {
  static override readonly S_NAME: string = skin.name
  static override readonly oz_dragon = () => [RINGS]

  override readonly words_at = 200

  private in_rows: readonly Reward[] = []

  override init_view_tongyong(): void {
    const { item_list, card_g, best_g } = this
    item_list.layout = new CentredRows(COLUMNS, CELL.width, GAP, CELL.height)
    item_list.renderer = RewardRender
    card_g.scaleY = this.height < LOW ? SMALLER : 1
    best_g.height *= card_g.scaleY
    const rings = this.oz_dragon(RINGS)
    if (rings) this.rings_g.addChild(rings.play())
  }

  /** `by_hand`: the things in the rows lie face down until `turn` or `turn_all`. */
  protected reveal(things: readonly Reward[], remark?: string, by_hand = false): void {
    const { sco, item_list, best_g } = this
    const best = things.find(({ is_xy }) => is_xy)
    const rest = things.filter((thing) => thing !== best)
    this.in_rows = rest
    this.show_best(best)
    write_line(this.remark_t, remark)
    sco.present = rest.length > 0
    sco.scaleX = sco.scaleY = !best && rest.length <= FEW ? LARGER : 1
    const below = remark ? LINE * (1 + remark.split('\n').length) : 0
    sco.maxHeight = Math.max(CELL.height, this.height - AROUND - below - (best ? best_g.height : CELL.height))
    sco.scrollV = 0
    item_list.data = rest.map(({ shuliang, num = shuliang, ...thing }, index) => ({
      ...thing,
      num,
      chicun: CELL.width,
      after: by_hand ? Infinity : (best ? TURN : 0) + APART * Math.min(index, LAST),
    }))
    const centre = best ? best_g : this.main_g
    const { x, y } = centre.toStage(centre.width / 2, centre.height / 2)
    const scale = best
      ? AROUND_CARD * this.card_g.scaleY
      : Math.max(1, Math.hypot(centre.width, centre.height) / WITHIN)
    Object.assign(this.rings_g, this.ac_g.toLocal(x, y), { scaleX: scale, scaleY: scale })
  }

  protected turn(thing: Reward): void {
    const data = this.item_list.data[this.in_rows.indexOf(thing)]
    this.rows.find((each) => each.data === data)?.turn(0)
  }

  /** Answers whether there was something left to turn. */
  protected turn_all(): boolean {
    const { card_g } = this
    for (const data of this.item_list.data as { after: number }[]) data.after = -1
    const waiting = this.rows.filter(({ visible, cell }) => visible && cell.scaleX < 1)
    const turning = this.best_g.present && card_g.scaleX < card_g.scaleY
    for (const each of waiting) each.show()
    this.oz_remove_tween(card_g)
    card_g.scaleX = card_g.scaleY
    return turning || waiting.length > 0
  }

  private get rows(): RewardRender[] {
    return this.item_list.children.filter((each) => each instanceof RewardRender) as RewardRender[]
  }

  private show_best(best?: Reward): void {
    const { best_g, best_p, card_g } = this
    best_g.present = !!best
    if (!best) return
    const { type = itemtype.ITEM, id = 0, num, shuliang = num } = best
    const person = [itemtype.HERO, itemtype.YUANFEN].includes(Number(type))
    const quality = Number(type) === itemtype.YUANFEN ? CONSORT : quality_of(type, id)
    this.ground_p.source = `prize-${quality}_png`
    this.frame_p.source = `prize-frame-${quality}_png`
    best_p.source = person ? Tools.get_mn_res(Number(id), 'dh') : Tools.get_item_res(type, id)
    best_p.fit = person ? 'cover' : 'fill'
    Object.assign(best_p, person ? PERSON : THING)
    this.best_t.text = Tools.get_item_name(type, id) + (Number(shuliang) > 1 ? ` ×${amount_text(shuliang)}` : '')
    this.oz_remove_tween(card_g)
    card_g.scaleX = 0
    this.oz_tween(card_g).to({ scaleX: card_g.scaleY }, TURN)
  }
}
