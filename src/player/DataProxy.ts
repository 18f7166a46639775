import { join } from '#core/facade/topics'
import { Currency } from './data/Currency'
import { LevelUp } from './data/LevelUp'

/** What the player has and gains: currencies, levels, rewards, red dots. */
export interface DataProxy extends Currency, LevelUp {}

export const data_proxy = (): DataProxy => join({}, new Currency(), new LevelUp())
