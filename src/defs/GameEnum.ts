// Members are compared with the bare numbers of messages and tables; their values never change.

/** Role resources, item types and attributes: the `type` of an item, the key of an attribute, an id of table `attrdefine`. */
export enum AttrId {
  RoleName = 101,
  /** Role sex */
  Sex = 102,
  /** Role level */
  Lv = 103,
  /** Role experience */
  Exp = 104,
  YuanBao = 105,
  /** Copper coins */
  TongBi = 106,
  /** Stamina */
  TiLi = 107,
  /** VIP level */
  VipLv = 108,
  /** VIP experience */
  VipExp = 109,
  /** Combat power */
  Power = 110,
  /** Bag item */
  Tool = 111,
  /** Equipment item */
  Equip = 112,
  /** Hero experience */
  GeneralExp = 113,
  /** Hero */
  General = 114,
  /** Yuanbao gained by recharge */
  ChargeYB = 115,
  /** Travel energy */
  Travel = 117,
  /** Number of open formation slots */
  ZhenMaxNum = 118,
  /** Soul stones */
  SoulStone = 120,
  /** Divine arms */
  GodArms = 122,
  /** Secret-art part */
  Secret = 124,
  /** Fame */
  MingWang = 125,
  /** Consumption points */
  CostPoint = 127,
  /** Guessing coins */
  GuessCoin = 129,
  /** Daily-task activity points */
  TaskDailyScore = 130,
  /** Guild contribution */
  FactionGongXian = 131,
  /** Guild-war coins */
  FactionBattleCoin = 133,
  /** Official title */
  TouXian = 137,
  Title = 138,
  /** How fast fights are shown. */
  BattleRate = 139,
  /** Chivalry points */
  Xiayi = 140,
  HeadFrame = 141,
  /** Cultivation points */
  Xiuwei = 150,
  /** Jianghu trial points */
  JhShilian = 158,
  /** Hero's-road points */
  XiaKezl = 159,
  /** Jianghu order tokens */
  JiangHuLing = 160,
  /** Season coins */
  SaijiBi = 163,
  /** Trade-caravan currency */
  XingShang = 164,
  /** War merit */
  ZhanGong = 166,
  /** War merit gained today */
  DayZhanGong = 167,
  /** Martial art */
  GongFa = 169,
  /** Season token */
  LingPai = 170,
  /** Divine weapon */
  ShenBing = 171,
  /** Reinforcement tokens */
  YuanJunLing = 174,
  /** Chat emoticon */
  ChatFace = 178,
  /** Hero skin */
  GenSkin = 179,
  /** Wish stars of the new-year event */
  XuYuanStar = 180,
  /** Season ranking score */
  SaiJiRankJiFen = 182,
  /** Prestige */
  SHENGWANG = 183,
  /** Power experience */
  POWEREXP = 186,
  /** Princess-order tokens */
  Miling = 187,
  /** Season-2 ranking score */
  SaiJiRankJiFen2 = 188,
  /** Current hit points */
  CurHp = 201,
  /** Hit points */
  Hp = 202,
  /** Attack */
  Atk = 203,
  /** Defence */
  Def = 204,
  /** Skill damage rate */
  SkillHurtRat = 205,
  /** Skill damage */
  SkillHurt = 206,
  Anger = 207,
  speed = 217,
  /** Talent */
  Tianfu = 261,
  /** Inner force */
  Neigong = 264,
  /** A hero skill shown as a reward */
  GenSkill = 66660001,
  /** A battle unit shown in an item cell */
  Npc = 66660002,
  /** An enemy shown outside battle */
  NpcOut = 66660003,
  /** Points of the divine-weapon forging event */
  ShenbDuanzMoney = 66666666,
  /** Currency of the new-year's-day event */
  YuanDanMoney = 66666667,
  /** Season points: quality 4 */
  SaijiPoint = 56660001,
}

