import { join } from '#core/facade/topics'
import { Awards } from './data/Awards'
import { Currency } from './data/Currency'
import { LevelUp } from './data/LevelUp'
import { RedDots } from './data/RedDots'
import { Service } from './data/Service'
import { Stamina } from './data/Stamina'

/** What the player has and gains: currencies, levels, rewards, red dots. */
export interface DataProxy extends Currency, LevelUp, Awards, RedDots, Stamina, Service {}

export const data_proxy = (): DataProxy =>
  join({}, new Currency(), new LevelUp(), new Awards(), new RedDots(), new Stamina(), new Service())
