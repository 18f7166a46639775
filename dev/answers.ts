import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { type ESTree, type Plugin, parseSync } from 'vite'

const MESSAGES = 'src/core/names/messages'

/**
 * What a type holds: "" a number, "'" a text, "#" a number or text, "!" a number or null, "?" yes or no, "~" anything, "^"
 * what an opponent fights with, "." a record of anything, ".7" one with the fields of that shape, "*" a list and "%" a record
 * by keys, both followed by what they hold. "|#" and "|'" are followed by a list or record that may have such a plain value
 * in its place. "-" ends the form of a field's list or record that may be missing.
 */
type Form = string
/** The forms of a record's fields; "" is any field that has none of its own. */
type Shape = Record<string, Form>

type Type = ESTree.TSType | ESTree.TSInterfaceDeclaration | ESTree.TSEnumDeclaration
/** A type, and the file in which its names are meant. */
interface Found {
  type: Type
  file: string
  /** A field that may be missing. */
  optional?: boolean
  /** Any field of this record may be missing. */
  partial?: boolean
  /** Fields of this record may have been taken away. */
  cut?: boolean
  /** Any other field, of a record whose own are all known. */
  surplus?: boolean
}

const ANYTHING = { type: 'TSUnknownKeyword' } as Type
const NUMBER = { type: 'TSNumberKeyword' } as Type
/** Types that leave the fields of another as they are. */
const WRAPPERS = new Set([
  'Partial',
  'Readonly',
  'Required',
  'Pick',
  'Omit',
  'NonNullable',
  'Ours',
  'Inquiry',
  'Entrance',
])
/** Those that take fields away. */
const CUTTERS = new Set(['Pick', 'Omit'])
const NOTHING = new Set(['TSNullKeyword', 'TSUndefinedKeyword'])

const name_of = (type: Type): string =>
  type.type === 'TSTypeReference' && type.typeName.type === 'Identifier' ? type.typeName.name : ''

/** What an imported type is called in its own file. */
const name_there = (specifier: ESTree.ImportDeclarationSpecifier): string =>
  specifier.type === 'ImportSpecifier' && specifier.imported.type === 'Identifier'
    ? specifier.imported.name
    : specifier.local.name

/** The file that an import names. */
function path_of({ source }: ESTree.ImportDeclaration, file: string): string {
  const from = source.value
  return `${from.startsWith('#') ? `src/${from.slice(1)}` : join(dirname(file), from)}.ts`
}

/** A number or text. */
const is_plain = (form: Form): boolean => ['', "'", '#'].includes(form)

/** Of a field that may be missing. Plain values are read alike, missing or not. */
const spared = (form: Form): Form => (/^[*%.]/.test(form) ? `${form}-` : form)

/** What is sure of a value that has one of these forms. */
function common(forms: readonly Form[]): Form {
  const [first = '~'] = forms
  if (forms.every((form) => form === first)) return first
  return forms.every(is_plain) ? '#' : '~'
}

/** The object that an expression makes, without what only its types need. */
function plain(expression: ESTree.Node | null | undefined): ESTree.Node | undefined {
  if (expression?.type === 'ParenthesizedExpression') return plain(expression.expression)
  return expression ?? undefined
}

/** The number that an expression writes, such as -1. */
function number_of(value: ESTree.Node | null | undefined): number | undefined {
  if (value?.type === 'Literal' && typeof value.value === 'number') return value.value
  const is_negative = value?.type === 'UnaryExpression' && value.operator === '-'
  const positive = is_negative ? number_of(value.argument) : undefined
  return positive && -positive
}

/** What a fresh object holds, by its numbers and by the types that it names. Whoever uses it reads texts. */
function type_of(value: ESTree.Node | undefined): Type {
  if (value?.type === 'TSAsExpression') return value.typeAnnotation
  if (value?.type === 'Literal' && typeof value.value === 'number') return NUMBER
  const is_list = value?.type === 'ArrayExpression' && value.elements.length > 0
  const of_numbers =
    is_list && value.elements.every((entry) => entry?.type === 'Literal' && typeof entry.value === 'number')
  return of_numbers ? ({ type: 'TSArrayType', elementType: NUMBER } as Type) : ANYTHING
}

/** Reads of the sources' types what each answer holds, at any depth. */
export class Shapes {
  /** Answers by their name, and the records inside them by a number. */
  readonly found: Record<string, Shape> = {}
  /** The numbers that an answer's `state` may have, where its type lists them. */
  readonly states: Record<string, readonly number[]> = {}
  /** Those that a server may send with other fields, which nobody reads. */
  private readonly complete = new Set<Shape>()
  private readonly programs = new Map<string, ESTree.Program>()
  private readonly numbers = { whole: new Map<Type, number>(), partial: new Map<Type, number>() }

