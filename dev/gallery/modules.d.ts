declare module 'virtual:content' {
  /** Texts of the files by name. */
  const files: Record<string, string>
  export default files
  /** The text of the version file. */
  export const versions: string
}
