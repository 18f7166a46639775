// What the districts of the wild domain are known by. Each stands around 0,0 and is at most 230 wide and 180 high.
import {
  around,
  at,
  cutout,
  dark,
  disc,
  EMBLEMS,
  each,
  entry,
  fill,
  GOLD,
  INK,
  IVORY,
  line,
  lit,
  name,
  RED,
  stack,
  svg,
} from '../paper'
import { cloud, rect } from '../places/land'
import { DAYS } from '../places/lights'
import { crag, flame, times } from '../places/scenery'
import { oval, WOOD } from '../things/shapes'
import { DAY } from './moods'
import { type Dress, fence, flag, hut, lamp, leaves, PLASTER, stall, storey, THATCH, terrace, tower } from './parts'
import { box, lot, type Point, roof, rows, type Spot, stand } from './slant'

/**
 * The same pair as the first of the city's roofs, written out again here; change both if they are
 * to stay alike.
 */
const BLUE = { roof: '#2B6FA0', tiles: '#6FA9CC' }
/**
 * Later entries win: the lake's colours, then DAY, then the blue roof, then the fixed colours at
 * the end. The other three dresses start from this one, so a change here reaches them wherever
 * they do not set the field themselves.
 */
const SPRING: Dress = { ...DAYS.lake, ...DAY, ...BLUE, leaf: '#5F9F74', blossom: '#F09A9C', ground: '#C3D49C' }
/**
 * Only roof, tiles, leaf and ground differ from SPRING; walls, posts and stone stay the same.
 */
const WOODS: Dress = { ...SPRING, roof: '#2B7A70', tiles: '#5BAA98', leaf: '#2F6F62', ground: '#8FB89A' }
/**
 * DAY is spread a second time so that it also wins over the sand's colours, as it does over the
 * lake's in SPRING. The roof has to be named again after that, or whatever the spreads bring would
 * replace it.
 */
const SANDS: Dress = {
  ...SPRING,
  ...DAYS.sand,
  ...DAY,
  roof: '#8A3F6A',
  tiles: '#BE7C9C',
  leaf: '#7C9A54',
  ground: '#EBC78C',
}
/**
 * The one dress here that switches `lights` on by itself, so parts that look at it draw their lit
 * form. The ice tower takes this dress with other wall, post and stone colours and is lit too.
 */
const SNOWS: Dress = { ...SPRING, roof: '#4A4A86', tiles: '#8484B8', leaf: '#5F8F94', ground: '#EEF1EE', lights: true }

/**
 * The darker oval lies 6 lower and shows as the rim of a thick plate. At 104 to each side it is
 * 208 wide, which stays within the 230 a landmark may take.
 */
const ground = (colour: string): string => oval(0, 4, 104, 49, dark(colour, 0.22)) + oval(0, -2, 104, 48, colour)
/**
 * Lays the ground first and then the parts in the order given, so list them from back to front.
 * Landmarks with water or another soil call `stack` with their own base instead.
 */
const land = (c: Dress, ...parts: string[]): string => ground(c.ground) + stack(parts)
/**
 * Three tiers, 20 apart and shrinking to 1, 0.8 and 0.6. The lowest is 36 high and the next starts
 * 20 above it, so each covers the tip of the one below and no trunk shows between them. The top is
 * at about 72, or 115 at size 1.6, the largest used here.
 */
const fir = (where: Spot, size: number, colour: string): string =>
  stand(
    where,
    rect(-4, -12, 8, 12, '#4A3A3E') +
      times(3, (i) =>
        at(
          0,
          -10 - i * 20,
          fill('M-26,0L0,-36L26,0Q0,8 -26,0Z', colour) + fill('M0,-36L26,0Q12,5 0,4Z', dark(colour, 0.24)),
          0,
          1 - i * 0.2,
        ),
      ),
    size,
  )
/**
 * The five leaves all turn around 2,-66, the end of the trunk, so a trunk of another shape needs
 * that point changed as well. x and y are places in the picture, not on the slanted lot as for
 * `fir`, `tent` and `yurt`.
 */
