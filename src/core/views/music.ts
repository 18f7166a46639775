/*
 * Finds the music that belongs to a scene. The table lists scenes under each piece of music; it is
 * turned round once, when the module loads, and lookups then go by scene name. A scene in no list
 * gets the default music.
 */
import { music } from '#core/sound/music'

const SCENES: Readonly<Record<string, string>> = {
  music2: `JingChengScreen TempleScreen TempleListScreen LDMainScreen LDOtherScreen QFGongScreen BZMWenScreen
    UnionMainScreen UnionJuanXianScreen UnionMemberScreen ShiTuScreen ShiTuFindScreen ShiTuInfoScreen ShiTuShenQingScreen
    ActyPHScreen HeiShiScreen HeiShiBuyScreen HeiShiSellScreen NHJJCMainScreen JJCNewMainScreen UnionMJScreen
    UnionTrialScreen PickStarScreen PickStarMapScreen StoryScreen YFDHScreen JFSScreen MiBaoSellScreen HuaKuiScreen
    JFSFubenScreen`,
  music3: 'FubenScreen ZhuoYaoMainScreen',
  music4: `PalaceScreen CXGongScreen CXGongFzScreen NSFangScreen YHYuanScreen YHYuanYzpScreen CangJingGeScreen
    XQBYuanScreen YXDianScreen YXDQueen HZSuoScreen HzHudongScreen GYuanScreen GYuanZhaohuiScreen JFengScreen
    HZhiTrainScreen FChaoScreen`,
  fight: `TeamScreen HeroTrainScreen HeroFunScreen GemScreen GemJLScreen GemSHMainScreen GemXQScreen HeroGemScreen
    TeamDHScreen HeroXiuxiScreen HeroBornScreen ZhuangbanScreen HuaShenScreen HeroZhuZhanScreen XinWuMainScreen
    XinWuCHunScreen XinWuJHunScreen ZhenFaScreen`,
  pgamebgm: 'SweetParkScreen',
}

/**
 * Splitting on any run of whitespace lets a list go over several lines. A scene listed under two
 * pieces would get the later one, since a later pair replaces an earlier one in the Map.
 */
const by_scene = new Map(
  Object.entries(SCENES).flatMap(([name, scenes]) => scenes.split(/\s+/).map((scene) => [scene, name] as const)),
)

/** The music of a scene. */
export const get_music = (scene: string): string => by_scene.get(scene) ?? music.dft_music
