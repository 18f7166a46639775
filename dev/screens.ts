import { readdirSync, readFileSync } from 'node:fs'
import { basename, join } from 'node:path'

/** Every scene of the game that has a class of its own, by its name. */
export const screens = (src = 'src'): string[] =>
  readdirSync(src, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('Screen.ts'))
    .map((file) => [basename(file, '.ts'), readFileSync(join(src, file), 'utf8')] as const)
    .flatMap(([name, source]) => (source.includes(`export class ${name} `) ? name : []))
