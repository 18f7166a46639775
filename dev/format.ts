/** Formats the code and applies the safe fixes of the lint: `npm run format [path ...]`. */
import { spawnSync } from 'node:child_process'
import { PROGRAMS } from './programs'

export const main = async (paths: string[]): Promise<number> =>
  spawnSync('node', [PROGRAMS.biome, 'check', '--write', ...paths], { stdio: 'inherit' }).status ?? 1
