import { itemtype } from '#core/names/items'
import type { Cell } from '#core/tables/rows/cells'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import type { Rectangle } from '#engine/display/layout'
import { Button } from '#engine/kit/Button'
import { HorizontalLayout } from '#engine/kit/layouts/HorizontalLayout'
import { Picture } from '#engine/pictures/Picture'
import { resources } from '#engine/pictures/resources'
import { Label } from '#engine/text/Label'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { styled } from '#ui/theme/styled'
import { oz_grayfy } from './grey'
import { picture_key } from './picture_key'
import { type Placement, place } from './place'
import { find_dot, set_tishi } from './red_dot'

/** A font's name, a size, or properties of the label. */
type CaptionStyle = string | number | ({ fnt: string } | Partial<Label>)

/** A size for the face, or a caption with its look. */
type OnFace = string | { width?: number; height?: number } | ({ text: string } & Partial<Label>)

export interface Cost {
  id: Cell
  type?: itemtype
  /** How many it takes. */
  xh: number
}

const CENTRE = { horizontalCenter: 0, verticalCenter: 0 }
/** How words look where the skin says nothing: on a button, and on any other picture. */
const ON_BUTTON = {
  fontFamily: 'title',
  bold: true,
  size: 26,
  textColor: colors.ivory,
  stroke: 0,
  strokeColor: colors.ink,
  verticalCenter: -4,
}
const ON_PICTURE = { ...ON_BUTTON, fontFamily: 'body', stroke: 2.5, verticalCenter: 0 }
const FILLED = { left: 0, right: 0, top: 0, bottom: 0 }
/** The cost stands this far above the button. */
const ABOVE = 4
const COIN = 48

/**
 * A face, a caption or a picture on it, a red dot, a price. All operations may be called before it is shown; captions and
 * pictures read back exactly as they were given.
 */
export class GameButton extends Button {
  declare face_p?: Picture
  declare label_t?: Label
  /** Key of the face; nothing while it is the skin's own. */
  b_res: string | undefined
  private face: { width?: number; height?: number; grid?: Picture['scale9Grid'] } = {}
  private caption_style: Partial<Label> = {}
  private dot_place: Placement | undefined
  /** Stands in for the label of a skin that has none. */
  private own_label: Label | null = null
  private over: Picture | null = null
  private cost: Group | null = null
  private too_dear = false

  get res_name(): string {
    return this.b_res ?? ''
  }

  get bp_name(): string {
    return super.label
  }

  /** The face, and what stands on it: a picture, or words with their look. A record without words is the size of the face. */
  set_ssres(face: string, on?: OnFace | null, grid: Picture['scale9Grid'] = null): void {
    this.b_res = face
    this.face = { grid }
    if (typeof on === 'string') this.set_over(on)
    else if (on && 'text' in on) this.set_bpres(on.text, on)
    else if (on) Object.assign(this.face, on)
    this.draw_face()
  }

  set_bpres(caption: string | number, style?: CaptionStyle): void {
    super.label = String(caption ?? '')
    if (style !== undefined) this.caption_style = read_style(style)
    this.draw_caption()
  }

  /** A flag, or the picture to show as the red dot. */
  set_tsres(on: unknown, placement?: Placement): void {
    if (placement) this.dot_place = placement
    set_tishi(this, on, this.dot_place)
  }

  set tishi(on: unknown) {
    this.set_tsres(on)
  }

  /** Where the red dot is to stand. */
  set pos_ts(placement: Placement) {
    const dot = find_dot(this)
    this.dot_place = placement
    if (dot) place(dot, placement)
  }

  /** The red dot, made hidden when there is none and it is wanted. */
  get_ts_p(make = false): Picture | null {
    if (make && !find_dot(this)) {
      this.set_tsres(true)
      this.set_tsres(false)
    }
    return find_dot(this)
  }

  /** Without a rectangle: as it stands now. */
  set_hit_rect(rect: Rectangle = { x: 0, y: 0, width: this.width, height: this.height }): void {
    this.hitArea = rect
  }

