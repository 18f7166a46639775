import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { any_ready } from '#core/tools/claims'
import { fronts } from '#core/tools/fronts'
import { RECALL, recall, recall_standing } from '#player/state/privileges/recall'
import { is_loaded } from '../loaded'

function waits(): boolean {
  const { zhaohui_num, zhaohui_arr } = retrv('GameProxy')
  const rows = ApiTool.getAPI('RETURNAWARD').filter(({ type }) => type !== recall.welcome)
  return any_ready(rows.map((row) => recall_standing(row, zhaohui_num, zhaohui_arr)))
}

/**
 * What she has paid or done counts for her who has come back herself, as does a new day. Until the tasks are there, the home
 * screen has still to ask for the first time.
 */
function ask_again(): void {
  if (retrv('GameProxy').hzgl_time > 0 && is_loaded('ACTRETURNTASK'))
    fronts.cs_data({ t: OZ_NETS.CS_HZGL_MAIN, skip: true })
}

/** Friends who have been away are called back. */
export const feature: Feature = {
  events: [
    {
      acts: [RECALL],
      tables: ['RETURNAWARD'],
      asks: () => [{ t: OZ_NETS.CS_ZHAOHUI_MAIN }],
      enter: () => fronts.scene_change('ActyZhaoHuiScreen'),
      dot: () => waits(),
    },
    { scheduled: ask_again, paid: ask_again, progress: ask_again },
  ],
  greetings: () =>
    retrv('Acty2Proxy').check_act_open_by_type(RECALL, 2)
      ? [{ view: 'ActyZhaoHuiDLAlert', mark: 'acty_returners', once: 'a day' }]
      : [],
}
