/*
 * Builds the pages of the codex for BookAlert, with ctype choosing the title, the tabs or count,
 * and the tiles. A tap on a blood line goes through open_line, which keeps the line in ntype and
 * switches ctype to its portraits; turn_back leads from there to the lines again. Building certain
 * pages also passes their unseen ids to add_read, and send_read follows on leaving the portraits
 * or on removal.
 */
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { blood_lines, consorts, heroes, portraits, spirits, treasures } from '../collections/tiles'
import type { Collectible } from '../common/ChuanChengRender'
import { type Progress, read_type } from '../state/hall/codex'
import { BookAlert, type BookPage } from './BookAlert'

/** The books by number. The portraits of a blood line lie behind the second. */
const HEROES = 1
const LINES = 2
const PORTRAITS = 3
const CONSORTS = 4
const SPIRITS = 5

/** The codex of heroes (1), blood lines (2), consorts (4), spirits (5) or treasures (6). */
export class TuJianMainAlert extends BookAlert<number> {
  static override readonly S_NAME = 'TuJianMainAlert'
  static override readonly oz_support = () => ['csjx_cig', 'elf_cig', 'SYSFZINFO'].map((name) => `api.${name}`)

  private ctype = Number(this.adata)
  /**
   * The blood line whose portraits are open. It stays 0 until open_line sets it and is read only
   * while ctype is PORTRAITS.
   */
  private ntype = 0

  override on_remove(): void {
    retrv('CangJingGeProxy').send_read()
  }

  protected override page(): BookPage {
    // Books count from 1 and their titles from 0, so book 4 takes codex_books[3]. The portraits
    // are named after their line instead.
    const title =
      this.ctype === PORTRAITS ? Tools.get_wh_name(this.ntype) + Lang.fzxt : Lang.codex_books[this.ctype - 1]
    // Only the heroes have tabs. The other pages get a count line in their place: 3 tiles of 10
    // not missing reads 3/10.
    const tabs = this.ctype === HEROES ? Lang.tujian01.map((txt: string, type: number) => ({ txt, type })) : undefined
    const tiles = this.tiles()
    const have = tiles.filter(({ missing }) => !missing).length
    return { title: title ?? '', tiles, ...(tabs ? { tabs } : { line: `${Lang.cjg0006[0]}${have}/${tiles.length}` }) }
  }

  /**
   * True means that the step back was made inside the book; false means there was no inner page to
   * leave.
   */
  protected override turn_back(): boolean {
    if (this.ctype !== PORTRAITS) return false
    retrv('CangJingGeProxy').send_read()
    this.ctype = LINES
    return true
  }

  private tiles(): Collectible[] {
    const { feizi_tujian_info, sysfz_tujian, elf_tujian_info } = retrv('CangJingGeProxy')
    if (this.ctype === HEROES) return heroes(Number(this.tab_ui.type))
    if (this.ctype === LINES) return blood_lines((line) => this.open_line(line))
    if (this.ctype === PORTRAITS) {
      look_at(read_type.portraits, feizi_tujian_info[this.ntype])
      return portraits(this.ntype)
    }
    if (this.ctype === CONSORTS) {
      // Consorts are reported under the same read type as the portraits, while spirits have one of
      // their own.
      look_at(read_type.portraits, ...Object.values(sysfz_tujian))
      return consorts()
    }
    if (this.ctype === SPIRITS) {
      look_at(read_type.spirits, ...Object.values(elf_tujian_info))
      return spirits()
    }
    // Whatever number has no branch above ends here, so a new book needs its own branch before
    // this line.
    return treasures()
  }

  private open_line(line: number): void {
    // Both fields are set before the page is drawn, because page and tiles read them.
    this.ntype = line
    this.ctype = PORTRAITS
    this.show_page()
  }
}

/** What is new on the page has been seen, and the server is told when she goes on. */
function look_at(type: read_type, ...groups: readonly (Progress | undefined)[]): void {
  // A group that is undefined or has no weikan_arr adds nothing, so a line without progress can be
  // passed as it is.
  for (const id of groups.flatMap((group) => group?.weikan_arr ?? [])) retrv('CangJingGeProxy').add_read(type, id)
}
