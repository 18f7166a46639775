/*
 * Draws the court with its buildings and members, and reports which door was tapped. The owner
 * sets on_door and passes in what is built, who is present and which doors have dots; each drawing
 * waits in when_ready. Two remembered strings let a call with unchanged content return early.
 */
import { AppConfig } from '#core/config/AppConfig'
import type { GuildMember } from '#core/names/messages/guild'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { look_in } from '#core/tools/look_in'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Animation } from '#engine/motion/Animation'
import { Picture } from '#engine/pictures/Picture'
import { widget } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import skin from './CourtUI.skin.xml'
import { type Door, MEMBERS, plan, type Spot, STROLL, standing, stroll } from './plan'

/** A member as she is seen from afar, in her own clothes. */
function puppet_of({ dress }: GuildMember): Animation {
  const { ids, dyes } = read_dress(dress)
  return new Animation(`role1001?${look_in(ids, dyes)}`).play('idle')
}

function moving({ name, x, y, size = 1 }: Spot): Animation {
  // Touch is off so that moving decorations do not catch taps meant for a door beneath them.
  const node = Object.assign(new Animation(name), { x, y, scaleX: size, scaleY: size, touchEnabled: false })
  return node.play()
}

/** The court behind everything on the guild's main screen. */
export class CourtUI extends widget(skin) {
  /** She has tapped a door or its name. */
  on_door: (door: Door) => void = () => {}

  /** What stands there and who: each is drawn anew only when it has changed. */
  private stands = ''
  /**
   * The ids of the members in order, such as '3,8,12'. Order counts because it decides who stands
   * where.
   */
  private attend = ''

  override pre_init(): void {
    const time = AppConfig.get_time_wish()
    // Still buildings carry the same suffix in their picture names, so they match the ground.
    this.ground_p.source = `court_jpg${time}`
    this.oz_evter(this.realm_b, 'touchTap', () => this.on_door('realm'))
    this.oz_evter(this.trial_b, 'touchTap', () => this.on_door('trial'))
    this.oz_evter(this.contest_b, 'touchTap', () => this.on_door('contest'))
    this.saying.set_data(Lang.court_sayings)
  }

  /** What the guild has built by now. */
  set_built(level: (track: number) => number, contest: number, beast: string): void {
    const spots = plan(level, contest, beast)
    const built = spots.map(({ name }) => name).join()
    if (built === this.stands) return
    // Remembered before the drawing is done, so the same plan passed in again while the skin is
    // not ready does not queue a second drawing.
    this.stands = built
    this.when_ready(() => {
      this.built_g.removeChildren()
      // A spot with a size becomes an animation, one without it a still picture. Later spots lie
      // over earlier ones.
      for (const spot of spots) this.built_g.addChild(spot.size ? moving(spot) : this.still(spot))
    })
  }

  /** Six of them stand around the beast, and another crosses the court. */
  set_members(members: readonly GuildMember[]): void {
    const present = members.map(({ user_id }) => user_id).join()
    if (present === this.attend) return
    this.attend = present
    this.when_ready(() => {
      this.people_g.removeChildren()
      for (const [place, [x, y, size]] of MEMBERS.entries()) {
        const member = members[place]
        // Places are filled from the start of the list, so the first gap means that nobody is
        // left.
        if (!member) break
        const figure = puppet_of(member)
        figure.x = x
        figure.y = y
        figure.scaleX = size
        // A negative size turns the figure the other way: with -0.4 scaleX is -0.4 and scaleY 0.4,
        // which mirrors her without standing her on her head.
        figure.scaleY = Math.abs(size)
        this.people_g.addChild(figure)
      }
      // The first member beyond the standing places, if there are that many.
      const walker = members[MEMBERS.length]
      if (walker) this.let_stroll(puppet_of(walker))
    })
  }

  set_dots(dots: Readonly<Record<Door, unknown>>): void {
    this.when_ready(() => {
      set_tishi(this.realm_b, dots.realm)
      set_tishi(this.trial_b, dots.trial)
      set_tishi(this.contest_b, dots.contest)
    })
  }

  private still(spot: Spot): DisplayNode {
    const { name, door } = spot
    const picture = new Picture(`${name}_png${AppConfig.get_time_wish()}`)
    // Only a picture with a door takes touches; the others let them through.
    Object.assign(picture, standing(spot), { touchEnabled: !!door })
    if (door) this.oz_evter(picture, 'touchTap', () => this.on_door(door))
    return picture
  }

  private let_stroll(walker: Animation): void {
    // The tween runs ms from 0 to STROLL in just STROLL milliseconds, so ms is the time passed in
    // the current round, from which stroll works out where she is.
    const way = { ms: 0 }
    // The fixed scaleY is assigned last and would win over one from stroll.
    const move = (): void => void Object.assign(walker, stroll(way.ms), { scaleY: 0.36 })
    // Placed once by hand, so that she does not first appear at the corner before the tween
    // changes anything.
    move()
    // She walks behind those who stand.
    this.people_g.addChildAt(walker, 0)
    this.oz_tween(way, { loop: true, onChange: move }).to({ ms: STROLL }, STROLL)
  }
}
