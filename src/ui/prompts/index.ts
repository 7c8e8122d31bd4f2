import { addOpeners } from '../../core/data/registry/openers';
import { ProtoReg } from '../../core/net/ProtoReg';
import type { Uncheck } from '../../defs/GameEnum';
import type { Callback } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import type { Item } from '../../proto';
import { Confirm, type ConfirmCallback, ConfirmType } from './Confirm';
import '../../state/EnterTipHelp';
import { FlyWord } from './FlyWord';
import { FlyWordImge } from './FlyWordImge';
import { FlyWordSecond } from './FlyWordSecond';
import { GoodsFlyMore } from './GoodsFlyMore';
import { GoodsFlyOne } from './GoodsFlyOne';
import { GoodsFlyOneWord } from './GoodsFlyOneWord';
import './NoticeMarquee';
import { PowerChange } from './PowerChange';
import { Shuoming } from './Shuoming';

type Align = 'left' | 'center' | 'right';

const openers = {
  /** A question with a yes and a no button; the answers are those of `ConfirmAnswer`. */
  ConfirmShow: (
    text: string,
    caller?: object | null,
    callback?: ConfirmCallback | null,
    closeOnBackground?: boolean,
    align?: Align,
    title?: string,
    buttonTexts?: readonly string[],
  ): Confirm => Confirm.show(text, caller, callback, ConfirmType.yesNo, closeOnBackground, align, title, buttonTexts),
  /** Without a type the box has one button in the middle. */
  ConfirmYes: (
    text: string,
    caller?: object | null,
    callback?: ConfirmCallback | null,
    type = ConfirmType.center,
    closeOnBackground?: boolean,
    align?: Align,
  ): void => {
    Confirm.show(text, caller, callback, type, closeOnBackground, align);
  },
  /** A notice that waits its turn among the pop-ups; the next one comes when it has been read. */
  NoticeShow: (text: string): void => {
    Confirm.show(text, null, () => ReachTarget.showNextOutFb(), ConfirmType.center);
  },
  /** Says yes by itself after `ms`; `format` has "{0}" for the seconds left. */
  ShowCountDown: (
    text: string,
    ms: number,
    format: string,
    caller: object,
    callback: ConfirmCallback,
    align?: Align,
  ): void => {
    Confirm.showCountDown(text, ms, format, caller, callback, align);
  },
  /** A question that the player can silence. */
  ConfirmCheckShow: (key: Uncheck, text = '', caller: object, callback: ConfirmCallback, align?: Align): void => {
    Confirm.showCheck(key, text, caller, callback, align);
  },
  /** The answer is 1 for another try, 0 for the login view. */
  ReConnectShow: (caller: object, callback: ConfirmCallback) => Confirm.reConnect(caller, callback),
  ForceRefVer: () => Confirm.forceRefVer(),
  ForceRefGame: () => Confirm.ForceRefGame(),
  /** The rules with this id in table `shuoming`. */
  WanFaShouMShow: (id: number) => Shuoming.create(id),
  FlyWordShow: (text: string, background?: boolean) => FlyWord.show(text, background),
  /** A new title (type 1) or avatar (type 2). */
  FlyWordImgeShow: ([src, type]: readonly [src: string, type: number]) => FlyWordImge.show({ src, type }),
  /** Large lines in the middle, for changes of attributes. */
  FlyWordSecondShow: (lines: readonly string[], offsetY?: number) => FlyWordSecond.show(lines, offsetY),
  /** What the player has received; `back` runs when he has closed it. */
  GoodsFlyMoreShow: (items: readonly Item[], back?: Callback | null, title?: string) =>
    GoodsFlyMore.show(items, back, title),
  PowerChangeShow: (oldPower: number) => PowerChange.show(oldPower),
  GoodsFlyOneShowAll: (items: readonly Item[]) => GoodsFlyOne.showAll(items),
  GoodsFlyOneWordShowAll: (items: readonly Item[]) => GoodsFlyOneWord.showAll(items),
};

declare module '../../core/data/registry/openers' {
  interface Openers extends PromptOpeners {}
}
type PromptOpeners = typeof openers;
addOpeners(openers);
ProtoReg.reg(Confirm, GoodsFlyMore);