  /** Of the project in that folder. */
  static below(root: string): Shapes {
    return new Shapes((file) => {
      const path = join(root, file)
      return existsSync(path) ? readFileSync(path, 'utf8') : undefined
    })
  }

  constructor(private readonly read: (file: string) => string | undefined) {}

  /** All answers that this file declares. */
  answers(file: string): void {
    for (const type of this.declarations(file))
      if (type.type === 'TSInterfaceDeclaration' && type.id.name.endsWith('Replies'))
        for (const [name, answer] of this.fields({ type, file }) ?? []) {
          this.found[name] = this.shape(answer)
          const state = this.fields(answer)?.get('state')
          const numbers = state && this.listed_numbers(state)
          if (numbers) this.states[name] = numbers
        }
  }

  /** The names of the requests in this file that have one of these types. */
  requests(file: string, ...kinds: readonly string[]): string[] {
    return this.requests_in(file).flatMap(([name, { type }]) => (kinds.includes(String(name_of(type))) ? name : []))
  }

  /** The fields of this file's requests that are texts, by the request's name: "name content". */
  texts(file: string): Record<string, string> {
    const found = this.requests_in(file).map(([name, request]) => {
      const fields = Object.entries(this.shape(request))
      return [name, fields.flatMap(([field, form]) => (form === "'" ? field : [])).join(' ')]
    })
    return Object.fromEntries(found.filter(([, fields]) => fields))
  }

  /**
   * The columns of each table that an interface lists. "?" follows the form of one that the game does without, then "!" that
   * of one whose name is the game's own.
   */
  columns(file: string, name: string): Record<string, Shape> {
    const listed = this.declared(name, file)
    const mark = (cell: Found) => (cell.optional ? '?' : '') + (name_of(cell.type) === 'Ours' ? '!' : '')
    const forms = (row: Found) =>
      [...(this.fields(row) ?? [])].map(([column, cell]) => [column, this.form(cell) + mark(cell)])
    const tables = [...((listed && this.fields(listed)) ?? [])]
    return Object.fromEntries(tables.map(([table, row]) => [table, Object.fromEntries(forms(row))]))
  }

  /** As the page gets them: "data*.7 name'". What has no form there has that of any other field, or is a number. */
  packed(): Record<string, string> {
    const fields = (shape: Shape) => {
      const others = shape[''] ?? ''
      return Object.entries(shape).flatMap(([key, form]) => (key && form === others ? [] : key + form || []))
    }
    const listed = Object.entries(this.found).map(([name, shape]) => [name, fields(shape).join(' ')])
    return Object.fromEntries(listed.filter(([, text]) => text))
  }

  /** What an answer holds that somebody reads. */
  known(): Record<string, Shape> {
    const own = ({ '': _, ...fields }: Shape): Shape => fields
    const shapes = Object.entries(this.found)
    return Object.fromEntries(shapes.map(([name, shape]) => [name, this.complete.has(shape) ? own(shape) : shape]))
  }

  private requests_in(file: string): (readonly [name: string, request: Found])[] {
    const listed = this.declarations(file).filter(
      (type) => type.type === 'TSInterfaceDeclaration' && type.id.name.endsWith('Requests'),
    )
    return listed.flatMap((type) => [...(this.fields({ type: type as Type, file }) ?? [])])
  }

  private program(file: string): ESTree.Program {
    const program = this.programs.get(file) ?? parseSync(file, this.read(file) ?? '', { lang: 'ts' }).program
    this.programs.set(file, program)
    return program
  }

  private declarations(file: string): (ESTree.Directive | ESTree.Statement | ESTree.Declaration)[] {
    return this.program(file).body.map(
      (each) => ('declaration' in each && (each.declaration as ESTree.Declaration)) || each,
    )
  }

  private declared(name: string, file: string): Found | undefined {
    for (const type of this.declarations(file)) {
      const specifier = type.type === 'ImportDeclaration' && type.specifiers.find(({ local }) => local.name === name)
      if (specifier) return this.declared(name_there(specifier), path_of(type, file))
      if (!('id' in type) || type.id?.type !== 'Identifier' || type.id.name !== name) continue
      if (type.type === 'TSTypeAliasDeclaration') return { type: type.typeAnnotation, file }
      if (type.type === 'TSInterfaceDeclaration' || type.type === 'TSEnumDeclaration') return { type, file }
    }
    return undefined
  }

