import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { Plugin } from 'vite'

const MODULE = 'virtual:answers'
const MESSAGES = 'src/core/names/messages'
const SCALAR = /^(?:number|string|boolean|Num|Id|Cell|-?\d+|'[^']*')$/
/** Types that leave the fields of another as they are. */
const WRAPPED = /^(?:Partial|Readonly|Required|Pick|Omit)<([\w.]+)\b.*>$/

/** Field > "*" a list of records, "#" one of numbers or texts, "%" records by key, "." a record, each with the name of its shape. */
type Shape = Record<string, string>

/** Splits on a level of its own, outside all brackets. */
function split(text: string, separators: RegExp): string[] {
  const found = ['']
  let depth = 0
  for (const character of text) {
    if ('{<('.includes(character)) depth++
    if ('}>)'.includes(character)) depth--
    if (!depth && separators.test(character)) found.push('')
    else found[found.length - 1] += character
  }
  return found.map((part) => part.replace(/\s+/g, ' ').trim()).filter(Boolean)
}

/** The members of a type's braces. */
const members = (body: string): string[] => split(body.replace(/(?<=[\w\])}>'])[ \t](?=\w+\??: )/g, ';'), /[\n;]/)

/** Reads of the sources' types which fields hold lists and records, at any depth. */
export class Shapes {
  /** By name: answers, and the records inside them. */
  readonly found: Record<string, Shape> = {}
  private readonly texts = new Map<string, string>()
  private readonly namesakes = new Map<string, string[]>()

  constructor(private readonly read: (file: string) => string | undefined) {}

  /** All answers that this file declares. */
  answers(file: string): void {
    const [, replies = ''] = /interface \w+Replies(?: extends .*?)? \{\n([\s\S]*?)\n\}/.exec(this.text(file)) ?? []
    for (const member of members(replies)) {
      const [, name, type] = /^(SC_\w+): (.*)$/s.exec(member) ?? []
      if (name && type) this.found[name] = this.fields(type, file, name)
    }
  }

  /** As the page gets them: "data*Hero ids#". */
  packed(): Record<string, string> {
    const names = Object.keys(this.found).filter((name) => Object.keys(this.found[name] ?? {}).length)
    const known = new Set(names)
    const field = ([key, kind]: [string, string]): string => key + (known.has(kind.slice(1)) ? kind : kind[0])
    return Object.fromEntries(
      names.map((name) => [
        name,
        Object.entries(this.found[name] ?? {})
          .map(field)
          .join(' '),
      ]),
    )
  }

  private text(file: string): string {
    const text = this.texts.get(file) ?? (this.read(file) ?? '').replace(/\/\*[\s\S]*?\*\/|\/\/.*$/gm, '')
    this.texts.set(file, text)
    return text
  }

  /** Where a type that this file names is declared, and how. */
  private declaration(name: string, file: string): { type: string; file: string } | undefined {
    const text = this.text(file)
    const [, bases = '', body] =
      new RegExp(`interface ${name}(?: extends ([^{]*))? (\\{[\\s\\S]*?\\n\\})`).exec(text) ?? []
    if (body) return { type: [...split(bases, /,/), body].join(' & '), file }
    const [, alias] = new RegExp(`type ${name} =\\s*([\\s\\S]*?)\\n(?=\\n|\\w)`).exec(`${text}\n\n`) ?? []
    if (alias) return { type: alias, file }
    const from = [...text.matchAll(/import (?:type )?\{([^}]*)\} from '([^']*)'/g)].find(([, names = '']) =>
      names.split(',').some((each) => each.replace('type ', '').trim() === name),
    )?.[2]
    if (!from) return undefined
    const path = from.startsWith('#') ? `src/${from.slice(1)}` : join(dirname(file), from)
    return this.declaration(name, `${path}.ts`)
  }

  private fields(type: string, file: string, owner: string): Shape {
    const parts = split(type, /&/)
    if (parts.length > 1) return Object.assign({}, ...parts.map((part) => this.fields(part, file, owner)))
    const bare = WRAPPED.exec(type)?.[1] ?? type
    if (!bare.startsWith('{')) {
      const declared = /^\w+$/.test(bare) ? this.declaration(bare, file) : undefined
      return declared ? this.fields(declared.type, declared.file, bare) : {}
    }
    const found = members(bare.slice(1, -1)).flatMap((member) => {
      const [, key, of = ''] = /^(?:readonly )?(\w+)\??: (.*)$/.exec(member) ?? []
      const kind = key && this.kind(of, file, `${owner}_${key}`)
      return kind ? [[key, kind] as const] : []
    })
    return Object.fromEntries(found)
  }

  /** The name under which that record's fields are found: "" for one that may hold anything, nothing for what is none. */
  private record(type: string, file: string, owner: string): string | undefined {
    const bare = WRAPPED.exec(type)?.[1] ?? type
    if (/^(?:Record<.*>|Counts|Row)$/.test(bare)) return ''
    if (bare.startsWith('{') || bare.includes('&')) {
      this.found[owner] = this.fields(bare, file, owner)
      return owner
    }
    const declared = /^[A-Z]\w*$/.test(bare) ? this.declaration(bare, file) : undefined
    if (!declared || !/^\{|&|^\w+</.test(declared.type)) return undefined
    const name = this.short(bare, declared.file)
    if (!this.found[name]) {
      // It may hold records of its own kind.
      this.found[name] = {}
      this.found[name] = this.fields(declared.type, declared.file, name)
    }
    return name
  }

  /** Two files may each have a type of that name. */
  private short(name: string, file: string): string {
    const files = this.namesakes.get(name) ?? []
    this.namesakes.set(name, files)
    if (!files.includes(file)) files.push(file)
    return `${name}${files.indexOf(file) || ''}`
  }

  private kind(type: string, file: string, owner: string): string | undefined {
    const bare = type.replace(/^readonly /, '').replace(/ \| (?:undefined|null)$/, '')
    if (split(bare, /\|/).length > 1) return undefined
    const [, entry] = /^([\w.]+|\{.*\}|\w+<.*>)\[\]$/.exec(bare) ?? []
    if (entry && SCALAR.test(entry)) return '#'
    const [, value] = /^Record<.*?, (.*)>$/.exec(bare) ?? []
    const inner = this.record(entry ?? value ?? bare, file, owner)
    // Of records by keys, the values may be anything else.
    if (inner === undefined) return value ? '.' : undefined
    return `${entry ? '*' : value ? '%' : '.'}${inner}`
  }
}

/** A module that tells the page what the types of all answers promise. */
export function answers(): Plugin {
  let root = '.'
  return {
    name: 'answers',
    configResolved(config) {
      root = config.root
    },
    resolveId: (id) => (id === MODULE ? `\0${id}` : null),
    load(id) {
      if (id !== `\0${MODULE}`) return null
      const shapes = new Shapes((file) => {
        const path = join(root, file)
        return existsSync(path) ? readFileSync(path, 'utf8') : undefined
      })
      for (const file of readdirSync(join(root, MESSAGES))) shapes.answers(`${MESSAGES}/${file}`)
      return `export const promised = ${JSON.stringify(shapes.packed())}`
    },
  }
}
