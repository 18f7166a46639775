import type { DisplayNode } from '../display/DisplayNode'
import { create, skinText, spellOut } from './registry'
import type { SkinValue } from './Skin'

/** Any object whose properties are set by name. */
export type Target = Record<string, unknown>

const LAYOUT = 'layout.'

function follow(host: object, path: string): unknown {
  let found: unknown = host
  for (const name of path.split('.')) found = (found as Target | null | undefined)?.[name]
  return found
}

/** The object and its property behind "gap" or "layout.gap". */
export function locate(node: Target, property: string): [Target, string] {
  const inner = property.startsWith(LAYOUT)
  return inner ? [node.layout as Target, property.slice(LAYOUT.length)] : [node, property]
}

/** What the value stands for on this host. */
export function read(host: object, value: SkinValue): unknown {
  if (typeof value !== 'object' || Array.isArray(value)) return value
  if ('text' in value) return skinText(value.text)
  if ('layout' in value) return create(value.layout)
  if (!('bind' in value)) return value
  const [before, path = '', after] = value.bind
  if (value.bind.length === 3 && !before && !after) return follow(host, path)
  return value.bind.map((part, index) => (index % 2 ? (follow(host, part) ?? '') : part)).join('')
}

/** Gives a node made by code the properties of named styles, as `style="..."` does in a layout. */
export function applyStyle<T extends DisplayNode>(node: T, style: string): T {
  for (const [name, value] of Object.entries(spellOut({ style }))) {
    const [target, property] = locate(node as unknown as Target, name)
    target[property] = read(node, value)
  }
  return node
}
