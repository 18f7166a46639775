/*
 * Applies the server's answers about gems to the records that HeroProxy holds, and answers
 * refusals with a text key or an offer. Changes such as a new level or star go through #grow,
 * which alters the gem, books the cost and shows the shift in power; #raise_mark builds on it for
 * wings and stamps, and #change_wearer does the like for putting on and taking off. Moving a gem
 * between heroes takes two answers, gem_down and then gem_equip, tied together by up_info.
 */
import { get_suiji_attr } from '#core/battle/power/sources/gems'
import { retrv } from '#core/facade/proxies'
import { type Cost, item } from '#core/growth/cost'
import { paid, spend_items } from '#core/growth/spending'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { doubts } from '#core/net/doubts'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { checks } from '#core/tools/checks'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { lists } from '#core/tools/lists'
import { show_made } from './Compose'
import { mark_field, talent_ladder } from './gem_lines'
import { type GemField, GemTools, reply_field } from './gem_tools'
import {
  attribute_choice,
  attribute_draw,
  full_growth,
  gem_breakdown,
  gem_growth,
  gem_rebirth,
  gem_removal,
  gem_star,
  gem_sublimation,
  gem_talent,
  gem_wearing,
  rare_choice,
  stamp_growth,
  wing_growth,
} from './outcomes'
import { at_level } from './random_values'
import type { GemRecord } from './record'
import { reborn } from './returns'

/** Of the texts of the one-key strengthening. */
export const FIELD_WORDS: Readonly<Record<GemField, string>> = {
  star: 'star',
  level: 'level',
  talent_star: 'tstar',
  refine_level: 'jl',
  wings_level: 'wing',
  stamp_level: 'stamp',
}
const DAILY = 35
const DETAILS = ['GemXQScreen', 'GemXQ2Screen', 'GemXQView'] as const

/**
 * Splits ids joined by a bar and drops empty parts: 12||15 gives 12 and 15, and null gives an
 * empty list. The ids stay strings.
 */
const ids_of = (joined: unknown): string[] =>
  String(joined ?? '')
    .split('|')
    .filter(Boolean)

/** How many fates the gems of a hero hold open. */
function open_fates(mid: number): number {
  // Counts with the gems that the hero wears at the time of the call, so calling it before and
  // after a change tells how many fates that change opened or closed.
  const heroes = retrv('HeroProxy')
  const gem_arr = heroes.get_gem_byid(heroes.get_hero_by_mid(mid)?.equip_gem ?? [])
  return (ApiTool.getAPINodes('HEROFATE', { h_id: mid }) ?? []).filter((api) =>
    checks.check_fate_open(api.id, { api, gem_arr }),
  ).length
}

/** What the server says of the changes to gems. */
export class GemReplies {
  /** A gem that changes its hero: it is taken off first. */
  up_info: { old_zl: number; id: number; mid: number } | undefined

  /** Tells the open pop-ups of a gem. */
  gemxqchange(body: { type: string } & Record<string, unknown>): void {
    for (const view of DETAILS) fronts.fresh_view(body, view)
  }

