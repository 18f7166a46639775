/*
 * Applies the server's answers to everything that raises, renames, resets or links a spirit. A
 * handler usually changes the record first, stops if the spirit is unknown, then spends what the
 * step cost and refreshes the views. The records are changed in place, so old values that are
 * still needed must be read before the update.
 */
import { get_elf, get_talent } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { item, sum } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { task_newtype } from '#core/names/player'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { texts } from '#core/tools/texts'
import { HIGH_TALENT } from '#hero/state/rebirths'
import {
  spirit_glow,
  spirit_growth,
  spirit_line,
  spirit_rebirth,
  spirit_renaming,
  spirit_soul_turning,
  spirit_stars,
  spirit_talent,
} from './outcomes'
import { ids_of, NAME_LENGTH, reborn } from './record'
import { with_power_tip } from './Spirits'

const all = () => retrv('LingYaoProxy')

/**
 * Power is shown only for a spirit that stands in some lineup; one outside them all passes
 * silently.
 */
function show_power(id: number, add: boolean): void {
  if (all().check_in_team(id)) retrv('HeroProxy').addzl({ add })
}

/** The answers to all that raises one spirit. */
export class Training {
  onLevelUp = answer<'SC_LINGYAO_SHENGJI'>({
    [spirit_growth.bad]: 'err01',
    [spirit_growth.bad_1]: 'err01',
    [spirit_growth.capped]: 'h0094',
    [spirit_growth.bad_3]: 'err01',
    [spirit_growth.short]: 'h0078',
    [spirit_growth.done]: ({ elf_info, cost }) => {
      const spirit = elf_info && all().get_elf_by_id(elf_info.id)
      if (!spirit) return
      const { id, level, exp } = elf_info
      // The task counts the levels gained, so this runs before update_elf overwrites
      // `spirit.level`: from 10 to 13 it reports 3.
      fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.elf_level, num: level - spirit.level })
      all().update_elf({ id, level, exp })
      spend_items(awards.arr2cost(cost))
      for (const mc of ['sjdh2', 'sjdh1']) fronts.notice(OZ_NOTICE.SHOW_TOP_UI, { type: 'mc', mc })
    },
  })

  onUpXx = answer<'SC_LINGYAO_UPXX'>({
    [spirit_stars.bad]: 'err01',
    [spirit_stars.top]: 'h0007',
    [spirit_stars.bad_2]: 'err01',
    [spirit_stars.short]: 'h0008',
    [spirit_stars.too_poor]: jumps.offer_silver,
    [spirit_stars.done]: ({ id, newStar: star }) => {
      const spirit = all().update_elf({ id, star })
      if (!spirit) return
      // The price is looked up under the star just reached, not the one she had. Without a row it
      // is 0 fragments.
      const fragments = ApiTool.getAPINode('ELFSTAR', { star })?.Up_Fragments ?? 0
      spend_items([item(get_elf(spirit.mid)?.equip_id ?? 0, fragments)])
      fronts.pop_view('HPLevelUpSucceedPop', { type: 'sx', id })
    },
  })

  onSmhp = answer<'SC_LINGYAO_SMHP'>({
    [spirit_soul_turning.bad]: 'err01',
    [spirit_soul_turning.unknown]: 'err01',
    [spirit_soul_turning.short]: 'gemstar03',
    [spirit_soul_turning.done]: [
      'h0192',
      ({ item_id, res }) => {
        if (!item_id) return
        fronts.close_pop('HunpoZhuanhuaAlert')
        // The server's `res` is passed on as it came; no cost is worked out here.
        awards.set_item_num(item_id, res)
      },
    ],
  })

  onRename = answer<'SC_LINGYAO_RENAME'>({
    [spirit_renaming.taken]: 'st006',
    [spirit_renaming.no_spirit]: 'err01',
    [spirit_renaming.bad_signs]: 'ly008',
    [spirit_renaming.bad_words]: 'st018',
    [spirit_renaming.too_long]: () => fronts.float(`${Lang.st008}${NAME_LENGTH}`),
    [spirit_renaming.too_poor]: jumps.offer_gold,
    [spirit_renaming.done]: [
      'st013',
      ({ id, name }) => {
        // The result is not checked, so the pop-up closes even if the spirit is unknown.
        all().update_elf({ id, name })
        fronts.close_pop('LYaoRename')
      },
    ],
  })

  lyao_uptalent_cb = answer<'SC_LINGYAO_TALENT'>({
    other: entry_by_state('lyao_zz06'),
    [spirit_talent.done]: [
      'lyao_zz06.6',
      ({ elf_id: id, newStar, cost = [] }) => {
        if (!all().update_elf({ id, talent_star: newStar })) return
        fronts.close_pop('HeroTFView')
        fronts.pop_view('HPLevelUpSucceedPop', { type: 'talentsx', id })
        // `cost` is a list of costs, spread so that sum adds them up; a missing one becomes an
        // empty list.
        spend_items(sum(...cost))
      },
    ],
  })

  lingyao_xy_lvup = answer<'SC_LINGYAO_XYSJ'>({
    other: entry_by_state('lyao_zz25'),
    [spirit_glow.done]: ({ id, elf_up, xiaohao }) => {
      const spirit = all().get_elf_by_id(id)
      if (!spirit || !elf_up) return
      // Kept now, because update_elf changes this same object and the view needs both levels.
      const oldlv = spirit.shine_star
      // A missing or zero level keeps the present one, so the view gets a number in either case.
      const lv = Number(elf_up.shine_star) || spirit.shine_star
      spend_items(awards.arr2cost(xiaohao))
      all().update_elf({ id, shine_star: lv, shine_star_exp: elf_up.shine_star_exp })
      retrv('HeroProxy').addzl({ who: spirit })
      fronts.fresh_view({ type: 'xysj', lv, oldlv }, 'HeroHPUI')
    },
  })

  lingyao_reborn = answer<'SC_LINGYAO_CHONGSHENG'>({
    [spirit_rebirth.bad]: 'lyao_zz25.0',
    [spirit_rebirth.nothing_chosen]: 'heroborn17',
    [spirit_rebirth.too_poor]: () => fronts.float(texts.format(Lang.heroborn14, Lang.ybao)),
    [spirit_rebirth.done]: ({ id, type, costNum = 0 }) => {
      const spirit = all().get_elf_by_id(id)
      if (!spirit) return
      // Only spirits of at least HIGH_TALENT pay with `csfs`; for the rest `costNum` is ignored.
      if (get_talent(spirit.mid) >= HIGH_TALENT) spend_items([item(OZ_ITEM.csfs, costNum)])
      // Object.assign writes the fields that reborn returns as they are, whereas update_elf would
      // pass over undefined ones.
      Object.assign(spirit, reborn(ids_of(type)))
      show_power(id, false)
      fronts.fresh_view({ id }, 'HeroBornScreen')
    },
  })

  lyao_lt_sj = answer<'SC_LINGYAO_LINGTI_SJ'>({
    other: entry_by_state('ly020'),
    [spirit_line.done]: [
      'ly020.7',
      ({ elf_id: id, body_level, body_exp, decNum1 = 0, decNum2 = 0 }) => {
        if (!all().update_elf({ id, body_level, body_exp })) return
        // Either count may be missing from the reply and is then 0.
        spend_items([item(OZ_ITEM.qpms, decNum1), item(OZ_ITEM.msdg, decNum2)])
        fronts.fresh_view(undefined, 'LYLTUI')
      },
    ],
  })

  lyao_sz_sj = answer<'SC_LY_SZ_LV'>({
    other: entry_by_state('lysz05'),
    [spirit_line.done]: [
      'lysz05.7',
      ({ id, level, equip_id, cost_num = 0 }) => {
        if (!all().update_elf({ id, assist_level: level })) return
        spend_items([item(equip_id, cost_num)])
        show_power(id, true)
        // The first level also refreshes the training screen; later ones refresh only the page
        // itself.
        if (level === 1) fronts.fresh_view('jfen', 'LYaoTrainScreen')
        fronts.fresh_view(undefined, 'LYSZUI')
      },
    ],
  })

  /** An assistant has joined its host or, with `flag`, left it. */
  lyao_zz_cb = answer<'SC_LINGYAO_ZZ'>({
    other: 'err01',
    [plain_outcome.done]: (_, { request }) => {
      // The reply is not used: who joined whom is known from the request alone.
      const { elf_id = 0, assist_id = 0, flag } = request
      const host = all().get_elf_by_id(elf_id)
      const assistant = all().get_elf_by_id(assist_id)
      if (!host || !assistant) return
      // The assistant is taken out first in both cases, so a repeated join cannot list it twice.
      // With [4, 7], 7 leaving gives [4], and 9 joining gives [4, 7, 9].
      const others = host.assist_id.filter((id) => id !== assistant.id)
      // Number makes the text "0" count as no; as a text it would be truthy.
      const leaves = !!Number(flag)
      // Host and assistant point at each other, so both sides change together, inside one
      // comparison of the power.
      with_power_tip(() => {
        host.assist_id = leaves ? others : [...others, assistant.id]
        assistant.assist_to = leaves ? 0 : host.id
      })
    },
  })
}
