import { notice } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { top_ui } from '#core/names/views'

/** What the OK button of a network message does beside closing it. */
export enum after_error {
  nothing = 0,
  reload = 1,
  login = 2,
}

/** Shows a network message above everything else. It needs no view to be loaded, nor the language table. */
export function show_neterror(param: string, level = after_error.nothing): void {
  notice(OZ_NOTICE.SHOW_TOP_UI, { type: top_ui.alert, param, level })
}
