import content from '../../content/constants.json'

/**
 * What no table tells and the game heeds before it asks, as `limits` of content/constants.json has it. The server has to
 * allow as much.
 */
export const limits = content.limits
