import type { Command } from '#core/facade/commands'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { type StoryProxy, story_proxy } from './StoryProxy'

declare module '#core/facade/proxies' {
  interface Proxies {
    StoryProxy: StoryProxy
  }
}

const stories = () => retrv('StoryProxy')

const StoryCommand: Command = {
  [OZ_NETS.SC_JQ_INFO]: (reply) => stories().init_storyData(reply),
  [OZ_NETS.SC_TAKA_AWARD]: (reply) => stories().refresh_userData(reply),
  [OZ_NETS.SC_EXCHANGE_JQFZ]: (reply) => stories().exchange_sysFZ(reply),
  [OZ_NETS.SC_YFDH_EQUIP]: (reply) => stories().exchange_sysFZ_equip(reply),
  [OZ_NETS.SC_JQ_FUBEN]: (reply) => stories().onFubenInfo(reply),
  [OZ_NETS.SC_JQ_FIGHTRES]: (reply) => stories().onFubenCheck(reply),
}

export const feature: Feature = { state: { StoryProxy: story_proxy }, command: StoryCommand }

export const complete = ['SC_JQ_INFO']
