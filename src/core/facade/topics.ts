type Joined<T> = (T extends unknown ? (topic: T) => void : never) extends (joined: infer All) => void ? All : never

/** Its fields and operations, also those of the classes that it derives from. */
const members_of = (topic: object): Record<string, PropertyDescriptor> =>
  topic === Object.prototype
    ? {}
    : { ...members_of(Object.getPrototypeOf(topic)), ...Object.getOwnPropertyDescriptors(topic) }

/**
 * Gives a proxy the members of its topics, each an object with state and operations of its own, or itself joined of
 * several. Whoever reads or writes a field of the proxy reads or writes the topic that has it.
 */
export function join<T extends object, Topics extends readonly object[]>(
  proxy: T,
  ...topics: Topics
): T & Joined<Topics[number]> {
  for (const topic of topics)
    for (const [name, { value, enumerable: field }] of Object.entries(members_of(topic))) {
      if (name === 'constructor') continue
      if (name in proxy) throw new Error(`Two topics have a member ${name}`)
      Object.defineProperty(
        proxy,
        name,
        typeof value === 'function' && !field
          ? { value: value.bind(topic), writable: true }
          : { get: () => Reflect.get(topic, name), set: (next) => void Reflect.set(topic, name, next) },
      )
    }
  return proxy as T & Joined<Topics[number]>
}
