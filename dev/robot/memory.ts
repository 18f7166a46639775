import type { GlTextureSystem } from 'pixi.js'
import { cdp } from 'vitest/browser'
import { app } from '#engine/app'

interface Memory {
  heap: number
  pictures: number
}

interface Session {
  send(method: string): Promise<unknown>
}

const MB = 2 ** 20
/** The budgets of pictures, of figures and of drawn characters. */
const ROOM = 192

/** MB that the page holds, and that its pictures take on the graphics chip. */
export async function memory(): Promise<Memory> {
  const session = cdp() as unknown as Session
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = (await session.send('Runtime.getHeapUsage')) as { usedSize: number }
  // Some of its places are empty.
  const textures = (app.renderer.texture as GlTextureSystem).managedTextures.filter(Boolean)
  const pixels = textures.reduce((sum, { pixelWidth, pixelHeight }) => sum + pixelWidth * pixelHeight, 0)
  return { heap: usedSize / MB, pictures: (pixels * 4) / MB }
}

export function compare(half: Memory, end: Memory): string {
  const verdict = end.pictures <= ROOM ? 'good' : 'TOO MUCH'
  return [
    `Pictures: ${end.pictures.toFixed(0)} of ${ROOM} MB, ${verdict}`,
    // It grows with the code of views that are new to her, and with what the server in the page keeps.
    `Heap: ${end.heap.toFixed(0)} MB, half way ${half.heap.toFixed(0)} MB`,
  ].join('\n')
}
