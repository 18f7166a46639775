import { join } from '#core/facade/topics'
import { Awards } from './data/Awards'
import { Currency } from './data/Currency'
import { LevelUp } from './data/LevelUp'
import { RedDots } from './data/RedDots'
import { Service } from './data/Service'

/** What the player has and gains: currencies, levels, rewards, red dots. */
export interface DataProxy extends Currency, LevelUp, Awards, RedDots, Service {}

export const data_proxy = () => join({}, new Currency(), new LevelUp(), new Awards(), new RedDots(), new Service())
