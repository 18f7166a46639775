/**
 * Which components a layout may use, and which properties each has. Both are read from the class files,
 * so a new class or accessor is usable as soon as it is written.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

export interface ComponentClass {
  readonly name: string
  /** Path below src/ without its ending, as in "#engine/text/Label". */
  readonly path: string
  readonly base: string
  /** The types of its own public fields and setters, as written. */
  readonly members: ReadonlyMap<string, string>
}

const CLASS = /^export (?:abstract )?class (\w+)(?:<.*?>)?(?: extends (\w+)(\()?)?/m
const SETTER = /^ {2}(?:override )?set (\w+)\(\w+\??(?:: ([^)]+))?\)/
const FIELD = /^ {2}(?:override |declare |accessor )*([a-z]\w*)[!?]?(?:: ([^=]+?))?(?: = (.+))?$/
const CHOICE = /^(?:export )?type (\w+) =\s*((?:\|?\s*'[^']*'\s*)+)$/gm

const typeOf = (value: string) =>
  /^-?[\d.]|^(?:NaN|Number\.|-?Infinity)/.test(value)
    ? 'number'
    : /^['"`]/.test(value)
      ? 'string'
      : /^(?:true|false)$/.test(value)
        ? 'boolean'
        : 'unknown'

function members(text: string): Map<string, string> {
  const found = new Map<string, string>()
  for (const line of text.split('\n')) {
    const setter = SETTER.exec(line)
    const field = setter ? null : FIELD.exec(line)
    if (setter?.[1]) found.set(setter[1], setter[2] ?? 'unknown')
    else if (field?.[1] && (field[2] || field[3])) found.set(field[1], field[2] ?? typeOf(field[3] ?? ''))
  }
  return found
}

export class Classes {
  private readonly byName = new Map<string, ComponentClass>()
  private readonly choices = new Map<string, string>()

  constructor(src: string) {
    const features = readdirSync(src).map((name) => `${name}/common`)
    for (const folder of ['engine', 'ui', ...features]) {
      if (!existsSync(join(src, folder))) continue
      for (const name of readdirSync(join(src, folder), { recursive: true, encoding: 'utf8' }).sort())
        if (/^[^.]+\.ts$/.test(name))
          this.read(join(src, folder, name), `${folder}/${name.replaceAll('\\', '/')}`.slice(0, -3))
    }
  }

  private read(file: string, path: string): void {
    const text = readFileSync(file, 'utf8')
    for (const [, name = '', choice = ''] of text.matchAll(CHOICE)) this.choices.set(name, choice)
    const [, name, base = '', mixed] = CLASS.exec(text) ?? []
    if (name) this.byName.set(name, { name, path, base: mixed ? 'Component' : base, members: members(text) })
  }

  get(name: string): ComponentClass | undefined {
    return this.isA(name, 'DisplayNode') || this.isA(name, 'LayoutBase') ? this.byName.get(name) : undefined
  }

  isA(name: string, base: string): boolean {
    for (let one = this.byName.get(name); one; one = this.byName.get(one.base)) if (one.name === base) return true
    return name === base
  }

  /** Every component, for suggestions. */
  names(): string[] {
    return [...this.byName.keys()].filter((name) => this.isA(name, 'DisplayNode'))
  }

  /** All properties that a layout may set on a component, with their types. */
  properties(name: string): Map<string, string> {
    const own = this.byName.get(name)
    if (!own) return new Map()
    const all = this.properties(own.base)
    for (const [key, type] of own.members) all.set(key, this.choices.get(type) ?? type)
    return all
  }
}
