import { basename, dirname, relative } from 'node:path'
import type { Skin, SkinChange, SkinNode, SkinValue } from '../../src/engine/skin/Skin'
import { objection } from '../layers'
import type { Classes } from './classes'
import type { Content } from './content'
import { meant } from './nearest'
import { expand } from './pieces'
import { entries, type Theme } from './theme'
import { convert } from './values'
import { type Attribute, type Element, Fault, type Place, parse, type Source } from './xml'

/** What layouts may name. */
export interface Names extends Theme {
  /** The source folder. */
  readonly src: string
  readonly classes: Classes
  readonly content: Content
  /** Files of the layouts that other layouts can name. */
  readonly files: ReadonlyMap<string, string>
}

export interface Compiled {
  readonly skin: Skin
  /** The component of each part. */
  readonly parts: ReadonlyMap<string, string>
  /** The classes that must be loaded to build it. */
  readonly needs: ReadonlySet<string>
  /** And the files that define skins it names. */
  readonly skins: ReadonlySet<string>
  /** The files it is made of: its own and those of its pieces. */
  readonly sources: ReadonlySet<string>
  readonly faults: readonly Fault[]
}

export type Values = Record<string, SkinValue>

/** Attributes that are no properties. */
const OWN = new Set(['id', 'target', 'layout'])

/** Skins and styles go by their names; what wears them does not take the name over. */
const nameless = (element: Element): Element => ({
  ...element,
  attributes: new Map([...element.attributes].filter(([name]) => name !== 'name')),
})

/** Defines everything the theme names. */
const THEME = 'src/ui/theme/theme.ts'

class Compiler {
  readonly parts = new Map<string, string>()
  private readonly layouts = new Map<string, string>()
  readonly needs = new Set<string>()
  readonly skins = new Set<string>()
  readonly sources = new Set<string>()
  readonly faults: Fault[] = []

  /** `file` holds the layout, `host` is the class that wears it. */
  constructor(
    private readonly names: Names,
    private readonly file: string,
    private readonly host = 'Component',
  ) {}

  /** A mistake in a piece may be that of the layout that uses it. */
  private fault(message: string, place: Place): void {
    this.faults.push(new Fault(place.source.file === this.file ? message : `${message} (for ${this.file})`, place))
  }

  /** What a layout names, it imports. `target` is a path below src/. */
  private imports(name: string, target: string, place: Place): void {
    const why = objection(this.below(this.file), target)
    if (why) this.fault(`${name} stands in ${dirname(target)}. ${why}`, place)
  }

  private below(file: string): string {
    return relative(this.names.src, file).replaceAll('\\', '/')
  }

  skin(root: Element, name: string): Skin {
    if (root.name !== 'skin') this.fault(`a layout begins with <skin>, not <${root.name}>`, root)
    const given = root.attributes.get('name')
    if (given && given.value !== name) this.fault(`the skin is called "${name}", like its file`, given)
    const children = root.children.filter((child) => child.name !== 'state').flatMap((child) => this.node(child))
    const states = root.children.filter((child) => child.name === 'state').map((child) => this.state(child))
    return {
      name,
      ...this.set(nameless(root), this.host, this.layout(root, this.host)),
      ...(children.length && { children }),
      ...(states.length && { states: Object.fromEntries(states) }),
    }
  }

  private node(element: Element): SkinNode[] {
    const { classes, pieces } = this.names
    const type = element.name
    this.sources.add(element.source.file)
    const known = classes.get(type)
    if (!known) {
      this.fault(`there is no <${type}>${meant(type, [...classes.names(), ...pieces.keys()])}`, element)
      return []
    }
    this.imports(type, known.path, element)
    this.needs.add(type)
    const id = this.id(element, type)
    const layout = this.layout(element, type)
    this.layouts.set(id, layout)
    const set = this.set(element, type, layout)
    const children = element.children.flatMap((child) => this.node(child))
    return [{ type, ...(id && { id }), ...set, ...(children.length && { children }) }]
  }

  private id(element: Element, type: string): string {
    const id = element.attributes.get('id')
    if (!id?.value) return ''
    if (!/^[A-Za-z_]\w*$/.test(id.value)) this.fault(`"${id.value}" cannot be the name of a member`, id)
    else if (this.parts.has(id.value)) this.fault(`two parts are called "${id.value}"`, id)
    else if (this.names.classes.hasMember(this.host, id.value))
      this.fault(`a part called "${id.value}" would hide a member of ${this.host}`, id)
    this.parts.set(id.value, type)
    return id.value
  }

