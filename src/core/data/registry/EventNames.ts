/** All events of the hub, grouped by the area that uses them. Always raise and listen through these constants. */
export const EventNames = {
  // View framework and main screen
  LayerNumChange: 'LayerNumChange',
  OpenHalfUI: 'OpenHalfUI',
  ShowBottomUI: 'ShowBottomUI',
  FullLayerHideScene: 'FullLayerHideScene',
  LEVELUP: 'LEVELUP',
  PopAniQueue: 'PopAniQueue',
  ActivityUnitListClose: 'ActivityUnitListClose',
  SHARE_COMP: 'SHARE_COMP',
  PageCommSelect: 'PageCommSelect',
  PlayerInfoClickBtn: 'PlayerInfoClickBtn',
  ShopPageSelect: 'ShopPageSelect',
  ShowChapter: 'ShowChapter',
  // Newbie guide
  NewbieOnEnter: 'NewbieOnEnter',
  NewbieOnExit: 'NewbieOnExit',
  NewbieOnDispose: 'NewbieOnDispose',
  NewbieNet: 'NewbieNet',
  NewbieLayerCntChange: 'NewbieLayerCntChange',
  NewbieWaitLoaded: 'NewbieWaitLoaded',
  NewbieAwardClose: 'NewbieAwardClose',
  NewbieBattleToFuben: 'NewbieBattleToFuben',
  NewbieCloseOpensys: 'NewbieCloseOpensys',
  NewbieSaodangShow: 'NewbieSaodangShow',
  NewbieFubenCloseShow: 'NewbieFubenCloseShow',
  NewbieFubenJumpShow: 'NewbieFubenJumpShow',
  NewbieFubenMap: 'NewbieFubenMap',
  NewbieFubenMapWalkEnd: 'NewbieFubenMapWalkEnd',
  NewbieGenUpZhengFail: 'NewbieGenUpZhengFail',
  NewbieMainStoryOver: 'NewbieMainStoryOver',
  NewbieStoryBtn: 'NewbieStoryBtn',
  NewbieTalkClose: 'NewbieTalkClose',
  // Story
  StoryEventCall: 'StoryEventCall',
  StoryEventMain: 'StoryEventMain',
  CrjhEventCall: 'CrjhEventCall',
  // Battle and list wars
  FightAttack: 'FightAttack',
  FightDieId: 'FightDieId',
  FightAngryHeadEff: 'FightAngryHeadEff',
  FightZhuAngryChange: 'FightZhuAngryChange',
  FightUseSkill: 'FightUseSkill',
  FightUseSkillEnd: 'FightUseSkillEnd',
  WarRound: 'WarRound',
  BattleEnd: 'BattleEnd',
  CloseBattleResultVictory: 'CloseBattleResultVictory',
  CloseBattleResultFail: 'CloseBattleResultFail',
  ListWarStep: 'ListWarStep',
  FIGHT_TYPE_CHANGE: 'FIGHT_TYPE_CHANGE',
  BattleListInfo: 'BattleListInfo',
  InBattleStatus: 'InBattleStatus',
  AidStatus: 'AidStatus',
  AidSucFly: 'AidSucFly',
  ListwarSoloTime: 'ListwarSoloTime',
  ListwarCallTime: 'ListwarCallTime',
  MachineStatus: 'MachineStatus',
  GuideInbattle: 'GuideInbattle',
  JianghuwarBeginTime: 'JianghuwarBeginTime',
  JianghuwarEndtime: 'JianghuwarEndtime',
  JianghuwarGoFightTime: 'JianghuwarGoFightTime',
  WulinfzwarBeginTime: 'WulinfzwarBeginTime',
  TombListInfo: 'TombListInfo',
  DragFail: 'DragFail',
  CloseDuijueSelGroup: 'CloseDuijueSelGroup',
  // Maps
  JiangHuPosWatch: 'JiangHuPosWatch',
  JiangHuWatch: 'JiangHuWatch',
  JiangHuCityPanelClose: 'JiangHuCityPanelClose',
  WulinfzCityPanelClose: 'WulinfzCityPanelClose',
  WulinfzwarGotoCityId: 'WulinfzwarGotoCityId',
  DaoZeiTreeChang: 'DaoZeiTreeChang',
  QiYuWatchShowNpc: 'QiYuWatchShowNpc',
  JiangHuXingShangClose: 'JiangHuXingShangClose',
  JiangHuXsGoShop: 'JiangHuXsGoShop',
  ZhanYiCanJuanMove: 'ZhanYiCanJuanMove',
  ZhanYiCanJuanSelClose: 'ZhanYiCanJuanSelClose',
  WuLinZChangView: 'WuLinZChangView',
  // Nobody listens to these yet
  JiangHuFollowStatus: 'JiangHuFollowStatus',
  JiangHuFollowHorse: 'JiangHuFollowHorse',
  JiangHuRunningHorse: 'JiangHuRunningHorse',
  JiangHuRunEndHorse: 'JiangHuRunEndHorse',
  JiangHuTeamStatus: 'JiangHuTeamStatus',
  JiangHuDelYunBiaoHorse: 'JiangHuDelYunBiaoHorse',
  JiangHuRunYunBiaoHorse: 'JiangHuRunYunBiaoHorse',
  JiangHuMyXunBaoGo: 'JiangHuMyXunBaoGo',
  JiangHuRanwatchCity: 'JiangHuRanwatchCity',
  JinagHuXsUPdateRed: 'JinagHuXsUPdateRed',
  XingShangJumpDay: 'XingShangJumpDay',
  // Features
  FuseRecycleEquipSelect: 'FuseRecycleEquipSelect',
  FuseRecycleGongFaSelect: 'FuseRecycleGongFaSelect',
  FuseRecycleShenbingSelect: 'FuseRecycleShenbingSelect',
  FuseRecycleSoulSelect: 'FuseRecycleSoulSelect',
  FuseResetXiakeSelect: 'FuseResetXiakeSelect',
  FuseRecyclePageSelect: 'FuseRecyclePageSelect',
  SecretIntensifySelect: 'SecretIntensifySelect',
  SecretXiakeSelect: 'SecretXiakeSelect',
  ZhenRongRefresh: 'ZhenRongRefresh',
  ZhenRongYuLan: 'ZhenRongYuLan',
  LIAN_DAN_CL_SEL: 'LIAN_DAN_CL_SEL',
  LIAN_DAN_SELECT: 'LIAN_DAN_SELECT',
  CaiYaoReady: 'CaiYaoReady',
  CaiYaoFinish: 'CaiYaoFinish',
  TravelDice: 'TravelDice',
  TravelWalkBlock: 'TravelWalkBlock',
  TravelStopAuto: 'TravelStopAuto',
  TravelEventFlyAni: 'TravelEventFlyAni',
  TravelResetUpdate: 'TravelResetUpdate',
  TravelGamePlayStart: 'TravelGamePlayStart',
  BUFF_SEL_YD: 'BUFF_SEL_YD',
  Close_YD: 'Close_YD',
  UpdataFanPai: 'UpdataFanPai',
  ShenGongXSStart: 'ShenGongXSStart',
  ShenGongXSEnd: 'ShenGongXSEnd',
  YD_ZHA_DAN_EFF: 'YD_ZHA_DAN_EFF',
  NEW_YEAR_REW_CHANGE: 'NEW_YEAR_REW_CHANGE',
  QING_REN_ZP_CHANGE: 'QING_REN_ZP_CHANGE',
  HEATR_ZP_UP: 'HEATR_ZP_UP',
  SHOPPING618_FLYCART: 'SHOPPING618_FLYCART',
  SHOPPING1111_FLYCART: 'SHOPPING1111_FLYCART',
  DUANWU_SIYI_STATE: 'DUANWU_SIYI_STATE',
  XUEHAI_Gift_STATE: 'XUEHAI_Gift_STATE',
  DUANWU_GAME_PAUSE: 'DUANWU_GAME_PAUSE',
  DUANWU_GAME_RESUME: 'DUANWU_GAME_RESUME',
  DUANWU_GAME_EXIT: 'DUANWU_GAME_EXIT',
  LIUYI_GAME_PAUSE: 'LIUYI_GAME_PAUSE',
  LIUYI_GAME_RESUME: 'LIUYI_GAME_RESUME',
  LIUYI_GAME_EXIT: 'LIUYI_GAME_EXIT',
  QCSJ_GAME_PAUSE: 'QCSJ_GAME_PAUSE',
  QCSJ_GAME_RESUME: 'QCSJ_GAME_RESUME',
  QCSJ_GAME_EXIT: 'QCSJ_GAME_EXIT',
  QF_GAME_PAUSE: 'QF_GAME_PAUSE',
  QF_GAME_RESUME: 'QF_GAME_RESUME',
  QF_GAME_EXIT: 'QF_GAME_EXIT',
  JQ_GAME_PAUSE: 'JQ_GAME_PAUSE',
  JQ_GAME_RESUME: 'JQ_GAME_RESUME',
  JQ_GAME_EXIT: 'JQ_GAME_EXIT',
  QLYX_GAME_PAUSE: 'QLYX_GAME_PAUSE',
  QLYX_GAME_RESUME: 'QLYX_GAME_RESUME',
  QLYX_GAME_EXIT: 'QLYX_GAME_EXIT',
  WUYI_GAME_STATE: 'WUYI_GAME_STATE',
  WUYI_GAME_STOP: 'WUYI_GAME_STOP',
  Close_SJ: 'Close_SJ',
  QING_REN_XB_FLY: 'QING_REN_XB_FLY',
} as const;

