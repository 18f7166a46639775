import type { Pixels } from './painter'

/** A picture of a stranger is never larger than this on the screen. */
const WIDEST = 512
const HIGHEST = 1024

/** Is it a web address that may be shown? Only http and https, and none that carries a name or password. */
export function isRemote(key: string): boolean {
  if (!/^https?:\/\//i.test(key)) return false
  try {
    const { username, password } = new URL(key)
    return !username && !password
  } catch {
    return false
  }
}

async function fetchImage(address: string): Promise<HTMLImageElement> {
  const image = new Image()
  image.crossOrigin = 'anonymous'
  image.referrerPolicy = 'no-referrer'
  image.src = address
  await image.decode()
  return image
}

/** A picture from elsewhere, shrunk to what is shown of it at most; null when it cannot be had. */
export async function fetchRemote(address: string): Promise<Pixels | null> {
  try {
    const image = await fetchImage(address)
    const { naturalWidth: width, naturalHeight: height } = image
    const scale = Math.min(1, WIDEST / width, HIGHEST / height)
    return await createImageBitmap(image, {
      resizeWidth: Math.max(1, Math.round(width * scale)),
      resizeHeight: Math.max(1, Math.round(height * scale)),
      resizeQuality: 'high',
    })
  } catch {
    return null
  }
}

/** One of the game's own files. */
export async function fetchFile(address: string): Promise<Pixels | null> {
  try {
    return await createImageBitmap(await fetchImage(address))
  } catch {
    return null
  }
}
