import { itemtype } from '#core/names/items'
import { OZ_MATRIX } from '#core/names/matrices'
import type { LadderPlace } from '#core/names/messages/arena'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import type { ShownPet } from '#core/tools/players'
import { Tools } from '#core/tools/Tools'
import { honour, honour_level, reached_honours } from '#player/state/honours'
import { face_of } from '#social/state/face'
import { type Action, act } from '#ui/base/act'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { amount_text } from '#ui/cells/amounts'
import { within } from '#ui/clothes/PetUI'
import { write_line } from '#ui/text/write_line'
import type { SuitShow } from '#wardrobe/common/SuitFigure'
import skin from './JJCRender.skin.xml'
import { masked_power } from './masked_power'
import { draw_suit } from './rival_suit'

/** Somebody in an arena, who can be challenged or liked. */
export interface LadderCard {
  place: Pick<LadderPlace, 'name' | 'clothes'> & Partial<LadderPlace> & { zhanli?: number }
  /** What defends her place: of three teams each. That and her pet are looked up when the card is seen. */
  powers?: readonly string[] | undefined
  pet?: ShownPet | undefined
  look_up?: Action
  /** What she wears in place of her clothes. */
  suit?: SuitShow | undefined
  /** Below her name; by default her guild, as far as it is told. */
  note?: string | undefined
  /** Above her; by default her place. */
  title?: string
  /** Who she is shows only once she has been challenged. */
  masked?: boolean
  beaten?: boolean
  challenge?: Action | undefined
  /** What the button for that says. */
  button?: string | undefined
  like?: Action | undefined
  may_like?: boolean | undefined
  /** By so much its list begins below its usual place. */
  lower?: number
}

/** What a card leaves free of the stage's height, and the figure of the card's; and how tall they are at most. */
const AROUND = 528
const TALLEST_CARD = 790
const BESIDE = 302
const TALLEST = 440
/** One power, and each of several. */
const LARGE = 24
const SMALL = 19
/** Above the foot of a card stand who is masked, and the mark at their heart. */
const FEET = 124
const LARGEST_MARK = 130
/** A figure and her pet where they have the whole stage: the pet's place is told for these. */
const LARGE_FIGURE = { width: 260, height: 811 }
const LARGE_PET = { width: 200, height: 222, left: 10 }
/** How high over her feet her title reaches, and her chin, as a share of her height. */
const TITLE = 30
const CHIN = 0.62

export class JJCRender extends row(skin)<LadderCard> {
  /** What the stage has for a card. */
  private room = 0

  override init_render(): void {
    this.oz_fit((height) => {
      this.room = height - AROUND
      if (this.data) this.fit(this.data)
    })
    this.oz_evter(this.tz_b, 'touchTap', () => act(this.data?.challenge))
  }

  private fit({ lower = 0 }: LadderCard): void {
    const { figure, figure_g, mask_t } = this
    this.height = Math.min(TALLEST_CARD, this.room - lower)
    figure.tall = Math.min(TALLEST, this.height - BESIDE)
    mask_t.size = Math.min(LARGEST_MARK, figure.tall / 2)
    mask_t.bottom = FEET + figure.tall / 5
    figure_g.clip = { x: 0, y: 0, width: figure_g.width, height: this.height }
  }

  override oz_dataChanged(): void {
    const { data, likes } = this
    if (!data) return
    const { user_id, rank, declare, likeTotal = 0 } = data.place
    if (!data.powers) act(data.look_up)
    this.fit(data)
    this.draw_face(data)
    draw_suit(this.suit_g, this.figure, data.masked ? undefined : data.suit)
    this.draw_pet(data)
    this.rank_t.text = data.title ?? Tools.format(Lang.rank_tier, rank)
    this.words_t.text = declare ?? ''
    this.words_g.visible = !!declare
    this.done_t.visible = !!data.beaten
    this.tz_b.visible = !data.beaten && !!data.challenge
    this.tz_b.label = data.button ?? Lang.jjc91
    likes.visible = !data.challenge
    likes.set_data({ count: likeTotal, of: user_id, like: data.like, may: data.may_like })
  }

  /** It is where she has put it, as far as the card is wide, but neither behind her title nor before her face. */
  private draw_pet({ pet, masked }: LadderCard): void {
    const { pet_p, figure, figure_g, badge_ui, title_ui } = this
    pet_p.visible = !!pet && !masked
    if (!pet) return
    const { x, y, scale: turned } = pet.position
    const scale = figure.tall / LARGE_FIGURE.height
    const size = LARGE_PET.width * scale
    const left = figure_g.width / 2 + (x + LARGE_PET.left - LARGE_FIGURE.width / 2) * scale
    const up = (LARGE_FIGURE.height - y - LARGE_PET.height) * scale
    const lowest = badge_ui.present || title_ui.present ? TITLE : 0
    pet_p.source = Tools.get_item_res(itemtype.MM, pet.pet_id)
    pet_p.width = pet_p.height = size
    pet_p.anchorX = size / 2
    pet_p.x = size / 2 + within(left, 0, figure_g.width - size)
    pet_p.bottom = FEET + within(up, lowest, CHIN * figure.tall - size)
    pet_p.scaleX = turned < 0 ? -1 : 1
    pet_p.alpha = figure.alpha
  }

  private draw_face({ place, powers, masked = false, beaten, note }: LadderCard): void {
    const { figure } = this
    const { name, gh_name, zhanli, clothes } = place
    const guild = gh_name === undefined ? '' : gh_name || Lang.swkf
    const { ids, dyes } = read_dress(masked ? [] : clothes)
    const power = masked ? masked_power : amount_text
    figure.alpha = beaten ? 0.5 : 1
    oz_grayfy(figure, !masked, OZ_MATRIX.SHAPE)
    this.mask_t.visible = masked
    figure.set_clothes_ids(ids, {}, dyes)
    const { huizhang_exp } = place
    this.badge_ui.present = huizhang_exp !== undefined
    this.badge_ui.set_data(reached_honours(honour.badge, honour_level(masked ? 0 : (huizhang_exp ?? 0))).length)
    const { title_id, special, opposite_name } = face_of(masked ? {} : place)
    this.title_ui.set_data(title_id, special, opposite_name)
    this.title_ui.present = !!(title_id || special || opposite_name)
    this.name_t.text = masked ? Lang.rival_masked : name
    this.guild_t.text = masked ? '' : (note ?? guild)
    const several = !!powers && powers.length > 1
    write_line(this.zl_t, powers?.join('\n') ?? (zhanli === undefined ? '' : power(zhanli)))
    // The powers of three teams take the place of her guild.
    this.zl_t.size = several ? SMALL : LARGE
    this.guild_t.present = !several
  }
}