/** The "don't ask again" ticks of the confirm box; 0 means that a box has no tick. */
export enum Uncheck {
  aid = 1,
  solo = 2,
  GoFightCd = 3,
  inBattle = 4,
  DAO_ZEI = 5,
  KeZhanGm = 6,
  KeZhanGmYb = 7,
  KeZhanXw = 8,
  KeZhanXwYb = 9,
  KeZhan_Purple = 10,
  KeZhanPz_Orange = 11,
  KeZhanPz_Red = 12,
  KeZhan_Blue = 13,
  ShenBing_XiLian_Lock = 14,
  ShenBing_XiLian_One = 15,
  ShenBing_XiLian_Pz = 16,
  ShenBing_XiLian_Tp = 17,
  ShenBing_XiLian_Up_Red = 18,
  FuSe_SB_HuanYan_XL = 19,
  GOLD_FP = 20,
  GOLD_ZP = 21,
  TQbuy = 22,
  XuanshangBuy = 23,
  XuanshagnRefsh = 24,
  DiceBuy = 25,
  BATLIGHT_BUY = 26,
  SHUAXIN_CP = 27,
  ACT_2302_ZP = 28,
  ACT_230520_ZP = 29,
  ACT_230725_ZP = 30,
  ACT_230822_ZP = 31,
  ACT_230907_ZP = 32,
  ACT_230912_ZP = 33,
  ACT_231010_ZP = 34,
  ACT_231123_ZP = 35,
  ACT_230618_BUY = 36,
  ACT_230810_PT = 37,
  ACT_230912_BL = 38,
}

/** Layout of an item cell. */
export enum GoodsPrefab {
  noname = 1,
  name_bot = 2,
}

/** Slot of a scene in the scene manager. */
export enum SceneType {
  None = 0,
  Manor = 1,
  JiangHu = 2,
  Battle = 3,
  First = 4,
  Second = 5,
}

/** Which main view a scene owns. */
export enum ViewType {
  None = 0,
  MainView = 1,
  JiangHuView = 2,
  WulinfzView = 3,
  JiangHuBigWarView = 4,
}

/** Whether a scene switch is loading. */
export enum SceneLoadType {
  runtime_ = 0,
  loading_ = 1,
}

/** Tabs of the bag. */
export enum ShowBagType {
  Spe = 0,
  Tools = 1,
  GongFa = 2,
  Equip = 3,
  Other = 4,
  ShenBing = 5,
}

/** Chat channel of a message (its `channel` field) and of the chat window's tabs. */
export enum ChatChannel {
  system = 1,
  world = 2,
  sect = 3,
  private = 4,
  kuafu = 5,
  wulinfz = 6,
  wendingjh = 7,
  s2shili = 8,
}

/** How a model action plays. */
export enum ActionMode {
  Loop = 1,
  EndToDefault = 2,
  StayLastFrame = 3,
}

/** Relation of another player to the role. */
export enum PlayerRelation {
  DEFAULT = 0,
  FRIEND = 1,
  BLACK = 2,
}

/** Quality grade of items, heroes and refined lines. */
export enum QualityType {
  WHITE = 1,
  GREEN = 2,
  BLUE = 3,
  PURPLE = 4,
  ORANGE = 5,
  RED = 6,
}

/** Hero aptitude grade. */
export enum AptitudeType {
  QIAO_CHU = 2,
  YI_SHI = 3,
  HAO_XIA = 4,
  ZONG_SHI = 5,
  CHUAN_QI = 6,
  SHEN_HUA = 7,
}

/** Kind of formation a hero slot belongs to. */
export enum ZhenType {
  Sys = 0,
  ZhanYi = 1,
  AOZHAN = 2,
  DUIJUE = 3,
  YONGCNG = 4,
}

/** The one animation of a closing view shrinking into its main-view button. */
export enum MainAnimaType {
  HideToMainBtn = 1,
}

/** Value put into an item's `expire` field to mark a possible (random) content of a gift pack. */
export enum ItemSpeStatus {
  ShuiJi = 100,
}

/** Step of a list war over a city. */
export enum ListWarStep {
  PEACE = 1,
  WAIT = 2,
  FIGHT = 3,
  RESULT = 4,
}

/** Direction of a swipe or of a point from a centre. */
export enum DirectionCode {
  Center = 0,
  Top = 1,
  Right = 2,
  Bottom = 3,
  Left = 4,
}

/** Where the resource bar is placed in a view. */
export enum ResPos {
  Default = 0,
  Right_down = 1,
  MainInfo = 2,
}
