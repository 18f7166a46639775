/*
 * Holds the rules for the tables as text, one line for a table or a column, which cells.ts takes
 * apart when it checks. Most lists stay plain strings and are trimmed and split there; KEYS is
 * made into a Map when the module loads, so a second line for the same table would replace the
 * first. Blanks separate the names, so a doubled blank between two of them gives an empty column
 * name. Names must match the tables letter by letter, as nothing here evens out "Talent" and
 * "talent". A table may stand in several lists, and each is checked on its own.
 */
import { attribute, attribute_pair, difficulty, effect, type Grammar, look } from './grammar'

// What the cells of the tables mean. A new table needs no line here until its cells name other rows or hold a grammar.

/** table column [separator] > table[.column]: every filled part must be found there. */
export const REFERENCES = `
  HERO equip_id > EQUIP
  HERO fyin | > SOUL
  KFJJCBUILD monster1 > HERO
  KFJJC3STAGE monster1 > HERO
  KFJJC4STAGE boss_id > HERO
  KFJJC4STAGE monster_id > HERO
  ASURASTAGE monster1 > HERO
  ASURASTAGE monster2 > HERO
  ASURASTAGE monster3 > HERO
  ASURASTAGE monster4 > HERO
  ASURASTAGE monster5 > HERO
  ASURASTAGE monster6 > HERO
  KFJJC3STAGE monster2 > HERO
  KFJJC3STAGE monster3 > HERO
  KFJJC3STAGE monster4 > HERO
  KFJJC3STAGE monster5 > HERO
  KFJJC3STAGE monster6 > HERO
  ACTYSWJGSTAGE monster_id # > HERO
  HEROEQUIP Equip1ID > EQUIP
  HEROEQUIP Equip2ID > EQUIP
  HEROEQUIP Equip3ID > EQUIP
  HEROEQUIP Equip4ID > EQUIP
  HEROEQUIP Equip5ID > EQUIP
  HEROEQUIP Equip6ID > EQUIP
  SKILLNEWGROUP skill_id > SKILLNEW
  SKILLNEW id > SKILLNEWGROUP.skill_id
  HBANG fun > OPEN.fun
  HEROHOUGONG id > HERO
  HEROHOUGONG wenhua > XUETONG.wh
  HEROHOUGONG xingge > XINGGE.xingge_id
  HEROHOUGONG xihao > XIHAO
  SYSFZINFO wenhua > XUETONG.wh
  SYSFZINFO xingge > XINGGE.xingge_id
  SYSFZINFO xihao > XIHAO
  XUETONG skill > RACIALSKILL.name
  KEEPSAKE hero > HERO
  KEEPSAKE equip > EQUIP
  KEEPSAKE_EXP equip > EQUIP
  KEEPSAKE skill | > SKILLNEW
  GHJXHERO hero_id > HERO
  GHJXJL hero_id # > HERO
  SKIN hero_id > HERO
  WINGPMAIN hero_id > HERO
  WINGPMAIN equip_gem_id > EQUIPGEM
  SKIN debris > EQUIP
  SHICONGRES Hero_id > HERO
  SHICONGRES res_id > RES.reres_id
  SKINSHOP hero_id > HERO
  WL_BUFF hero_id > HERO
  HEROSY hero_id > HERO
  STARADDRATIOEXP equip > EQUIP
  EQUIPCRAFT id > EQUIP
  EQUIPCRAFT Component1 > EQUIP
  STAGE jqid > TASKJQ.step1_id
  STAGE RequireStage > STAGE
  STAGE Monster1ID > HERO
  STAGE Monster2ID > HERO
  STAGE Monster3ID > HERO
  STAGE Monster4ID > HERO
  STAGE Monster5ID > HERO
  STAGE Monster6ID > HERO
  STAGE UIreward1 > EQUIP
  STAGE UIreward2 > EQUIP
  STAGE UIreward3 > EQUIP
  STAGE UIreward4 > EQUIP
  STAGEACH stageid > STAGE
  TOWERSUPPLY equip_id > EQUIP
  KFLDEQUIP equip > EQUIP
  JUQING_DETAILS avg_type > JUQING_CHAPTER.chapter
  JUQING_AVG avg_type > JUQING_CHAPTER.chapter
  ITEMAWARDS item > EQUIP
  RACIALSKILL daishu > XUETONG.wh
  LIHUI whq_id > XUETONG.wh
  LIHUIRES whq_id > XUETONG.wh
  LIHUIRES main_id > LIHUI.lihui_id
  LIHUIRES equip_id > EQUIP
  ZHAOJIANSCENE BloodId > XUETONG.wh
  KSCZ racial_skill_id > RACIALSKILL
  KSCZ_LIMIT skill_id > KSCZ
  XIOAZHUAN id > SYSFZINFO
  JFENGAWARD required > JFENGAWARD
  PINLI item_id > EQUIP
  YUHUAYUAN type > YHYUAN
  YUHUAYUAN item_id > EQUIP
  GARDENSJLOCK hero_id > HERO
  FCHAO_SKILL hero_id > HERO
  FLOWERSHOP cost > EQUIP
  BAOJU type > BAOJUTYPE.type
  DANQING unlock_hero > HERO
  TRAVELNATION nation_id > TRAVELXZ
  TRAVELTEXT id > TRAVELNATION
  BAOJUTYPE hero_equip_id > EQUIP
  NSF_UNLOCK nan_type > NSF_MAIN.nan_type
  NSF_COST nan_type > NSF_MAIN.nan_type
  CLOTH_SUIT_CONFIG cloth_id | > CLOTH
  CLOTHZHIZUO cloth_id > CLOTH
  CLOTHZHIZUO cailiao1 > EQUIP
  CLOTHZHIZUO cailiao2 > EQUIP
  CLOTHZHIZUO cailiao3 > EQUIP
  CLOTHPOOLSUIT cloth_pool > CLOTHPOOL
  CLOTHPOOLSUIT suit_id > CLOTH_SUIT_CONFIG.suit_id
  CLOTHPOOLSUITCUSTOM cloth_pool > CLOTHPOOLCUSTOM
  CLOTHPOOLSUITCUSTOM suit_id > CLOTH_SUIT_CONFIG.suit_id
  CLOTHPOOLWISH suit_id > CLOTHPOOLSUIT
  CLOTHPOOLWISH cloth_id > CLOTH
  CLOTHPOOLWISHCUSTOM suit_id > CLOTHPOOLSUITCUSTOM
  CLOTHPOOLWISHCUSTOM cloth_id > CLOTH
  CLOTHPOOLROLL cloth_id > CLOTH
  CLOTHPOOLSHOP cloth_id > CLOTH
  CLOTHPOOLSHOPCUSTOM cloth_id > CLOTH
  PRECLOTHSHOW suit_id > CLOTH_SUIT_CONFIG.suit_id
  PRECLOTHSHOW cloth_id > CLOTH
  VIPLIBAO award_cloth | > CLOTH
  ELF equip_id > EQUIP
  ELF elf_skill_id > SKILLNEW
  ELFACTIVE skill_id > SKILLNEW
  ELFACTIVE equip_id > EQUIP
  ELFPASSIVE id > ELFSKILLEFFECT
  ELFPASSIVE equip_id > EQUIP
  ELFSKILLEFFECT id > SKILLNEW
  ELFBATTLE elf_id > ELF
  ELFBATTLE shine_elf_id > ELF
  ELFBATTLE monster1 > HERO
  ELFBATTLE monster2 > HERO
  ELFBATTLE monster4 > HERO
  ELFWEAPONMAIN id > ELF
  ELFSUPPORT elf_id > ELF
  ELFSUPPORT hero_id > HERO
  ELFSUPPORT equip_id > EQUIP
  GUARD debris > EQUIP
  GUARD taimiao_test_id > TAIMIAOTEST
  GUARDEXP guardian_id > GUARD
  GUARDEXP equip > EQUIP
  GUARDCLOTH guardian_id > GUARD
  GUARDCLOTH guardian_need > GUARD
  GUARD_EXTRA guardian_id > GUARD
  GUARD_EXTRA guardian_need > GUARD
  GUARDIAN_HUANHUA yihua_id # > DUARDIANYIHUA
  GUARDIAN_HUANHUA_LEVEL huanhua_id > GUARDIAN_HUANHUA
  GUARDIAN_SKILL hero_id > HERO
  BEAST_EQUIP_LVL guardian_equip_id > BEAST_EQUIP
  BEAST_EQUIP_ADVANCE guardian_equip_id > BEAST_EQUIP
  TAIMIAOTESTSTAGE type > TAIMIAOTEST
  TAIMIAOTESTSTAGE id > TAIMIAOTESTBATTLE.stage_id
  TAIMIAOTESTBATTLE stage_id > TAIMIAOTESTSTAGE
  TAIMIAOTESTBATTLE monster1 > HERO
  TAIMIAOTESTBATTLE monster2 > HERO
  TAIMIAOTESTBATTLE monster3 > HERO
  TAIMIAOTESTBATTLE monster4 > HERO
  TAIMIAOTESTBATTLE monster5 > HERO
  GHSECRETSTAGE hero_id > HERO
  GHSECRETSTAGE id > GHSECRETBATTLE
  GHSECRETBATTLE monster1 > HERO
  GHSECRETACHIEVEMENT boss_id > GHSECRETSTAGE
  GHSECRETAWARDDPS gonghui_secret_id > GHSECRETSTAGE
  GHSECRETSHOP gonghui_secret_id > GHSECRETSTAGE
  GHSECRETSHOP hero_id1 > HERO
  GHTLSTAGE head_id > HERO
  GHTLSTAGE id > GHTLBATTLE.stage_id
  GHTLBATTLE monster1 > HERO
  GHTLSTAGE id > GHTLBUBBLE.stage_id
  GHTRIALEQUIP equip > EQUIP
  GHTRIALPUPPET hero_id > HERO
  GHTLSUPPLY equip_id > EQUIP
  HUASHENFZ id > SYSFZINFO
  HY_BATTLE from_city > HY_DISTRICT
  HY_BATTLE to_city > HY_DISTRICT
  HY_LABOR_COST stage_id > HY_DISTRICT
  HY_AVG avg_juqing_type > AVGJUQING.type
  TRAIN_MORALE_EXP equip > EQUIP
  TRAINOFFICERS figure > HERO
  HUANGYUARMYEVIL figure > HERO
  HUASHENFZ equip_id > EQUIP
  HUASHENFZ skill_id > SKILLNEW
  FRUIT debris > EQUIP
  FRUITAWARD hero_id > HERO
  FRUITAWARD keepsake_id > KEEPSAKE
  HJAWAKE condition_val | > HERO
  HJLV cost_equip_id > EQUIP
  HJYL cost_equip > EQUIP
  FRUIT unlock_hero > HERO
  HEROSUPPORTMAIN hero1 > HERO
  HEROSUPPORTMAIN hero2 # > HERO
  CSJX_SKILL hero_id > HERO
  CSJX_STAR type > CSJX_TYPE.type
  HEROLIUDAO hero_id > HERO
  CSTL hero_id > HERO
  LDSQTH hero_id > HERO
  AWAKEYW unlock_hero > HERO
  AWAKEYW unlock_hero2 > HERO
  AWAKEYWLEVEL yingwu_id > AWAKEYW
  LDEQUIP equip_id > EQUIP
  LINGSHIDUIH item1 > EQUIP
  LINGSHIDUIH item2 > EQUIP
  LINGSHIDUIH item3 > EQUIP
  LINGSHIDUIH item4 > EQUIP
  UNREALBEASTLEVEL unreal_beast_id > UNREALBEAST
  CATLEVEL pet_id > CATMAIN
  CATFOLLOW id > CATMAIN
  UNREALHERO hero_id > HERO
  UNREALHEROLV hero_id > UNREALHERO
  UNREALHEROAD unreal_hero > UNREALHERO
  SPACEWEAPONENCHANT item > EQUIP
  SPACEWEAPONHALLOWS show_id # > SPACEWEAPONHALLOWSSHOW
  SPACEWEAPONHALLOWSLV space_weapon_hallows_id > SPACEWEAPONHALLOWS
  UNREALBEAST talent_star_cost > EQUIP
  CHUANCHENG equip_id > EQUIP
  ZHANFATFSTAR zhanfa_id > ZHANFAMAIN
  GEMCSCOPY equip_gem_id > EQUIPGEM
  GEMCSSKILL equip_gem_id > EQUIPGEM
  EQUIPGEMSTAR star_item > EQUIP
  GEMREFEQUIP equip_id > EQUIP
  GEMSUBLIME sublime_equip > EQUIP
  ACTY146_LIBAO libao_id > ACTY146_LIBAO
  ACTY146_TASK libao_id > ACTY146_LIBAO
  ACTYQXBZSHOP limit_libao_id > ACTY146_LIBAO
  ACTYQXBZSHOP hero_id > HERO
  WUSSHOW hero_id > HERO
  ELFPOOL elf > ELF
  ELFPOOL shine_elf > ELF
  WUSEXCHANGE item_id > EQUIP
  FRYHERO hero_id > HERO
  ZXSYCHANGE hero_id > HERO
  ZXSYCHANGE buy_hero_id > HERO
  HHTEXT hero_id > HERO
  LABOURSHOP item_id > EQUIP
  LABOURAWARD limit_libao > ACTY146_LIBAO
  NEWYEAR2024LIBAO libao_id > ACTY146_LIBAO
  FUNDPAY id > LIBAO.name
  ACTZUDUISTAGE boss_id > HERO
  ACTZUDUISTAGE monster_id # > HERO
  ACTZUDUISTAGE function_desc_type > FUNCTIONDESC.type
  CMWDUNLOCK unlock > HERO
  FCONFIG hero_id > HERO
  ZXSYEQUIP equip > EQUIP
  HY_BATTLE huangyu_stage_id > HY_DISTRICT
  HY_BATTLE monster_id1 > HERO
  JMWJTEXT hero_id > HERO
  ACTNIANKEEPSAKE hero_id > KEEPSAKE.hero
  ACTNIANHEROAWAKE hero_id > HERO
  SSTEXT hero_id | > HERO
  SSTEXT host > HERO
  SSTEXT type > SSAVG.chapter
  SSTEXT type > SSBATTLEADD.type
  SSBATTLEADD hero_id > HERO
  SSBATTLEADD special_hero_id | > HERO
  YFDHSHOP unlock_stage > STAGE
  SSTEXT xuetong | > XUETONG.wh
  BAOJUADD cost_equip_id > EQUIP
  CCGLORY equip_id > EQUIP
  CLOTHCOLOREXP equip > EQUIP
  CMWDEXP equip > EQUIP
  DECOMPOSITION equip_id > EQUIP
  ELFWEAPONSTAR equip_id > EQUIP
  ELF_STARADDRATIOEXP equip > EQUIP
  EQUIPCRAFT Component2 > EQUIP
  EQUIPCRAFT Component3 > EQUIP
  FCHAO_SKILL cost_equip_id > EQUIP
  GEM_TITLE_EXP equip > EQUIP
  HEROATTRADDEQUIP equip_id > EQUIP
  HEROAWAKEHOLINESS equip_id > EQUIP
  HEROFLEQUIP equip > EQUIP
  HERORAPT equip_level > EQUIP
  HSHIEXP equip_id > EQUIP
  JIUZICOST equip_cost | > EQUIP
  MAYFLYFJ equip_id > EQUIP
  MOUNTEXP equip > EQUIP
  SOULHOLYEXP equip_id > EQUIP
  SOULICEEXP equip_id > EQUIP
  SPEEDEXP equip_id > EQUIP
  URGENTSTAR equip_id > EQUIP
  WAR_LAYOUT_EYE equip_id > EQUIP
`

