/*
 * Fits the shared confirmation window for feeding to the body of a spirit, by giving it the body
 * curve and the request. LYLTUI opens it with id, level, experience and highest level.
 */
import type { Feeding } from '#core/growth/curve'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { body_line } from '#spirit/state/spirit_lines'
import { HeroSJConfirmAlert } from '#ui/growth/HeroSJConfirmAlert'

/** The body level of a spirit. */
export class LYLTSJConfirmAlert extends HeroSJConfirmAlert {
  static override readonly S_NAME: string = 'LYLTSJConfirmAlert'

  protected override line(): Feeding {
    return body_line(this.adata.exp ?? 0)
  }

  protected override request(target_level: number): Request {
    return { t: OZ_NETS.CS_LINGYAO_LINGTI_SJ, elf_id: this.adata.id ?? 0, target_level }
  }
}
