import type { FishRooms } from './rooms/FishRooms'

/** Team fishing. Its other topics join it in their feature files. */
export interface TeamFishProxy extends FishRooms {}
