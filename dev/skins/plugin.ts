/*
 * Hands layout and theme XML to Vite as JavaScript, compiled by one project that lives as long as
 * the plugin. A change under content, gen or src makes that project forget its names, so the next
 * load reads them anew. When serving outside tests, the modules also accept their own replacement
 * and call the global `reopen`.
 */
import { relative, resolve } from 'node:path'
import type { Plugin } from 'vite'
import { Project } from './project'
import { Fault } from './xml'

/**
 * The parenthesis stays open: each use adds its own callback and closes it.
 */
const HOT = `if (import.meta.hot) import.meta.hot.accept(`

/** Lets a view import its layout, and shows a changed view or layout without reloading the page. */
export function skins(): Plugin {
  const project = new Project()
  let hot = false
  return {
    name: 'skins',
    enforce: 'pre',
    configResolved(config) {
      hot = config.command === 'serve' && !process.env.VITEST
    },
    configureServer({ watcher }) {
      watcher.on(
        'all',
        (_event, file) => /[\\/](?:content|gen|src)[\\/].*\.(?:ts|xml|json)$/.test(file) && project.forget(),
      )
    },
    transformIndexHtml: (_html, { path }) =>
      hot && path === '/index.html' ? [{ tag: 'script', attrs: { type: 'module', src: '/dev/skins/reopen.ts' } }] : [],
    load: {
      filter: { id: /\.skin\.xml$|[\\/]theme[\\/]\w+\.xml$/ },
      handler(id) {
        try {
          const { code, sources } = project.module(relative('.', id))
          for (const source of sources) this.addWatchFile(resolve(source))
          return { code: hot ? `${code}${HOT}() => globalThis.reopen?.())\n` : code, moduleType: 'js', map: null }
        } catch (error) {
          // Only a Fault knows its line and column; other errors pass unchanged.
          if (!(error instanceof Fault)) throw error
          const { message, line, column } = error
          this.error({ message, id, loc: { file: id, line, column } })
        }
      },
    },
    transform: {
      filter: { id: /\.ts$/, code: /from '\.\/\w+\.skin\.xml'|^export const states: States/m },
      // Vite gives no module when the new one has a syntax error, so `next` is tested first.
      handler: (code) =>
        hot ? { code: `${code}\n${HOT}(next) => next && globalThis.reopen?.(next))\n`, map: null } : undefined,
    },
  }
}
