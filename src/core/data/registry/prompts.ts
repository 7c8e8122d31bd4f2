import type { Uncheck } from '../../../defs/GameEnum';
import { UIOpen } from './openers';

const YES = 1;

/** Words that fly over the screen. */
export function say(text: string): void {
  UIOpen.FlyWordShow?.(text);
}

/** Asks the player. `yes` runs when he agrees, unless its owner has gone meanwhile. */
export function ask(owner: object, question: string, yes: () => unknown): void {
  UIOpen.ConfirmShow?.(question, owner, (answer) => {
    if (answer === YES) yes();
  });
}

/** A question that the player can silence: then it counts as answered with yes. */
export function askOnce(key: Uncheck, owner: object, question: string, yes: () => unknown): void {
  UIOpen.ConfirmCheckShow?.(key, question, owner, (answer) => {
    if (answer === YES) yes();
  });
}
