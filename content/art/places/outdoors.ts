// The grounds of the palace, the city and what lies beyond. The first eight have a screen of their own.
import { around, at, both, cutout, dark, disc, EMBLEMS, each, fill, GOLD, INK, line, lit, mix, RED } from '../paper'
import { oval, WOOD } from '../things/shapes'
import { LAKE } from '../villa/lake'
import { coat_of } from './animals'
import { COURTS } from './courts'
import { branch, cloud, far, hall, rect } from './land'
import { LANDSCAPES } from './landscapes'
import { garland, lantern } from './lanterns'
import { DAYS, NIGHTS } from './lights'
import { horse } from './mounts'
import {
  arch,
  bamboo,
  block,
  boat,
  brazier,
  cottage,
  crag,
  crags,
  earth,
  FIRE,
  flag,
  gateway,
  house,
  inlay,
  jars,
  lamp,
  lotus,
  meadow,
  mist,
  paving,
  pine,
  prop,
  rampart,
  range,
  reeds,
  rock,
  scatter,
  stars,
  times,
  tree,
  water,
  willow,
} from './scenery'
import type { Piece, Setting } from './setting'

/**
 * Defaults for the places below. Each spreads this first and then names what differs, so a `day`,
 * `back` or `ground` written before the spread would be lost. `orb` may stand before it, since
 * there is none here. `as const` keeps 'night' a literal instead of a plain string.
 */
const court = { time: 'night', day: DAYS.noon, night: NIGHTS.plum, back: range, ground: paving } as const

/**
 * The rails go first so that the posts cover them. Five posts, 18 wide and 40 apart, run from -89
 * to 89, just within the rails.
 */
const fence: Piece = () =>
  line('M-90,-34H90M-90,-66H90', dark(WOOD), 7) +
  times(5, (i) => fill(`M${i * 40 - 89},0V-90l9,-16l9,16V0Z`, lit(WOOD, 0.12)))
/**
 * The tallest comes last and so stands before the two leaning ones. Each is a full light shape
 * with its right half painted over in a darker tone. No light is taken, so they look alike by day
 * and by night.
 */
const crystals: Piece = () =>
  each(
    [
      [-34, -18, 0.8],
      [38, 22, 0.66],
      [0, 0, 1.1],
    ],
    (x, turn, size) =>
      at(
        x,
        0,
        fill('M-18,0L-26,-110L0,-150L26,-110L18,0Z', '#6FC4B4') + fill('M0,0V-150L26,-110L18,0Z', '#3F8C8C'),
        turn,
        size,
      ),
  )

/** The tent of whoever commands. */
const marquee =
  block(-190, -160, 380, 160, '#E9D6B0') +
  rect(-190, -26, 380, 26, RED) +
  fill('M-70,0L-20,-160H20L70,0Z', INK) +
  both(0, fill('M0,-160H70V0Q60,-80 0,-160Z', RED)) +
  line('M0,-290V-400', '#5B2E2E', 8) +
  fill('M4,-396H110L86,-366L110,-336H4Z', RED) +
  fill('M-110,-290Q-140,-200 -230,-166H230Q140,-200 110,-290Z', '#D9C29A') +
  fill('M70,-290Q90,-200 130,-166H230Q140,-200 110,-290Z', dark('#D9C29A', 0.2)) +
  line('M-122,-304L-110,-290H110L122,-304', '#5B2E2E', 12) +
  at(0, -228, disc(0, 0, 40, RED) + at(0, 0, EMBLEMS.flame(GOLD, RED), 0, 0.56)) +
  rect(-230, -170, 460, 26, '#33406B') +
  times(11, (i) => at((i - 5) * 40, -157, EMBLEMS.diamond(GOLD, '#33406B'), 0, 0.16))

/** A horse in a race: the nearer its hoofs, the later it is drawn. */
const runner = (x: number, y: number, coat: string, cloth: string): string =>
  cutout(`runner${x}`, at(x, y - 170, horse(coat_of(coat, cloth), EMBLEMS.cloud), 0, 0.92), 4)