const palm = (x: number, y: number, size: number): string =>
  at(
    x,
    y,
    line('M0,0Q8,-34 2,-66', '#8A5A3A', 7) +
      each([-78, -40, 0, 40, 78], (turn) => at(2, -66, fill('M0,0Q14,-18 6,-44Q-12,-24 0,0Z', '#5F8F54'), turn)),
    0,
    size,
  )
/**
 * `turn` is no angle: 1 looks right and -1 mirrors the sheep to look left. The last 1 has to be
 * there, because a single scale would count for the height too and put the sheep on its back. The
 * legs come first so that the wool covers their upper ends.
 */
const sheep = (x: number, y: number, turn = 1): string =>
  at(
    x,
    y,
    line('M-9,0V8M-3,2V10M7,2V10M12,0V8', INK, 3) +
      each(rows('-10,-4,9 10,-4,9 0,-9,11 0,0,10'), (px, py, r) => disc(px, py, r, IVORY)) +
      oval(19, -8, 6, 7, INK),
    0,
    turn,
    1,
  )
/**
 * Its foot is the middle of the floor, and `where` is a place on the slanted lot. The darker piece
 * shares the tip and the right edge with the whole tent, so both paths must change together. The
 * door is drawn after the shade, and the pole goes on from the tip at -66.
 */
const tent = (where: Spot, size: number, colour: string): string =>
  stand(
    where,
    fill('M0,-66L42,-6Q0,14 -42,-6Z', colour) +
      fill('M0,-66L42,-6Q22,6 4,5Z', dark(colour, 0.24)) +
      fill('M-12,3L-6,-28L8,5Z', INK) +
      line('M0,-66V-78', WOOD, 3.4) +
      disc(0, -80, 3.4, GOLD),
    size,
  )
/**
 * The roof is painted after the wall and its shade, as its lower edge hangs over the wall's top.
 * The gold band follows that same edge, and the door comes last, over both. Light falls from the
 * left, as on the tents and firs, so the right side is the dark one.
 */
const yurt = (where: Spot, size: number): string =>
  stand(
    where,
    fill('M-34,0V-24Q0,-34 34,-24V0Q0,16 -34,0Z', IVORY) +
      fill('M10,-28L34,-24V0Q24,7 10,8Z', dark(IVORY, 0.2)) +
      fill('M-39,-22Q-20,-52 0,-54Q20,-52 39,-22Q0,-8 -39,-22Z', '#C4533F') +
      line('M-38,-22Q0,-8 38,-22', GOLD, 3.4) +
      rect(-9, -16, 16, 22, '#8A3A2A'),
    size,
  )

/**
 * The keys are the landmark names in DISTRICTS, so a new name there needs a drawing here. `stand`
 * takes places on the slanted lot with a height, while plain fills and lines use picture
 * coordinates around the foot. Storeys are stacked by hand: the lighthouse's boxes end at 12, 46,
 * 62, 88 and 93, the light stands on 93, and the roof begins at 116 to leave it open. Raise one
 * box and all above must rise too. The stage draws its front post after the drum, the other three
 * before it.
 */
