import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { basename } from 'node:path'
import { isViews } from './layers'

/** Does it export what it is called, such as `clock` in clock.ts? */
const exports_itself = (file: string): boolean =>
  existsSync(`src/${file}`) &&
  new RegExp(`^export (?:const|function|class) ${basename(file, '.ts')}\\b`, 'm').test(
    readFileSync(`src/${file}`, 'utf8'),
  )

/** What is known by the name of its file alone, wherever that stands. */
const KINDS: Record<string, (file: string) => boolean> = {
  view: (file) => /^\w+\/\w+\/[A-Z]\w*\.ts$/.test(file) && (file.startsWith('ui/') || isViews(file)),
  layout: (file) => file.endsWith('.skin.xml'),
  'file of states': (file) => file.endsWith('.states.ts'),
  module: (file) => /^(?:engine|core|ui)\/(?:.*\/)?[a-z]\w*\.ts$/.test(file) && exports_itself(file),
}

const sources = (): string[] =>
  readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((file) => file.replaceAll('\\', '/'))
    .sort()

/** Of two views with one name only one could ever be opened, and of two modules that all import nobody knows which is meant. */
export function namesakes(files = sources()): string[] {
  return Object.entries(KINDS).flatMap(([kind, is]) => {
    const first = new Map<string, string>()
    return files.filter(is).flatMap((file) => {
      const other = first.get(basename(file))
      first.set(basename(file), other ?? file)
      return other ? [`src/${file}: src/${other} is a ${kind} of the same name`] : []
    })
  })
}
