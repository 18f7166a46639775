import { readFileSync } from 'node:fs'
import { type Plugin, transformWithOxc } from 'vite'

const INLINE = /<script inline src="\/(.+?)"><\/script>/g

/** The file as a script of the page's own: without types, and with names that nobody else sees. */
export async function inline_script(file: string): Promise<string> {
  const { code } = await transformWithOxc(readFileSync(file, 'utf8'), file, { target: 'es2020', sourcemap: false })
  return `(() => {\n${code.replace(/^export \{\};?$/m, '')}})()`
}

/** Writes into a page what has to run before any other file comes, or where none does: `<script inline src="/FILE">`. */
export const inline = (): Plugin => ({
  name: 'inline',
  transformIndexHtml: {
    order: 'pre',
    async handler(html) {
      const files = [...html.matchAll(INLINE)].map(([, file = '']) => file)
      const scripts = await Promise.all(files.map(inline_script))
      return html.replace(INLINE, () => `<script>${scripts.shift()}</script>`)
    },
  },
})
