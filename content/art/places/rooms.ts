// Places on the same rules as in courts.ts.
import {
  at,
  both,
  cycle,
  dark,
  disc,
  EMBLEMS,
  each,
  entry,
  fill,
  GOLD,
  GOLD_DEEP,
  IVORY,
  line,
  lit,
  mix,
  RED,
  stack,
} from '../paper'
import { FORMS } from '../things/item'
import { branch, cloud, hills, type Place, rect, sky } from './land'
import { lantern } from './lanterns'

/**
 * Checked with satisfies, so the keys keep their exact names in the type while each value must
 * still be a Place. In the chamber the view is cut to a circle of radius 300, and the wooden ring,
 * 26 wide around 306, covers that cut from 293 to 319, with a gold line at either side of it. The
 * caller's id names the clip path and must be the same where it is defined and where it is used.
 * The drape is given for the right side and mirrored about x 360.
 */
export const ROOMS = {
  // inside: a moon gate that frames whoever stands before it
  chamber: (c, r, _, id) =>
    stack(
      rect(0, 0, 720, 1560, c.plaster),
      Array.from({ length: 10 }, (_, i) => line(`M${i * 80},0V1180M0,${i * 120 + 40}H720`, c.plasterLine, 3)),
      `<clipPath id="${id}"><circle cx="360" cy="600" r="300"/></clipPath><g clip-path="url(#${id})">`,
      sky(c, 470, 460, 74),
      hills(800, 190, 170, c.hills[0], c.hillLine, r),
      cloud(c, 170, 520, 0.8),
      hills(890, 130, 160, c.hills[1], c.hillLine, r),
      branch(c, 40, 330, 0.9, 14, r),
      '</g>',
      disc(360, 600, 306, 'none', `stroke="${c.wood}" stroke-width="26"`),
      each([290, 322], (radius) => disc(360, 600, radius, 'none', `stroke="${GOLD}" stroke-width="4"`)),
      rect(0, 1060, 720, 500, dark(c.wood, 0.55)),
      rect(0, 1048, 720, 16, c.wood),
      line('M0,1066H720'),
      line(
        'M10,1066L-760,1560M150,1066L-312,1560M270,1066L72,1560M360,1066V1560M450,1066L648,1560M570,1066L1032,1560M0,1180H720M0,1340H720',
        dark(c.wood, 0.7),
      ),
      both(
        360,
        stack(
          fill('M620,0H720V1180C690,1180 676,1150 668,1090C690,760 640,420 620,0Z', c.drape),
          fill('M672,0H720V1180C700,1180 690,1160 684,1120C704,760 690,420 672,0Z', dark(c.drape)),
          line('M620,0C640,420 690,760 668,1090', GOLD, 5),
          line('M650,700C676,712 700,712 720,706', GOLD, 9),
        ),
      ),
    ),
  // the great hall: pillars, banners, a carpet to the dais
  hall: (c, _r, night) => {
    // The panel, the floor, the wall lines and the rafters' shade are all mixed or darkened from
    // these two, so a new colour here carries through the room. The red panel's own pair is
    // written out twice below, once for the panel and once for the discs on it.
    const wall = night ? '#4A1B38' : '#8E3B34'
    const beam = night ? '#2B6F68' : '#2F7F74'
    // The beam must come before the pillars: the near one starts at y 0 and passes in front of it,
    // down to 1130, while the far one starts at 300 and stops at 880, where the floor begins. The
    // banner, 54 wide, hangs in the gap between them, from x 518 to 606. Nine medallions 90 apart
    // run from x 0 to 720, so the first and last are cut in half by the edges.
    return stack(
      rect(0, 0, 720, 1560, wall),
      Array.from({ length: 8 }, (_, i) => line(`M${i * 103},0V980`, mix(wall, IVORY, 0.06), 3)),
      rect(150, 300, 420, 580, mix(wall, '#2A0F2A', 0.35)),
      rect(176, 330, 368, 500, night ? '#6D2A3C' : '#C25A3E'),
      line('M176,330H544V830H176Z', GOLD, 6),
      line('M192,346H528V814H192Z', GOLD_DEEP, 3),
      each([150, 118, 84], (radius, i) =>
        disc(360, 560, radius, mix(night ? '#6D2A3C' : '#C25A3E', GOLD, 0.1 * (i + 1))),
      ),
      at(360, 560, EMBLEMS.peony(GOLD, night ? '#8E3346' : '#C25A3E'), 0, 1.5),
      rect(0, 880, 720, 680, dark(wall, 0.4)),
      each(
        [0, 1, 2],
        (i) =>
          rect(150 - i * 44, 880 + i * 34, 420 + i * 88, 16, c.stone) +
          rect(150 - i * 44, 896 + i * 34, 420 + i * 88, 18, c.stoneDark),
      ),
      line('M0,1060H720M0,1240H720M100,982L-260,1560M620,982L980,1560', dark(wall, 0.5), 4),
      fill('M284,880H436L600,1560H120Z', dark(RED, 0.16)),
      fill('M300,880H420L560,1560H160Z', RED),
      line('M284,880L120,1560M436,880L600,1560', GOLD, 5),
      rect(0, 0, 720, 240, beam),
      rect(0, 226, 720, 22, GOLD_DEEP),
      rect(0, 240, 720, 26, dark(beam, 0.4)),
      Array.from({ length: 9 }, (_, i) =>
        at(i * 90, 180, disc(0, 0, 32, lit(beam, 0.16)) + disc(0, 0, 20, beam) + disc(0, 0, 8, GOLD)),
      ),
      Array.from({ length: 12 }, (_, i) => fill(`M${i * 64 - 16},266h40l-10,26h-20Z`, GOLD_DEEP)),
      both(
        360,
        stack(
          each(
            [
              [470, 300, 880, 48],
              [606, 0, 1130, 84],
            ],
            (x, y, foot, w) =>
              rect(x, y, w, foot - y, dark('#A32A26')) +
              rect(x, y, w * 0.6, foot - y, '#B23A2C') +
              rect(x - 10, foot - 8, w + 20, 34, c.stoneDark) +
              rect(x - 10, foot - 8, w + 20, 12, c.stone) +
              line(`M${x},${y + 330}H${x + w}M${x},${y + 350}H${x + w}`, GOLD, 5),
          ),
          fill('M536,300H590V640L563,612L536,640Z', '#2F6F8A'),
          line('M536,300V636L563,610L590,636V300', GOLD, 4),
          at(563, 420, EMBLEMS.cloud(GOLD, '#2F6F8A'), 0, 0.42),
          lantern(652, 420, 0.9),
        ),
      ),
    )
  },
  // shelves of treasures around a window
  study: (c, r, night) => {
    // Used for the boards, the window bars and the table alike. The darker tone lies behind the
    // things and, darkened further, makes the floor.
    const wood = night ? '#6B3236' : '#A8643C'
    const deep = night ? '#33182C' : '#6B3A2C'
    const shown = [
      'vase',
      'book',
      'teapot',
      'scroll',
      'burner',
      'comb',
      'mirror',
      'gourd',
      'seal',
      'zither',
      'cup',
      'chest',
    ]
    // Its last argument is the index that each passes after the four numbers of a row. Five
    // colours run against twelve things, so the sixth thing is red again.
    const shelf = (x: number, y: number, w: number, h: number, i: number) =>
      stack(
        rect(x, y, w, h, deep),
        rect(x, y, w, 10, dark(deep, 0.4)),
        `<g opacity=".8">${at(x + w / 2, y + h - 4 - 44 * 1.1, entry(FORMS, cycle(shown, i))(mix(cycle([RED, '#2F7F74', '#33508A', '#C78A2B', '#8668AD'], i), deep, 0.3), mix(GOLD, deep, 0.2), EMBLEMS.plum), 0, 1.1)}</g>`,
      )
    // The niches leave x 270 to 450 free for the middle. Some of them reach under the window,
    // whose wooden disc spans 210 to 510, and lose a corner or a side to it, so a thing placed
    // there has less room than its numbers say.
    const rooms: [number, number, number, number][] = [
      [24, 250, 160, 170],
      [24, 436, 100, 190],
      [140, 436, 130, 130],
      [24, 642, 160, 150],
      [24, 808, 110, 200],
      [150, 808, 120, 140],
      [536, 250, 160, 150],
      [596, 416, 100, 200],
      [450, 436, 130, 140],
      [536, 632, 160, 170],
      [450, 818, 120, 130],
      [586, 818, 110, 190],
    ]
    // The view is a rect that covers the whole circle, then two discs of glow around the orb, then
    // hills moved up by 230 to come into the window. The table's back edge is at y 1170: the
    // brush, centred at 1130 with scale 0.9, and the candle, at 1124 with scale 1, both end about
    // there by the same 44 units the shelves use. Moving the table means moving them too. The book
    // is turned by 82 to lie flat.
    return stack(
      rect(0, 0, 720, 1560, wood),
      rect(0, 0, 720, 230, dark(wood, 0.24)),
      line('M0,232H720', GOLD, 5),
      each(rooms, shelf),
      disc(360, 470, 150, wood),
      `<clipPath id="window"><circle cx="360" cy="470" r="138"/></clipPath><g clip-path="url(#window)">`,
      rect(200, 300, 320, 340, c.sky),
      each([120, 90], (radius, i) => disc(400, 430, radius, mix(c.sky, c.glow, 0.3 * (i + 1)))),
      disc(400, 430, 52, c.orb),
      at(0, -230, hills(800, 110, 130, c.hills[0], c.hillLine, r)),
      '</g>',
      `<circle cx="360" cy="470" r="138" fill="none" stroke="${GOLD}" stroke-width="6"/>`,
      line('M222,470H498M360,332V608M262,372L458,568M458,372L262,568', wood, 7),
      disc(360, 470, 34, wood),
      at(360, 470, EMBLEMS.plum(GOLD, wood), 0, 0.5),
      rect(0, 1020, 720, 540, dark(deep, 0.2)),
      rect(0, 1020, 720, 14, wood),
      line('M120,1034L-120,1560M300,1034L230,1560M420,1034L490,1560M600,1034L840,1560M0,1200H720', dark(deep, 0.5), 4),
      fill('M60,1170H660L700,1210H20Z', lit(wood, 0.12)),
      rect(20, 1210, 680, 40, wood),
      rect(60, 1250, 44, 260, dark(wood)),
      rect(616, 1250, 44, 260, dark(wood)),
      at(150, 1130, entry(FORMS, 'brush')('#33508A', GOLD, EMBLEMS.plum), 0, 0.9),
      at(570, 1124, entry(FORMS, 'candle')(RED, GOLD, EMBLEMS.plum)),
      at(250, 1150, entry(FORMS, 'book')(RED, GOLD, EMBLEMS.lotus), 82, 0.8),
    )
  },
} satisfies Record<string, Place>
