import type { DisplayNode } from '../display/DisplayNode'
import type { Skin, SkinValues } from './Skin'

type Class<T> = new () => T
export type SkinClasses = { readonly [name: string]: Class<object> }

const classes = new Map<string, Class<object>>()
const waiting: (() => SkinClasses)[] = []
const skins = new Map<string, Skin>()
const replacements = new Map<string, Skin>()
const styles = new Map<string, SkinValues>()
/** A layout is built over and over. */
let spelledOut = new WeakMap<SkinValues, SkinValues>()
let texts = (key: string): string => key

/**
 * Called by every compiled layout: makes it known by name, with the components it needs.
 * Those are asked for when the first of them is built, since a component's file may itself need this layout.
 */
export function defineSkin<T extends Skin>(skin: T, needed: () => SkinClasses): T {
  waiting.push(needed)
  skins.set(skin.name, skin)
  return skin
}

/** Named sets of properties: `style="title"`. */
export function defineStyles(named: { readonly [name: string]: SkinValues }): void {
  for (const name in named) if (named[name]) styles.set(name, named[name])
  spelledOut = new WeakMap()
}

/** Properties with the named styles spelled out; what stands beside a style wins over it. */
export function spellOut(values: SkinValues): SkinValues {
  const known = values.style === undefined ? values : spelledOut.get(values)
  if (known) return known
  const { style, ...own } = values
  const all = Object.assign(
    {},
    ...String(style)
      .split(' ')
      .map((name) => spellOut(findStyle(name))),
    own,
  )
  spelledOut.set(values, all)
  return all
}

/** A list of skins from the host page, plain data: each wins over the built-in one of its name, as long as it can be built. */
export function replaceSkins(given: unknown): void {
  for (const skin of Array.isArray(given) ? given : [])
    if (typeof skin?.name === 'string') replacements.set(skin.name, skin)
}

/** How `text="$key"` finds its text. Answers how it did before. */
export function setSkinTexts(find: typeof texts): typeof texts {
  const before = texts
  texts = find
  return before
}

/** For the development server: from now on these classes are built in place of those of the same names. */
export function replaceClasses(changed: SkinClasses): void {
  waiting.push(() => changed)
}

export const findSkin = (name: string): Skin | undefined => skins.get(name)
export const findReplacement = (name: string): Skin | undefined => replacements.get(name)
export const skinText = (key: string): string => texts(key)

function findStyle(name: string): SkinValues {
  const style = styles.get(name)
  if (!style) throw new Error(`There is no style "${name}"`)
  return style
}

export function create(type: string): object {
  for (const needed of waiting.splice(0)) for (const [name, one] of Object.entries(needed())) classes.set(name, one)
  const known = classes.get(type)
  if (!known) throw new Error(`There is no component "${type}"`)
  return new known()
}

export const createNode = (type: string): DisplayNode => create(type) as DisplayNode