export const LANDMARKS: Record<string, () => string> = {
  // 风口
  windmill: () =>
    land(
      SPRING,
      crag(-60, -8, 35, 86, '#6FA39A'),
      leaves([50, -30], 0.8, SPRING.leaf),
      stand(
        [10, 0],
        box(44, 44, 0, 46, PLASTER) +
          box(36, 36, 46, 26, PLASTER, (wide, shade) => rect(wide / 2 - 6, 6, 12, 13, shade('#8A4A34'))) +
          roof(SPRING, 36, 36, 70, 34, 0, 9),
      ),
      at(
        -6,
        -74,
        around(
          4,
          line('M0,0V-50', WOOD, 4) + fill('M3,-10H17V-48H3Z', '#F3B15C') + line('M3,-22H17M3,-35H17', RED, 2.5),
        ) + disc(0, 0, 6, GOLD),
        18,
      ),
      flag([40, 40], RED),
    ),
  // 旧驿站
  post: () =>
    land(
      SPRING,
      leaves([-50, -30], 1, SPRING.leaf),
      stand([-6, -16], hut({ ...SPRING, roof: '#8A5A3A', tiles: '#B98A5A' }, 74, 44, 28, 34, 0.6, PLASTER)),
      fence([-40, 50], [10, 50], WOOD),
      stall([48, 10], RED, 0.9),
      flag([20, 52], GOLD),
    ),
  // 野菜坡
  terraces: () =>
    land(
      SPRING,
      each(
        [
          [96, 0, '#7FAE6A'],
          [70, 12, '#94BE74'],
          [44, 24, '#A9CC80'],
        ],
        (size, z, dye) =>
          stand([-8, -8], box(size, size, z, 12, dye)) +
          times(10, (k) => {
            // The terrace is centred on -8, so its front edge lies at size / 2 - 8, and the plants
            // stand 8 further in: at 32, 19 and 6. For the lower two terraces that is on the strip
            // the next one leaves free, which ends at 27 and 14.
            const edge = size / 2 - 16
            // Two neighbouring k share a step, one for each front side, so ten plants make five
            // places per side. The steps run from -2 to 2, and the -8 centres them on the terrace:
            // for size 96 from about -43 to 27.
            const along = ((k >> 1) - 2) * size * 0.18 - 8
            // Odd k go along the right side and even k along the left, at z + 12, the top of this
            // terrace. The yellow ones are k = 0, 4 and 8, all even, so they appear on the left
            // side only.
            return stand(
              k % 2 ? [edge, along, z + 12] : [along, edge, z + 12],
              disc(0, -3, 5, k % 4 ? '#3F7F4C' : '#F2C14E'),
            )
          }),
      ),
      stand([-10, -10, 36], hut({ ...SPRING, ...THATCH }, 30, 26, 16, 20, 0.5, PLASTER)),
    ),
  // 说书台
  stage: () =>
    land(
      SPRING,
      terrace(SPRING, 92, 12),
      each(rows<Point>('-34,-34 34,-34 -34,34'), (x, y) => stand([x, y, 12], box(6, 6, 0, 46, SPRING.post))),
      stand([14, 14, 12], disc(0, -16, 19, GOLD) + disc(0, -16, 14, RED) + disc(0, -16, 5, GOLD)),
      stand([34, 34, 12], box(6, 6, 0, 46, SPRING.post)),
      roof({ roof: '#8A3F6A', tiles: '#BE7C9C' }, 74, 74, 60, 42, 0.4, 8),
      lamp([52, 40], 1),
      lamp([-40, 56], 1),
    ),
  // 盐湖边
  salt: () =>
    stack(
      ground('#E9E4D0'),
      each(
        [
          [-26, -26, '#F4F4EE'],
          [26, -26, '#9FD0D2'],
          [-26, 26, '#BFE0DC'],
          [26, 26, '#F4F4EE'],
        ],
        (x, y, dye) => stand([x, y], lot(48, 48, '#C9BFA0') + lot(42, 42, dye)),
      ),
      each(rows('26,22,1.1 -26,-26,0.9 40,38,0.7'), (x, y, size) =>
        stand(
          [x, y],
          fill('M-24,0L0,-38L24,0Q0,12 -24,0Z', '#FDFAF2') + fill('M0,-38L24,0Q12,6 2,6Z', '#C9CFD6'),
          size,
        ),
      ),
      stand([-34, 30], hut(SPRING, 34, 28, 20, 22, 0.5, PLASTER)),
    ),
  // 断桥头
  bridge: () =>
    stack(
      oval(0, 2, 108, 46, '#4F9CA6'),
      line('M-70,24H-30M20,30H60M-20,-24H10', '#A9DADA', 3),
      leaves([10, -66], 0.9, SPRING.leaf),
      ...[1, -1].map((turn) =>
        at(
          0,
          0,
          fill(
            'M-106,12V-22Q-64,-66 -16,-64L-26,-52L-13,-43L-24,-31Q-56,-34 -68,16Q-88,20 -106,12Z',
            turn > 0 ? '#EBDCBE' : '#CDB994',
          ) +
            line('M-106,-24Q-64,-68 -16,-66', IVORY, 7) +
            line('M-98,-32v-14M-76,-50v-14M-52,-61v-14M-27,-67v-14', SPRING.post, 5),
          0,
          turn,
          1,
        ),
      ),
      line('M-12,-58L2,-40M16,-20L4,-30', WOOD, 7),
    ),
  // 无名碑
  stele: () =>
    land(
      SPRING,
      fir([-50, -14], 1.1, '#3F7F74'),
      fir([-14, -54], 1.2, '#3F7F74'),
      terrace(SPRING, 76, 10),
      stand(
        [0, 0, 10],
        oval(0, -8, 44, 20, '#8C9A8C') +
          oval(-2, -14, 38, 16, '#A9B5A4') +
          disc(-44, -12, 11, '#A9B5A4') +
          disc(-48, -15, 2.4, INK) +
          rect(-20, -96, 40, 80, '#D9D6C4') +
          rect(8, -96, 12, 80, '#B0AC9E') +
          fill('M-25,-94Q-24,-120 0,-120Q24,-120 25,-94Z', '#B0AC9E') +
          at(0, -106, EMBLEMS.cloud('#D9D6C4', '#8C8A7C'), 0, 0.2),
      ),
      lamp([48, 30], 0.9),
    ),
  // 羊圈
  fold: () =>
    stack(
      ground('#A9C97F'),
      fence([-60, -20], [0, -64], WOOD),
      stand([-22, -30], box(50, 30, 0, 18, '#A8643C') + roof(THATCH, 50, 30, 16, 24, 0.7, 8)),
      sheep(26, -16),
      sheep(-34, 12, -1),
      sheep(8, 18),
      sheep(54, 4, -1),
      fence([-46, 40], [20, 56], WOOD),
      fence([56, -10], [56, 34], WOOD),
    ),
  // 雾脚下
  mist: () =>
    land(
      WOODS,
      crag(56, -12, 45, 120, '#5F8F8C'),
      crag(-64, -14, 35, 84, '#6F9F98'),
      stand([-6, 6], box(6, 6, 0, 24, WOOD) + stand([0, 0, 24], hut(WOODS, 52, 40, 24, 30, 0.6, PLASTER))),
      lamp([44, 44], 1),
      at(-50, 22, cloud(WOODS, 0, 0, 0.42)),
      at(56, 30, cloud(WOODS, 0, 0, 0.36)),
    ),
  // 铁木林
  ironwood: () =>
    land(
      WOODS,
      each(rows('-70,-10,1.3 -40,-50,1.6 0,-74,1.5 34,-56,1.2'), (x, y, size) => fir([x, y], size, '#33586A')),
      stand(
        [0, 0],
        box(30, 30, 0, 52, '#6B4A3A') +
          box(42, 42, 52, 5, WOOD) +
          storey(WOODS, 32, 32, 57, 18) +
          roof(WOODS, 32, 32, 73, 28, 0, 9),
      ),
      fir([-40, 40], 1, '#3F6A7A'),
      fir([50, 14], 1.1, '#3F6A7A'),
    ),
  // 回音谷
  bell: () =>
    land(
      WOODS,
      crag(-70, 0, 42, 130, '#5F8F8C'),
      crag(72, -4, 42, 140, '#5F8F8C'),
      line('M-56,-96H58', '#6B3B2E', 11),
      line('M0,-96V-78', GOLD, 6),
      fill('M-26,-8Q-18,-30 -20,-58Q-16,-82 0,-82Q16,-82 20,-58Q18,-30 26,-8Q0,6 -26,-8Z', '#C99A4A') +
        fill('M4,-82Q16,-80 20,-58Q18,-30 26,-8Q16,-2 4,-1Z', '#9A6A34') +
        line('M-20,-56Q0,-48 20,-56M-23,-22Q0,-12 23,-22', '#F3D48A', 3),
    ),
  // 灯塔
  lighthouse: () =>
    stack(
      ground('#D9C79C'),
      stand(
        [0, 0],
        box(62, 62, 0, 12, '#C9B48E') +
          box(40, 40, 12, 34, PLASTER) +
          box(34, 34, 46, 16, '#C4533F') +
          box(30, 30, 62, 26, PLASTER) +
          box(40, 40, 88, 5, WOOD) +
          stand([0, 0, 93], disc(0, -10, 22, '#FBE3A4') + flame(0, 6, 0.32)) +
          roof(SPRING, 30, 30, 116, 24, 0, 9),
      ),
      stand([56, 24], box(16, 50, 0, 6, lit(WOOD))),
      lamp([48, 50], 0.8),
    ),
  // 红石峡
  canyon: () =>
    land(
      SANDS,
      fill(
        'M-100,2L-92,-70L-70,-106L-20,-124L40,-118L80,-92L96,-40L102,2Q80,12 48,10Q56,-66 6,-70Q-44,-66 -38,12Q-74,14 -100,2Z',
        '#D9764A',
      ) +
        fill('M40,-118L80,-92L96,-40L102,2Q80,12 48,10Q56,-50 30,-66Z', '#AB4E38') +
        line('M-90,-56Q-50,-84 -20,-84M-82,-84Q-40,-108 30,-102M-96,-26L-44,-32M58,-34L94,-44', '#F0A876', 4),
      stand([4, 4], hut(SANDS, 30, 26, 24, 22, 0.4)),
      palm(74, 18, 0.7),
    ),
  // 驼铃集
  bazaar: () =>
    land(
      SANDS,
      palm(-74, -8, 1.1),
      palm(70, -22, 1),
      tent([-34, -30], 1.3, '#D9A03C'),
      tent([22, -40], 1.1, '#2F7F74'),
      stall([34, 20], RED, 1.1),
      stall([-24, 40], '#7A4F9F', 1.1),
      flag([56, -4], RED),
      lamp([20, 56], 0.9),
    ),
  // 月牙泉
  spring: () =>
    stack(
      ground('#F0D29C'),
      fill('M-84,-10Q-20,-46 60,-30Q10,-22 20,0Q30,20 74,14Q10,48 -50,26Q-84,12 -84,-10Z', '#F7E3B8') +
        fill('M-74,-8Q-20,-38 40,-28Q0,-18 8,4Q18,24 54,18Q4,38 -44,20Q-74,8 -74,-8Z', '#4FA0AC') +
        stand(
          [34, -22],
          terrace(SANDS, 46, 6) +
            stand(
              [0, 0, 6],
              hut(SANDS, 32, 32, 24, 14, 0.6) + storey(SANDS, 22, 22, 32, 15) + roof(SANDS, 22, 22, 45, 24, 0, 8),
            ),
        ),
      palm(-60, -14, 1),
      palm(-14, 34, 0.7),
    ),
  // 雪线营
  yurts: () =>
    land(
      SNOWS,
      crag(62, -20, 35, 96, '#8FA9C4', IVORY),
      fir([-66, -16], 1.1, '#4F7F8C'),
      yurt([-30, -34], 0.9),
      yurt([0, 0], 1.25),
      flag([54, 10], RED),
      flag([-20, 54], GOLD),
      at(48, 20, flame(0, 4, 0.3)),
    ),
  // 冰灯寨
  ice: () =>
    land(
      SNOWS,
      crag(-70, -10, 30, 96, '#A9CDE0', IVORY),
      tower({ ...SNOWS, wall: '#9CC4DC', post: '#6F9CC0', stone: '#E4F0F2' }, 3, 62, 24),
      lamp([-50, 40], 1.1),
      lamp([50, 40], 1.1),
      fir([62, -30], 1, '#5F8FA0'),
    ),
  // 天尽关
  gate: () =>
    land(
      SNOWS,
      stand(
        [-4, -4],
        box(
          112,
          46,
          0,
          50,
          '#A9A4B4',
          (wide, shade) =>
            fill(`M${wide / 2 - 15},50V24a15,15 0 0 1 30,0V50Z`, INK) + line(`M4,16H${wide - 4}`, shade('#8C869C'), 3),
        ) +
          times(5, (i) => stand([i * 24 - 48, 20, 50], box(13, 6, 0, 9, '#C9C4D0'))) +
          stand(
            [0, -2, 50],
            hut(SNOWS, 72, 30, 24, 14, 0.8) + storey(SNOWS, 58, 22, 32, 16) + roof(SNOWS, 58, 22, 46, 26, 0.7),
          ),
      ),
      flag([64, 10], RED),
      flag([-58, 40], RED),
    ),
}
/** 252 x 250, its foot at 126,188. */
export const landmark = (form: string): string =>
  svg([-126, -188, 252, 250], cutout(name('landmark', form), entry(LANDMARKS, form)(), 3))
