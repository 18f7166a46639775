import { chance } from '#core/chance'
import { views } from '#core/views/registry'
import { ViewTool } from '#core/views/ViewTool'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { Label } from '#engine/text/Label'

const STAGE = 720

/** What belongs to a kind of component. */
interface Settings {
  /** Grid of a picture whose middle stretches. */
  scale9?: [x: number, y: number, width: number, height: number]
  /** A group fills the screen, and turns around its middle. */
  fixXy?: boolean
  mask?: [x: number, y: number, width: number, height: number]
  /** Name of an animation, in how many sheets, what plays, and a picture in one of its slots. */
  armName?: string
  aniCount?: number
  aniName?: string
  noPlay?: boolean
  armSlot?: { name: string; src: string }
  zIndex?: number
}

/** A display object of a page. */
export interface GuideAniComponent {
  ctype: string
  /** Its name, and for a "class" the widget. */
  cid: string
  cparam?: Readonly<Record<string, unknown>>
  sparam?: Settings
  /** What a group holds. */
  subObj?: readonly GuideAniComponent[]
}

/** Properties that a page may set. */
const FIELDS: ReadonlySet<string> = new Set([
  ...['x', 'y', 'width', 'height', 'left', 'right', 'top', 'bottom', 'horizontalCenter', 'verticalCenter'],
  ...['anchorX', 'anchorY', 'scaleX', 'scaleY', 'rotation', 'alpha', 'visible', 'source', 'fit', 'touchEnabled'],
  ...['text', 'textColor', 'size', 'bold', 'italic', 'fontFamily', 'textAlign', 'verticalAlign', 'lineSpacing'],
  ...['letterSpacing', 'stroke', 'strokeColor'],
])

const known = (fields: GuideAniComponent['cparam'] = {}): object =>
  Object.fromEntries(Object.entries(fields).filter(([name, value]) => FIELDS.has(name) && value !== undefined))

/** Fills the screen and turns around its middle. */
export const screen_place = (height: number): object => ({
  width: STAGE,
  height,
  anchorX: STAGE / 2,
  anchorY: height / 2,
  x: STAGE / 2,
  y: height / 2,
})

/** Seven star dots at random places, which show their numbers one after the other. */
const DOTS = 7
const DOT = 'xmddian'
const PLACE = { x: 180, y: 240, width: 360, height: 760 }

/** Builds the pages of the guide's animations. */
class Parser {
  private view: DisplayNode = new Group()
  private built = new Map<string, GuideAniComponent>()
  private done = (): void => {}
  private count = 1

  /** Fills the view; `done` is called for each component that is placed. Answers them by name. */
  preLoad(
    list: readonly GuideAniComponent[],
    view: DisplayNode,
    done: () => void = () => {},
  ): ReadonlyMap<string, GuideAniComponent> {
    this.view = view
    this.done = done
    this.built = new Map()
    this.count = 1
    for (const each of list) this.build(each, view)
    return this.built
  }

  private build(component: GuideAniComponent, parent: DisplayNode): void {
    const { ctype, cid } = component
    const make = this.makers[ctype]
    if (!make) throw new Error(` unknown  guideconfig type ${ctype}`)
    this.built.set(cid, component)
    const node = make(component)
    // Groups lie on the page itself, wherever they are listed.
    if (node) this.place(node, component, ctype === 'group' ? this.view : parent)
    if (ctype === 'group' && node) for (const each of component.subObj ?? []) this.build(each, node)
  }

  private place(node: DisplayNode, { cid, cparam, sparam }: GuideAniComponent, parent: DisplayNode): void {
    Object.assign(node, known(cparam), { name: cid })
    parent.addChildAt(node, (sparam?.zIndex ?? 0) * this.count || this.count++)
    this.done()
  }

  private readonly makers: Readonly<Record<string, (component: GuideAniComponent) => DisplayNode | null>> = {
    txt: () => Object.assign(new Label(), { size: 30 }),
    bg: (component) => this.picture(component),
    image: (component) => this.picture(component),
    avatar: () => null,
    group: ({ sparam: { fixXy, mask } = {} }) => this.group(fixXy, mask),
    dragon: ({ sparam = {} }) => this.animation(sparam),
    class: ({ cid }) => this.widget(cid),
    xmdd: (component) => this.star_dots(component),
  }

  private picture({ sparam }: GuideAniComponent): Picture {
    return Object.assign(new Picture(), { scale9Grid: sparam?.scale9 ?? null })
  }

  private group(fills = false, mask?: Settings['mask']): Group {
    const group = Object.assign(new Group(), fills && screen_place(this.view.height))
    if (mask) group.clip = { x: mask[0], y: mask[1], width: mask[2], height: mask[3] }
    return group
  }

  private animation({ armName = '', armSlot, noPlay, aniName }: Settings): DisplayNode | null {
    const figure = ViewTool.get_dragon(null, { name: armName })
    if (armSlot) figure?.fill(armSlot.name, new Picture(armSlot.src))
    return (noPlay ? figure : figure?.play(aniName)) ?? null
  }

  private widget(name: string): DisplayNode | null {
    const Made = views.get(name)
    return Made ? new Made() : null
  }

  private star_dots({ cid }: GuideAniComponent): null {
    const field = Object.assign(new Group(), { name: cid, left: 0, right: 0, top: 0, bottom: 0 })
    const numbers = Array.from({ length: DOTS }, (_, number) => number)
    while (numbers.length) {
      const [number = 0] = numbers.splice(chance.below(numbers.length), 1)
      const dot = ViewTool.get_dragon(null, { name: DOT })
      if (!dot) continue
      for (const slot of [1, 2, 3]) dot.choose(`var_slot${slot}`, number)
      const place = { x: PLACE.x + chance.below(PLACE.width), y: PLACE.y + chance.below(PLACE.height) }
      field.addChild(Object.assign(dot, place, { alpha: 0, name: `dot${number}` }))
    }
    this.view.addChild(field)
    this.done()
    return null
  }
}

export const GuideNewAniParser = new Parser()