/**
 * In `subject` the origin is the middle of the foot, with negative y above the ground. `wings` are
 * pieces to be picked in turn, so one listed twice comes up twice as often. Pieces draw from the
 * chance `r` as they are called: adding or reordering such calls changes what later ones get from
 * the same seed. `flag` and `crags` must be called once to yield a piece.
 */
export const OUTDOORS = {
  palace: {
    ...court,
    screen: COURTS.palace,
    wings: [tree],
    // The side halls are paler, smaller and painted first, so the main hall overlaps them where
    // they meet.
    subject: (c) => both(0, at(250, 0, hall(far(c, 0.25), 150, 1), 0, 0.6)) + at(0, 0, hall(c, 250, 2), 0, 0.8),
  },
  garden: {
    ...court,
    night: NIGHTS.jade,
    screen: COURTS.garden,
    ground: water,
    wings: [lotus],
    // The tree comes before the pavilion, which may therefore cover part of it.
    subject: (c, r) => at(-230, -10, tree(c, r), 0, 1.4) + house(c, 'pavilion', 30, 10, 1.4),
  },
  field: {
    ...court,
    night: NIGHTS.indigo,
    screen: COURTS.field,
    ground: earth,
    wings: [flag()],
    subject: (c) => house(c, 'gate', 0, 0, 1.3),
  },
  grounds: {
    ...court,
    screen: LANDSCAPES.grounds,
    ground: meadow,
    wings: [pine],
    // The pagoda stands 10 higher and is painted first, which sets it behind the hall.
    subject: (c) => house(c, 'pagoda', 210, -10, 1.2) + house(c, 'hall', -90, 0, 1.2),
  },
  street: {
    ...court,
    night: NIGHTS.wine,
    screen: LANDSCAPES.street,
    wings: [lamp],
    // The five lanterns hang at x -272, -136, 0, 136 and 272. The middle one has its centre at
    // -305: the cord at -400, 40 of sag and 55 for its own length.
    subject: (c) => both(0, house(c, 'teahouse', 200, 0, 1.1)) + garland(c, -340, -400, 340, -400, 40, 5, 1.1),
  },
  peak: {
    ...court,
    night: NIGHTS.ember,
    screen: LANDSCAPES.peak,
    back: crags(),
    ground: earth,
    wings: [mist],
    // The pine is set at 110 above the foot to stand on the rock's flank, and the cloud comes last
    // to drift in front of the foot.
    subject: (c, r) => crag(0, 0, 260, 400, c.stone) + at(-150, -110, pine(c, r)) + cloud(c, 150, -20, 1.3),
  },
  river: {
    ...court,
    night: NIGHTS.indigo,
    screen: LANDSCAPES.river,
    ground: water,
    wings: [reeds],
    // The small boat lies higher and is painted first, so it reads as the farther one.
    subject: () => boat(-220, -10, 0.7) + boat(60, 20, 1.4, RED),
  },
  track: {
    ...court,
    night: NIGHTS.indigo,
    screen: LANDSCAPES.track,
    ground: earth,
    wings: [fence],
    // The runners go from y -40 to -4 to 32, so the nearest overlaps the rest. Each passes
    // `cutout` a name made from its x alone, so two runners need different x. `flag()` gives a
    // piece, which is then drawn with `c` and `r`.
    subject: (c, r) =>
      both(0, at(330, 0, flag()(c, r), 0, 1.3)) +
      runner(190, -40, '#F0E5D3', '#2F7F74') +
      runner(-20, -4, '#4A3A5E', '#D9A03C') +
      runner(-170, 32, '#B5603C', '#33508A'),
  },

  // duels
  arena: {
    ...court,
    time: 'day',
    day: DAYS.ridge,
    night: NIGHTS.plum,
    // The inlay has to follow the paving, or the stones would cover it. Both its colours start
    // from the ground, so it darkens with the light.
    ground: (c, r) => paving(c, r) + inlay(mix(c.ground, RED, 0.5), mix(c.ground, GOLD, 0.6), EMBLEMS.flame),
    subject: (c) => rampart(c, 80) + house(c, 'arena', 0, 0, 1.5),
    wings: [flag(), flag('#33508A'), prop('drum'), prop('drum')],
  },
  // 太庙
  temple: {
    orb: [360, 480, 170],
    ...court,
    time: 'day',
    day: { ...DAYS.autumn, roof: '#2F4A86', tiles: '#5876B0' },
    night: NIGHTS.indigo,
    ground: (c, r) => paving(c, r) + inlay(c.stone, c.stoneDark, EMBLEMS.sun),
    // The wall spans the whole width, from -360 to 360, and its coping overlaps it by 4 so that no
    // gap shows. The temple comes last and hides the middle.
    subject: (c) =>
      rect(-360, -100, 720, 84, c.wall) + rect(-360, -114, 720, 18, c.roof) + house(c, 'temple', 0, 0, 1.45),
    wings: [tree, tree, prop('burner', 1), prop('burner', 1)],
  },
  // 摘星楼
  tower: {
    orb: [570, 400, 56],
    ...court,
    day: DAYS.mist,
    night: NIGHTS.indigo,
    // The crags keep their width but are pressed to half their height, and come after the stars so
    // that none shine through the rock.
    back: (c, r) => stars(44, -770, 640) + at(0, 0, crags()(c, r), 0, 1, 0.5),
    ground: (c, r) => paving(c, r) + inlay(dark(c.ground, 0.2), c.stone, EMBLEMS.moon),
    // The pagoda is raised by 96 and painted first, so the half-size hall before it covers its
    // base; the clouds then pass in front of both.
    subject: (c) =>
      house(c, 'pagoda', 0, -96, 1.05) +
      at(0, 0, hall(c, 210, 1), 0, 0.5) +
      cloud(c, -190, -190, 0.8) +
      cloud(c, 220, -40, 0.9),
    wings: [mist, mist, lamp, lamp],
  },
  // wars of families, expeditions
  camp: {
    orb: [190, 470, 130],
    ...court,
    time: 'day',
    day: DAYS.dusk,
    night: NIGHTS.indigo,
    ground: earth,
    // `marquee` is a finished string with fixed colours, so day and night change only the pale
    // tents at 240 on either side. They come first, since its roof reaches out to 230 and overlaps
    // them.
    subject: (c) => both(0, house(far(c, 0.25), 'camp', 240, -24, 0.8)) + marquee,
    wings: [fence, fence, brazier, flag()],
  },
  // the seat of a family
  manor: {
    ...court,
    time: 'day',
    day: DAYS.lake,
    night: NIGHTS.wine,
    // Only the right wing is written out; `both` mirrors it about x 0. Its roof strip, from -148
    // to -126, covers the top edge of the wall at -130. The lanterns are added last so that the
    // hall cannot hide them.
    subject: (c, r) =>
      both(
        0,
        at(250, -70, tree(c, r), 0, 1.1) +
          block(100, -130, 260, 130, '#E9DCC4') +
          rect(100, -148, 260, 22, c.roof) +
          disc(260, -66, 32, c.roof) +
          at(260, -66, EMBLEMS.plum('#E9DCC4', c.roof), 0, 0.5),
      ) +
      at(0, 0, hall(c, 150, 2), 0, 0.8) +
      both(0, lantern(150, -120, 0.6)),
    wings: [pine, pine, flag('#2F7F74'), flag('#2F7F74')],
  },
  // where her own house stands
  villa: LAKE,
  // fishing
  pond: {
    orb: [400, 420, 60],
    ...court,
    time: 'day',
    day: DAYS.lake,
    night: NIGHTS.jade,
    // Seven fish, the odd ones orange and the even ones pale. Each is turned 70 degrees further
    // than the one before, so the last, at 420, points the way of 60.
    ground: (c, r) =>
      water(c, r) +
      scatter(7, 160, 560, (i) =>
        at(
          0,
          0,
          fill(
            'M-40,0C-20,-20 14,-16 28,-3L48,-16L42,0L48,16L28,3C14,16 -20,20 -40,0Z',
            i % 2 ? '#E2794C' : '#F4E3C3',
          ) + oval(-14, -2, 11, 7, RED),
          i * 70,
        ),
      ),
    // The bridge is two equal curves 36 apart, and each post is 36 long. The posts follow the arch
    // by a parabola with its top near i = 2.1: their feet lie at about -68 for the first, -92 for
    // the third and -47 for the last. Reshape the curves and these numbers must be fitted again.
    subject: (c, r) =>
      at(270, -16, willow(c, r), 0, 1.4) +
      line('M0,-40Q150,-130 330,-24M0,-76Q150,-166 330,-60', c.post, 10) +
      times(6, (i) => line(`M${30 + i * 54},${-92 + (i - 2.1) ** 2 * 5.4}v-36`, c.post, 8)) +
      house(c, 'pavilion', -120, 14, 1.3),
    wings: [lotus, reeds, lotus],
  },
  // what is planted and picked
  orchard: {
    ...court,
    time: 'day',
    day: { ...DAYS.spring, leaf: '#6FAE6C' },
    night: NIGHTS.jade,
    ground: meadow,
    subject: (c, r) => both(0, at(260, -10, tree(c, r), 0, 1.35)) + house(c, 'garden', 0, 0, 1.4),
    wings: [fence, fence, tree, prop('peony', 4, 1.3)],
    // The butterflies tilt by -50, -25, 0, 25 and 50 degrees, evenly to both sides.
    air: (c, r) =>
      branch(c, -380, -600, 1, 6, r) +
      scatter(5, -100, 600, (i) => at(0, 0, EMBLEMS.butterfly('#E8962C', INK), i * 25 - 50, 0.3)),
  },
  // the black market
  bazaar: {
    orb: [150, 290, 54],
    ...court,
    day: DAYS.dusk,
    night: NIGHTS.ink,
    // The roofs stand 170 apart, by turns at -110 and -170, and are paler than the rampart, which
    // is painted after them and hides their lower parts.
    back: (c) =>
      times(5, (i) => cottage(far(c, 0.55), (i - 2) * 170, -110 - (i % 2) * 60, 1.2)) + rampart(far(c, 0.3), 170),
    // Seven lanterns over a span of 700 hang 100 apart, from x -300 to 300, with one in the middle
    // between the two market houses.
    subject: (c) => both(0, house(c, 'market', 176, 0, 1.05)) + garland(c, -350, -380, 350, -380, 36, 7, 0.7),
    wings: [lamp, lamp, prop('chest', 5, 1.3), jars],
  },
  // trade
  harbour: {
    orb: [170, 450, 110],
    ...court,
    time: 'day',
    day: DAYS.sand,
    night: NIGHTS.indigo,
    // The seams of the planks are one path. Their y runs 184, 237, 296 and on to 776: each gap is
    // 6 wider than the last, which tips the pier towards the viewer, and the ninth still lies
    // inside the boards, which end at 800. The six bollards stand across the front edge at 180,
    // from 140 to 194.
    ground: (c, r) =>
      water(c, r) +
      rect(-360, 180, 720, 620, lit(WOOD, 0.24)) +
      line(
        times(9, (i) => `M-360,${184 + i * 50 + i * i * 3}H360`),
        WOOD,
        4,
      ) +
      times(6, (i) => block(i * 136 - 352, 140, 24, 54, WOOD)),
    subject: (c) => house(c, 'pagoda', 270, -20, 0.9) + boat(-240, -6, 0.8, '#2F7F74') + boat(30, 40, 1.6, RED),
    wings: [mist, mist, prop('chest', 3, 1.3), jars],
  },
  // where spirits are caught
  woods: {
    ...court,
    day: DAYS.lake,
    night: NIGHTS.jade,
    ground: meadow,
    // Four clumps at x -300, -100, 100 and 300, by turns 1.3 and 1.6 in size, pale enough to stay
    // behind the gate.
    back: (c, r) =>
      range(c, r) + times(4, (i) => at((i - 1.5) * 200, 0, bamboo(far(c, 0.55), r), 0, 1.3 + (i % 2) * 0.3)),
    // Roof and tiles are replaced together, because the tiles in `c` were derived from its former
    // roof.
    subject: (c) => gateway({ ...c, roof: '#A8642A', tiles: '#C98A44' }) + both(0, lantern(148, -104, 0.6, '#E8962C')),
    wings: [bamboo, rock, rock, bamboo],
    // The radii go 3, 4, 5 and round again. The colour is fixed and no light is read, so these
    // specks glow by day as well.
    air: () => scatter(22, -300, 1000, (i) => disc(0, 0, 3 + (i % 3), '#E4F0A0')),
  },
  // bosses, secret realms
  lair: {
    orb: [360, 430, 190],
    ...court,
    day: DAYS.dusk,
    night: NIGHTS.ink,
    back: crags(),
    // The two side cracks start at 30,190 and -60,330, which are corners of the main one; move a
    // corner there and its branch must move with it.
    ground: (c, r) =>
      earth(c, r) +
      line('M0,20L-40,110L30,190L-60,330L20,460M30,190L150,250M-60,330L-190,400', mix(c.ground, FIRE, 0.35), 5),
    // Four arches nest from 120 by 220 down to 48 by 118, each mixed further towards fire: 0,
    // 0.26, 0.52, 0.78. The largest must come first or it would cover the glow within. Teeth and
    // eye are drawn for the right half and mirrored.
    subject: (c) =>
      crag(0, 0, 380, 420, lit(c.hills[1], 0.14)) +
      times(4, (i) => arch(0, 0, 120 - i * 24, 220 - i * 34, mix('#5A1622', FIRE, i * 0.26))) +
      both(
        0,
        fill('M26,-222L44,-156L66,-206ZM74,-200L92,-134L110,-166ZM70,0L92,-70L114,0Z', '#E9D6B0') +
          fill('M24,-262L86,-296C84,-258 52,-248 24,-262Z', FIRE),
      ),
    wings: [crystals, rock, brazier, crystals],
  },
  // above the sky: stars, wings, fate
  heavens: {
    orb: [130, 320, 44],
    ...court,
    day: DAYS.spring,
    night: NIGHTS.plum,
    back: () => stars(60, -770, 740) + line('M-300,-560L-220,-610L-140,-580L-70,-640L10,-610', '#C9B0EA', 2),
    // The inlay is drawn twice: first in one plain colour and 22 lower, then with its pattern on
    // top, so the disc seems to have thickness. Both come after the clouds and lie over them.
    ground: (c) =>
      rect(-360, 0, 720, 800, c.hills[1]) +
      times(5, (i) => cloud(c, (i - 2) * 170, 10 + (i % 2) * 30, 1.2)) +
      at(0, 22, inlay(c.hills[2], c.hills[2])) +
      inlay(c.stone, mix(c.stone, GOLD, 0.6), EMBLEMS.sun),
    // The rim reaches down to -69 and the stand up to -80, so the two overlap and no gap shows.
    // The three rings are one ellipse turned to -50, 10 and 70 degrees; its small disc sits inside
    // the turned group and travels with it. The sun is painted last, over the point where the
    // rings cross.
    subject: (c) =>
      fill('M-110,0L-30,-80H30L110,0Z', dark(GOLD)) +
      at(
        0,
        -240,
        disc(0, 0, 164, c.hills[2], `stroke="${GOLD}" stroke-width="14"`) +
          around(12, disc(0, -164, 12, GOLD)) +
          each([-50, 10, 70], (turn) =>
            at(
              0,
              0,
              oval(0, 0, 150, 54, 'none', `stroke="${dark(GOLD, 0.14)}" stroke-width="7"`) +
                disc(150, 0, 13, '#8FD6C4'),
              turn,
            ),
          ) +
          at(0, 0, EMBLEMS.sun(FIRE, RED), 0, 0.9),
      ),
    wings: [mist],
  },
} satisfies Record<string, Setting>
