/*
 * Ties the side stories into the game: their proxy, the replies that feed it, the reports and
 * challenges of battles in fwp mode, and the ways that lead there. Replies go through StoryCommand
 * into the one StoryProxy. Three scenes share a single Place, and entering it sends the request
 * whose reply, SC_JQ_INFO, fills the proxy.
 */
import { battle_mode } from '#core/battle/battle_mode'
import type { Command } from '#core/facade/commands'
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { WEB_NOTICE } from '#core/names/chat'
import { get_way } from '#core/names/items'
import { MODULE_NAME, scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { in_place, type Place } from '#core/tools/places'
import { type StoryProxy, story_proxy } from './StoryProxy'
import { boss_lives } from './side_stories'

/**
 * Adds the proxy to the shared interface, from which retrv takes the type of what it returns.
 */
declare module '#core/facade/proxies' {
  interface Proxies {
    StoryProxy: StoryProxy
  }
}

const stories = () => retrv('StoryProxy')

/**
 * The arrows fetch the proxy when a reply comes, not when this table is built, and call the method
 * on it so that its this is kept.
 */
const StoryCommand: Command = {
  [OZ_NETS.SC_JQ_INFO]: (reply) => stories().init_storyData(reply),
  [OZ_NETS.SC_TAKA_AWARD]: (reply) => stories().refresh_userData(reply),
  [OZ_NETS.SC_EXCHANGE_JQFZ]: (reply) => stories().exchange_sysFZ(reply),
  [OZ_NETS.SC_YFDH_EQUIP]: (reply) => stories().exchange_sysFZ_equip(reply),
  [OZ_NETS.SC_JQ_FUBEN]: (reply) => stories().onFubenInfo(reply),
  [OZ_NETS.SC_JQ_FIGHTRES]: (reply) => stories().onFubenCheck(reply),
}

const SIDE_STORIES: Place = {
  module: MODULE_NAME.sidestory,
  enter: () => fronts.cs_data({ t: OZ_NETS.CS_JQ_INFO }),
}

export const feature: Feature = {
  state: { StoryProxy: story_proxy },
  command: StoryCommand,
  reports: { [battle_mode.fwp]: { t: OZ_NETS.CS_JQ_FIGHTRES, fields: boss_lives } },
  challenges: {
    [battle_mode.fwp]: {
      tables: ['SSBATTLEADD', 'SSBATTLECOST', 'SSBATTLENEW', 'SSFBUFF', 'SSTEXT'],
      // A type without a row gives undefined instead of an error.
      special_heroes: (type) => ApiTool.getAPINode('SSBATTLEADD', { type })?.special_hero_id,
    },
  },
  once: { [OZ_NETS.CS_JQ_INFO]: 'never' },
  /** Her companion has got on in the story for two. */
  web_notices: { [WEB_NOTICE.tpfw]: () => (stories().fuben_info ? [{ t: OZ_NETS.CS_JQ_FUBEN }] : []) },
  places: {
    [scene_type.fanwai]: SIDE_STORIES,
    [scene_type.lfy]: SIDE_STORIES,
    [scene_type.lpy_lfjt]: SIDE_STORIES,
  },
  ways: {
    [get_way.lfy]: in_place(scene_type.lfy),
    [get_way.lpy_lfjt]: in_place(scene_type.lpy_lfjt),
  },
}
