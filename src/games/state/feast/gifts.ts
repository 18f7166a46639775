/** What the members of a guild give each other at a feast. */
import { event_dot } from '#core/names/dots'
import type { GiftChannel } from '#guild/state/gifts/channels'
import { FEASTS } from './variants'

const SECRET = 6

export const CHANNELS: readonly GiftChannel[] = Object.entries(FEASTS).flatMap(([act, { gift }]) =>
  gift ? { secret: SECRET, act: Number(act), items: [gift], dot: event_dot(act, 'shty_zl'), ends: true } : [],
)
