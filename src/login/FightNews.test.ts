/*
 * Checks that news from a fight waits for its end and is then told once, in order. Before each
 * test three items are queued during a running fight, two of them the same function.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { EventMng } from '../core/data/registry/EventMng';
import { provide } from '../core/data/registry/helpers';
import { clock } from '../engine';
import { ReachTarget } from '../framework/ReachTarget';
import { SceneMng } from '../framework/SceneMng';
import { FightNews } from './FightNews';

const fight = { hidesOutcome: false };
let told: string[] = [];
/**
 * One shared function, because a repeated item is recognised by its identity; two equal arrow
 * functions would both be told.
 */
const power = () => void told.push('power');

function end(): void {
  fight.hidesOutcome = false;
  EventMng.instance.event(EventMng.BattleEnd);
  // Longer than the 350 milliseconds that the news waits after a fight.
  clock.step(400);
}

beforeEach(() => {
  // The scene stays in battle throughout, so hidesOutcome alone decides whether news has to wait.
  vi.spyOn(SceneMng.gInst(), 'isInBattle').mockReturnValue(true);
  provide('BattleMng', { gInst: () => fight } as never);
  told = [];
  fight.hidesOutcome = true;
  FightNews.tell(power);
  FightNews.tell(() => told.push('find'));
  FightNews.tell(power);
});
afterEach(() => {
  fight.hidesOutcome = false;
  FightNews.clear();
});

it('what a fight has brought is told in its order when it is over', () => {
  clock.step(60_000);
  expect(told).toEqual([]);
  end();
  end();
  expect(told).toEqual(['power', 'find']);
  FightNews.tell(power);
  expect(told).toHaveLength(3);
});

it('it waits for the end of a fight that follows at once, and for a new companion to be seen', () => {
  // The outcome is still hidden when the delay ends, so the news goes back into the queue.
  EventMng.instance.event(EventMng.BattleEnd);
  clock.step(400);
  expect(told).toEqual([]);
  ReachTarget.isShowTarg = true;
  end();
  expect(told).toEqual([]);
  ReachTarget.isShowTarg = false;
  clock.step(400);
  expect(told).toEqual(['power', 'find']);
});

it('another account hears nothing of it', () => {
  FightNews.clear();
  end();
  expect(told).toEqual([]);
});