/** Columns of awards; other separators than "|" and "#" are named. */
export const AWARDS = `
  GHJXJL award
  JZJJTASK award
  KEEPSAKE refinement
  SKILLADVANCE advance_cost level_cost
  STARADVANCECOST cost
  STAGE FDBonus RaidBonusID RaidBonusExp
  STAGEACH award
  JUQING_DETAILS award
  GYUANSEAT price
  GARDENSJ cost cost_sum
  GARDENEF cost cost_sum
  SSBATTLEAWARD award2 random_award
  SSBATTLECOST cost
  YFDHSHOP award
  VIP Furniture_Show_awards
  LIBAO award awards equip
  DAILYPOINT award
  SCENE unlock_cost
  SKIN unlock_item
  SKINSHOP skin
  SKINLEVEL upgrade
  SKINADVANCE upgrade
  SKINREFINE upgrade
  REBIRTH cost1 cost2
  PALACEMAIN seats_cost1 seats_cost2
  PICKAWARDSCOST one_time_cost ten_times_cost
  JFENGAWARD cost_item
  KSCZ awards item_need
  BAOJU unlock_cost
  CHENGJIU point
  DANQING unlock_cost
  DANQINGLEVEL cost
  BAOJUTYPE award
  CLOTHPOOL cost_item2 cost_item2_ten cost_item2_hundred
  CLOTHPOOLCUSTOM cost_item2 cost_item2_ten cost_item2_hundred
  CLOTHPOOLROLL award
  CLOTHPOOLROLLCUSTOM award
  CLOTHPOOLSHOP cost cost_item award
  CLOTHPOOLSHOPCUSTOM cost cost_item award
  CUSTOMADVANCE cost
  CLOTH_HX_LEVEL cost cost_sum
  CATMAIN craft grace_cost
  CATLEVEL cost cost_sum
  CLOTHSPACELEVEL cost cost_sum
  CLOTHSPACESKILL cost cost_sum
  CLOTHSPACEADVANCE cost
  SPACESHENGYU unlock
  SPACESHENGYULEVEL cost cost_sum
  SPACESHENGYUADVANCE equip_cost
  SPACESHENGYUEXCHANGE award
  ZDSPACESHENGYU unlock
  ZDSPACESHENGYULEVEL cost cost_sum
  ZDSPACESHENGYUADVANCE equip_cost
  SPACEWEAPON equip_cost equip_return identify_cost
  ELFADVANCECOST cost
  ELFSUPPORT cost
  ELFWEAPONLEVEL cost cost_sum
  ELFWEAPONTALENTSTAR cost
  ELFPROCESS contract_cost
  ELFWEAPONMAIN unlock_cost
  GEMADVANCE cost
  GEMATTSPECIAL cost
  WINGLEVEL cost
  WINGCSLEVEL cost cost_sum
  EQUIPGEMSTAMPLEVEL cost
  GEM_MIX_CONFIG craft
  GEMCSCOPY item1_cost
  GUARD unlock_cost star_cost
  GUARDTFSTAR cost
  GUARDIAN_HUANHUA unlock_cost
  GUARDIAN_HUANHUA_LEVEL cost cost_sum
  GUARDIAN_SKILL cost advance_cost
  DUARDIANYIHUA unlock_cost
  BEAST_EQUIP unlock
  BEAST_EQUIP_LVL cost cost_sum
  BEAST_EQUIP_ADVANCE equip_cost
  BEAST_EQUIP_EXCHANGE award
  TAIMIAOTESTSTAGE drop_group
  TOWERSTAGE award sweep_award
  TOWERRECORD award
  TOWERRANK award
  TOWERBUFF cost
  URGENTMAIN unlock_cost
  HJMAIN equip_cost
  CCSKILLUNLOCKCFG cost
  MAYFLYADVANCE cost
  MAYFLYLEVEL equip_cost equip_cost_sum
  ZHANFAMAIN unlock_cost
  ZHANFATFSTAR cost
  ZHANFASTAR cost
  ZHANFALV cost cost_sum
  URGENTLV cost cost_sum
  URGENTTALENTSTAR cost
  HUASHENFZ craft upgrade convert
  KEEPSAKE_ADVANCE cost
  KEEPSAKE_REFINING cost
  FRUIT cost
  FRUITLV cost
  FRUITJL cost
  FRUITAWARD cost award
  HEROARTIFACTMAIN unlock_cost
  HEROARTIFACTLEVEL cost
  HEROACTIFACTADVANCE cost
  HEROARTIFACTELEMENT cost
  HJSTAR equip_cost
  HJHOLE cost
  HJTALENTSTAR cost
  CCJJ cost
  HEROSUPPORTMAIN unlock2
  UNREALBEAST unlock_cost star_cost
  UNREALBEASTLEVEL cost cost_sum
  UNREALBEASTADVANCE cost
  UNREALHERO unlock_cost
  UNREALHEROLV cost cost_sum
  UNREALHEROAD cost
  SPACEWEAPONHALLOWS unlock_cost
  SPACEWEAPONHALLOWSLV cost cost_sum
  SPACEWEAPONHALLOWSSHOW show_unlock_cost
  KFJJCCSJJ extra_item
  KFJJCPVEAWARD award
  SSZFPVEAWARD award
  EMPIRERELEASE awards
  KFJJC3AWARD award1 award2 award3 list # field |
  ACTZUDUISUPPLYTASK award list # field |
  ANNI_TWO_DROP award list # field |
  XJXDPS award
  ACTYSWJGSTAGE cost
  ACTYSWJGSTAGE equip_drop1
  ACTYSWJGSTAGE equip_drop3
  ACTY146_LIBAO normal_award award_pool1 award_pool2
  ACTY146_TASK award
  ACTBOSSACHIEVEMENT award
  GHACHIEVEMENT award
  GHSECRETACHIEVEMENT award
  GHSECRETAWARDDPS award
  GHSECRETEQUIP cost
  GHSECRETSHOP cost award
  GHSECRETSTAGE cost_equip
  GHTLSTAGE award blow_award
  GHTRIALDROP item
  GHTRIAL_DAILY award
  GHTRIALPUPPETACHIEVE award
  GHTRIALPUPPETDROP award
  ACTNIANREVIVE cost
  KFLDPUPPET cost
  JMWJEQUIP cost
  ACTY146_AWARD awards
  ACTY146_AWARD_COST cost
  BLOODZBFC cost
  ACTY146_BOX award
  ACTY146_RANK award
  LANTERNSHOWAWARD award
  ACTFUND normal_award advance_award
  SSFUND normal_award advance_award
  LABOURAWARD award
  CYGGAWARD award
  ACTRETURNTASK award
  RETURNAWARD award
  CATAWARD award list # field |
  ACTHUYAOTASK awards list | field [:*]
  ACTHUYAOAWARD awards
  ACTGUILDTASK award list # field |
  NEWYEAR2024LIBAO award_pool1 award_pool2
  LANTERNSHOWCOST cost buy
  ACTBUILDEX award cost
  ACTBUILD award
  ACTBUILDAWARD awards
  ACTBUILDRANK award
  ACTBUILDSHOP award
  MHL_RANK award
  MHL_SHOP award
  ACTYQXBZSHOP cost award
  ACTYQXBZAWARD normal_award super_award
  ACTYZTASK award
  ACTGUOSHISHOP cost award
  WUSAWARD award
  ELFPICK award
  BOOSTRANKINGAWARD award
  FRYHERO award
  ZXSYCHANGE cost award
  KFJJCDAILY award
  IFWEEKTASK award
  HKQYAWARD awards
  ZXSYCOOK cost award
  ZXSYTASK award
  ZXSYCJ award
  ACTPEACHSTAGETASK award
  ACTPEACHSTAGEAWARD award
  VIPLIBAO awards_item list # field |
  HBANG awards list # field |
  BLOODAWARD awards list # field |
  ZNQAWARD awards list # field |
  YHYUAN repo list # field |
  DAILYACTIVITY reward maxlevel_reward list | field [:*]
  NSF_COST cost list | field :
  ADLIBAO buy_cost
  AWAKEYW cost
  AWAKEYWLEVEL cost cost_sum
  BAOJUSTAR cost
  BARRIERADVANCEE cost
  CB_CRAFT craft
  CITYBUILDLEVEL cost
  ELF_SKILL_CRAFT cost
  EQUIP_DOUBLE cost
  FISHBATTLE cost
  GEM_TITLE_ADVANCE equip
  HEROLIUDAO cost cost_sum
  HEROSUPPORTADVANCE cost
  HEROWEAPONJL cost
  HSHIBREAK cost
  HUANGYUARMYEVIL cost
  JNXX cost
  KAOGUUNLOCK cost
  LDSQ unlock
  LDSQLEVEL cost cost_sum
  LDSQTH cost
  MASKLV cost cost_sum
  MOUNTLEVEL cost
  MOUNTMAIN unlock_cost
  NAN_EXCHANGE cost
  SOULHOLYBREAK cost
  SOULICEBREAK cost
  SYSFZINFO unlock_lihui_cost
  TRAINOFFICERS cost
  TRAVELCOST cost
  URGENT_RESONATE_UNLOCK cost
  WAR_JUE_ADD cost cost_sum
  WAR_LAYOUT_COST craft_cost upgrade_cost
  ZHANFA_RESONATE_UNLOCK cost
  ZINV_MIBAO cost
  ZINV_MIBAO_ADVANCE cost
  ACTWELFARE award list [|;] field #
`

