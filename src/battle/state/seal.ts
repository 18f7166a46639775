/**
 * What proves in a room's battle that a member has chosen herself, also where the chat server passes on whatever pages
 * write. The record with which she comes has a seal: the end of a chain of words, each the hash of the one before. With her
 * choice goes the word that stands as many places before the seal as seconds and rounds have passed. Until then only she
 * knew it, and everybody can check it. From it follow those of earlier choices, and none of a later one.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, randomBytes, utf8ToBytes } from '@noble/hashes/utils.js'
import { storage } from '#core/storage'

/** No battle has so many rounds. */
export const MOST_ROUNDS = 200
/** A room lives a quarter of an hour; clocks may differ by a minute. */
const MOST_SECONDS = 960
/** One for the entrance, too. */
const WORDS = MOST_SECONDS + MOST_ROUNDS + 1

const SECRET = 'room_secret'
const DIGITS = 40

const hashed = (text: string): string => bytesToHex(sha256(utf8ToBytes(text))).slice(0, DIGITS)

function hashed_often(text: string, times: number): string {
  let last = text
  for (let left = times; left > 0; left--) last = hashed(last)
  return last
}

/** Stays the same when she opens the page again: then the others need not hear of another seal. */
function secret(): string {
  const known = storage.get(SECRET)
  if (known) return known
  const made = bytesToHex(randomBytes(DIGITS))
  storage.set(SECRET, made)
  return made
}

/** By seal, where her chain begins. */
const own = new Map<string, string>()

/** Her seal for the battles of a place that has been there since that second of the server; for a single battle 0 will do. */
export function seal_for(place: string, since: number): string {
  const first = hashed(`${secret()} ${place}`)
  const seal = `${since}.${hashed_often(first, WORDS)}`
  own.set(seal, first)
  return seal
}

/** For which round she speaks, 0 being the entrance, and when its battle began. */
interface Moment {
  round: number
  begun: number
}

/** A later battle goes on behind the words of the one before: no round is over in less than a second. */
function place_of(seal: string, { round, begun }: Moment): number {
  const passed = begun - Number(seal.split('.')[0])
  return 1 + round + Math.min(MOST_SECONDS, Math.max(0, passed))
}

/** The word that goes with her choice, if the seal is hers. */
export function word_for(seal: string, moment: Moment): string | undefined {
  const first = own.get(seal)
  return first && hashed_often(first, WORDS - place_of(seal, moment))
}

/** Is that the word of whoever has the seal? */
export const proves = (word: unknown, seal: string, moment: Moment): boolean =>
  typeof word === 'string' && hashed_often(word, place_of(seal, moment)) === seal.split('.')[1]
