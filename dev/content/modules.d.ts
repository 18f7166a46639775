declare module 'virtual:kit' {
  /** SVG texts by key. */
  const parts: Record<string, string>
  export default parts
}