/**
 * Pairs a grammar with the columns whose cells it judges, one table to a line with its columns
 * behind it. check_grammars splits a cell at "@", skips parts that are "0" and hands each other
 * part to the function, together with the callback for faults. So "99#5" in herotype2_skill of
 * CCJJ reaches attribute as one part and is refused as no attribute. A grammar gets no Book here
 * and can't look up rows; cells that name items with amounts belong in AWARDS. A text may be a
 * single line, as for attribute_pair, since the lines are trimmed when they are read.
 */
export const GRAMMARS: readonly (readonly [Grammar, string])[] = [
  [
    attribute,
    `
  SKILLADVANCE level_att
  STARADVANCE self_add
  TXNAME hero_att
  SCENE add
  GEMADVANCE att_add
  WINGPSTAR add
  CATMAIN zudui_add
  CATLEVEL add add_sum
  GUARDLEVEL add add_sum
  GUARDSTAR guardian_att
  GUARDTFSTAR add battle_add
  GUARD_COLOR att att_sum
  GUARDCLOTHLV add add_sum
  GUARDIAN_HUANHUA_LEVEL add add_sum
  GUARDIAN_SKILL add
  GUARD_EXTRA add
  BEAST_EQUIP_EF add
  GUARDIAN_HUANHUA_TL add
  DUARDIANYIHUA add_sum elf_add_sum
  BEAST_EQUIP_LVL hero_add hero_add_sum elf_add elf_add_sum
  BEAST_EQUIP_ADVANCE advance_add
  CLOTHSPACELEVEL add add_sum pve_add pve_add_sum
  CLOTHINS att
  CUSTOMADVANCE att
  CLOTHSPACEADVANCE hero_advance_add elf_advance_add
  SPACESHENGYULEVEL hero_add hero_add_sum elf_add elf_add_sum
  ZDSPACESHENGYULEVEL hero_add hero_add_sum elf_add elf_add_sum
  ZHANFAMAIN hero_add
  ZHANFATFSTAR add
  HUASHENFZ att
  KEEPSAKE_ADVANCE add self_add
  CCJJ herotype2_skill herotype1_3_skill
  CSJX_STAR add battle_add
  HEROAWAKEHOLINESS add add_sum
  HEROLIUDAO add add_sum
  LDSQLEVEL add add_sum padd
  LDSQTH add
  AWAKEYWLEVEL add add_sum padd
  UNREALBEASTLEVEL add add_sum
  UNREALBEASTADVANCE hl_add skill1
  UNREALBEASTTALENTSTAR add
  UNREALHEROLV add add_sum elf_add elf_add_sum
  SPACEWEAPONADD add
  SPACEWEAPONHALLOWSLV hero_add hero_add_sum elf_add elf_add_sum
  SPACEWEAPONHALLOWSSHOW show_hero_add show_elf_add
  CHUANCHENG att att_pvp
  ACHIEVEMENTADD add add_sum
  DANQINGLEVEL add add_sum elf_add elf_add_sum
  SSZFGUAIDIAN att
  GXSZGUAIDIAN att
  HYSZGUAIDIAN add add_sum
  FRUIT advance_effect
  FRUITLV hero_att_all elf_att
  HEROARTIFACTMAIN add
  HEROARTIFACTLEVEL add add_sum
  HEROARTIFACTLEVELADD add
  HEROACTIFACTADVANCE add
  HJLV add add_sum
  HJTALENTSTAR add battle_add
`,
  ],
  [attribute_pair, 'TRAVELNATION attribute'],
  [
    effect,
    `
  SKILLNEW EffectParam
  KEEPSAKE star7_skill
  SCENE effect
  CLOTH skill
  ELFSKILLEFFECT effect
  EQUIPINLAY skill
  URGENTSTAR skill
  ELFWEAPONSTAR skill
  HERORAPTSKILL effect
  MOUNTLEVEL effect
  SPACEWEAPONHALLOWSACH effect
  SPACEWEAPONHALLOWSLV effect
  HEROSUNVOSKILL skill
  URGENT_RESONATE effect
  ZHANFASTAR skill
  ZHANFA_RESONATE effect
  FRUIT shenwei skill
  HEROARTIFACTLEVEL effect
  HEROACTIFACTADVANCE effect1 effect2
  HEROARTIFACTELEMENT effect
  HJSTAR effect
  HJAWAKE skill
  CCSKILL skill
  DANQINGLEVEL skill
  CSJX_SKILL skill
  HEROAWAKEHOLINESS skill
  HEROLIUDAO effect
  CSTL buff
  LDSQLEVEL effect
  LDSQTH effect
  AWAKEYWLEVEL effect
  UNREALBEASTLEVEL skill
`,
  ],
  [
    look,
    `
  HERO look
  SYSFZINFO look
  ELF look
  CLOTH look
`,
  ],
  [
    difficulty,
    `
  ELFBATTLE difficulty
  TAIMIAOTESTBATTLE difficulty
  TOWERBATTLENEW difficulty difficulty1
  TOWERBUFF add
  GHSECRETBATTLE difficulty difficulty1
  GHTLBATTLE difficulty difficulty1
  ACTZUDUISTAGE difficulty difficulty1
`,
  ],
]

