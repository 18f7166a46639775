/** Callers may leave out the ending of a picture's key. */
export const picture_key = (key: string): string => (!key || /_png|_jpg|^https?:/.test(key) ? key : `${key}_png`)
