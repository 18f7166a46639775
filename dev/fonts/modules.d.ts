declare module 'virtual:title-font/*' {
  export const url: string
  /** All that the font can write. */
  export const characters: string
}

declare module 'subset-font' {
  interface Options {
    targetFormat: 'sfnt' | 'woff2'
    /** Numbers of the entries of the table "name" to keep. */
    preserveNameIds?: number[]
  }
  export default function subsetFont(font: Buffer, characters: string, options: Options): Promise<Buffer>
}
