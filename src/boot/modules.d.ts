declare module 'virtual:answers' {
  /** See src/core/net/sound.ts. */
  export const promised: Record<string, string>
}

declare module 'virtual:features/*' {
  export const found: Record<string, import('#core/facade/feature').Feature>
}
