/*
 * Makes the single object through which other code reaches all that concerns stages and the start
 * of battles. `fuben_proxy` joins the parts, and the interface merges their types in the same way.
 */
import { join } from '#core/facade/topics'
import { EventStarts } from './battle_setup/EventStarts'
import { Starts } from './battle_setup/Starts'
import { Achievements } from './progress/Achievements'
import { CurrentStage } from './progress/CurrentStage'
import { Series } from './progress/Series'
import { Stages } from './progress/Stages'
import { Supporters } from './progress/Supporters'
import { Sweeps } from './progress/Sweeps'
import { Trials } from './progress/Trials'

/** The stages of the main story, and what battles of all kinds know of their stage. */
export interface FubenProxy
  extends CurrentStage,
    Stages,
    Supporters,
    Achievements,
    Sweeps,
    Trials,
    Series,
    Starts,
    EventStarts {}

/**
 * A part added here has to be added to the interface as well, or callers cannot see its members.
 */
export const fuben_proxy = () =>
  join(
    {},
    new CurrentStage(),
    new Stages(),
    new Supporters(),
    new Achievements(),
    new Sweeps(),
    new Trials(),
    new Series(),
    new Starts(),
    new EventStarts(),
  )
