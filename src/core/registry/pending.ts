// What lower layers call of helpers and openers whose own modules don't stand yet. Whoever builds one deletes its lines
// here and declares the type of the class in its module.

import type {
  BattleXiaKe,
  GC_1150,
  GC_1201,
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

declare module './helpers' {
  interface Helpers {
    BattleFlowMng: { gInst(): { battleView: object | null; jumpBattle(): void } };
    CommonHelp: { PayMoneyWithSym(rechargeId: number): string; PayMoneyDJJ(rechargeId: number): number };
    Confirm: {
      isCallCon: boolean;
      istipserverstop: boolean;
      /** When the reconnection prompt was shown, on the clock of `platform.wallTime()`. */
      tipBreakTime: number;
    };
    FuBenHelp: { getSelMapId(dungeonId: string): string; resetData(): void };
    GoodsFlyMore: { exchangeYb: number };
    MainFuncTrainGuide: { gInst(): { finishGuide(): void } };
    NewbieFinger: { gInst(): { clickBtn(): void } };
    NewbieHelp: { jumpStoryGm(): void };
    NewbieMng: { gInst(): { newbieLogin(): void; netBreak(): void } };
    NewbieTask: { isHasTask(): boolean; checkClientGuide(): void };
    NoticeMarquee: { show(html: string): void; checkShow(): void };
    OnLineHelp: { lastTime: number; OnLineZero(): void; restTime(): void };
    PBact230610: { checkOpenUnTip(queueOnly: boolean): void };
    PBbag: { getItemById(id: number): Item; updateBag(message: GC_1201, logDuplicates: boolean): void };
    PBbiaoju: Handles<4415>;
    PBchat: Handles<1408> & {
      chatOpenId: number;
      /** The partner of the open private chat. */
      targTalkName: string;
      sendChatMsg(channel: number, text: string, targetId: string, isEmote: boolean, targetServer: number): void;
      clearByBreak(): void;
      pushMsgToSystem(text: string, channel: number): void;
      pushMsgToSystemKuaFu(text: string, openId: number): void;
    };
    PBdaojianwar: { setLoginIcon(message: GC_5614): void };
    PBdati: OffersEntry & { showMaxTip(): void };
    PBfactionboss: OffersEntry;
    PBfish: OffersEntry;
    PBflyrace: OffersEntry;
    PBfuben: Handles<3741> & { msg_GC_3741: GC_3741 | null; clearByZero(): void; simu_3741(): void };
    PBgongfa: { updateAll(message: GC_1420): void };
    PBjianghu: { setScoreZero(): void };
    PBjianghubigwar: Handles<5505>;
    PBjianghuwar: Handles<1523>;
    PBkezhan: { s_guanQiaList: number[]; openGuanQiaTip(): void };
    PBnewbie: Handles<4241>;
    PBpaimai: Handles<3217>;
    PBpet: { UPDATE_4100(message: GC_4100): void };
    PBprivilege: Handles<1630>;
    PBqlfgame: OffersEntry;
    PBsaiji: { seasonInfo: SeasonInfo | null };
    PBsgame: { clearByZero(): void };
    PBshenbing: Handles<4361>;
    PBtask: { updateTask(mission: MissionVo | null): void };
    PBtaskchapter: {
      NDGC_3961(message: GC_3961 | null): void;
      checkRight(message: GC_3961 | null): boolean;
      createEffTestData(): void;
      getChapterId(): number;
    };
    PBtheone: { NDGC_3901(message: GC_3901 | null): void };
    PBwanansi: { quickCnt: number };
    PBwendingjh: OffersEntry & { msg_5051: GC_5051 | null };
    PBwulinfenzheng: OffersEntry;
    PBxiake: Handles<1163 | 1181> & {
      xiayiLv: number;
      updateGen(message: GC_1150): void;
      initZhen(heroes: readonly BattleXiaKe[]): void;
    };
    PetHelp: { checkActSkin(refresh: boolean): void };
    PlotSaveMng: { gInst(): { clear(): void } };
    PopAniQueueMng: { gInst(): { clearAll(): void } };
    QlfgameHelp: { resetData(): void };
    RecorderManager: { douyinShareCnt: number };
    StoryMng: { gInst(): { playing: boolean; playOnePart: boolean; noSlotData(): boolean } };
    TipsRootHelp: { destroyChildren(): void };
    VideoMng: { gInst(): { removePlay(): void } };
  }
}

declare module './openers' {
  interface Openers {
    BattleQiangDi: (callback: () => void) => void;
    /** The answer is 1 for yes. */
    ConfirmShow: (
      text: string,
      caller: object | null,
      callback: (answer: number) => void,
      closeOnBackground?: boolean,
    ) => void;
    /** Without a type the box has one button in the middle. */
    ConfirmYes: (text: string, caller: object | null, callback: ((answer: number) => void) | null) => void;
    ForceRefGame: () => void;
    ForceRefVer: () => void;
    FuBenShow: () => void;
    GM: () => void;
    GoodsFlyMoreShow: (items: readonly Item[]) => void;
    GoodsFlyOneShowAll: (items: readonly Item[]) => void;
    GoodsFlyOneWordShowAll: (items: readonly Item[]) => void;
    PlayerInfoPopShow: () => void;
    PowerChangeShow: (oldPower: number) => void;
    /** The answer is 1 for another try, 0 for the login view. */
    ReConnectShow: (caller: object, callback: (answer: number) => void) => void;
    TaskChapterOpenShow: (chapterId: number) => void;
    FlyWordShow: (text: string) => void;
    /** Whether a condition "kind_value" holds; with `tip` the player hears why not. */
    OpenSpeCond: (condition: string, tip?: boolean) => boolean;
    OpenSpeGetWord: (condition: string) => string;
  }
}