  /** The numbers of `Said<typeof shop.purchase>`, of an enum, or of `0 | 1`. */
  private listed_numbers({ type, file }: Found): readonly number[] | undefined {
    if (type.type === 'TSLiteralType') {
      const number = number_of(type.literal)
      return number === undefined ? undefined : [number]
    }
    if (type.type === 'TSUnionType') {
      const all = type.types.map((each) => this.listed_numbers({ type: each, file }))
      return all.every((numbers) => numbers !== undefined) ? all.flat() : undefined
    }
    if (type.type === 'TSEnumDeclaration') {
      const all = type.body.members.map(({ initializer }) => number_of(initializer))
      return all.every((number) => number !== undefined) ? all : undefined
    }
    const name = name_of(type)
    if (name !== 'Said') {
      const next = name ? this.declared(name, file) : undefined
      return next && this.listed_numbers(next)
    }
    const [states] = (type as ESTree.TSTypeReference).typeArguments?.params ?? []
    const said = states?.type === 'TSTypeQuery' ? states.exprName : undefined
    if (said?.type === 'Identifier') return this.numbers_in(said.name, file)
    if (said?.type !== 'TSQualifiedName' || said.left.type !== 'Identifier') return undefined
    const from = this.imported(said.left.name, file)
    return from && this.numbers_in(said.right.name, from.file)
  }

  /** Where a name comes from, and what it is called there. */
  private imported(name: string, file: string): { name: string; file: string } | undefined {
    for (const each of this.declarations(file)) {
      const specifier = each.type === 'ImportDeclaration' && each.specifiers.find(({ local }) => local.name === name)
      if (specifier) return { name: name_there(specifier), file: path_of(each, file) }
    }
    return undefined
  }

  /** The numbers of a record like `const purchase = { bad: 0, ...COMMON } as const`. */
  private numbers_in(name: string, file: string): readonly number[] | undefined {
    const from = this.imported(name, file)
    if (from) return this.numbers_in(from.name, from.file)
    const all = this.declarations(file).flatMap((each) =>
      each.type === 'VariableDeclaration' ? each.declarations : [],
    )
    const made = all.find(({ id }) => id.type === 'Identifier' && id.name === name)?.init
    const object = made?.type === 'TSAsExpression' ? made.expression : made
    if (object?.type !== 'ObjectExpression') return undefined
    const numbers = object.properties.map((property) => {
      if (property.type !== 'SpreadElement') return number_of(property.value)
      return property.argument.type === 'Identifier' ? this.numbers_in(property.argument.name, file) : undefined
    })
    return numbers.every((number) => number !== undefined) ? numbers.flat() : undefined
  }

  /** The fields of what a function like `const fresh = () => ({ ids: [] as number[] })` returns, and any others. */
  private made(name: string, file: string): Map<string, Found> {
    const fields = new Map<string, Found>([['', { type: ANYTHING, file }]])
    let is_whole = true
    const all = this.declarations(file).flatMap((each) =>
      each.type === 'VariableDeclaration' ? each.declarations : [],
    )
    const maker = plain(all.find(({ id }) => id.type === 'Identifier' && id.name === name)?.init)
    const object = maker?.type === 'ArrowFunctionExpression' ? plain(maker.body) : undefined
    if (object?.type !== 'ObjectExpression') return fields
    for (const property of object.properties) {
      if (property.type === 'SpreadElement') {
        const { argument } = property
        const inner =
          argument.type === 'CallExpression' && argument.callee.type === 'Identifier' && argument.callee.name
        const found = inner ? this.made(inner, file) : undefined
        for (const [field, each] of found ?? []) if (field) fields.set(field, each)
        is_whole &&= !!found?.get('')?.surplus
      } else if (property.key.type === 'Identifier') {
        fields.set(property.key.name, { type: type_of(plain(property.value)), file })
      } else is_whole = false
    }
    if (is_whole) fields.set('', { type: ANYTHING, file, surplus: true })
    return fields
  }

