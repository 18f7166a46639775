import type { DisplayNode } from '../display/DisplayNode'
import { createNode, spellOut } from './registry'
import type { Skin, SkinNode, SkinParts, SkinValue, SkinValues } from './Skin'
import { locate, read, type Target } from './values'

/** What a property held before the skin changed it. */
interface Kept {
  readonly target: Target
  readonly property: string
  value: unknown
}

interface Setting {
  readonly target: Target
  readonly property: string
  readonly value: SkinValue
}

const isBound = (value: SkinValue) => typeof value === 'object' && 'bind' in value

/** What was given, where a property reads what the layout made of it. */
const GIVEN: Record<string, string> = { width: 'explicitWidth', height: 'explicitHeight', x: 'ownX', y: 'ownY' }
const keep = (target: Target, property: string): Kept => ({
  target,
  property,
  value: target[GIVEN[property] ?? property],
})

function giveBack(kept: Kept[]): void {
  for (const { target, property, value } of kept.reverse()) target[property] = value
}

/** A size that the host was given wins over that of its skin. */
function ownValues(host: DisplayNode, { width, height, ...set }: SkinValues): SkinValues {
  const wide = width !== undefined && Number.isNaN(host.explicitWidth)
  const high = height !== undefined && Number.isNaN(host.explicitHeight)
  return { ...set, ...(wide && { width }), ...(high && { height }) }
}

/** A skin on its host: the parts, their bindings and the chosen state. */
export class BuiltSkin {
  readonly parts: SkinParts = {}
  private readonly top: DisplayNode[]
  /** The host without its skin. */
  private readonly bare: Kept[] = []
  private readonly bound: Setting[] = []
  /** What the shown state hides, to be given back. */
  private before: Kept[] = []
  private shown: Setting[] = []

  constructor(
    private readonly host: DisplayNode,
    private readonly skin: Skin,
  ) {
    this.top = (skin.children ?? []).map((node) => this.make(node))
    this.apply(host, ownValues(host, spellOut(skin.set ?? {})), this.bare)
    Object.assign(host, this.parts)
  }

  /** Shows the parts, behind what the host already holds; widgets among them build themselves within this call. */
  attach(): void {
    this.top.forEach((node, index) => {
      this.host.addChildAt(node, index)
    })
  }

  /** Takes everything off the host again, so that it can wear another skin. */
  remove(): void {
    this.setState('')
    giveBack(this.bare)
    for (const node of this.top) node.parent?.removeChild(node)
    for (const id in this.parts) delete (this.host as unknown as Target)[id]
  }

  hasState(name: string): boolean {
    return !!this.skin.states?.[name]
  }

  /** Unknown states are the skin as it stands. */
  setState(name: string): void {
    giveBack(this.before)
    this.before = []
    this.shown = []
    for (const { target, set } of this.skin.states?.[name] ?? []) {
      const node = (target ? this.parts[target] : this.host) as unknown as Target
      for (const [name, value] of Object.entries(spellOut(set))) {
        const [target, property] = locate(node, name)
        this.before.push(keep(target, property))
        this.shown.push({ target, property, value })
        target[property] = read(this.host, value)
      }
    }
  }

  /** Reads the host's fields again, for its data has changed. */
  refresh(): void {
    for (const one of this.bound) {
      const value = read(this.host, one.value)
      const hidden = this.before.find((other) => other.target === one.target && other.property === one.property)
      if (hidden) hidden.value = value
      else one.target[one.property] = value
    }
    for (const one of this.shown) if (isBound(one.value)) one.target[one.property] = read(this.host, one.value)
  }

  private make({ type, id, set, children }: SkinNode): DisplayNode {
    const node = createNode(type)
    if (id) this.name(node, id)
    this.apply(node, set)
    for (const child of children ?? []) node.addChild(this.make(child))
    return node
  }

  private name(node: DisplayNode, id: string): void {
    if (id in this.host) throw new Error(`Skin ${this.skin.name}: its part "${id}" would hide a member of that name`)
    if (id in this.parts) throw new Error(`Skin ${this.skin.name}: two parts are called "${id}"`)
    node.name = id
    this.parts[id] = node
  }

  private apply(node: DisplayNode, set: SkinValues = {}, before?: Kept[]): void {
    // All parts of all views pass here: for speed, no list is made of their values.
    const values = spellOut(set)
    for (const name in values) {
      const value = values[name] as SkinValue
      const [target, property] = locate(node as unknown as Target, name)
      before?.push(keep(target, property))
      if (isBound(value)) this.bound.push({ target, property, value })
      target[property] = read(this.host, value)
    }
  }
}

/** Builds the parts of a skin as members of `host`, under their ids. They show once attached. */
export const buildSkin = (host: DisplayNode, skin: Skin): BuiltSkin => new BuiltSkin(host, skin)
