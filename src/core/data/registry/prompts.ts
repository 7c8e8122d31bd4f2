import type { Uncheck } from '../../../defs/GameEnum';
import { UIOpen } from './openers';

type Answer = () => unknown;

const YES = 1;

/** Words that fly over the screen. */
export function say(text: string): void {
  UIOpen.FlyWordShow?.(text);
}

/**
 * Asks the player. `yes` runs when he agrees and `no` when he doesn't, unless their owner has gone meanwhile. The buttons
 * can have other texts, that of "no" first.
 */
export function ask(
  owner: object | null,
  question: string,
  yes: Answer,
  no?: Answer,
  buttons?: readonly [no: string, yes: string],
): void {
  UIOpen.ConfirmShow?.(question, owner, answered(yes, no), false, 'center', '', buttons);
}

/** A question that the player can silence: then it counts as answered with yes. */
export function askOnce(key: Uncheck, owner: object, question: string, yes: Answer, no?: Answer): void {
  UIOpen.ConfirmCheckShow?.(key, question, owner, answered(yes, no));
}

const answered =
  (yes: Answer, no?: Answer) =>
  (answer: number): void => {
    if (answer === YES) yes();
    else no?.();
  };