  /** What fits each of these forms: a list, where one may stand alone; and a record that may have the fields of all. */
  private either(forms: readonly Form[]): Form {
    const form = common(forms)
    if (form !== '~') return form
    const alone = forms.map((each) => each.replace(/^\*(?=\.\d)/, ''))
    if (alone.join() !== forms.join() && alone.every((each) => /^\.\d/.test(each))) return `*${this.either(alone)}`
    const inner = forms.map((each) => each.slice(1))
    for (const kind of ['*', '%']) if (forms.every((each) => each.startsWith(kind))) return kind + this.either(inner)
    const plain = forms.filter(is_plain)
    const records = forms.filter((each) => !is_plain(each))
    if (plain.length) {
      const record = this.either(records)
      return record === '~' ? '~' : `|${common(plain) || '#'}${record}`
    }
    if (!forms.every((each) => /^\.\d/.test(each))) return '~'
    const shapes = inner.map((number) => this.found[number] ?? {})
    const fields = new Set(shapes.flatMap(Object.keys))
    const name = inner.join('_')
    const merged = (field: string): Form => {
      const found = shapes.flatMap((shape) => shape[field] ?? [])
      const form = this.either(found.map((each) => each.replace(/-$/, '')))
      return found.length < shapes.length || found.some((each) => each.endsWith('-')) ? spared(form) : form
    }
    this.found[name] = Object.fromEntries([...fields].map((field) => [field, merged(field)]))
    return `.${name}`
  }

  /** The fields of a record that has one of these types. */
  private joined(types: readonly Type[], file: string): (readonly [string, Found])[] {
    const all = types.flatMap((type) => [...(this.fields({ type, file }) ?? [])])
    return [...new Set(all.map(([key]) => key))].map((key) => {
      const found = all.flatMap(([name, each]) => (name === key ? each : []))
      const [first = { type: ANYTHING, file }] = found
      const together = { type: 'TSUnionType', types: found.map(({ type }) => type) } as Type
      const optional = found.length < types.length || found.some((each) => each.optional)
      return [
        key,
        found.every((each) => each.file === first.file)
          ? { type: together, file: first.file, optional }
          : { type: ANYTHING, file },
      ]
    })
  }

  /** The type behind names. */
  private meant(found: Found): Found {
    const { type, file, partial = false, cut = false } = found
    if (type.type === 'TSParenthesizedType') return this.meant({ type: type.typeAnnotation, file, partial, cut })
    if (type.type === 'TSTypeOperator' && type.operator === 'readonly')
      return this.meant({ type: type.typeAnnotation, file, partial, cut })
    if (type.type === 'TSIndexedAccessType') {
      const { objectType, indexType } = type
      const key = indexType.type === 'TSLiteralType' && 'value' in indexType.literal ? indexType.literal.value : ''
      const field = this.fields({ type: objectType, file })?.get(String(key))
      return field ? this.meant({ ...field, partial, cut }) : found
    }
    const name = name_of(type)
    if (!name) return found
    if (name === 'Said') return { type: NUMBER, file }
    const [first] = (type as ESTree.TSTypeReference).typeArguments?.params ?? []
    const next = WRAPPERS.has(name) && first ? { type: first, file } : this.declared(name, file)
    if (!next) return found
    return this.meant({ ...next, partial: partial || name === 'Partial', cut: cut || CUTTERS.has(name) })
  }

  /** The fields of a record; nothing for what is none. */
  private fields(found: Found): Map<string, Found> | undefined {
    const { partial, cut } = this.meant(found)
    const fields = this.own_fields(found)
    return (partial || cut) && fields
      ? new Map([...fields].map(([key, field]) => [key, { ...field, optional: true }]))
      : fields
  }

  private own_fields(found: Found): Map<string, Found> | undefined {
    const { type, file } = this.meant(found)
    const of = (inner: Type): (readonly [string, Found])[] => {
      if (inner.type === 'TSParenthesizedType') return of(inner.typeAnnotation)
      const { type: meant, file: from } = this.meant({ type: inner, file })
      if (meant.type === 'TSUnionType') return this.joined(meant.types, from)
      return [...(this.fields({ type: inner, file }) ?? [['', { type: ANYTHING, file }] as const])]
    }
    const signatures = (body: readonly ESTree.TSSignature[]) =>
      body.flatMap((member) => {
        if (!('typeAnnotation' in member) || !member.typeAnnotation) return []
        const key = member.type === 'TSPropertySignature' ? member.key : undefined
        const name = key?.type === 'Identifier' ? key.name : key?.type === 'Literal' ? String(key.value) : ''
        const optional = 'optional' in member && member.optional
        return [[name, { type: member.typeAnnotation.typeAnnotation, file, ...(optional && { optional }) }] as const]
      })
    switch (type.type) {
      case 'TSTypeLiteral':
        return new Map(signatures(type.members))
      case 'TSInterfaceDeclaration': {
        const bases = type.extends.map(
          ({ expression, typeArguments }) => ({ type: 'TSTypeReference', typeName: expression, typeArguments }) as Type,
        )
        return new Map([...bases.flatMap(of), ...signatures(type.body.body)])
      }
      case 'TSIntersectionType':
        return new Map(type.types.flatMap(of))
      case 'TSMappedType':
        return new Map([['', { type: type.typeAnnotation ?? ANYTHING, file }]])
      case 'TSObjectKeyword':
        return new Map([['', { type: ANYTHING, file }]])
      case 'TSTypeReference': {
        const [first, value] = type.typeArguments?.params ?? []
        if (name_of(type) === 'Record' && value) return new Map([['', { type: value, file }]])
        if (name_of(type) !== 'ReturnType') return undefined
        const maker = first?.type === 'TSTypeQuery' && first.exprName.type === 'Identifier' ? first.exprName.name : ''
        return this.made(maker, file)
      }
    }
    return undefined
  }

