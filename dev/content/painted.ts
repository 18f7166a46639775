import { existsSync, readdirSync } from 'node:fs'
import { parse } from 'node:path'

const FOLDER = 'content/art/painted'

/** By the ending of an owner's picture: those of its keys. */
export const PAINTED: Record<string, string[]> = { '.png': ['png'], '.jpg': ['jpg'], '.webp': ['png', 'jpg'] }

/** An owner's pictures. The page asks for them by the same paths. */
export function painted_files(): string[] {
  if (!existsSync(FOLDER)) return []
  return readdirSync(FOLDER, { recursive: true, encoding: 'utf8' })
    .filter((path) => parse(path).ext in PAINTED)
    .map((path) => `${FOLDER}/${path.replaceAll('\\', '/')}`)
    .sort()
}
