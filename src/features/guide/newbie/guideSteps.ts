import type { Node } from '../../../engine';

export enum NewbieStepType {
  /** The finger points at something, and waits for the touch. */
  Finger = 1,
  /** A dialogue plays. */
  Plot = 2,
  WaitOnEnterEvent = 3,
  WaitOnExitEvent = 4,
  WaitLoadFinish = 7,
  /** The pop-up with a reward has closed. */
  CloseAwardLayerEvent = 8,
  WaitOnNetEvent = 9,
  Func = 10,
  /** A button is held until a hero has reached a level. */
  PressUpLvType = 12,
  End = 13,
}

/** Finds what a finger points at, whenever it is shown. */
export type Locator = () => Node | null | undefined;

interface Step<Type extends NewbieStepType> {
  readonly guigdeType: Type;
  /** Part of the path of the view that has to be in front; "any" for every one. */
  readonly uiName: string;
  /** The next step follows at once. */
  readonly isGoon: boolean;
}

export interface FingerOptions {
  readonly isGoon?: boolean;
  /** Instead of a click on the target. */
  readonly act?: () => void;
  /** Row of table `maopao`; "" for no bubble. */
  readonly talkId?: string;
  /** What the server is told of the touch. */
  readonly sendId?: number;
  /** Without it the step, and `factorFailNum` more, are passed over. */
  readonly factor?: () => boolean;
  readonly factorFailNum?: number;
  /** The touch pays for something: when the line breaks before the answer, the guide goes on instead of asking again. */
  readonly isPaid?: boolean;
  readonly isHideFingerEff?: boolean;
  /** A touch beside it doesn't end the guide. */
  readonly isForce?: boolean;
  readonly disX?: number;
  readonly disY?: number;
  /** Half the size of the area that takes the touch. */
  readonly clickWidth?: number;
  readonly clickHeight?: number;
  /** 0 chooses by the place on the screen. */
  readonly fingerDir?: number;
  /** Stands in no list of steps. */
  readonly isIgnoreSetp?: boolean;
}

export interface NewbieFingerStep extends Step<NewbieStepType.Finger>, Omit<FingerOptions, 'isGoon'> {
  readonly target: Locator;
}

export interface NewbiePlotStep extends Step<NewbieStepType.Plot> {
  readonly plotId: number;
}

export interface NewbieLoadStep extends Step<NewbieStepType.WaitLoadFinish> {
  readonly wiatLoadFlag: number;
}

export interface NewbieNetStep extends Step<NewbieStepType.WaitOnNetEvent> {
  readonly cmds: readonly number[];
}

export interface NewbieFuncStep extends Step<NewbieStepType.Func> {
  /** The guide goes on when it answers true. */
  readonly func: () => boolean;
}

export interface NewbiePressLvStep extends Step<NewbieStepType.PressUpLvType> {
  readonly target: Locator;
  readonly pressLvSysId: number;
  readonly pressLvLimit: number;
}

export interface NewbieEndStep extends Step<NewbieStepType.End> {
  readonly ended?: () => void;
}

type NewbieWaitStep = Step<
  NewbieStepType.WaitOnEnterEvent | NewbieStepType.WaitOnExitEvent | NewbieStepType.CloseAwardLayerEvent
>;

export type NewbieStep =
  | NewbieFingerStep
  | NewbiePlotStep
  | NewbieLoadStep
  | NewbieNetStep
  | NewbieFuncStep
  | NewbiePressLvStep
  | NewbieWaitStep
  | NewbieEndStep;

// ---- what scripts are written with ----

export const finger = (uiName: string, target: Locator, options: FingerOptions = {}): NewbieFingerStep => ({
  ...options,
  guigdeType: NewbieStepType.Finger,
  uiName,
  target,
  isGoon: options.isGoon ?? false,
});

export const plot = (uiName: string, plotId: number): NewbiePlotStep => ({
  guigdeType: NewbieStepType.Plot,
  uiName,
  plotId,
  isGoon: true,
});

/** Waits until a view tells that it has built a list; 0 stands for a scene. */
export const loaded = (uiName: string, wiatLoadFlag = 0): NewbieLoadStep => ({
  guigdeType: NewbieStepType.WaitLoadFinish,
  uiName,
  wiatLoadFlag,
  isGoon: true,
});

export const answered = (uiName: string, ...cmds: readonly number[]): NewbieNetStep => ({
  guigdeType: NewbieStepType.WaitOnNetEvent,
  uiName,
  cmds,
  isGoon: true,
});

const wait = (guigdeType: NewbieWaitStep['guigdeType'], uiName: string): NewbieWaitStep => ({
  guigdeType,
  uiName,
  isGoon: true,
});

export const entered = (uiName: string) => wait(NewbieStepType.WaitOnEnterEvent, uiName);
export const left = (uiName: string) => wait(NewbieStepType.WaitOnExitEvent, uiName);
export const awardClosed = (uiName: string) => wait(NewbieStepType.CloseAwardLayerEvent, uiName);

export const call = (func: () => boolean): NewbieFuncStep => ({
  guigdeType: NewbieStepType.Func,
  uiName: '',
  func,
  isGoon: true,
});

export const hold = (uiName: string, target: Locator, heroKind: number, level: number): NewbiePressLvStep => ({
  guigdeType: NewbieStepType.PressUpLvType,
  uiName,
  target,
  pressLvSysId: heroKind,
  pressLvLimit: level,
  isGoon: true,
});

export const end = (ended?: () => void): NewbieEndStep => ({
  guigdeType: NewbieStepType.End,
  uiName: '',
  isGoon: false,
  ...(ended && { ended }),
});
