/** Compiles every layout: writes the types of their parts to gen/ and lists what is wrong, given words only in paths that hold one. */
import { mkdirSync } from 'node:fs'
import { matches } from '../words'
import { Project } from './project'

export async function main(words: string[]): Promise<number> {
  mkdirSync('gen', { recursive: true })
  const project = new Project()
  const faults = project.check().filter((fault) => matches(words, fault.file))
  for (const fault of faults) console.error(String(fault))
  project.writeNames()
  project.clean()
  return faults.length ? 1 : 0
}
