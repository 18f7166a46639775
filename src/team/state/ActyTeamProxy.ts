import type { Records } from './rooms/Records'
import type { TeamRooms } from './rooms/TeamRooms'

/** The team challenges. Other topics of theirs join it in their feature files. */
export interface ActyTeamProxy extends TeamRooms, Records {}
