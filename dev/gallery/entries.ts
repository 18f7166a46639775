/** Everything the gallery can show, by name: files with states, and layouts, which can be shown without their code. */
import { Component } from '#engine/skin/Component'
import type { Skin } from '#engine/skin/Skin'
import type { States, StatesFile } from '#engine/skin/States'

const BARE = 'layout'

const states = import.meta.glob<StatesFile>('/src/**/*.states.ts')
const skins = import.meta.glob<{ default: Skin }>('/src/**/*.skin.xml')

const nameOf = (path: string) => path.slice(path.lastIndexOf('/') + 1).replace(/\..*$/, '')
const byName = <T>(files: Record<string, T>) =>
  new Map(Object.entries(files).map(([path, load]) => [nameOf(path), { path, load }]))

const stateFiles = byName(states)
const skinFiles = byName(skins)

/** Names by the folder they stand in. */
export function folders(): Map<string, string[]> {
  const found = new Map<string, string[]>()
  for (const [name, { path }] of [...skinFiles, ...stateFiles]) {
    const folder = path.slice('/src/'.length, path.lastIndexOf('/'))
    found.set(folder, [...new Set([...(found.get(folder) ?? []), name])].sort())
  }
  return new Map([...found].sort(([a], [b]) => a.localeCompare(b)))
}

function bare(load: () => Promise<{ default: Skin }>): States[string] {
  return async () => {
    const component = new Component()
    component.skin = (await load()).default
    return component
  }
}

/** The states of one entry; `version` asks for the file anew after a change. */
export async function statesOf(name: string, version = 0): Promise<States> {
  const file = stateFiles.get(name)
  const skin = skinFiles.get(name)
  const module = file && (version ? await import(/* @vite-ignore */ `${file.path}?t=${version}`) : await file.load())
  return { ...module?.states, ...(skin && { [BARE]: bare(skin.load) }) }
}

export const intendedOf = async (name: string): Promise<StatesFile['intended']> =>
  (await stateFiles.get(name)?.load())?.intended
