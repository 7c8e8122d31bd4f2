/*
 * Checks that the view of a new hero ignores an early touch and closes on a later one, and that
 * the fly word comes only when the hero isn't there for the first time. Tables, texts and the
 * opener for words are filled in before the engine starts, and the test moves the clock itself.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { clock, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import '../index';
import type { GeneralGetTip } from './GeneralGetTip';

const words: string[] = [];

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({ xiake: ['id name pinzhi shiligs moxingid', '7 江七 3 1 7'] });
  fillLang({ recruit: ['pop_transform=souls'] });
  addOpeners({ FlyWordShow: (text: string) => void words.push(text) });
  await startEngine();
  StageLayers.Init();
});

it.each([
  { isFirst: true, said: [] },
  { isFirst: false, said: ['souls'] },
])('a new hero stays until he was seen (first time: $isFirst)', ({ isFirst, said }) => {
  // The array is shared by both cases, so the words of an earlier one must go.
  words.length = 0;
  UIOpen.GeneralGetTipShow?.({ kind: 7, isFirst });
  const view = UILayerMng.gInst().gCLayer() as GeneralGetTip;
  const touch = () => {
    clock.step(400);
    view.ui.btn_black.event('click');
    return view.isdelete;
  };
  expect([view.ui.lb_name.text, touch()]).toEqual(['江七', false]);
  // The early touch came at 400 ms; 1300 more and the 400 inside touch() make 2100, past the 1200
  // from which the view accepts touches.
  for (let passed = 0; passed < 1300; passed += 100) clock.step(100);
  expect([touch(), words]).toEqual([true, said]);
});
