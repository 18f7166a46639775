/**
 * Names the dots that Trials lights or looks up.
 */
export const trial_dots = { streak: 'jiazu_jzsl_lxdl', awards: 'jiazu_jzsl_stage' } as const
