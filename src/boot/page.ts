import { settle } from './start'

/** Everything else is loaded from here, once the page's settings are there. */
async function init_oz_game(): Promise<void> {
  settle(globalThis as unknown as Record<string, unknown>, location.hash)
  Object.assign(globalThis, { oz_logout: () => location.reload() })
  const { run } = await import('./game')
  const parent = document.getElementById('game')
  if (parent) await run(parent)
}

void init_oz_game()
