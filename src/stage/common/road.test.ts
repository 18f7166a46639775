/*
 * Checks that RoadLayout keeps neighbouring stages more than 100 apart and ends at the landmark,
 * on both roads and with fewer or more stages than a road has stops.
 */
import { expect, test } from 'vitest'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { RoadLayout } from './road'

class Road extends RoadLayout {
  /** Where so many stages stand. */
  places(count: number) {
    // Without a size a stage's corner is its centre, so x and y are the stop itself.
    const stages = Array.from({ length: count }, () => ({ x: 0, y: 0, width: 0, height: 0 }))
    this.layOut(stages as unknown as DisplayNode[])
    return stages
  }
}

test('stages of a chapter stand apart, however many an owner has written, and the last at its landmark', () => {
  const road = new Road()
  for (const chapter of [1, 2]) {
    road.chapter = chapter
    for (const count of [1, 5, 8, 9, 12]) {
      const places = road.places(count)
      const near = places
        .slice(1)
        .map(({ x, y }, last) => Math.hypot(x - (places[last]?.x ?? 0), y - (places[last]?.y ?? 0)))
      expect(Math.min(...near)).toBeGreaterThan(100)
      expect(places.at(-1)).toMatchObject({ x: 360, y: 510 })
    }
  }
})
