/** Files that changed while the page is open give their tools again. */
const again = Boolean(import.meta.hot)

/** Adds the members of each family to `target`. Getters stay getters; a name that two families give is a mistake. */
export function gather<T extends object>(target: T, ...families: object[]): T {
  for (const family of families) {
    const members = Object.getOwnPropertyDescriptors(family)
    for (const name of Object.keys(members))
      if (name in target && !again) throw new Error(`Two tools are called ${name}`)
    Object.defineProperties(target, members)
  }
  return target
}