  private state(element: Element): [string, SkinChange[]] {
    const name = element.attributes.get('name')?.value ?? ''
    if (!name) this.fault('a state has a name', element)
    const changes = element.children.map((child): SkinChange => {
      if (child.name !== 'set') this.fault(`a state holds <set>, not <${child.name}>`, child)
      const target = child.attributes.get('target')
      const type = target ? this.parts.get(target.value) : this.host
      if (target && !type)
        this.fault(`there is no part "${target.value}"${meant(target.value, this.parts.keys())}`, target)
      const layout = target ? (this.layouts.get(target.value) ?? '') : ''
      return { ...(target && { target: target.value }), set: {}, ...(type && this.set(child, type, layout)) }
    })
    return [name, changes]
  }

  /** The element's attributes as properties of a component, or of the layout that arranges its children. */
  set(element: Element, type: string, layout: string): { set?: Values } {
    const known = this.names.classes.properties(type)
    const inner = this.names.classes.properties(layout)
    const set: Values = element.attributes.has('layout') ? { layout: { layout } } : {}
    for (const [property, attribute] of element.attributes) {
      if (OWN.has(property)) continue
      if (property === 'style') set.style = this.style(attribute, type)
      else if (known.has(property)) this.value(set, property, attribute, known.get(property) ?? '')
      else if (inner.has(property)) this.value(set, `layout.${property}`, attribute, inner.get(property) ?? '')
      else
        this.fault(
          `${type} has no property "${property}"${meant(property, [...known.keys(), ...inner.keys()])}`,
          attribute,
        )
    }
    return Object.keys(set).length ? { set } : {}
  }

  /** `layout="vertical"` is the class VerticalLayout. Some components come with a layout. */
  private layout({ attributes }: Element, type: string): string {
    const given = attributes.get('layout')
    if (!given) return this.names.classes.layout(type)
    const name = `${given.value.charAt(0).toUpperCase()}${given.value.slice(1)}Layout`
    const known = this.names.classes.get(name)
    if (known) this.imports(name, known.path, given)
    else this.fault(`there is no layout "${given.value}"`, given)
    this.needs.add(name)
    return name
  }

  private style(attribute: Attribute, type: string): string {
    this.skins.add(THEME)
    for (const name of attribute.value.split(' ')) {
      const owner = this.names.styles.get(name)
      if (!owner) this.fault(`there is no style "${name}"${meant(name, this.names.styles.keys())}`, attribute)
      else if (!this.names.classes.isA(type, owner))
        this.fault(`the style "${name}" is for ${owner}, not for ${type}`, attribute)
    }
    return attribute.value
  }

  /** A skin by name: the file that defines it is loaded first. */
  private skinName(attribute: Attribute): string {
    const { skins, files } = this.names
    const name = attribute.value
    const file = skins.has(name) ? THEME : files.get(name)
    if (file && file !== THEME) this.imports(name, this.below(file), attribute)
    if (file) this.skins.add(file)
    else this.fault(`there is no skin "${name}"${meant(name, [...skins, ...files.keys()])}`, attribute)
    return name
  }

  private value(set: Values, property: string, attribute: Attribute, type: string): void {
    if (/\bSkin\b/.test(type)) {
      set[property] = this.skinName(attribute)
      return
    }
    const { colors, content } = this.names
    try {
      const value = convert(property, attribute.value, type, colors)
      set[property] = value
      const isText = typeof value === 'object' && 'text' in value
      if (isText) this.skins.add(THEME)
      const missing = isText
        ? content.missingText(value.text)
        : typeof value === 'string' && /\bTexture\b/.test(type) && content.missingPicture(value)
      if (missing) this.fault(missing, attribute)
    } catch (error) {
      this.fault((error as Error).message, attribute)
    }
  }
}

const result = ({ parts, needs, skins, sources, faults }: Compiler, skin: Skin): Compiled => ({
  skin,
  parts,
  needs,
  skins,
  sources,
  faults,
})

/** Compiles a layout for the class that wears it. Its faults are gathered; only a file that cannot be read at all throws one. */
export function compile(source: Source, names: Names, host?: string): Compiled {
  const compiler = new Compiler(names, source.file, host)
  const [root = parse(source)] = expand(parse(source), names.pieces)
  return result(compiler, compiler.skin(root, basename(source.file, '.skin.xml')))
}

/** Compiles a file of the theme: skins, and named styles as the properties they stand for. */
export function compileTheme(
  source: Source,
  names: Names,
): { styles: Record<string, Values>; skins: Compiled[]; faults: Fault[] } {
  const styles: Record<string, Values> = {}
  const skins: Compiled[] = []
  const faults: Fault[] = []
  for (const element of entries(source, names.pieces)) {
    const name = element.attributes.get('name')?.value ?? ''
    const compiler = new Compiler(names, source.file)
    if (element.name === 'skin') skins.push(result(compiler, compiler.skin(element, name)))
    else if (element.attributes.has('layout')) faults.push(new Fault('a style cannot choose a layout', element))
    else styles[name] = compiler.set(nameless(element), element.name, '').set ?? {}
    faults.push(...compiler.faults)
  }
  return { styles, skins, faults }
}
