/** All events of the hub, grouped by the area that uses them. Always raise and listen through these constants. */
export const EventNames = {
  // View framework and main screen
  LayerNumChange: 'LayerNumChange',
  OpenHalfUI: 'OpenHalfUI',
  ShowBottomUI: 'ShowBottomUI',
  FullLayerHideScene: 'FullLayerHideScene',
  LEVELUP: 'LEVELUP',
  SessionCleared: 'SessionCleared',
  SystemEntered: 'SystemEntered',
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
  NewbieMainStoryOver: 'NewbieMainStoryOver',
  NewbieStoryBtn: 'NewbieStoryBtn',
  NewbieTalkClose: 'NewbieTalkClose',
  // Story
  StoryEventCall: 'StoryEventCall',
  StoryEventMain: 'StoryEventMain',
  CrjhEventCall: 'CrjhEventCall',
  // Battle and list wars
  BattleOpen: 'BattleOpen',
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
  JianghuwarGoFightTime: 'JianghuwarGoFightTime',
  DragFail: 'DragFail',
  CloseDuijueSelGroup: 'CloseDuijueSelGroup',
  // Maps
  JiangHuPosWatch: 'JiangHuPosWatch',
  JiangHuCityPanelClose: 'JiangHuCityPanelClose',
  DaoZeiTreeChang: 'DaoZeiTreeChang',
  QiYuWatchShowNpc: 'QiYuWatchShowNpc',
  JiangHuXingShangClose: 'JiangHuXingShangClose',
  JiangHuXsGoShop: 'JiangHuXsGoShop',
  ZhanYiCanJuanMove: 'ZhanYiCanJuanMove',
  ZhanYiCanJuanSelClose: 'ZhanYiCanJuanSelClose',
  JiangHuRanwatchCity: 'JiangHuRanwatchCity',
  XingShangJumpDay: 'XingShangJumpDay',
  // Features
  FuseRecyclePageSelect: 'FuseRecyclePageSelect',
  SecretIntensifySelect: 'SecretIntensifySelect',
  SecretXiakeSelect: 'SecretXiakeSelect',
  ZhenRongYuLan: 'ZhenRongYuLan',
  LIAN_DAN_CL_SEL: 'LIAN_DAN_CL_SEL',
  LIAN_DAN_SELECT: 'LIAN_DAN_SELECT',
  CaiYaoReady: 'CaiYaoReady',
  CaiYaoFinish: 'CaiYaoFinish',
  Close_YD: 'Close_YD',
  Close_SJ: 'Close_SJ',
  TravelDice: 'TravelDice',
  TravelWalkBlock: 'TravelWalkBlock',
  TravelStopAuto: 'TravelStopAuto',
  TravelEventFlyAni: 'TravelEventFlyAni',
  TravelResetUpdate: 'TravelResetUpdate',
  TravelGamePlayStart: 'TravelGamePlayStart',
  // Nobody listens to these yet
  NewbieOnDispose: 'NewbieOnDispose',
  NewbieGenUpZhengFail: 'NewbieGenUpZhengFail',
  JiangHuFollowStatus: 'JiangHuFollowStatus',
  JiangHuRunYunBiaoHorse: 'JiangHuRunYunBiaoHorse',
  JiangHuMyXunBaoGo: 'JiangHuMyXunBaoGo',
  JinagHuXsUPdateRed: 'JinagHuXsUPdateRed',
} as const;

/**
 * The hub is typed by the keys, while callers pass the values, such as `EventMng.LEVELUP`. Key and
 * text therefore have to be the same: a constant with another text would be refused by `on` and
 * `event`.
 */
export type EventName = keyof typeof EventNames;

/** What the handlers of an event receive. An event that isn't listed carries nothing. */
export interface EventArgs {
  /**
   * A single value is raised bare, as in `event(EventMng.LayerNumChange, false)`. The hub finds no
   * list and hands on `[false]`, so the handler gets one argument.
   */
  LayerNumChange: [opened: boolean];
  /** A `TopShowType`. */
  OpenHalfUI: [top: number];
  /** A `BottomShowType`. */
  ShowBottomUI: [bottom: number];
  PageCommSelect: [sysId: number];
  /**
   * The type lets a bare array through, but the hub would spread it over the handler's arguments.
   * A list has to be wrapped in another list to arrive whole.
   */
  PlayerInfoClickBtn: [button: unknown];
  ShopPageSelect: [sysId: number];
  SystemEntered: [sysId: number];
  NewbieOnExit: [uiName: string];
  NewbieOnDispose: [uiName: string];
  /**
   * If this is raised while a message is taken in, the handlers run under `letLook`: what they
   * read from stores doesn't count as changed, but what they set does.
   */
  NewbieNet: [cmd: number];
  /** A `NewbieLoadUIType`; 0 when a scene is ready. */
  NewbieWaitLoaded: [loaded: number];
  /**
   * An object that isn't an array is handed on as it is, so the listeners share it with whoever
   * raised the event.
   */
  NewbieFubenCloseShow: [image: object];
  NewbieFubenJumpShow: [image: object];
  /**
   * Raised as one list of five in this order. `owner` is plain data here: the hub calls a listener
   * with the owner it was registered with as `this`, so `handler` isn't bound to this one by the
   * delivery.
   */
  NewbieStoryBtn: [button: object, owner: object, handler: unknown, zero: number, storyId: number];
  /** One list: a `StoryConst` command and its parameters. */
  StoryEventCall: [command: readonly unknown[]];
  /** One list: "movecamera", start point, end point, duration. */
  CrjhEventCall: [command: readonly unknown[]];
  /**
   * A handler may declare a narrower type, such as a number. The compiler doesn't compare that
   * with what is raised, so both sides have to agree by themselves.
   */
  FightAttack: [unitId: unknown];
  FightDieId: [unitId: unknown];
  FightAngryHeadEff: [unitId: unknown];
  /**
   * An anger of 0 still arrives as an argument, because the hub asks whether the payload is a list
   * and not whether it is truthy.
   */
  FightZhuAngryChange: [anger: number];
  FightUseSkill: [skillId: number];
  FightUseSkillEnd: [skillId: number];
  /** The new `ListWarStep`. */
  ListWarStep: [step: number];
  /**
   * Several values go in one list: `event(EventMng.JiangHuPosWatch, [3, 4, true])` calls the
   * handler with 3, 4 and true.
   */
  JiangHuPosWatch: [x: number, y: number, watch: boolean];
  JiangHuMyXunBaoGo: [isWanted: boolean];
  JiangHuFollowStatus: [follow: boolean];
  JiangHuRanwatchCity: [pointId: number];
  FuseRecyclePageSelect: [page: number];
  /**
   * A text isn't an array, so it arrives whole and not letter by letter.
   */
  SecretIntensifySelect: [sid: string];
  SecretXiakeSelect: [index: number];
  LIAN_DAN_CL_SEL: [index: number];
  /**
   * One object and so one argument: the handler takes it apart itself. A listener that changed it
   * would change it for those that were added later.
   */
  LIAN_DAN_SELECT: [choice: { id: number; index: number }];
  CaiYaoReady: [field: object];
  /**
   * `index` and `targetRid` travel together in one object, so further fields could be added
   * without a change to the order of arguments.
   */
  CaiYaoFinish: [gathering: { index: number; targetRid: string }];
  TravelDice: [value: number];
  TravelWalkBlock: [block: number];
}
