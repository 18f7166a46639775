import { resources } from '#engine/pictures/resources'

/** Callers may leave out the ending of a picture's key. */
export const picture_key = (key: string): string => (!key || /_png|_jpg|^https?:/.test(key) ? key : `${key}_png`)

/** The picture, if an owner has painted it; nothing where the theme's own look says more than a stand-in. */
export function painted(key = ''): string | undefined {
  return resources.find(picture_key(key))?.file ? picture_key(key) : undefined
}

/** The picture, if it can be stretched to any size or is an owner's; else the theme's own. */
export function stretched(key: string | undefined, own: string): string {
  const picture = key ? resources.find(picture_key(key)) : null
  return key && (picture?.grid || picture?.file) ? picture_key(key) : own
}
