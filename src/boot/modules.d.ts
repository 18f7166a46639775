declare module 'virtual:features/*' {
  export const found: Record<string, import('#core/facade/feature').Feature>
}