  add_group(child: DisplayNode, placement: Placement = {}): void {
    place(child, placement)
    this.addChild(child)
  }

  set_btn({ res, scal, txt }: { res?: string; scal?: number; txt?: string | number }): void {
    if (res) this.set_ssres(res)
    if (scal) place(this, { scale: scal })
    if (txt !== undefined) this.set_bpres(txt)
  }

  /** What a tap costs, above the button; when the player has less it is red and the button dimmed. Nothing takes it away. */
  set_cost(cost?: Cost | null): void {
    if (this.cost) this.cost.visible = !!cost
    const { id = 0, type = itemtype.ITEM, xh = 0 } = cost ?? {}
    this.price = cost ? { coin: `${type} ${id}`, num: xh } : undefined
    this.too_dear = !!cost && Tools.get_item_num(id, type) < xh
    this.showReadiness()
    if (!cost) return
    this.cost ??= this.make_price_tag()
    const [coin, amount] = this.cost.children as [Picture, Label]
    coin.source = Tools.get_item_res(type, id)
    amount.text = amount_text(xh)
    amount.textColor = this.too_dear ? colors.rose : colors.ivory
  }

  protected override get looksReady(): boolean {
    return super.looksReady && !this.too_dear
  }

  protected override showReadiness(): void {
    super.showReadiness()
    this.draw_face()
  }

  protected override onSkin(): void {
    super.onSkin()
    this.draw_face()
    this.draw_caption()
  }

  /** What can be stretched fills the button; any other picture keeps its size, and the button is no smaller. */
  private draw_face(): void {
    const { face_p, b_res, face } = this
    if (!face_p || b_res === undefined) return
    const key = picture_key(b_res)
    const { grid = null, width, height } = face
    const size = { ...resources.size(key), ...face }
    const stretched = this.stretches
    face_p.source = key
    face_p.scale9Grid = grid
    face_p.width = width
    face_p.height = height
    place(face_p, stretched ? FILLED : CENTRE)
    if (!stretched || face.width) this.minWidth = size.width ?? 0
    if (!stretched || face.height) this.minHeight = size.height ?? 0
    oz_grayfy(face_p, this.looksReady)
  }

  private get stretches(): boolean {
    return !!this.face.grid || !!resources.find(picture_key(this.res_name))?.grid
  }

  private draw_caption(): void {
    if (this.label_t) Object.assign(this.label_t, this.caption_style)
    else if (this.hasSkin && (this.own_label || this.bp_name)) this.draw_own_label()
  }

  private draw_own_label(): void {
    this.own_label ??= this.add_below_dot(new Label())
    const look = this.stretches ? ON_BUTTON : ON_PICTURE
    const text = this.bp_name
    Object.assign(this.own_label, { horizontalCenter: 0, width: Number.NaN }, look, this.caption_style, { text })
  }

  private add_below_dot<T extends DisplayNode>(child: T): T {
    return this.addChildAt(child, find_dot(this)?.zIndex ?? this.numChildren)
  }

  /** It may be wider than the button, which does not grow with it. */
  private make_price_tag(): Group {
    const place_above = this.addChild(Object.assign(new Group(), { width: 0, horizontalCenter: 0, top: -COIN - ABOVE }))
    const tag = place_above.addChild(Object.assign(new Group(), { horizontalCenter: 0 }))
    tag.layout = Object.assign(new HorizontalLayout(), { gap: 6, verticalAlign: 'middle' })
    tag.addChild(Object.assign(new Picture(), { width: COIN, height: COIN }))
    tag.addChild(Object.assign(styled(new Label(), 'count'), { size: 26 }))
    return tag
  }

  private set_over(key: string): void {
    this.over ??= this.add_below_dot(new Picture())
    this.over.source = picture_key(key)
    place(this.over, { horizontalCenter: 0, verticalCenter: -2 })
  }
}

function read_style(style: CaptionStyle): Partial<Label> {
  if (typeof style === 'number') return { size: style }
  if (typeof style === 'string') return { font: style }
  return 'fnt' in style ? { font: style.fnt } : style
}
