/*
 * Puts the state of GuildTasks into UnionProxy and hands it the three replies about the task list,
 * its claims and the signing. At home the list is asked for only while union_id is set.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { GuildTasks } from './GuildTasks'

declare module '../UnionProxy' {
  interface UnionProxy extends GuildTasks {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new GuildTasks() },
  command: {
    [OZ_NETS.SC_UNIONTL_ACHIEVEMENT]: (reply) => union().init_task(reply),
    [OZ_NETS.SC_UNIONTL_LQAC]: (reply) => union().task_lq(reply),
    [OZ_NETS.SC_UNIONTL_SIGN]: (reply) => union().sign_cb(reply),
  },
  home: [{ asks: [{ t: OZ_NETS.CS_UNIONTL_ACHIEVEMENT }], tables: ['GHACHIEVEMENT'], due: () => !!union().union_id }],
}