/** table [groups] : columns in which the game looks for a level or a rank. They rise with the rows of a group; "+": strictly. */
export const RISING = `
  LEVEL : Sum+ hero_exp+ elf_exp+
  HEROUPGRADE : upgrade
  MEILIMAIN : min
  YUHUAYUAN type : exp+
  GUARDLEVEL : exp+
  GHZHIWEI : exp+
  EMPIRESOUL : stars
  GHTLSUPPLYBUFF : exp+
`

/** table [group] : level column : columns with a running total in "<column>_sum". */
export const SEGMENTS = `
  UNREALBEASTLEVEL unreal_beast_id : level : cost add
  CATLEVEL pet_id : level : cost add
  GUARDLEVEL : level : add
  GUARD_COLOR type : lv : exp att
  GUARDCLOTHLV quality : lv : exp add
  GUARDIAN_HUANHUA_LEVEL huanhua_id : level : cost add
  BEAST_EQUIP_LVL guardian_equip_id : level : cost hero_add elf_add
  CLOTHSPACELEVEL cloth_id : level : cost add pve_add
  CLOTH_HX_LEVEL : level : cost hero_add battle_add
  SPACESHENGYULEVEL : level : cost hero_add elf_add
  ZDSPACESHENGYULEVEL : level : cost hero_add elf_add
  UNREALHEROLV hero_id : level : cost add elf_add
  SPACEWEAPONHALLOWSLV space_weapon_hallows_id : level : cost hero_add elf_add
  MAYFLYLEVEL hero_id : level : equip_cost hero_add elf_add
  CLOTHSPACESKILL skill_id : level : add cost
  SSZFGUAIDIAN : level : exp damage_add
  GXSZGUAIDIAN : level : exp damage_add
  HYSZGUAIDIAN : level : exp damage_add add
  HYSZGUAIDIAN2 : level : exp
  HEROLIUDAO hero_id : level : add
  LDSQLEVEL hero_awake_hallows_id : level : add
  AWAKEYWLEVEL yingwu_id : level : add
  HERORAPTLEVEL talent : level : cost add
  ELFSUPPORTLEVEL elf_id : level : cost yinbi_cost add point
  ELFWEAPONLEVEL talent : level : cost add
`

