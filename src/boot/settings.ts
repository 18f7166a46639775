import { settle } from './start'

// Imported before everything else, which reads the page's settings as soon as it is loaded.
settle(globalThis as unknown as Record<string, unknown>, location.hash)
