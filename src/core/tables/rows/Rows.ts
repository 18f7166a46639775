import type { ActivityRows } from './activity'
import type { ArenaRows } from './arena'
import type { AwakeningRows } from './awakening'
import type { BattleRows } from './battle'
import type { ChildrenRows } from './children'
import type { DialogueRows } from './dialogue'
import type { FestivalRows } from './festival'
import type { GamesRows } from './games'
import type { GearRows } from './gear'
import type { GemRows } from './gems'
import type { GuildRows } from './guild'
import type { HeroRows } from './hero'
import type { PalaceRows } from './palace'
import type { PlayerRows } from './player'
import type { ShopRows } from './shops'
import type { SocialRows } from './social'
import type { SpaceRows } from './space'
import type { SpiritRows } from './spirit'
import type { StageRows } from './stage'
import type { TeamRows } from './team'
import type { TempleRows } from './temple'
import type { TimedRows } from './timed'
import type { WardrobeRows } from './wardrobe'

/** The rows of each table. */
export interface Rows
  extends PlayerRows,
    ShopRows,
    HeroRows,
    BattleRows,
    StageRows,
    DialogueRows,
    TempleRows,
    PalaceRows,
    ChildrenRows,
    GemRows,
    GearRows,
    AwakeningRows,
    WardrobeRows,
    SpaceRows,
    SpiritRows,
    ArenaRows,
    GuildRows,
    SocialRows,
    ActivityRows,
    TimedRows,
    TeamRows,
    FestivalRows,
    GamesRows {}
