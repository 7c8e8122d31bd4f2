// What lower layers call of helpers and openers whose own modules don't stand yet. Whoever builds one deletes its lines
// here and declares the type of the class in its module.

import type { Node } from '../../../engine';
import type { Responses, SeasonInfo } from '../../../proto';

/** A store with the handlers of these commands. */
type Handles<Command extends keyof Responses> = {
  [C in Command as `NDGC_${C}`]: (message: Responses[C]) => void;
};

/** A store of an event that offers itself once a day; a new day sets `autoTipEnter` back. */
interface OffersEntry {
  autoTipEnter: boolean;
}

/** Whether a war has an icon on the main view, and its text. */
interface WarIcon {
  status: boolean;
  str: string;
}

/** A page of the cultivation hub: the hub shows its scene, wakes it when its tab is chosen, and passes messages on. */
export interface PeiyangPage {
  readonly scene: Node | null;
  /** Where the paper begins on a page that brings a place of its own. */
  readonly paperY?: number;
  init(): void;
  enterInit(): void;
  onEnter(): void;
  onExit(): void;
  netResponse(cmd: number): void;
  dispose(): void;
}

declare module './helpers' {
  interface Helpers {
    PBarenaduoren: { reqaddTeam(teamId: string): void };
    PBflyrace: OffersEntry;
    PBgumu: { askJoinTeam(teamId: string, key: string): void };
    /** The industries of the seasons' map. */
    PBchanye: Handles<5831>;
    /** The goals of a season. */
    PBsaiji2mubiao: Handles<5766>;
    PBjianghuplustask: Handles<5821> & OffersEntry & { getIcon(): (WarIcon & { type: number }) | null };
    PBqlfgame: OffersEntry;
    PBqunxiahuicui: { askJoinTeam(teamId: string): void };
    /** `seasonInfo` is the object of the role's record, not a copy. */
    PBsaiji: { seasonInfo: SeasonInfo | null };
    /** The buildings of a season's cities. */
    PBsaijibuild: Handles<4531 | 4532> & { reqCity(cityId: number): void };
    PByongchuang: { isActPrivil(): boolean };
    QlfgameHelp: { resetData(): void };
    /** 2 in the second phase of season 2, 1 in the first, else 0. */
    Saiji2Help: { shengbingRZ_status(): number };
    SaijiHelp: { isMainShowIcon(): boolean; getFuncId(): number; getSaijiLeftTime(): number };
    YJPlusHelp: { checkRed(): boolean };
    /** The tower climb, which a server merge opens. */
    YongChuangHelp: { canShowWAS(): boolean };
    YuanJunPlus: new () => PeiyangPage;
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
    // News and invitations that `EnterTipHelp` queues.
    JiangHuWarStatus: (argument: unknown) => void;
    FlyRaceEnterShow: () => void;
    QunxiaOfflineShow: () => void;
    GumuOfflineShow: () => void;
    Flower2302Tip: () => void;
    BatLightEnterShow: () => void;
    JiangHuPlusTaskTip: () => void;
    SaijiGuanzhiShow: () => void;
    SaijiShangciShow: () => void;
    BaoKuSysShow: (page: number) => void;
    GM: () => void;
    /** Systems of the tables. */
    FlyRaceShow: () => void;
    SaijiShiLian_open: () => void;
    /** Asks for the password of a tomb team. */
    GumuEnterRoomShow: (teamId: string) => void;
    /** Asks whether to declare war on a city. */
    JiangHuWarHotTipShow: (cityId: number) => void;
    /** Another player's bounty. */
    XuanshangHelpShow: (bountyId: number, guildId: string, ownerId: string) => void;
  }
}
