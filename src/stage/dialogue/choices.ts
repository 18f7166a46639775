/** What can be answered to a line, and what each answer does. */

import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Awards } from '#core/tables/rows/cells'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import type { TextRun } from '#engine/text/look'
import { colors } from '#ui/theme/colors'
import type { ScriptLine } from '../state/scripts/line'
import { type DialogueParam, subject } from '../state/scripts/param'
import { format_cw } from '../state/scripts/slots'

/** What an answer may do with the dialogue. */
interface Player {
  branch(next: string): void
  leave_avg(): void
}

/**
 * `choose` is handed the player so that it can branch or leave. Answers that only send a request
 * or a notice make no use of it.
 */
export interface Option {
  textflow: TextRun[]
  award?: Awards
  choose(player: Player): void
}

type Offer = (line: ScriptLine, param: DialogueParam) => Option[]

/** A fishing story tells the server how it ended. */
function note_ending(step1_id: string, { type, request }: DialogueParam): void {
  const ending = type === OZ_AVG.FISH && ApiTool.getAPINode('FISHAVG', { step1_id })
  // The request is changed in place, so the id travels with it when `tell_end` sends it.
  if (ending && request) Object.assign(request, { avg_id: ending.id })
}

/** "To the left>chapter 2|To the right>chapter 3" */
const branches: Offer = ({ opt = '' }, param) =>
  opt
    .split('|')
    .filter(Boolean)
    .map((option) => {
      // `Crown>b` gives the text Crown and the next chapter b; without a `>` the next chapter is
      // an empty string.
      const [text = '', next = ''] = option.split('>')
      return {
        textflow: [{ text: format_cw(text, param) }],
        choose(player) {
          // The ending is noted before the branch is taken, so the request already carries its id
          // however soon the dialogue ends.
          note_ending(next, param)
          player.branch(next)
        },
      }
    })

const show_hcOpt: Offer = ({ answers = [] }, param) =>
  answers.flatMap(({ atype, content, next }, i): Option[] => {
    // Awards are entries of their own, standing right after their answer. The list ans, ab, ans
    // therefore gives two options, of which only the first has an award.
    const after = answers[i + 1]
    const choose = (): void => {
      // The next chapter has to be set before the notice, which carries no body of its own.
      param.api = { name: 'guide_juqing', key: 'chapter', value: next }
      fronts.notice(OZ_NOTICE.AVG_FRESH, undefined, OZ_AVG.AVG_T_GUIDE)
    }
    const award = after?.atype === 'ab' ? after.content : undefined
    return atype === 'ans' ? [{ textflow: [{ text: format_cw(content, param) }], award, choose }] : []
  })

const show_zinv_xingge_select: Offer = (_, param) => {
  const { xuanze: id = 0 } = param
  const { id: zinv_id = 0 } = subject(param)
  const { answer1 = '', answer2 = '', answer3 = '' } = ApiTool.getAPINode('XUANZE', { id }) ?? {}
  // There are three options even when the row is missing; their texts are then made from empty
  // strings.
  return [answer1, answer2, answer3].map((answer, i) => ({
    textflow: [{ text: format_cw(answer, param) }],
    choose() {
      // Nothing is left to be answered when the dialogue ends.
      delete param.request
      // `tell_end` sends one or the other depending on how the dialogue ends, so both have to go.
      delete param.request_exit
      fronts.cs_data({ t: OZ_NETS.CS_HZS_XINGGE_SELECT, ans: i + 1, zinv_id, id })
    },
  }))
}

const show_zhuoyao_select: Offer = ({ diamond = 0 }, { elf_id = 0, uname = '' }) => {
  const shine = !!Number(ApiTool.getAPINode('ELF', { id: elf_id })?.shine)
  // This number serves twice: it finds the cost row, and it is what `bind` sends as the choice.
  const by_contract = shine ? 5 : 4
  // The amount is the third part of the cost, so `1#20#5` needs 5. Without a row or a third part
  // it is 1.
  const need = Number(ApiTool.getAPINode('ELFPROCESS', { type: by_contract })?.contract_cost.split('#')[2] ?? 1)
  const request = (chose: number) => ({ t: OZ_NETS.CS_ZHUOYAO_SELECTED, chose })
  const way = (sid: 1 | 2 | 3 | 4, choose: Option['choose'], price?: number): Option => ({
    textflow: texts.setStrColor(Lang.zhuoyao09[sid], [price], [colors.red]),
    choose,
  })

  function fight(player: Player): void {
    const stages = retrv('FubenProxy')
    // A shining spirit is looked up by another column than a plain one. With no battle row the
    // stage id is 0.
    stages.set_stage_id(ApiTool.getAPINode('ELFBATTLE', shine ? { shine_elf_id: elf_id } : { elf_id })?.id ?? 0)
    stages.start_pve_fight?.({ mode: battle_mode.zhuoyao, shine })
    player.leave_avg()
  }
  function pay(): void {
    // Having exactly the price is enough: at a price of 50, 50 pays and 49 only floats a message.
    // Nothing is sent then, so the choice stays open.
    if (diamond > get_item_num(0, itemtype.YBAO)) fronts.float(Lang.zhuoyao21)
    else fronts.cs_data(request(3))
  }
  function bind(): void {
    const param = texts.setStrColor(Lang.zhuoyao22, [need, uname], [colors.red])
    if (get_item_num(OZ_ITEM.zyjl) < need) fronts.float(Lang.zhuoyao23)
    else fronts.ask_first(param, request(by_contract))
  }
  // The order matches the text numbers 1 to 4. Only `fight` leaves the dialogue by itself.
  return [way(1, () => fronts.cs_data(request(1))), way(2, fight), way(3, pay, diamond), way(4, bind, need)]
}

const OFFERS: Record<string, Offer> = {
  guide: show_hcOpt,
  xingge: show_zinv_xingge_select,
  zhuoyao: show_zhuoyao_select,
}

/**
 * `opt` is either a key of OFFERS or the branches themselves. An empty or missing one ends up in
 * `branches`, which offers nothing.
 */
export const options_of: Offer = (line, param) => (OFFERS[line.opt ?? ''] ?? branches)(line, param)
