import { retrv } from '#core/facade/proxies'
import { answer } from '#core/system/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'

const union = () => retrv('UnionProxy')

function close(): void {
  fronts.close_pop('UnionHuiZhangAlert')
  fronts.close_pop('UnionTextAlert')
}

/** How the guild shows itself. */
export class Looks {
  union_logo_cb = answer<'SC_UNION_LOG'>({
    0: 'jz021',
    1: 'err01',
    2: 'jz022',
    3: () => jumps.open_shop_inquiry(),
    4: [
      'jz023',
      ({ logo }) => {
        if (logo === undefined) return
        const before = union().cur_huizhang
        const lasting = !ApiTool.getAPINode('GONGHUIHUIZHANG', { id: logo })?.limit_time
        // A timed badge gives way to the last one that lasts.
        if (lasting) for (const badge of union().dynamic_logo) badge.pro_logo = before
        union().cur_huizhang = Number(logo) || 1
        close()
      },
    ],
  })

  union_frame_cb = answer<'SC_UNION_FRAME'>({
    0: 'jz021',
    1: 'jz022',
    2: 'uniontx02.0',
    3: 'uniontx02.1',
    4: [
      'jz023',
      ({ frame_id }) => {
        if (frame_id === undefined) return
        union().cur_txk = Number(frame_id)
        close()
      },
    ],
  })

  union_name_cb = answer<'SC_UNION_RENAME'>({
    0: 'jz021',
    1: 'jz002',
    2: 'jz002',
    3: 'jz028',
    4: () => jumps.open_shop_inquiry(),
    5: [
      'jz027',
      ({ name }) => {
        if (!name) return
        union().union_name = name
        close()
      },
    ],
    6: 'jz007',
    7: 'jz104',
  })

  notice_cb = answer<'SC_UNION_GONGGAO'>({
    0: 'jz021',
    1: [
      'jz023',
      ({ content }) => {
        if (content === undefined) return
        union().gonggao = content || Lang.jz004
        close()
      },
    ],
    2: 'jz253',
  })
}
