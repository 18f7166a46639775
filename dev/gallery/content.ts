import type { Plugin } from 'vite'

const MODULE = 'virtual:content'

/** A module with every table and the texts, as the files that a page would fetch one by one. */
export const content = (): Plugin => ({
  name: 'content',
  resolveId: (id) => (id === MODULE ? `\0${id}` : null),
  async load(id) {
    if (id !== `\0${MODULE}`) return null
    const { table_file } = await import('../content/tables')
    const [, ...rows] = JSON.parse(table_file('JSONVER') ?? '').data as string[][]
    const bundles = new Set(rows.map(([, , bundle]) => bundle))
    const names = rows.flatMap(([name = '']) => (bundles.has(name) || /^OZLANG./.test(name) ? [] : [name]))
    const files = Object.fromEntries(names.map((name) => [name, table_file(name)]))
    return `export default JSON.parse(${JSON.stringify(JSON.stringify(files))})`
  },
})
