import { OZ_TAG } from '#core/names/tags'

/** Channel tags by their names in OZ_TAG, parted by blanks. */
export const tags = (names: string): readonly string[] =>
  names
    .trim()
    .split(/\s+/)
    .map((name) => {
      if (!Object.hasOwn(OZ_TAG, name)) throw new Error(`There is no channel ${name}`)
      return String(OZ_TAG[name as keyof typeof OZ_TAG])
    })
