/** Compiles every layout: writes the types of their parts to gen/ and lists what is wrong. */
import { mkdirSync } from 'node:fs'
import { Project } from './project'

export async function main(_words: string[]): Promise<number> {
  mkdirSync('gen', { recursive: true })
  const project = new Project()
  const faults = project.check()
  for (const fault of faults) console.error(String(fault))
  project.writeNames()
  project.clean()
  return faults.length ? 1 : 0
}
