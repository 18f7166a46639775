/** How the built game is cut into downloads. */
import { relative, resolve } from 'node:path'
import { normalizePath, type Plugin } from 'vite'
import { FEATURE, file_comes_first } from './features'
import { commons } from './layers'

/** What views of every feature use. */
const UI = /^(?:engine|core|ui\/(?:base|buttons|cells|controls|layouts|people|text|theme|tips))\//

/** A chunk for each folder: hero/training/* becomes hero-training. */
const folder = (path: string) => /^(\w+)\/(\w+)\//.exec(path)?.slice(1).join('-') ?? null

/** A group takes along all that its files import, unless an earlier one has it: what is imported comes first. */
function groups(src: string) {
  const below = (id: string) => normalizePath(relative(src, id))
  const group = (paths: RegExp, name?: string) => ({
    name: name ?? ((id: string) => folder(below(id))),
    debugName: paths.source,
    test: (id: string) => paths.test(below(id)),
  })
  return [
    { name: 'start', tags: ['$initial' as const] },
    group(UI, 'ui'),
    { ...group(FEATURE, 'state'), test: (id: string) => FEATURE.test(below(id)) && file_comes_first(id) },
    group(FEATURE, 'later'),
    group(/^ui\//),
    group(/^battle\/sim\//),
    // What only views need of a feature's state.
    group(/^\w+\/state\//),
    ...commons(src).order.map((feature) => group(new RegExp(`^${feature}/common/`))),
    group(/^\w+\/\w+\//),
  ].map((one, place, all) => ({ ...one, priority: all.length - place }))
}

export const chunks = (): Plugin => ({
  name: 'chunks',
  apply: 'build',
  config: ({ root = '.' }) => ({
    build: { rolldownOptions: { output: { codeSplitting: { groups: groups(resolve(root, 'src')) } } } },
  }),
})
