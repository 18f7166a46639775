/**
 * Which components a layout may use, and which properties each has. Both are read from the class files,
 * so a new class or accessor is usable as soon as it is written.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

interface ComponentClass {
  readonly name: string
  /** Path below src/ without its ending, as in "#engine/text/Label". */
  readonly path: string
  readonly base: string
  /** What a layout can set: public fields and setters, with their types as written. */
  readonly properties: ReadonlyMap<string, string>
  /** All members but those it only declares, which are parts of its layout. */
  readonly members: ReadonlySet<string>
  /** The class that arranges its children from the start. */
  readonly layout: string
}

const HEADER = /^export (?:abstract )?class ([^{]*)/m
const SETTER = /^ {2}(?:override )?set (\w+)\(\w+\??(?:: ([^)]+))?\)/
const FIELD = /^ {2}(?:override |declare |accessor )*([a-z]\w*)[!?]?(?:: ([^=]+?))?(?: = (.+))?$/
const MEMBER = /^ {2}(?:(?:private|protected|override|readonly|async|get|set) )*(\w+)[!?]?(?:[:(<]| = )/
const CHOICE = /^(?:export )?type (\w+) =\s*((?:\|?\s*'[^']*'\s*)+)$/gm

const UNDRAWN = /^(?:boot|core|battle\/sim|\w+\/state)\//

/** A name belongs to the lowest layer that has it. */
const rank = (file: string) => [/^engine\//, /^ui\//, /^\w+\/common\//, /./].findIndex((layer) => layer.test(file))

/** What the classes that these functions make derive from: `class HeroRow extends row(skin)`. */
const MADE: Record<string, string> = { view: 'BasicView', popup: 'AlertView', widget: 'BasicUI', row: 'BasicRender' }

const typeOf = (value: string) =>
  /^-?[\d.]|^(?:NaN|Number\.|-?Infinity)/.test(value)
    ? 'number'
    : /^['"`]/.test(value)
      ? 'string'
      : /^(?:true|false)$/.test(value)
        ? 'boolean'
        : 'unknown'

/** The class behind what follows "extends": a name, a function of a layout, of another class, or a constant made by one. */
function baseOf(words: string, text: string): string {
  const [, name = '', , argument = ''] = /^(\w+)(\((\w+))?/.exec(words) ?? []
  if (argument) return MADE[name] ?? argument
  const made = new RegExp(`^const ${name} = (\\w+\\(\\w+)`, 'm').exec(text)?.[1]
  return made ? baseOf(made, text) : name
}

function parse(text: string, path: string): ComponentClass | null {
  const [found = '', header = ''] = HEADER.exec(text) ?? []
  if (!found) return null
  const [, rest = ''] = text.split(found)
  const [body = ''] = rest.split('\n}')
  const plain = header.replace(/<[^<>]*(?:<[^<>]*>[^<>]*)*>/g, '').replace(/\simplements\s[\s\S]*/, '')
  const [name = '', base = ''] = plain.split(/\s+extends\s+/)
  const properties = new Map<string, string>()
  const members = new Set<string>()
  for (const line of body.split('\n')) {
    const member = MEMBER.exec(line)?.[1]
    if (member) members.add(member)
    const setter = SETTER.exec(line)
    const field = setter ? null : FIELD.exec(line)
    if (setter?.[1]) properties.set(setter[1], setter[2] ?? 'unknown')
    else if (field?.[1] && (field[2] || field[3])) properties.set(field[1], field[2] ?? typeOf(field[3] ?? ''))
  }
  const layout = /this\.layout = .*?new (\w+)/.exec(body)?.[1] ?? ''
  return { name: name.trim(), path, base: baseOf(base, text), properties, members, layout }
}

export class Classes {
  private readonly byName = new Map<string, ComponentClass>()
  private readonly choices = new Map<string, string>()
  private readonly settable = new Map<string, ReadonlyMap<string, string>>()

  /** Classes that came when their name was taken, each with the one that has it. */
  readonly twins: (readonly [late: ComponentClass, first: ComponentClass])[] = []

  constructor(private readonly src: string) {
    const files = readdirSync(src, { recursive: true, encoding: 'utf8' }).map((name) => name.replaceAll('\\', '/'))
    const drawn = files.filter((file) => /^[^.]+\.ts$/.test(file) && !UNDRAWN.test(file))
    for (const file of drawn.sort((a, b) => rank(a) - rank(b) || (a < b ? -1 : 1))) {
      const found = this.read(file)
      const first = found && this.byName.get(found.name)
      if (first && first !== found) this.twins.push([found, first])
    }
  }

  /** Learns the class of a file below src/, if there is one. */
  read(file: string): ComponentClass | null {
    if (!existsSync(join(this.src, file))) return null
    const text = readFileSync(join(this.src, file), 'utf8')
    for (const [, name = '', choice = ''] of text.matchAll(CHOICE)) this.choices.set(name, choice)
    const found = parse(text, file.slice(0, -3))
    if (found && (this.byName.get(found.name) ?? found).path === found.path) {
      this.byName.set(found.name, found)
      this.settable.delete(found.name)
    }
    return found
  }

  /** A component or a layout of that name. */
  get(name: string): ComponentClass | undefined {
    return this.isA(name, 'DisplayNode') || this.isA(name, 'LayoutBase') ? this.byName.get(name) : undefined
  }

  isA(name: string, base: string): boolean {
    return name === base || this.ancestry(name).some((one) => one.name === base)
  }

  /** Every component, for suggestions. */
  names(): string[] {
    return [...this.byName.keys()].filter((name) => this.isA(name, 'DisplayNode'))
  }

  /** All properties that a layout may set on a component, with their types. */
  properties(name: string): ReadonlyMap<string, string> {
    let found = this.settable.get(name)
    if (!found) {
      const all = this.ancestry(name).flatMap(({ properties }) => [...properties])
      found = new Map(all.reverse().map(([key, type]) => [key, this.choices.get(type) ?? type]))
      this.settable.set(name, found)
    }
    return found
  }

  layout(name: string): string {
    return this.ancestry(name).find(({ layout }) => layout)?.layout ?? ''
  }

  hasMember(name: string, member: string): boolean {
    return this.ancestry(name).some(({ members }) => members.has(member))
  }

  /** The class and what it derives from, as far as known. */
  private ancestry(name: string): ComponentClass[] {
    const own = this.byName.get(name)
    return own ? [own, ...this.ancestry(own.base)] : []
  }
}
