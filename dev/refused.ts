/** Never run: mistakes that the type check has to refuse. A generated list that is empty or too loose shows here. */
import { retrv } from '#core/facade/proxies'
import { answer } from '#core/net/answer'
import { Tools } from '#core/tools/Tools'

// @ts-expect-error no such view
Tools.pop_view('GetWayVeiw')
// @ts-expect-error a name that nobody has checked
Tools.scene_change(String('MainScreen'))
// @ts-expect-error the parameter is missing
Tools.pop_view('UserLVUpAlert')
// @ts-expect-error a field that the view does not read
Tools.pop_view('AlertView', { parm: '' })
// @ts-expect-error the view takes no parameter
Tools.scene_change('HuangBangScreen', { page: 1 })
// @ts-expect-error not what its fresh_cview takes
Tools.fresh_view('all', 'DJSView')
// @ts-expect-error no such text
answer({ 1: 'yh00l' })
// @ts-expect-error a list of texts, not a text
answer({ 1: 'btn' })
// @ts-expect-error an operation of Acty2Proxy
retrv('ActyProxy').check_act_open_by_type(27)
