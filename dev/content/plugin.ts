import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { painted_files } from './painted'

/**
 * Runs in the page, and keeps to old syntax: fetches the first tables as soon as the channel's settings say which. That is
 * before the game's script has come.
 */
const fetch_early = (version: string, texts: string | undefined): string => `
document.addEventListener('load', function (event) {
  if (!/channel\\.js$/.test(event.target.src)) return
  var traditional = window.OZGameLanguage === 'zh-tw'
  var folder = window.OZ_JSONPATH || (traditional ? 'tw/json/' : 'json/')
  var files = ['JSONVER.json?v=${version}', 'OZLANG' + (traditional ? 'TW' : '') + '_START.json?v=${texts}']
  files.forEach(function (file) {
    var link = document.createElement('link')
    link.rel = 'preload'
    link.as = 'fetch'
    link.crossOrigin = 'anonymous'
    link.href = folder + file
    document.head.appendChild(link)
  })
}, true)`

/**
 * Puts the tables beside the page, in json/ and in traditional Chinese in tw/json/, and an owner's pictures.
 */
export const tables = (): Plugin => ({
  name: 'tables',
  apply: 'build',
  buildStart: async () => (await import('./tables')).refuse_broken(),
  async transformIndexHtml(_html, { path }) {
    if (path !== '/index.html') return
    const [{ built_files, version_of }, { VERSION }] = await Promise.all([
      import('./tables'),
      import('../../src/boot/channel'),
    ])
    const { JSONVER: list = '' } = built_files()
    // Browsers keep each file by its address. With a number of its own a new release never meets the last one's list.
    const version = `${VERSION.OZ_VERSION}.${version_of(list)}`
    const versions: string[][] = JSON.parse(list).data
    const texts = versions.find(([name]) => name === 'OZLANG_START')?.[1]
    return [{ tag: 'script', children: `var OZ_VERSION = '${version}'${fetch_early(version, texts)}` }]
  },
  async generateBundle() {
    const { built_files, traditional_file } = await import('./tables')
    for (const file of painted_files()) this.emitFile({ type: 'asset', fileName: file, source: readFileSync(file) })
    for (const [name, text] of Object.entries(built_files())) {
      this.emitFile({ type: 'asset', fileName: `json/${name}.json`, source: text })
      this.emitFile({ type: 'asset', fileName: `tw/json/${name}.json`, source: traditional_file(name, text) })
    }
  },
})
