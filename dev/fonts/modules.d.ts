declare module 'virtual:title-font/*' {
  interface Font {
    url: string
    characters: string
  }
  /** The first has nearly all; the others have what it lacks. `characters` are all that each can write. */
  export const fonts: readonly [Font, ...Font[]]
}

declare module 'subset-font' {
  interface Options {
    targetFormat: 'sfnt' | 'woff2'
    /** Numbers of the entries of the table "name" to keep. */
    preserveNameIds?: number[]
  }
  export default function subsetFont(font: Buffer, characters: string, options: Options): Promise<Buffer>
}
