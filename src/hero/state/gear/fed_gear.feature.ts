/*
 * Adds seals and feeding to HeroProxy and routes their replies to it. Several codes share one
 * method, and a second argument tells it which kind of request was answered.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { join } from '#core/facade/topics'
import { OZ_NETS } from '#core/names/nets'
import { Feeding } from './Feeding'
import { Seals } from './Seals'

/**
 * Types only: the objects themselves come from the join below, so both places must name the same
 * classes.
 */
declare module '../HeroProxy' {
  interface HeroProxy extends Seals, Feeding {}
}

/**
 * A function and not a constant, so that the proxy is looked up at each reply and not while the
 * module loads.
 */
const heroes = () => retrv('HeroProxy')

export const feature: Feature = {
  state: { HeroProxy: () => join({}, new Seals(), new Feeding()) },
  command: {
    [OZ_NETS.SC_CHERO_FYUP]: (reply) => heroes().hero_fyup(reply),
    // The YJ codes go to the same method as their plain partners, with `true` added. Without the
    // flag the method would take the reply for a plain one.
    [OZ_NETS.SC_CHERO_FYYJUP]: (reply) => heroes().hero_fyup(reply, true),
    [OZ_NETS.SC_CHERO_HSUP]: (reply) => heroes().hero_hsup(reply),
    [OZ_NETS.SC_CHERO_HSYJUP]: (reply) => heroes().hero_hsup(reply, true),
    [OZ_NETS.SC_ICE_QH]: (reply) => heroes().hero_bsup(reply),
    [OZ_NETS.SC_ICE_YJQH]: (reply) => heroes().hero_bsup(reply, true),
    [OZ_NETS.SC_HOLY_QH]: (reply) => heroes().hero_holyup(reply),
    [OZ_NETS.SC_HOLY_YJQH]: (reply) => heroes().hero_holyup(reply, true),
    [OZ_NETS.SC_CHERO_FYJX]: (reply) => heroes().hero_fyjx(reply),
    [OZ_NETS.SC_CHERO_HSJX]: (reply) => heroes().hero_hsjx(reply),
    [OZ_NETS.SC_ICE_JX]: (reply) => heroes().hero_bsjx(reply),
    [OZ_NETS.SC_HOLY_JX]: (reply) => heroes().hero_holyjx(reply),
    [OZ_NETS.SC_HERO_DJFJ]: (reply) => heroes().hero_djfj(reply),
    [OZ_NETS.SC_GEM_JL]: (reply) => heroes().gem_jl(reply),
    // Both gem codes go to gem_jl without a flag, so its arguments don't tell which code came in.
    [OZ_NETS.SC_GEMCS_JL]: (reply) => heroes().gem_jl(reply),
    [OZ_NETS.SC_FLQH]: (reply) => heroes().hero_flup(reply),
    [OZ_NETS.SC_GEM_TITLE_SJ]: (reply) => heroes().on_gem_title_sj(reply),
    [OZ_NETS.SC_GEM_TITLE_JJ]: (reply) => heroes().on_gem_title_jj(reply),
  },
}