export type EventName = keyof typeof EventNames;

/** What the handlers of an event receive. An event that isn't listed carries nothing. */
export interface EventArgs {
  LayerNumChange: [opened: boolean];
  /** A `TopShowType`. */
  OpenHalfUI: [top: number];
  /** A `BottomShowType`. */
  ShowBottomUI: [bottom: number];
  PageCommSelect: [sysId: number];
  PlayerInfoClickBtn: [button: unknown];
  ShopPageSelect: [sysId: number];
  NewbieOnExit: [uiName: string];
  NewbieOnDispose: [uiName: string];
  NewbieNet: [cmd: number];
  /** A `NewbieLoadUIType`; 0 when a scene is ready. */
  NewbieWaitLoaded: [loaded: number];
  NewbieFubenCloseShow: [image: object];
  NewbieFubenJumpShow: [image: object];
  NewbieStoryBtn: [button: object, owner: object, handler: unknown, zero: number, storyId: number];
  /** One list: a `StoryConst` command and its parameters. */
  StoryEventCall: [command: readonly unknown[]];
  /** One list: "movecamera", start point, end point, duration. */
  CrjhEventCall: [command: readonly unknown[]];
  FightAttack: [unitId: unknown];
  FightDieId: [unitId: unknown];
  FightAngryHeadEff: [unitId: unknown];
  FightZhuAngryChange: [anger: number];
  FightUseSkill: [skillId: number];
  FightUseSkillEnd: [skillId: number];
  /** The new `ListWarStep`. */
  ListWarStep: [step: number];
  JiangHuPosWatch: [x: number, y: number, watch: boolean];
  JiangHuWatch: [cityId: number];
  JiangHuMyXunBaoGo: [isWanted: boolean];
  WulinfzwarGotoCityId: [cityId: number];
  JiangHuFollowStatus: [follow: boolean];
  JiangHuRunningHorse: [run: number];
  JiangHuRunEndHorse: [startId: number, run: number];
  JiangHuDelYunBiaoHorse: [unitId: unknown];
  JiangHuRanwatchCity: [pointId: number];
  FuseRecycleEquipSelect: [id: unknown];
  FuseRecycleGongFaSelect: [id: unknown];
  FuseRecycleShenbingSelect: [id: unknown];
  FuseRecycleSoulSelect: [id: unknown];
  FuseResetXiakeSelect: [id: unknown];
  FuseRecyclePageSelect: [page: number];
  SecretIntensifySelect: [sid: string];
  SecretXiakeSelect: [index: number];
  LIAN_DAN_CL_SEL: [index: number];
  LIAN_DAN_SELECT: [choice: { id: number; index: number }];
  CaiYaoReady: [field: object];
  CaiYaoFinish: [gathering: { index: number; targetRid: string }];
  TravelDice: [value: number];
  TravelWalkBlock: [block: number];
  BUFF_SEL_YD: [buffId: number];
  YD_ZHA_DAN_EFF: [message: object];
  NEW_YEAR_REW_CHANGE: [data: unknown];
  SHOPPING618_FLYCART: [record: object, from: { x: number; y: number }];
  SHOPPING1111_FLYCART: [record: object, from: { x: number; y: number }];
  DUANWU_SIYI_STATE: [on: boolean];
  XUEHAI_Gift_STATE: [on: boolean];
  WUYI_GAME_STATE: [on: boolean];
  WUYI_GAME_STOP: [stop: boolean];
}
