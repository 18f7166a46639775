import { readdirSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'

const MODULE = 'virtual:answers'
const SCALAR = /^(?:number|string|boolean|Num|Id|Cell|-?\d+|'[^']*')$/

/** What the page learns of a field: "*" a list of records, "#" one of numbers or texts, "" a record. Nothing for any other. */
function kind_of(type: string): '*' | '#' | '' | undefined {
  const bare = type.replace(/^readonly /, '')
  const [, entry] = /^([\w.]+|\{.*\}|\w+<.*>)\[\]$/.exec(bare) ?? []
  if (entry) return SCALAR.test(entry) ? '#' : /^(?:Open|[a-z])/.test(entry) ? undefined : '*'
  return /^(?:Record<.*>|Counts|\{.*\})$/.test(bare) ? '' : undefined
}

/** The members of a type's braces, on its own level. */
function members(body: string): string[] {
  const found = ['']
  let depth = 0
  for (const character of body) {
    if ('{<('.includes(character)) depth++
    if ('}>)'.includes(character)) depth--
    if (!depth && /[\n;]/.test(character)) found.push('')
    else found[found.length - 1] += character
  }
  return found.map((member) => member.replace(/\s+/g, ' ').trim()).filter(Boolean)
}

/** Of each answer in this source, by its name, the fields that hold lists and records. */
export function fields_in(source: string): Record<string, string> {
  const text = source.replace(/\/\*[\s\S]*?\*\/|\/\/.*$/gm, '')
  const [, replies = ''] = /interface \w+Replies(?: extends .*?)? \{\n([\s\S]*?)\n\}/.exec(text) ?? []
  const answers = members(replies).flatMap((member) => {
    const [, name = '', body] = /^(SC_\w+): \{(.*)\}$/s.exec(member) ?? []
    const typed = members((body ?? '').replace(/(?<=[\w\])}>'])\s(?=\w+\??: )/g, ';')).flatMap((field) => {
      const [, key, type = ''] = /^(\w+)\??: (.*)$/.exec(field) ?? []
      const kind = kind_of(type)
      return kind === undefined ? [] : `${key}${kind}`
    })
    return typed.length ? [[name, typed.join(' ')] as const] : []
  })
  return Object.fromEntries(answers)
}

/** A module that tells the page what the types of all answers promise. */
export function answers(): Plugin {
  let names = 'src/core/names'
  return {
    name: 'answers',
    configResolved({ root }) {
      names = resolve(root, 'src/core/names')
    },
    resolveId: (id) => (id === MODULE ? `\0${id}` : null),
    load(id) {
      if (id !== `\0${MODULE}`) return null
      const files = readdirSync(`${names}/messages`).map((file) => readFileSync(`${names}/messages/${file}`, 'utf8'))
      return `export const promised = ${JSON.stringify(Object.assign({}, ...files.map(fields_in)))}`
    },
  }
}
