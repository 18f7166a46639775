/*
 * Takes the server's answers to a new badge, frame, name or notice and writes what was accepted to
 * UnionProxy. The class keeps no state of its own. Here only an accepted change with a usable
 * value is stored and closes the alerts.
 */
import { retrv } from '#core/facade/proxies'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { badge_change, frame_change, notice_change, renaming } from './outcomes'

/**
 * Looked up at each use, so the proxy need not exist when this module loads.
 */
const union = () => retrv('UnionProxy')

/**
 * Closes both alerts, so no callback has to know from which one the change came.
 */
function close(): void {
  fronts.close_pop('UnionHuiZhangAlert')
  fronts.close_pop('UnionTextAlert')
}

/** How the guild shows itself. */
export class Looks {
  union_logo_cb = answer<'SC_UNION_LOG'>({
    [badge_change.no_right]: 'jz021',
    [badge_change.bad]: 'err01',
    [badge_change.not_owned]: 'jz022',
    [badge_change.too_poor]: jumps.offer_gold,
    [badge_change.done]: [
      'jz023',
      ({ logo }) => {
        if (logo === undefined) return
        // A badge counts as lasting also when the table has no row for it.
        const lasting = !ApiTool.getAPINode('GONGHUIHUIZHANG', { id: logo })?.limit_time
        // A timed badge gives way to the last one that lasts.
        if (lasting) for (const badge of union().dynamic_logo) badge.pro_logo = logo
        // Logo 0 passes the check above and is worn as badge 1.
        union().cur_huizhang = logo || 1
        close()
      },
    ],
  })

  union_frame_cb = answer<'SC_UNION_FRAME'>({
    [frame_change.no_right]: 'jz021',
    [frame_change.not_owned]: 'jz022',
    [frame_change.bad]: 'uniontx02.0',
    [frame_change.locked]: 'uniontx02.1',
    [frame_change.done]: [
      'jz023',
      ({ frame_id }) => {
        if (frame_id === undefined) return
        union().cur_txk = frame_id
        close()
      },
    ],
  })

  union_name_cb = answer<'SC_UNION_RENAME'>({
    [renaming.no_right]: 'jz021',
    [renaming.bad_name]: 'jz002',
    [renaming.forbidden]: 'jz002',
    [renaming.too_long]: 'jz028',
    [renaming.too_poor]: jumps.offer_gold,
    [renaming.done]: [
      'jz027',
      ({ name }) => {
        // An empty name counts as none, and the old one stays.
        if (!name) return
        union().union_name = name
        close()
      },
    ],
    [renaming.taken]: 'jz007',
    [renaming.too_early]: 'jz104',
  })

  notice_cb = answer<'SC_UNION_GONGGAO'>({
    [notice_change.no_right]: 'jz021',
    [notice_change.done]: [
      'jz023',
      ({ content }, { request }) => {
        // The reply goes before the request even when its text is empty: '' against a requested
        // 'Hi' gives ''.
        const written = content ?? request.content
        if (written === undefined) return
        // An emptied notice is replaced by the standard text.
        union().gonggao = written || Lang.jz004
        close()
      },
    ],
    [notice_change.forbidden]: 'jz253',
  })
}
