import type { DisplayNode } from '../display/DisplayNode'
import { create, createNode, findStyle, skinText } from './registry'
import type { Skin, SkinNode, SkinParts, SkinValue, SkinValues } from './Skin'

/** Any object whose properties are set by name. */
type Target = Record<string, unknown>

interface Setting {
  readonly target: Target
  readonly property: string
  readonly value: SkinValue
}

const isBound = (value: SkinValue) => typeof value === 'object' && 'bind' in value

function follow(host: object, path: string): unknown {
  let found: unknown = host
  for (const name of path.split('.')) found = (found as Target | null | undefined)?.[name]
  return found
}

function read(host: object, value: SkinValue): unknown {
  if (typeof value !== 'object' || Array.isArray(value)) return value
  if ('text' in value) return skinText(value.text)
  if ('layout' in value) return Object.assign(create(value.layout), value.set)
  if (!('bind' in value)) return value
  const [before, path = '', after] = value.bind
  if (value.bind.length === 3 && !before && !after) return follow(host, path)
  return value.bind.map((part, index) => (index % 2 ? (follow(host, part) ?? '') : part)).join('')
}

/** Properties with the named styles spelled out; what stands beside a style wins over it. */
function spellOut({ style, ...own }: SkinValues): SkinValues {
  const styles = typeof style === 'string' ? style.split(' ').map((name) => spellOut(findStyle(name))) : []
  return Object.assign({}, ...styles, own)
}

/** A size that was never given must not be fixed by giving it back. */
const current = (target: Target, property: string): unknown =>
  target[property === 'width' ? 'explicitWidth' : property === 'height' ? 'explicitHeight' : property]

/** A skin on its host: the parts, their bindings and the chosen state. */
export class BuiltSkin {
  readonly parts: SkinParts = {}
  private readonly top: DisplayNode[]
  private readonly bound: Setting[] = []
  private before: { target: Target; property: string; value: unknown }[] = []
  private shown: Setting[] = []

  constructor(
    private readonly host: DisplayNode,
    private readonly skin: Skin,
  ) {
    this.top = (skin.children ?? []).map((node) => this.make(node))
    this.apply(host, skin.set)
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
    for (const node of this.top) node.parent?.removeChild(node)
    for (const id in this.parts) delete (this.host as unknown as Target)[id]
  }

  /** Unknown states are the skin as it stands. */
  setState(name: string): void {
    for (const { target, property, value } of this.before.reverse()) target[property] = value
    this.before = []
    this.shown = []
    for (const { target, set } of this.skin.states?.[name] ?? []) {
      const node = (target ? this.parts[target] : this.host) as unknown as Target
      for (const [property, value] of Object.entries(spellOut(set))) {
        this.before.push({ target: node, property, value: current(node, property) })
        this.shown.push({ target: node, property, value })
        node[property] = read(this.host, value)
      }
    }
  }

  /** Reads the host's fields again, for its data has changed. */
  refresh(): void {
    const changed = (one: Setting) =>
      this.shown.findLast((other) => other.target === one.target && other.property === one.property)
    for (const one of this.bound) {
      const value = read(this.host, one.value)
      const kept =
        changed(one) && this.before.find((other) => other.target === one.target && other.property === one.property)
      if (kept) kept.value = value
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

  private apply(node: DisplayNode, set: SkinValues = {}): void {
    const target = node as unknown as Target
    for (const [property, value] of Object.entries(spellOut(set))) {
      if (isBound(value)) this.bound.push({ target, property, value })
      target[property] = read(this.host, value)
    }
  }
}

/** Gives a node made by code the properties of named styles, as `style="..."` does in a layout. */
export function applyStyle<T extends DisplayNode>(node: T, style: string): T {
  for (const [property, value] of Object.entries(spellOut({ style })))
    (node as unknown as Target)[property] = read(node, value)
  return node
}

/** Builds the parts of a skin as members of `host`, under their ids. They show once attached. */
export const buildSkin = (host: DisplayNode, skin: Skin): BuiltSkin => new BuiltSkin(host, skin)
