/*
 * Turns server replies about spirits into messages or into changes of the shared `LingYaoProxy`.
 * Each field of the class is a handler that `answer` builds from a table keyed by the numbers in
 * `outcomes`. A refusal gives a text, while a success runs a function that updates the stored
 * spirits or the item counts.
 */
import { get_elf } from '#core/battle/lookup'
import { senders } from '#core/chat/send'
import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import { MSG_TYPE } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { growth_rolling, skill_book_making, spirit_fusion, spirit_refining, spirit_study } from './outcomes'
import { get_groth, ids_of } from './record'
import { achieve, with_power_tip } from './Spirits'

const all = () => retrv('LingYaoProxy')

/** Kinds of achievements. */
const REFINED = 78
const STUDIED = 79
const ROLLED = 80
const FUSED = 81
/** The line of the system's channel that tells of a transformed spirit. */
const TRANSFORMED = 34
const SPECIAL = 1

/**
 * Serves both successful outcomes of studying. The reply's `type`, not the outcome, picks the
 * field: with type 1, "305" becomes `special_skill: 305`; otherwise the string is read as the list
 * of passive skills.
 */
function studied({ type, id, newSkillStr, book_id, remainBook }: Replies['SC_LINGYAO_XIUXI']): void {
  // For a spirit that is not held, the whole reply is dropped, the book count included.
  if (!all().get_elf_by_id(id)) return
  const learnt = type === SPECIAL ? { special_skill: Number(newSkillStr) } : { passive_skill: ids_of(newSkillStr) }
  with_power_tip(() => all().update_elf({ id, ...learnt }))
  awards.set_item_num(book_id, remainBook)
  fronts.fresh_view({ fresh_data: id }, 'LYaoXiuXiScreen')
  achieve(STUDIED)
}

/** The answers to refining, re-rolling, fusing, studying and crafting. */
export class Workshop {
  /** The spirits that are picked for refining. */
  LH_team: number[] = []

  lyao_lianhua_cd = answer<'SC_LINGYAO_LIANHUA'>({
    [spirit_refining.bad]: 'error',
    [spirit_refining.no_spirit]: 'elflh011',
    [spirit_refining.fights]: 'elflh012',
    [spirit_refining.on_sale]: 'elflh013',
    [spirit_refining.assists]: 'lyao_zz07',
    // A function, because this message joins two texts.
    [spirit_refining.helped]: () => fronts.float(`${Lang.lyao_zz16}${Lang.lyao_zz15}`),
    [spirit_refining.done]: ({ ids }) => {
      if (!ids) return
      with_power_tip(() => ids_of(ids).forEach((id) => void all().delete_elf(id)))
      // Emptied after the deletion, since the pick may still name spirits that are gone now.
      all().LH_team = []
      achieve(REFINED)
    },
  })

  /**
   * The number after the dot is the outcome itself: `growth_rolling.done` is 3, hence
   * `lyao_cl_cb_tips.3`.
   */
  lyao_cl_cb = answer<'SC_LINGYAO_CL'>({
    other: entry_by_state('lyao_cl_cb_tips'),
    [growth_rolling.done]: [
      'lyao_cl_cb_tips.3',
      ({ id, growth, item_id, remainItem }) => {
        // If the update yields nothing, neither the item count nor the achievement follows.
        if (!all().update_elf({ id, growth: get_groth({ growth }) })) return
        awards.set_item_num(item_id, remainItem)
        achieve(ROLLED)
      },
    ],
  })

  lyao_mix_cb = answer<'SC_LINGYAO_MIX'>({
    other: entry_by_state('lyao_mix_cb_tips'),
    [spirit_fusion.done]: ({ id1, id2, newElfData, awards: returned }) => {
      // Without the new spirit the two old ones stay as well.
      if (!newElfData) return
      // Both removals and the addition share one callback, so that `with_power_tip` wraps the
      // exchange as a whole.
      with_power_tip(() => {
        for (const id of [id1, id2]) all().delete_elf(id)
        all().add_new_lingyao(newElfData)
      })
      fronts.fresh_view({ add_ly_id: newElfData.id, awards: returned }, 'LYaoMixScreen')
      achieve(FUSED)
      const kind = get_elf(newElfData.mid)
      if (kind?.transfer) senders.web_msg({ type: TRANSFORMED, ly_name: kind.elf_name }, MSG_TYPE.system)
    },
  })

  lyao_xiuxi_cb = answer<'SC_LINGYAO_XIUXI'>({
    other: entry_by_state('lyao_xiuxi_cb_tips'),
    [spirit_study.special_done]: ['lyao_xiuxi_cb_tips.8', studied],
    [spirit_study.done]: ['lyao_xiuxi_cb_tips.9', studied],
  })

  lyao_yj_mix = answer<'SC_LYAO_YJ_MIX'>({
    [skill_book_making.bad]: 'acty212_008',
    [skill_book_making.short]: 'lyao_yjrh_03',
    [skill_book_making.done]: ({ cost }) => {
      // This reply brings the cost, not what remains, so it is spent rather than set as a count.
      spend_items(awards.arr2cost(cost))
    },
  })
}