  gem_level_up = answer<'SC_GEM_LVUP'>({
    [gem_growth.bad]: 'err01',
    [gem_growth.top]: 'gem009',
    [gem_growth.short]: 'xinwu015',
    [gem_growth.done]: ({ id, item_consume, up }) => {
      this.#grow(id, awards.arr2cost(item_consume), (gem) => {
        // A value that the answer leaves out stays as it is.
        gem.exp = up?.exp ?? gem.exp
        gem.level = up?.level ?? gem.level
        this.#set_random(gem, up?.suiji)
      })
      this.gemxqchange({ type: 'level' })
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: DAILY, num: 1 })
    },
  })

  gem_star_up = answer<'SC_GEM_STAR'>({
    [gem_star.bad]: 'err01',
    [gem_star.unknown]: 'gem050',
    [gem_star.top]: 'gem032',
    [gem_star.short]: 'gem051',
    [gem_star.unfit]: 'gem052',
    [gem_star.inlaid]: 'gem070',
    [gem_star.low_level]: 'gemstar02',
    [gem_star.short_8]: 'gemstar03',
    [gem_star.too_poor]: 'gemstar04',
    [gem_star.done]: ({ id, cost, use_item, res_item_num }) => {
      this.#grow(id, [], (gem) => {
        // The gems named in cost were eaten. They are dropped inside the change, after #grow has
        // noted the power from before. The star goes up by one for each answer.
        retrv('HeroProxy').drop_gem(...ids_of(cost))
        gem.star++
      })
      // The answer tells how many of the item are left, not how many were used, so the count is
      // set outright and #grow gets no cost. A missing count becomes 0.
      if (use_item) awards.set_item_num(use_item, Number(res_item_num) || 0)
      this.gemxqchange({ type: 'star' })
    },
  })

  gem_fenjie = answer<'SC_GEM_FJ'>({
    [gem_breakdown.bad]: 'err01',
    [gem_breakdown.inlaid]: 'gem069',
    [gem_breakdown.unfit]: 'gem074',
    [gem_breakdown.locked]: 'gem104',
    [gem_breakdown.done]: ({ id }) => {
      const heroes = retrv('HeroProxy')
      const gone = ids_of(id)
      if (!gone.length) return
      heroes.drop_gem(...gone)
      heroes.gem_info_change('fenjie')
      fronts.close_pop('GemXQScreen')
    },
  })

  gem_equip = answer<'SC_GEM_EQUIP'>({
    [gem_wearing.bad]: 'err01',
    [gem_wearing.unknown]: 'gem037',
    [gem_wearing.no_seat]: 'gem038',
    [gem_wearing.done]: ({ mid, id }) => {
      // With up_info the gem was taken off another hero first, and old_zl is the power to compare
      // with; without it #change_wearer starts from the present power. It is cleared at once, or
      // the next removal would be taken for the first half of a move.
      const { up_info } = this
      this.up_info = undefined
      const more = this.#change_wearer(id, mid, mid, up_info?.old_zl)
      fronts.close_pop('GemEquipScreen')
      if (more > 0) fronts.float(Lang.h0209)
    },
  })

  gem_down = answer<'SC_GEM_DOWN'>({
    [gem_removal.bad]: 'err01',
    [gem_removal.unworn]: 'gem039',
    [gem_removal.done]: ({ mid, id }) => {
      const { up_info } = this
      // This removal is the first half of a move: the gem comes off here, and the server is asked
      // to put it on the hero in up_info. That stays set because gem_equip still needs its old_zl,
      // and power and fates are left for that answer to show.
      if (up_info) {
        retrv('HeroProxy').wear_gem(id, 0)
        fronts.cs_data({ t: OZ_NETS.CS_GEM_EQUIP, mid: up_info.mid, id: up_info.id })
        return
      }
      // The gem ends up with no hero, so the one who loses it is passed separately as the hero
      // whose fates are counted.
      const more = this.#change_wearer(id, 0, mid)
      fronts.fresh_view({ type: 'down', id }, 'GemMixSelect')
      fronts.float(more < 0 ? Lang.h0210 : Lang.gem046)
    },
  })

  gem_born = answer<'SC_GEM_BORN'>({
    [gem_rebirth.bad]: 'err01',
    [gem_rebirth.unfit]: 'gem095',
    [gem_rebirth.worn]: 'gem096',
    [gem_rebirth.too_poor]: 'gem092',
    [gem_rebirth.done]: ({ gem_id }) => {
      const heroes = retrv('HeroProxy')
      const gem = heroes.gem_info[gem_id]
      if (!gem) return
      heroes.clear_inlay(gem_id)
      delete heroes.wing_ef[gem_id]
      // The values for level 1 are worked out while the gem still has its other old fields. After
      // the next line at_level would be handed a gem that is already reset.
      this.#set_random(gem, at_level(gem, 1))
      Object.assign(gem, reborn(gem))
      heroes.delete_gem_check()
      heroes.gem_info_change('fenjie')
    },
  })

  /** New random attributes wait for her choice. */
  gem_xl = answer<'SC_GEM_XL'>({
    [attribute_draw.bad]: 'err01',
    [attribute_draw.short]: 'gemxl03',
    [attribute_draw.done]: ({ gem_id, vice_attr, need }) => {
      spend_items(awards.arr2cost(need))
      const gem = retrv('HeroProxy').gem_info[gem_id]
      // The draw is only kept aside here; suiji and attr don't change until gem_xlsave is
      // answered.
      if (gem) gem.washed = vice_attr
      this.gemxqchange({ type: 'xl' })
    },
  })

  gem_xlsave = answer<'SC_GEM_XLSAVE'>({
    [attribute_choice.unknown]: 'gemxq012',
    [attribute_choice.failed]: 'gemxq011',
    [attribute_choice.failed_3]: 'gemxq011',
    [attribute_choice.failed_4]: 'gemxq011',
    [attribute_choice.failed_5]: 'gemxq011',
    [attribute_choice.failed_6]: 'gemxq011',
    [attribute_choice.done]: ({ vice_attr }) => {
      this.#grow(Number(asked().gem_id), [], (gem) => {
        gem.washed = ''
        // Quotation marks are stripped from the text before it is stored and parsed. The gem's id
        // comes from the request, as the handler takes only the attributes from the answer.
        this.#set_random(gem, String(vice_attr).replaceAll('"', ''))
      })
      this.gemxqchange({ type: 'xlover', data: vice_attr })
    },
    [attribute_choice.too_poor]: jumps.offer_zijin,
  })

  /** The candidates for its rare attribute. */
  gem_sxl = answer<'SC_GEM_SXL'>({
    [attribute_draw.bad]: 'err01',
    [attribute_draw.short]: 'gemxl03',
    [attribute_draw.done]: ({ gem_id, special_attr_record, surp }) => {
      const gem = retrv('HeroProxy').gem_info[gem_id]
      if (!gem) return
      gem.special_attr_record = special_attr_record
      // What is left of the item replaces its count; which item that is comes from the cost in the
      // first row of GEMATTSPECIAL.
      awards.set_item_num(awards.get_cost(ApiTool.getAPI('GEMATTSPECIAL')[0]?.cost).id, surp)
      this.gemxqchange({ type: 'sxl', data: special_attr_record })
    },
  })

  gem_sxlsave = answer<'SC_GEM_SXLSAVE'>({
    [rare_choice.bad]: 'err01',
    [rare_choice.failed]: 'gemxq011',
    [rare_choice.done]: (_, { request: { gem_id = 0, seat = 0 } }) => {
      this.#grow(Number(gem_id), [], (gem) => {
        // The candidates are JSON, looked up by the seat that the request named. A seat without a
        // candidate leaves the present attribute. The record is emptied only afterwards, because
        // it is read here.
        gem.special = lists.get_json<Record<string, string>>(gem.special_attr_record)[seat] ?? gem.special
        gem.special_attr_record = undefined
      })
      this.gemxqchange({ type: 'sxlover' })
    },
  })

  gem_wing = answer<'SC_WING_LV'>({
    [wing_growth.unknown]: 'gemxq012',
    [wing_growth.top]: 'wing12',
    [wing_growth.capped]: 'wing10',
    [wing_growth.short]: 'wing05',
    [wing_growth.done]: ({ gem_id, wings_level, equip_id, equip_num }) => {
      this.#raise_mark(gem_id, wings_level, [item(equip_id, equip_num)])
      this.gemxqchange({ type: 'wingsj' })
    },
  })

  stamp_levelup = answer<'SC_GEM_STAMP_LVUP'>({
    [stamp_growth.bad]: 'err01',
    [stamp_growth.unknown]: 'stamp04',
    [stamp_growth.top]: 'stamp05',
    [stamp_growth.capped]: 'stamp06',
    [stamp_growth.early]: 'stamp07',
    [stamp_growth.short]: 'stamp03',
    [stamp_growth.done]: (reply, { request }) => {
      this.#raise_mark(Number(request.gem_id), reply.newLevel, paid(reply))
      this.gemxqchange({ type: 'szgysj' })
    },
  })

  /** Gems have gone for a better one, which is shown when the scene says so, or at once when she has left it. */
  gem_sh_cb = answer<'SC_GEM_SH'>({
    [gem_sublimation.bad]: 'err01',
    [gem_sublimation.short]: 'gemsh013',
    [gem_sublimation.too_poor]: 'p0036',
    [gem_sublimation.done]: ({ gem_arr, by_id }) => {
      if (!gem_arr) return
      retrv('HeroProxy').drop_gem(...gem_arr)
      spend_items([item(by_id, 1)])
      show_made('GemSHMainScreen', () => fronts.fresh_view('donghua', 'GemSHMainScreen'))
    },
  })

  gem_tf_sx = answer<'SC_GEM_TF_SX'>({
    [gem_talent.bad]: 'gem105.1',
    [gem_talent.unknown]: 'gem105.2',
    [gem_talent.capped]: 'gem105.3',
    [gem_talent.top]: 'gem105.4',
    [gem_talent.short]: 'gem105.5',
    [gem_talent.done]: [
      'gem105.0',
      ({ gem_id, talent_star }) => {
        const gem = retrv('HeroProxy').gem_info[gem_id]
        // Only a real rise goes on, so an answer that repeats the present star isn't paid for
        // again. The negated comparison also stops a missing talent_star, which a plain <= would
        // let through.
        if (!gem || !(talent_star > gem.talent_star)) return
        const before = gem.talent_star
        // The cost is an argument and so is worked out before the change runs. It spans the whole
        // rise: from 2 to 5 is paid for in one go.
        this.#grow(gem_id, talent_ladder(gem).cost(before, talent_star), () => (gem.talent_star = talent_star))
        fronts.pop_view('TFStarUpSucceedAlert', { gem, before })
        this.gemxqchange({ type: 'tfsx' })
      },
    ],
  })

  gem_yjqh = answer<'SC_GEM_YJQH'>({
    [full_growth.done]: (reply, { request }) => {
      const heroes = retrv('HeroProxy')
      const gem = heroes.gem_info[request.g_inc_id ?? 0]
      if (!gem) return
      // The plan, its fodder and the copy for the alert are all taken while the gem has its old
      // values, since #grow changes the record in place.
      const { arr, xharr } = GemTools.check_gem_yjqh(gem)
      const fodder = GemTools.spent_gems(gem, xharr)
      const oldgem = { ...gem }
      // A field counts as raised when the answer holds a number other than 0 for it; 0, a missing
      // value or text that is no number drops out. With level 40 and star 0, raised has just
      // level, and reached maps it to 40.
      const raised = GemTools.get_gem_tarr(gem).filter((field) => Number(reply[reply_field(field)]))
      const reached = Object.fromEntries(raised.map((field) => [field, Number(reply[reply_field(field)])]))
      // The server took what no table here tells.
      if (raised.some((field) => !arr.some(({ key, can }) => can && key === field)))
        for (const t of [OZ_NETS.CS_GEM_INFO, OZ_NETS.CS_PACK_TYPE_ITEM]) doubts.look_up({ t })
      this.#grow(gem.id, xharr, () => {
        heroes.drop_gem(...fodder.map(({ id }) => id))
        // The refining experience and random values of the answer come after this, so that they
        // win over what grown has worked out.
        Object.assign(gem, GemTools.grown(gem, reached))
        gem.refine_exp = reply.to_refining_exp ?? gem.refine_exp
        this.#set_random(gem, reply.suiji)
      })
      if (raised.length) fronts.pop_view('GemQHAlert', { oldgem, newgem: { ...gem }, raised })
      else fronts.float(Lang.gemmix32)
      heroes.gem_info_change('yjqh', { gem })
    },
    other: null,
  })

  /** One gem has changed, for a cost. What that does to her power is shown. */
  #grow(id: Id, cost: Cost, change: (gem: GemRecord) => void): void {
    // The order matters: power is read before the change and again after it, and views hear of it
    // once the cost is booked as well. If the gem isn't held, nothing is changed or spent.
    const heroes = retrv('HeroProxy')
    const gem = heroes.gem_info[id]
    if (!gem) return
    const before = heroes.teamzl
    change(gem)
    spend_items(cost)
    heroes.check_zl_tishi(before, heroes.teamzl)
    heroes.gem_info_change('equip')
  }

  #raise_mark(id: Id, level: number, cost: Cost): void {
    this.#grow(id, cost, (gem) => {
      const field = mark_field(gem)
      const { wing_ef } = retrv('HeroProxy')
      // The first old level is kept while the new one follows the latest answer: going from 3 to 4
      // and then to 5 leaves oldlv 3 and newlv 5, until gem_born deletes the entry. This has to
      // precede the next line, which overwrites the old level.
      wing_ef[gem.id] = { oldlv: wing_ef[gem.id]?.oldlv ?? gem[field], newlv: level }
      gem[field] = level
    })
  }

  #set_random(gem: GemRecord, suiji: unknown): void {
    // The text and the attributes parsed from it are set together so that they match. Anything but
    // a filled string leaves both alone, so callers can pass on an answer that has no new values.
    if (typeof suiji === 'string' && suiji) {
      gem.suiji = suiji
      gem.attr = get_suiji_attr(suiji)
    }
  }

  /** Answers how many more fates the gems of the hero concerned hold open now. */
  #change_wearer(id: Id, mid: number, concerned: number, old_zl = retrv('HeroProxy').teamzl): number {
    const heroes = retrv('HeroProxy')
    // The fates are counted on both sides of wear_gem, and the default of old_zl is read before it
    // too, on entry. With 2 fates open before and 1 after, the result is -1, for which gem_down
    // shows a different text.
    const before = open_fates(concerned)
    heroes.wear_gem(id, mid)
    heroes.check_zl_tishi(old_zl, heroes.teamzl)
    heroes.gem_info_change('equip')
    fronts.close_pop('GemXQScreen')
    return open_fates(concerned) - before
  }
}
