export const PORT = 5280
export const PAGES = '/dev/gallery/'
/** Where a running gallery takes pictures for others. */
export const SHOT = '/shot'