/** What tells the rows apart where it is not the first column. Nothing: rows in order, such as dialogue. */
export const KEYS = new Map(
  `
  ACTNIANBUFF act_id type min_value
  ACTNIANBUFFHERO act_id type
  ACTNIANKEEPSAKE act_id hero_id keepsake_star
  ACTYSWJGBUFF type level
  WENSHUQSBUFF type level
  ACTXBKHHEROAWAKE type hero_id val
  ACTY146_AWARD act_id pool
  GHJXJL skin_type awake_num_need
  ACTBUILDSHOW
  MHL_SHOW
  MHL_SHOP id
  MHL_RANK bottom
  ACTYQYXLHERO
  ACTYQXBZSHOW
  ACTYQXBZAWARD act_id round
  ACTGUOSHISHOW
  ELFPOOL act_id type
  ELFPICK
  ELFPOOLQWARD act_id type
  BOOSTRANKINGAWARD act_id type step bottom
  FUNCTIONDESC type row
  HHTEXT act_id text
  FUNDPAY type order
  ACTY146_BOX id
  ACTNIANREVIVE act_id num
  ACTNIANHEROAWAKE
  BLOODVIP act_id vip
  ZNQVIP act_id vip
  ANNI_TWO_CLOTH id cloth_id
  ACTY82RANK act_id step type bottom
  BLOODBATTLE act_id stage_id
  BLOODBATTLEADD act_id hero_id ifboss
  SSBATTLEADD type hero_id
  BLOODRANK act_id step bottom
  POLICYADVANCE act_id type
  POLICYAWARDSHOW act_id type
  POLICYSUIT act_id cloth_id
  HHRANK act_id bottom
  HHPICK vip num
  BLOODAWARDCOST act_id pool_type
  CB_PRICE equip_type equip_id
  ACTY146_RANK act_id bottom
  LANTERNSHOWCOST act_id type
  AVG
  AVGADULT
  AVGBABY
  AVGCHILD
  AVGNORMAL
  AVGPREGNANCY
  AVGPREGNANT
  CCSKILL type stage
  CHARGELEIJIAWARD
  REBIRTH rebrith_type type
  TOWERBUFF type level
  CLOTHCOLOR cloth colorid
  CLOTHCOLORLEVEL talent level
  CLOTHPOOLROLL cloth_pool cloth_id award
  CLOTHPOOLROLLCUSTOM
  PRECLOTHSHOW suit_id cloth_id
  CLOTHSPACESKILL skill_id level
  CLOTHSPACELEVEL cloth_id level
  CLOTHSPACEADVANCE skill_type talent advance
  BARRIERADVANCEE barrier_id stage
  KEEPSAKE_ACHIEVEMENT type num
  KEEPSAKE_ADVANCE star hero_type
  KEEPSAKE_REFINEMENT Talent level
  KEEPSAKE_REFINING Talent level
  HUASHENFZXL type att
  HUASHENTL type level num quality
  CPBUBBLE cpA cpB
  GHJJCPOPEDPSBUFF type level
  HEROACTIFACTADVANCE artifact_id stage
  HEROARTIFACTELEMENT talent type advance
  HJAWAKE
  HJSTAR heji_id star
  HJTALENTSTAR heji_id star
  HJLV heji_id level
  HJYL yunling_quality level
  HJYLLVLOCK star
  HJHOLE hole
  FRUITLV level_type level
  FRUITJL level
  FRUITAWARD fruit_id keepsake_star
  HEROARTIFACTLEVELADD artifact_id level
  MAYFLYLEVEL hero_id level
  ELFSUPPORTLEVEL elf_id level
  ELFWEAPONLEVEL talent level
  HEROSUPPORTADVANCE support_id stage
  SPACEWEAPONHALLOWSLV space_weapon_hallows_id level
  CSJX_SKILL hero_id type skill_id talent level
  CSJX_STAR type talent star
  CSJX_TYPE type talent
  HEROAWAKEHOLINESS hero_type type talent level
  HEROLIUDAO hero_id level
  CSTL hero_id star
  LDSQLEVEL hero_awake_hallows_id level
  AWAKEYWLEVEL yingwu_id level
  ELFADVANCE Talent hero_type star type
  ELFADVANCECOST Talent star
  ELFFATE Talent title
  EQUIPOBTAIN2 type id
  CB_BATTLE_TYPE treasure_type treasure_site
  HORSE_RACE_AWARD type shortest_time
  ZXSYCHANGE act_id id
  ACTPEACHSTAGEAWARD act_id dps_max
  EQUIPGEMACHV hero_type type num quality gem_inlay
  GEMADVANCE type star
  GEMCSLV quality level
  GEMCSRF quality level
  GEMCSSKILL equip_gem_id star
  GEMCSSTAR quality star
  GEMREFINE type_place level
  WINGCSLEVEL quality level
  WINGPMAIN hero_id equip_gem_id
  WINGPSTAR equip_gem star
  GUARDEXP type guardian_id guardian_cloth_type equip
  GUARDIAN_HUANHUA_TL type level
  BEAST_EQUIP_ADVANCE guardian_equip_id advance
  BEAST_EQUIP_LVL guardian_equip_id level
  GUARDCLOTHLV quality lv
  ASSIGN_COEF type value
  HY_LABOR_COST stage_id manpower_min
  GUARDIAN_HUANHUA_LEVEL huanhua_id level
  GUARDSTAR Talent star
  GUARDTFSTAR talent Talent2 star
  GUARD_COLOR type lv
  TMJL level type item_id
  GUIDEJQ
  HEROEQUIP hero_type quality
  HEROFL type level
  HEROFLEQUIP type equip
  HSHIEXP soul_beast_type equip_id
  SOULICEEXP soul_ice_frost_type equip_id
  SOULHOLYEXP soul_holy_type equip_id
  HOMEAWARD type g_id item
  ITEMAWARDS item a_type a_id num
  JUQING_AVG
  JUQING_DETAILS avg_type chapter
  SSAVG
  SSBATTLEAWARD type stage
  SSBATTLECOST type stage
  SSBATTLENEW type stage
  KFJJCCSJJ type star
  GHSECRETAWARDDPS gonghui_secret_id dps_min
  GXSZAWARDADD act_id num
  SSZFPVEAWARD act_id dps_min
  GHTRIALPUPPETDROP type to
  KFJJCCOUNT equip_num2
  KFJJCAWARDADD hero_awake_star
  KFJJCPVEAWARD max_damage
  KFJJC3STAGE wave num
  KFJJC4GODADD act_id min_value
  KFJJC4GODBUFF type level
  XJXDPS dps_min
  ACTNIANPOINTADD act_id min_value
  ACTYSWJGSTAGE act_id stage
  LIHUIRES main_id sharp_id
  MERGEAWARD type vip
  NSF_COST nan_type add_type
  NAN_EXCHANGE id
  NSF_POINT nan_type id
  NSF_UNLOCKDESC id
  NSF_MAIN nan_type ability
  NSF_UNLOCK nan_type unlock_type unlock_numb
  PINLI g_id havename
  QUALITYADD hero_type quality
  SKILLADVANCE
  STARADD hero_talent hero_type star
  STARADVANCE Talent hero_type star type
  STARADVANCECOST Talent star
  TAIMIAOSHUOMING
  TASKJQ
  TIAOXIJQYH
  UNREALBEASTLEVEL unreal_beast_id level
  CATLEVEL pet_id level
  CATSKILL type talent level
  UNREALBEASTADVANCE Talent1 level
  UNREALBEASTTALENTSTAR talent star
  UNREALBEASTHL type value
  UNREALHEROLV hero_id level
  UNREALHEROAD unreal_hero level
  WANBALIBAO
  YUHUAYUAN type level
  SONFLOWER level meili
  GARDENSJLOCK hero_id keepsake_star
  ZHANFATFSTAR zhanfa_id star
  ZHANFALV zhanfa_id level
  ZHANFASTAR zhanfa_id star
  ZHANFA_RESONATE type num
  URGENTLV urgent_id level
  URGENTSTAR urgent_id star
  ELFWEAPONSTAR weapon_id star
  ELFWEAPONTALENTSTAR talent star
  HERORAPTLEVEL talent level
  HERORAPTSKILL rapt_id level
  JIUZICOST talent type advance_type level
  MOUNTLEVEL mount_id level
  SPACEWEAPONHALLOWSACH type level
  CSJXADD hero type mode
  URGENTTALENTSTAR urgent_id star
  URGENTHL urgent_id type num
  URGENT_RESONATE type num
  BAOJUADD type quality level
  BAOJUSTAR quality star
  TRAVELRATE type num
  ACTZUDUIADD act_id min_value
  ACTZUDUIAWAKEDROP stage_id hero_awake_star
  ACTZUDUIAWARD stage_id type num min_hp
  ACTZUDUITYPE act_open_id type
  FISHBATTLEBUY type act_id num
  FISHJQ step1_id content
  KAOGUANTIQUETYPE act_id type
  KAOGUAWARDADD type star
  KAOGUUNLOCK act_id cost
  CITYBUILDLEVEL building_id level
  CMWDLEVEL type level
  REFINING quality level
  WAR_JUE_ADD type lv
  WAR_LAYOUT_ACHIEVEMENT type level num quality
`
    .trim()
    .split('\n')
    .map((line) => line.trim().split(' '))
    .map(([table = '', ...columns]) => [table, columns]),
)

/** Tables that the game does without. Any other that stays unfilled has a file with `"data": [[]]`. */
export const SPARE = `
  AGGRENTMENT_HUAWEI AGGRENTMENT_OPPO AGREEMENTG2 AGREEMENTGPLAT AGREEMENTG_DOUYIN AGREEMENT_ZJ AVGJIBAN1 AVGJIBAN2
  AVGJIBAN3 AVGJIBAN5 AVGSELECT BABYMEILI ELFWEAPONLEVELADD GUIDESELECTJQ JJYKLEVEL KFJJC3ADD KFJJC4ADD KFJJC4MS
  MGZ POLICYTASKVIP RACING_SPEED SKWQJG TMJQ TRAVELAVG WANBAHB XT_DILUTION YXD_XIWEI ZINV_MIBAO_ADD fuben_cig jjc_cig
  refresh_config shop_config shuxing_cig son_cig tfcost_cig
`
