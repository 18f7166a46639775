/** The view that is being loaded, by its S_NAME; "" while nothing is. */
export const preload = { loadScreen: '' }
