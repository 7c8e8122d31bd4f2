// What lower layers call of helpers and openers whose own modules don't stand yet. Whoever builds one deletes its lines
// here and declares the type of the class in its module.

import type { TiaozhanTabType } from '../../defs/TiaozhanTabType';
import type { FontClip, HtmlLabel, Node, Point } from '../../engine';
import type {
  ActivityInfo,
  ArmyRedbag,
  BattleXiaKe,
  GC_1150,
  GC_1204,
  GC_1420,
  GC_3741,
  GC_3901,
  GC_3961,
  GC_4100,
  GC_5051,
  GC_5614,
  Item,
  MissionVo,
  Responses,
  SeasonInfo,
} from '../../proto';

/** A store with the handlers of these commands. */
type Handles<Command extends keyof Responses> = {
  [C in Command as `NDGC_${C}`]: (message: Responses[C]) => void;
};

/** A store of an event that offers itself once a day. */
interface OffersEntry {
  autoTipEnter: boolean;
}

/** An icon of the main view with a text below. */
interface TimedIcon {
  lb_time: { text: string };
  img_red: { visible: boolean };
}

/** Whether a war has an icon on the main view, and its text. */
interface WarIcon {
  status: boolean;
  str: string;
}

/** An icon of the main view for something that is going on. */
interface MainViewIcon {
  Init(holder: Node): void;
  updateTimer(): void;
  netResponse(cmd: number): void;
  dispose(): void;
}

