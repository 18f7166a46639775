import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { charm_tier } from './colours'
import { fronts } from './fronts'
import { type Kin, lookup } from './lookup'

/** Dilution starts with the third generation: lines that end sooner name their heirs otherwise. */
const LONG_LINE = 3

/** A line's name as it stands for a generation of it. */
function line_name(wenhua: number, generation: number): string {
  const line = ApiTool.getAPINode('XUETONG', { wh: wenhua })
  if (!line || !generation) return line?.name ?? ''
  return line.daishu < LONG_LINE ? line.name + Lang.fzxt09 : (Lang.fzxt24[generation] ?? '') + line.name
}

interface BloodLine {
  /** The line. */
  wenhua: number
  /** Generations since its origin. */
  daishu: number
}

/** For rules, which the server shares: it has no texts. */
function blood_line(kin: Kin): BloodLine {
  return {
    wenhua: lookup.get_fz_whq(kin),
    daishu: Number(String(kin.daishu ?? '').split('_')[1]) || 0,
  }
}

/** The line with its name. */
function get_xuetong_info(kin: Kin): BloodLine & { str: string } {
  const { wenhua, daishu } = blood_line(kin)
  return { wenhua, daishu, str: line_name(wenhua, daishu) }
}

/** Consorts, children and their blood lines. */
export const palace = {
  blood_line,
  get_xuetong_info,
  get_wh_name: (line: Cell): string => ApiTool.getAPINode('XUETONG', { wh: line })?.name ?? '',
  mli_to_image: (charm: number): number => charm_tier(charm),
  /** The tier of a head's frame: whoever is shown, it goes by charm. */
  mli_to_image2: (charm: number, _avatar?: Cell): number => charm_tier(charm),
  /** Does the child live with another player? */
  check_sisheng: ({ sisheng }: { sisheng?: Cell }): boolean =>
    Number(sisheng) > 0 && String(sisheng) !== String(Main.USER_ID),
  /** The title of a consort's rank. */
  get_mn_wf({ weifen, sex }: { weifen: Cell; sex?: Cell }): string {
    const rank = ApiTool.getAPINode('JINJI', { id: weifen })
    return (Number(sex) === 1 ? rank?.weifeng : rank?.weifenb) ?? ''
  },
  /** Is there a seat left in the current palace? If not, a toast says so. */
  check_hougong_num(_kind: 'yxd'): boolean {
    const { now, max } = retrv('PalaceProxy').check_hougong_num()
    if (now >= max) fronts.float(Lang.xx030)
    return now < max
  },
  /** A nation of the study trips: its emblem, or a view of it. */
  get_nation_res: (shape: 'circle' | 'rect', id: Cell): string =>
    `${shape === 'circle' ? 'fbtile' : 'fbbanner'}${id}_png`,
}
