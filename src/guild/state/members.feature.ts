/*
 * Supplies `Members` as state for `UnionProxy` and passes on the answers about the member list,
 * applicants, removals, departures, offices and the guild's log. It also leaves a call of
 * `forget_members` in `endings`.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Members } from './Members'

declare module './UnionProxy' {
  interface UnionProxy extends Members {}
}

const union = () => retrv('UnionProxy')

export const feature: Feature = {
  later: true,
  state: { UnionProxy: () => new Members() },
  // `push` returns the new length, which `void` discards so that `start` returns nothing. The
  // inner arrow looks the proxy up when it runs, not when it is registered.
  start: () => void union().endings.push(() => union().forget_members()),
  command: {
    [OZ_NETS.SC_UNION_MLIST]: (reply) => union().union_member_cb(reply),
    [OZ_NETS.SC_UNION_SQLIST]: (reply) => union().applicants_cb(reply),
    [OZ_NETS.SC_UNION_AGREE]: (reply) => union().union_agree_cb(reply),
    [OZ_NETS.SC_UNION_REFUSE]: (reply) => union().union_refuse_cb(reply),
    [OZ_NETS.SC_UNION_REFUSES]: (reply) => union().refuse_all_cb(reply),
    [OZ_NETS.SC_UNION_TIREN]: (reply) => union().union_tiren_cb(reply),
    [OZ_NETS.SC_UNION_QUIT]: (reply) => union().union_quit_cb(reply),
    [OZ_NETS.SC_UNION_RENMING]: (reply) => union().union_renming_cb(reply),
    [OZ_NETS.SC_UNION_KIND]: (reply) => union().kind_cb(reply),
    [OZ_NETS.SC_UNION_RIZHI]: (reply) => union().union_log_cb(reply),
    [OZ_NETS.SC_UNION_YJSL]: (reply) => union().union_yjsl(reply),
    [OZ_NETS.SC_UNION_TANHE]: (reply) => union().union_tanhe(reply),
  },
}

export const complete = ['SC_UNION_MLIST']