  private shape(found: Found): Shape {
    const form = (field: Found) =>
      field.optional || this.may_be_nothing(field) ? spared(this.form(field)) : this.form(field)
    const fields = this.fields(found)
    const shape = Object.fromEntries([...(fields ?? [])].map(([key, field]) => [key, form(field)]))
    if (fields?.get('')?.surplus) this.complete.add(shape)
    return shape
  }

  private may_be_nothing(found: Found): boolean {
    const { type } = this.meant(found)
    return type.type === 'TSUnionType' && type.types.some((each) => NOTHING.has(each.type))
  }

  private form(found: Found): Form {
    if (name_of(found.type) === 'CombatRecord') return '^'
    const { type, file, partial = false } = this.meant(found)
    const of = (inner: Type) => this.form({ type: inner, file })
    switch (type.type) {
      case 'TSNumberKeyword':
      case 'TSEnumDeclaration':
        return ''
      case 'TSStringKeyword':
      case 'TSTemplateLiteralType':
        return "'"
      case 'TSBooleanKeyword':
        return '?'
      case 'TSLiteralType': {
        const value = 'value' in type.literal ? type.literal.value : 0
        return typeof value === 'number' ? '' : typeof value === 'string' ? "'" : '~'
      }
      case 'TSArrayType':
        return `*${of(type.elementType)}`
      case 'TSTupleType':
        return `*${common(type.elementTypes.map((each) => of(('elementType' in each ? each.elementType : each) as Type)))}`
      case 'TSUnionType': {
        const form = this.either(type.types.filter((each) => !NOTHING.has(each.type)).map(of))
        return form || !type.types.some((each) => each.type === 'TSNullKeyword') ? form : '!'
      }
    }
    const fields = this.fields({ type, file })
    if (!fields) return '~'
    const others = fields.get('')
    if (fields.size > 1 || !others) return `.${this.number({ type, file, partial })}`
    const value = this.form(others)
    return value === '~' ? '.' : `%${value}`
  }

  /** The number of a record's shape. It may hold records of its own kind. */
  private number(record: Found): number {
    const { whole, partial } = this.numbers
    const numbers = record.partial ? partial : whole
    const known = numbers.get(record.type)
    if (known !== undefined) return known
    const number = whole.size + partial.size
    numbers.set(record.type, number)
    this.found[number] = this.shape(record)
    return number
  }
}

/** A module that tells the page what types promise: each entry is an export of it. */
export function promises(name: string, read: (root: string) => Record<string, unknown>): Plugin {
  const module = `virtual:${name}`
  let root = '.'
  return {
    name,
    configResolved(config) {
      root = config.root
    },
    resolveId: (id) => (id === module ? `\0${id}` : null),
    load(id) {
      if (id !== `\0${module}`) return null
      return Object.entries(read(root))
        .map(([key, value]) => `export const ${key} = ${JSON.stringify(value)}`)
        .join('\n')
    },
  }
}

/** All types of messages, and the files that declare them. */
function read_messages(root: string): { shapes: Shapes; files: string[] } {
  const shapes = Shapes.below(root)
  const files = readdirSync(join(root, MESSAGES)).map((file) => `${MESSAGES}/${file}`)
  for (const file of files) shapes.answers(file)
  return { shapes, files }
}

/** What the types of all messages promise: in short for every page, and whole for whoever checks an answer. */
export const answers = (): Plugin[] => [
  promises('answers', (root) => {
    const { shapes, files } = read_messages(root)
    const entrances = files.flatMap((file) => shapes.requests(file, 'Entrance'))
    const inquiries = files.flatMap((file) => shapes.requests(file, 'Inquiry', 'Entrance'))
    const promised = shapes.packed()
    const texts = Object.assign({}, ...files.map((file) => shapes.texts(file)))
    return { promised, inquiries, entrances, texts }
  }),
  promises('shapes', (root) => {
    const { shapes } = read_messages(root)
    return { shapes: shapes.known(), states: shapes.states }
  }),
]
