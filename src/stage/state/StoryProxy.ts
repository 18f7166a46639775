import { join } from '#core/facade/topics'
import { Chapters } from './chronicle/Chapters'
import { Exchange } from './chronicle/Exchange'
import { SideStories } from './chronicle/SideStories'

/** The chronicle, the side stories, and what their fate points buy. */
export interface StoryProxy extends Chapters, SideStories, Exchange {}

export const story_proxy = (): StoryProxy => join({}, new Chapters(), new SideStories(), new Exchange())
