/** A number with or without its country, in groups or not. */
export const is_phone = (text: string): boolean => /^\d{6,}$/.test(text.replaceAll(/[+\- ]/g, ''))
