import type { Births } from './household/Births'
import type { Candidates } from './household/Candidates'
import type { Children } from './household/Children'
import type { Codex } from './household/Codex'
import type { Consorts } from './household/Consorts'
import type { Links } from './household/Links'
import type { Lists } from './household/Lists'
import type { Quarters } from './household/Quarters'
import type { Seats } from './household/Seats'

/** The player's five palaces and everybody who lives in them. */
export interface PalaceProxy extends Consorts, Lists, Seats, Children, Quarters, Births, Links, Candidates, Codex {}