declare module './helpers' {
  interface Helpers {
    ActivityHelp: {
      getXianShiActList(): ActivityInfo[];
      getDayActList(): ActivityInfo[];
      getDayAct(sysId: number): ActivityInfo | null;
      getRealOpenId(activity: ActivityInfo): number;
      /** Whether the page of an activity window may show. */
      checkSysValid(sysId: number): boolean;
      deleteDynAllTimeO(): void;
    };
    BattleFlowMng: { gInst(): { battleView: object | null; jumpBattle(): void } };
    BiaoJuMainBtn: new () => { Init(holder: Node): void; checkFree(): void; dispose(): void };
    CangJingGeHelp: { getRedStatus(): boolean };
    ChurujhSceneMng: { gInst(): { start(): void } };
    DaoJianWarIcon: new () => MainViewIcon;
    FuBenHelp: {
      getSelMapId(dungeonId: string): string;
      resetData(): void;
      canSdRed: boolean;
      preview_red: boolean;
      /** A new player is led into the campaign at once. */
      checkAutoEnterFb(): boolean;
      weekGuideCond6(): boolean;
    };
    /** Set while the effect of a new chapter runs. */
    FuBenMapHelp: { unclickBtn: boolean };
    GenHelpHelp: { zhuzhengRed(): boolean };
    GongFaHelp: { getPinzEffect(id: number): number; getCanCostNum(id: number): number };
    JiangHuPlusOrderIcon: new () => MainViewIcon;
    JianWenLuHelp: { isOpenSys(): boolean };
    JieYiHelp: { OpenJieYiProg(): void; msg_GC_5395_back(): void };
    MainTaskHelp: { setMainTaskDes(label: HtmlLabel): void; handleTask(): void };
    /** What the main view shows on the world map. */
    MainViewJiangHu: new () => {
      sceneJiangHu: { visible: boolean };
      Init(): void;
      updateShow(shown: boolean): void;
      refreshRedTip(): void;
      netResponse(cmd: number): void;
      dispose(): void;
    };
    NewbieFinger: { gInst(): { init(): void; clickBtn(): void } };
    NewbieHelp: { jumpStoryGm(): void };
    NewbieMask: {
      gInst(): {
        isCreate: boolean;
        showMaskDir(
          point: Point,
          caller: object,
          callback: () => void,
          hole: number,
          talkId: string,
          hideFinger: boolean,
          forced: boolean,
          clickable: boolean,
        ): void;
      };
    };
    NewbieMng: { gInst(): { newbieLogin(): void; netBreak(): void } };
    NewbieTask: { isHasTask(): boolean; checkClientGuide(): void; willChangeScene: boolean };
    OnLineHelp: {
      lastTime: number;
      OnLineZero(): void;
      restTime(): void;
      isMainShowIcon(): boolean;
      showOnLineView(icon: TimedIcon): void;
    };
    PBact230610: { checkOpenUnTip(queueOnly: boolean): void };
    PBbiaoju: Handles<4415>;
    PBchat: Handles<1408> & {
      chatOpenId: number;
      /** The partner of the open private chat. */
      targTalkName: string;
      sendChatMsg(channel: number, text: string, targetId: string, isEmote: boolean, targetServer: number): void;
      clearByBreak(): void;
      pushMsgToSystem(text: string, channel: number): void;
      pushMsgToSystemKuaFu(text: string, openId: number): void;
      /** The channel that the chat shows. */
      msgShowType: number;
      armyUnreadMsg: boolean;
      /** Whether a private partner has written. */
      getMainPrivateTip(): boolean;
    };
    PBdaojianwar: { isBossScene: boolean; setLoginIcon(message: GC_5614): void };
    PBdati: OffersEntry & { showMaxTip(): void };
    PBequip: { updateEquips(message: GC_1204): void };
    PBfaction: { mainRedBag(): void };
    PBfactionboss: OffersEntry;
    PBfish: OffersEntry;
    PBflyrace: OffersEntry;
    PBfuben: Handles<3741> & {
      msg_GC_3741: GC_3741 | null;
      clearByZero(): void;
      simu_3741(): void;
      passChap: number;
      plotEnd(chapterId: number): void;
    };
    PBgongfa: {
      /** All manuals by unit id; `xiakeUid` is the hero who wears one. */
      gongfaDict: ReadonlyMap<string, Pick<Item, 'id' | 'unitId'> & { xiakeUid: string }>;
      updateAll(message: GC_1420): void;
      updateGongFas(message: GC_1204): void;
    };
    PBjianghu: {
      setScoreZero(): void;
      getWarOrderIcon(): WarIcon;
      getWarLaiXiIcon(): WarIcon;
      /** Cities under raid. */
      laiXiIcon: { cityIds: readonly number[] } | null;
    };
    PBjianghubigwar: Handles<5505> & { getIcon(): (WarIcon & { type: number }) | null };
    PBjianghuplustask: OffersEntry & { getIcon(): (WarIcon & { type: number }) | null };
    PBjianghuwar: Handles<1523>;
    PBjianghuxunbao: { getXunBaoRed(): boolean };
    PBkezhan: { s_guanQiaList: number[]; openGuanQiaTip(): void };
    PBnewbie: Handles<4241>;
    PBpaimai: Handles<3217> & {
      /** -1 while an auction runs, else the start of the next one in server seconds, or 0. */
      paimaiStatus: number;
    };
    PBpet: { UPDATE_4100(message: GC_4100): void; pet_unlock: boolean };
    PBprivilege: Handles<1630>;
    PBqiyu: { getQiYuNum(): number };
    PBqlfgame: OffersEntry;
    PBsaiji: { seasonInfo: SeasonInfo | null };
    PBsgame: { clearByZero(): void };
    PBshenbing: Handles<4361> & {
      getShenBingInitNumById(id: number): number;
      getShenBingBag(): Item[];
      getShenBingLv(unitId: string): number;
      getShenBingPz(id: number, unitId: string): number;
      /** Break-through stars and fusion level; both 0 for an unknown instance. */
      getShenBingStar(unitId: string): { star: number; rongZhuLv: number };
      updateShenBingList(message: GC_1204): void;
    };
    PBshenbingdz: { point: number };
    PBtask: {
      updateTask(mission: MissionVo | null): void;
      /** True while there is no main mission. */
      isHide(): boolean;
    };
    PBtaskchapter: {
      NDGC_3961(message: GC_3961 | null): void;
      checkRight(message: GC_3961 | null): boolean;
      createEffTestData(): void;
      getChapterId(): number;
      isHideChapter(): boolean;
      getUnLockId(): number;
      getWaitChapterId(): number | undefined;
      getWaitChapter(): GC_3961 | null;
      clearWaitChapter(): void;
      updateChapterOpen(opened: boolean): void;
    };
    PBtheone: { NDGC_3901(message: GC_3901 | null): void };
    PBwanansi: { quickCnt: number };
    PBwendingjh: OffersEntry & { msg_5051: GC_5051 | null };
    PBwulinfenzheng: OffersEntry;
    PBxiake: Handles<1163 | 1181> & {
      xiayiLv: number;
      getNumById(id: number): number;
      updateGen(message: GC_1150): void;
      initZhen(heroes: readonly BattleXiaKe[]): void;
    };
    PBxianshilibao: { getIcon(): { expire: number } | null; getIconRed(): boolean };
    PetHelp: {
      checkActSkin(refresh: boolean): void;
      checkRedBuy1204(message: GC_1204): void;
      getCurInfo(): { skinList: readonly number[] } | null;
      actSkinStatus: boolean;
      petRed(): number;
    };
    PlotSaveMng: { gInst(): { clear(): void } };
    /** The figures of encounters that stand in the city or on a map. */
    QiYuMapNpcMng: new () => {
      Init(parent: Node, layer: number): void;
      netResponse(cmd: number): void;
      delRes(): void;
    };
    QlfgameHelp: { resetData(): void };
    RecorderManager: { douyinShareCnt: number };
    RunSceneHelp: { enterRunScene(): void };
    SaijiHelp: { isMainShowIcon(): boolean; getFuncId(): number; getSaijiLeftTime(): number };
    StoryMng: {
      gInst(): {
        playing: boolean;
        playOnePart: boolean;
        noSlotData(): boolean;
        getWantPlaySlot(): object | null;
        /** Plays a story on the layers of a view. */
        start(slot: object, host: object, none: null): void;
      };
    };
    TaskChapterHelp: {
      /** Fills the button of the main view; true when a reward waits. */
      setMainChapterTaskDes(chapter: FontClip, description: HtmlLabel, progress: HtmlLabel): boolean;
      handleMainViewTask(): void;
    };
    TaskDailyHelp: { isOpenSys(): boolean };
    TaskHelp: { isShowMainTask(): boolean };
    TheOneHelp: { isMainShowIcon(): boolean; showMainIconText(icon: TimedIcon): void };
    TiaozhanHelp: {
      getDataByType(zero: number, kind: TiaozhanTabType): readonly { funcId: number }[];
      getRedStatus(): boolean;
      onTiaoZhan(sysId: number): boolean;
    };
    ToolsHelp: { ShowTips(kind: number, id: number): void; GetLocal(kind: number, id: number): void };
    XiakeHelp: {
      getSkinNum(skinId: number): number;
      /** The colour of a hero's name, for panels or for scenes. */
      getShowPinzColor(quality: number, scene?: boolean): string;
      getRolePinz(): number;
      getRoleModelID(): number;
      /** Pictures of martial-art kinds and jobs, and of a job's ground by quality. */
      skillFontDict: Readonly<Record<number, string>>;
      shiliIconImgSmallDict: Readonly<Record<number, string>>;
      zhiyeBgSkinDict: Readonly<Record<number, string>>;
    };
    XingShangHelp: { allRed(): boolean };
    YJPlusHelp: { checkRed(): boolean };
    YuanDanHelp: { getYDPiont(): number };
    YunyingIconHelp: { showScribeIcon(): boolean; showSvipIcon(): boolean; showSvipIcon1(): boolean };
    YunyingInviteHelp: {
      ShowNewHeadIcon(): boolean;
      ShowfkShareIcon(): boolean;
      ShowYaoQingIcon(): boolean;
      ShowCollectIcon(): boolean;
    };
    YunyingRedHelp: {
      filterSysIsOpen(sysId: number): boolean;
      getRedStatu(sysId: number): boolean;
      getALLRedStatus(sysId: number): boolean;
    };
  }
}

declare module './openers' {
  interface Openers {
    BattleQiangDi: (callback: () => void) => void;
    /** The escort. */
    BiaoJuShow: () => void;
    /** The purchase of travel energy. */
    BuyJinLi: () => void;
    ChatShow: (channel: number) => void;
    FactionRPRecShow: (packet: ArmyRedbag, opened: boolean) => void;
    /** The campaign, and the map of its chapters. */
    FuBenShow: () => void;
    FuBenMaShow: () => void;
    /** The hero screens. */
    GenStrongSysShow: () => void;
    GM: () => void;
    JieYiProgShow: () => void;
    PlayerInfoPopShow: () => void;
    /** The purchase of stamina. */
    PowerShow: () => void;
    TiaozhanSysShow: (sysId: number, tab: TiaozhanTabType) => void;
    TaskChapterOpenShow: (chapterId: number) => void;
    /** Where to obtain an item. */
    ToolsGetLocalShow: (item: Item) => void;
    /** The money tree. */
    YBTreeShow: () => void;
  }
}
