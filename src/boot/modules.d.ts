declare module 'virtual:answers' {
  /** See src/core/net/shape.ts. */
  export const promised: Record<string, string>
  /** The names of all requests whose type is an `Inquiry`, and of those that are an `Entrance`. */
  export const inquiries: string[]
  export const entrances: string[]
  /** Request > its fields that are texts: see src/core/net/question.ts. */
  export const texts: Record<string, string>
}

declare module 'virtual:shapes' {
  /** The forms of all fields, for whoever checks an answer: see dev/answers.ts. */
  export const shapes: Record<string, Record<string, string>>
  /** The numbers that the `state` of an answer may have. */
  export const states: Record<string, readonly number[]>
}

declare module 'virtual:rows' {
  /** See src/core/tables/columns.ts. */
  export const promised: Record<string, string>
}

declare module 'virtual:features/*' {
  export const found: Record<string, import('#core/facade/feature').Feature>
}
