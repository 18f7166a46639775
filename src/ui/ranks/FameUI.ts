/*
 * Shows one entry of a list at a time, with her figure, rank, names and likes, and fades over to
 * the next one at a tap. The host hands over the list with set_data, which keeps it and draws as
 * soon as the skin is ready. Drawing reads only the kept hall and the index, so a new list and a
 * turn end in the same method. For another list the host calls rewind before set_data, since
 * rewind itself draws nothing.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { CHRISTMAS_CLOTH } from '#core/names/wardrobe'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { signature } from '#core/tools/plain'
import { Tools } from '#core/tools/Tools'
import type { school_role } from '#social/state/schools'
import type { Action } from '#ui/base/act'
import { widget } from '#ui/base/view'
import { relation_tag } from '#ui/people/relation_tag'
import skin from './FameUI.skin.xml'
import type { PodiumEntry } from './PodiumPlaceUI'

/** Somebody in a hall of fame, with what her profile says as far as it is known. */
export interface FameEntry extends PodiumEntry {
  /**
   * Where it is missing or zero, the place in the list counts.
   */
  rank?: Id | undefined
  sid?: Id | undefined
  /** What the player calls her. */
  beizhu?: string | undefined
  login_time?: number | undefined
  relation_flag?: school_role | undefined
  qianming?: string | undefined
  /** How often she was the first. */
  first_count?: number | undefined
  /** What else her host tells of her. */
  more?: readonly string[]
  initial_name?: string | undefined
  old_names?: readonly { name: string }[] | undefined
}

interface Fame<T extends FameEntry = FameEntry> {
  entries: readonly T[]
  /**
   * Asked at each draw for the entry shown; the result is what the heart does when tapped.
   */
  like(entry: T): Action
  may: boolean
  closed?: boolean
  /** She has turned to another one. */
  turned?(entry: T): void
}

const MEDALS = 3
/**
 * For one direction; a whole turn takes twice as long.
 */
const FADE = 250

/**
 * Leaves out what is empty: '', 'A', undefined and 'B' give "A · B".
 */
const parts = (...words: (string | undefined | false)[]): string => words.filter(Boolean).join(' · ')

export class FameUI extends widget(skin) {
  /** What it says when nobody is in it. */
  empty: string = Lang.rank_empty

  private hall: Fame = { entries: [], like: () => () => {}, may: false }
  private index = 0

  override pre_init(): void {
    this.oz_evter(this.next_b, 'touchTap', this.turn)
    this.oz_evter(this.names_b, 'touchTap', this.show_names)
  }

  /** Whoever is shown stays, as long as the hall has so many. */
  set_data<T extends FameEntry>(hall: Fame<T>): void {
    // The cast is sound because like and turned only ever get entries of this same hall.
    this.hall = hall as unknown as Fame
    this.when_ready(() => this.draw())
  }

  /** Begins with the first again, for another list. */
  rewind(): void {
    this.index = 0
    // The tween must go, or its waiting step would still move the index on. Its last steps go with
    // it, so the alpha and the button are set back here.
    this.oz_remove_tween(this.player_g)
    this.player_g.alpha = 1
    this.next_b.touchEnabled = true
  }

  private get shown(): FameEntry | undefined {
    // When the list has shrunk below the index the first is shown; an empty list gives undefined.
    return this.hall.entries[this.index] ?? this.hall.entries[0]
  }

  private draw(): void {
    const { shown, hall } = this
    const { entries, may, closed } = hall
    this.none_g.visible = !shown
    this.player_g.visible = !!shown
    this.next_b.visible = entries.length > 1
    if (!shown) {
      this.refreshSkin()
      return
    }
    const { user_id, name = '', beizhu, level, sid, login_time, gh_name, qianming } = shown
    // Without a rank of her own, the entry at index 0 is number 1.
    const rank = Number(shown.rank) || entries.indexOf(shown) + 1
    const { ids, dyes } = read_dress(shown.clothes ?? [])
    this.figure.set_clothes_ids(ids, {}, dyes)
    if (ids.includes(CHRISTMAS_CLOTH)) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: 'christmas', type: SOUND_TYPE.music })
    this.tx_ui.show({ ...shown, vip_bg: shown.noble_id })
    this.medal_p.present = rank <= MEDALS
    // Rank 5 hides the medal, and the key stays at medal-3_png.
    this.medal_p.source = `medal-${Math.min(rank, MEDALS)}_png`
    this.name_t.text = beizhu ? `${name}（${beizhu}）` : name
    this.rank_t.text = Tools.format(Lang.rank_tier, rank)
    // A login slightly ahead of the clock counts as zero seconds ago, not as a negative time.
    const ago = login_time && Tools.format(Lang.hd151, Tools.format_time3(Math.max(0, Tools.s_time - login_time)))
    this.who_t.text = parts(
      relation_tag(shown.relation_flag),
      level ? `${level}${Lang.ji}` : '',
      sid ? retrv('GameProxy').get_serd_name(Number(sid)) : '',
      ago || '',
    )
    this.guild_t.text = parts(gh_name || Lang.swkf, user_id ? `${Lang.zhhao} ${user_id}` : '')
    const led = shown.first_count ? Tools.format(Lang.fame_first, shown.first_count) : ''
    this.more_t.text = parts(led, ...(shown.more ?? []))
    this.words_t.text = signature(qianming) || Lang.myqm
    // LikeUI compares `of` with the one before, so that turning to somebody else never sets off
    // the burst.
    this.likes.set_data({ count: shown.like_num ?? 0, of: user_id, like: hall.like(shown), may, closed })
  }

  private turn(): void {
    // Locked until she is fully visible again, so a second tap cannot start another fade
    // meanwhile.
    this.next_b.touchEnabled = false
    this.oz_tween(this.player_g)
      .to({ alpha: 0 }, FADE)
      .call(() => {
        // Changes while she is invisible. With three entries 2 goes back to 0; the lower bound of
        // 1 avoids NaN when the list has become empty during the fade.
        this.index = (this.index + 1) % Math.max(1, this.hall.entries.length)
        this.draw()
        if (this.shown) this.hall.turned?.(this.shown)
      })
      .to({ alpha: 1 }, FADE)
      .call(() => {
        this.next_b.touchEnabled = true
      })
  }

  private show_names(): void {
    const { initial_name, old_names } = this.shown ?? {}
    if (old_names?.length) Tools.show_tip(this.names_b, { type: 'oldName', initial_name, old_name: old_names })
    else Tools.float(Lang.xgs23)
  }
}
