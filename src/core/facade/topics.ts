type Joined<T> = (T extends unknown ? (topic: T) => void : never) extends (joined: infer All) => void ? All : never

/**
 * Gives a proxy the members of its topics, each an object with state and operations of its own. Whoever reads or writes
 * a field of the proxy reads or writes the topic that has it.
 */
export function join<T extends object, Topics extends readonly object[]>(
  proxy: T,
  ...topics: Topics
): T & Joined<Topics[number]> {
  for (const topic of topics) {
    const members = Object.getOwnPropertyDescriptors(Object.getPrototypeOf(topic))
    const fields = Object.keys(topic).map((name) => [name, undefined] as const)
    for (const [name, member] of [...Object.entries(members), ...fields]) {
      if (name === 'constructor') continue
      if (name in proxy) throw new Error(`Two topics have a member ${name}`)
      const operation = member?.value
      Object.defineProperty(
        proxy,
        name,
        typeof operation === 'function'
          ? { value: operation.bind(topic), writable: true }
          : { get: () => Reflect.get(topic, name), set: (value) => void Reflect.set(topic, name, value) },
      )
    }
  }
  return proxy as T & Joined<Topics[number]>
}
