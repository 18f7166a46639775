/** Compiles every layout: writes the types of their parts to gen/ and lists what is wrong. */
import { Project } from './project'

export async function main(_words: string[]): Promise<number> {
  const { faults } = new Project().compileAll()
  for (const fault of faults) console.error(String(fault))
  return faults.length ? 1 : 0
}
