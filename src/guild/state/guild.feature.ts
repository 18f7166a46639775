/*
 * Registers the factory that creates `UnionProxy` under its state name.
 */
import type { Feature } from '#core/facade/feature'
import { UnionProxy } from './UnionProxy'

export const feature: Feature = { state: { UnionProxy: () => new UnionProxy() } }
