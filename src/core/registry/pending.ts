// What lower layers call of helpers and openers whose own modules don't stand yet. Whoever builds one deletes its lines
// here and declares the type of the class in its module.

import type {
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

declare module './helpers' {
  interface Helpers {
    BattleFlowMng: { gInst(): { battleView: object | null; jumpBattle(): void } };
    CangJingGeHelp: { getRedStatus(): boolean };
    CommonHelp: { PayMoneyWithSym(rechargeId: number): string; PayMoneyDJJ(rechargeId: number): number };
    FuBenHelp: { getSelMapId(dungeonId: string): string; resetData(): void };
    GoodsFlyMore: { exchangeYb: number };
    MainFuncTrainGuide: { gInst(): { finishGuide(): void } };
    NewbieFinger: { gInst(): { clickBtn(): void } };
    NewbieHelp: { jumpStoryGm(): void };
    NewbieMng: { gInst(): { newbieLogin(): void; netBreak(): void } };
    NewbieTask: { isHasTask(): boolean; checkClientGuide(): void };
    OnLineHelp: { lastTime: number; OnLineZero(): void; restTime(): void };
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
    };
    PBdaojianwar: { isBossScene: boolean; setLoginIcon(message: GC_5614): void };
    PBdati: OffersEntry & { showMaxTip(): void };
    PBequip: { updateEquips(message: GC_1204): void };
    PBfactionboss: OffersEntry;
    PBfish: OffersEntry;
    PBflyrace: OffersEntry;
    PBfuben: Handles<3741> & { msg_GC_3741: GC_3741 | null; clearByZero(): void; simu_3741(): void };
    PBgongfa: {
      /** All manuals by unit id; `xiakeUid` is the hero who wears one. */
      gongfaDict: ReadonlyMap<string, Pick<Item, 'id' | 'unitId'> & { xiakeUid: string }>;
      updateAll(message: GC_1420): void;
      updateGongFas(message: GC_1204): void;
    };
    PBjianghu: { setScoreZero(): void };
    PBjianghubigwar: Handles<5505>;
    PBjianghuplustask: OffersEntry;
    PBjianghuwar: Handles<1523>;
    PBkezhan: { s_guanQiaList: number[]; openGuanQiaTip(): void };
    PBnewbie: Handles<4241>;
    PBpaimai: Handles<3217>;
    PBpet: { UPDATE_4100(message: GC_4100): void };
    PBprivilege: Handles<1630>;
    PBqlfgame: OffersEntry;
    PBsaiji: { seasonInfo: SeasonInfo | null };
    PBsgame: { clearByZero(): void };
    PBshenbing: Handles<4361> & {
      getShenBingInitNumById(id: number): number;
      getShenBingBag(): Item[];
      updateShenBingList(message: GC_1204): void;
    };
    PBshenbingdz: { point: number };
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
      getNumById(id: number): number;
      updateGen(message: GC_1150): void;
      initZhen(heroes: readonly BattleXiaKe[]): void;
    };
    PetHelp: { checkActSkin(refresh: boolean): void; checkRedBuy1204(message: GC_1204): void };
    PlotSaveMng: { gInst(): { clear(): void } };
    QlfgameHelp: { resetData(): void };
    RecorderManager: { douyinShareCnt: number };
    StoryMng: { gInst(): { playing: boolean; playOnePart: boolean; noSlotData(): boolean } };
    XiakeHelp: { getSkinNum(skinId: number): number };
    YuanDanHelp: { getYDPiont(): number };
  }
}

declare module './openers' {
  interface Openers {
    BattleQiangDi: (callback: () => void) => void;
    FuBenShow: () => void;
    GM: () => void;
    GoodsFlyMoreShow: (items: readonly Item[]) => void;
    GoodsFlyOneShowAll: (items: readonly Item[]) => void;
    GoodsFlyOneWordShowAll: (items: readonly Item[]) => void;
    PlayerInfoPopShow: () => void;
    PowerChangeShow: (oldPower: number) => void;
    TaskChapterOpenShow: (chapterId: number) => void;
    /** Whether a condition "kind_value" holds; with `tip` the player hears why not. */
    OpenSpeCond: (condition: string, tip?: boolean) => boolean;
    OpenSpeGetWord: (condition: string) => string;
  }
}
