import { effectIn, isEffect } from '../../state/attributes';
import type { Side } from './fight';
import { strengthened } from './fighter';

const SLOTS = 6;
/** Scrolls that raise attributes say how long. */
const LASTS = /，直到战役结束$/;

/** What scrolls do besides raising attributes; their texts name the amount. */
const DEEDS = {
  rest: /^每战之后，全队回复(\d+)%气血/,
  anger: /^开战时全队怒气增加(\d+)点/,
  alone: /每缺一人(\d+)%/,
  rise: /^首次全队倒下时，一人以(\d+)%气血站起/,
  growth: /^每胜一战，全队属性提高(\d+)%/,
} as const;
type Deed = keyof typeof DEEDS;

const amountIn = (text: string, deed: Deed): number => Number(DEEDS[deed].exec(text)?.[1] ?? 0);

/** How much all these scrolls do of something. */
export const amountOf = (texts: readonly string[], deed: Deed): number =>
  texts.reduce((sum, text) => sum + amountIn(text, deed), 0);

/** Whether a scroll does here what its text promises; others aren't offered. */
export const keepsItsWord = (text: string): boolean =>
  isEffect(text.replace(LASTS, '')) || Object.keys(DEEDS).some((deed) => amountIn(text, deed as Deed) > 0);

/** The heroes as the scrolls make them, after so many victories. */
export function withScrolls(side: Side, texts: readonly string[], victories: number): Side {
  const growth = amountOf(texts, 'growth') * victories;
  const alone = amountOf(texts, 'alone') * (SLOTS - side.fighters.length);
  const shares = [`气血提高${growth}%`, `攻击提高${growth + alone}%`, `防御提高${growth}%`];
  const gifts = [...texts.map((text) => text.replace(LASTS, '')), ...shares].filter(isEffect).flatMap(effectIn);
  return { ...side, fighters: side.fighters.map((one) => strengthened(one, gifts)) };
}
