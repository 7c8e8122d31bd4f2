/*
 * Drives both questionnaires through the running engine with simulated taps and a clock stepped by
 * hand. What is checked is what goes out: the post with the answers, the page opened, the message
 * sent and the words shown to the player. Tables and texts hold just the few rows that the cases
 * need, and the views are opened through UIOpen.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { VexHttp } from '../../../../core/net/VexHttp';
import { ServerTime } from '../../../../core/time/ServerTime';
import { clock, type Node, platform, pointer, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import type { ConfirmUI } from '../../../../ui/prompts/Confirm.ui';
import '../index';
import type { YoujiangItem } from './YoujiangItem';
import { YoujiangWendaOver } from './YoujiangWendaOver';
import type { Youjiangwenda } from './Youjiangwenda';

const FlyWordShow = vi.fn();
/**
 * Stubbed, so that nothing is posted and the arguments can be read afterwards.
 */
const sendPost = vi.spyOn(VexHttp.Inst(), 'sendPost').mockReturnValue(undefined);

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  addOpeners({ FlyWordShow });
  // The first string names the columns, the others are rows. The questions cover the three types:
  // one answer, at most 2 of 3, and any number. The channel rows leave days 11 and 13 without a
  // questionnaire.
  fillTables({
    const: ['id args', '762 106_0_5'],
    channel: ['id day args reward icon', '1 1_3 first 106_0_5 a', '2 4_10 second 106_0_5 a', '3 12 third 106_0_5 a'],
    youjiangwd: ['id timunr xuanxiangnr timulx gouxuansl', '1 a? a_b 1 1', '2 b? a_b_c 2 2', '3 c? a_b_c_d 3 4'],
  });
  fillLang({ common: ['noWenjuan=over'], youjiangwenda: ['yetFull=at most {0}', 'select=choose'] });
  await startEngine();
  StageLayers.Init();
});

// Both tests look for the topmost view or the last prompt, so leftovers of an earlier test would
// be mistaken for their own. Clearing the mocks forgets their calls but keeps what they stand in
// for.
beforeEach(() => {
  UILayerMng.gInst().removeAll();
  StageLayers.comfireLayer.destroyChildren();
  vi.clearAllMocks();
});

/**
 * Presses the middle of the node in stage coordinates, so the click finds its target by position,
 * as a player's would.
 */
function tap(node: Node): void {
  clock.step(1000);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
  clock.step(20);
}

describe('the questions', () => {
  const open = () => {
    UIOpen.YoujiangwendaShow?.();
    clock.step(2000);
    const view = UILayerMng.gInst().gCLayer() as Youjiangwenda;
    tap(view.ui.btn_start);
    return view;
  };
  const choose = ({ ui }: Youjiangwenda, ...options: number[]) => {
    for (const option of options) tap((ui.list_option.getCell(option) as YoujiangItem).box_option);
  };

  it('are answered one after the other and sent together', () => {
    const view = open();
    const { btn_next, lb_question } = view.ui;
    tap(btn_next);
    expect(FlyWordShow.mock.calls).toEqual([['choose']]);
    // Chosen and taken back again, so the question still counts as unanswered and stays.
    choose(view, 1, 1);
    tap(btn_next);
    expect(lb_question.text).toBe('a?');
    // Option 0 replaces option 1, which makes the [1] in the expected answers.
    choose(view, 1, 0);
    tap(btn_next);
    // The third choice goes beyond the limit of 2 and is refused; options 1 and 0 stay.
    choose(view, 1, 0, 2);
    expect(FlyWordShow).toHaveBeenLastCalledWith('at most 2');
    tap(btn_next);
    choose(view, 3);
    tap(btn_next);
    const answers = '[{"id":1,"indexs":[1]},{"id":2,"indexs":[1,2]},{"id":3,"indexs":[4]}]';
    expect(sendPost.mock.calls[0]?.slice(0, 2)).toMatchObject([VexHttp.youjinagwj, { answer_list: answers }]);
    expect(UILayerMng.gInst().gCLayer()).toBeInstanceOf(YoujiangWendaOver);
  });
});

describe('the questionnaire outside the game', () => {
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  // Only watched: the real function still runs, unlike sendMsg above.
  const openPage = vi.spyOn(platform, 'openPage');
  const openOn = (day: number) => {
    vi.spyOn(ServerTime, 'getKaifuDay').mockReturnValue(day);
    UIOpen.WenjuanShow?.();
    return StageLayers.comfireLayer.children.at(-1) as ConfirmUI | undefined;
  };

  it('is the one of the day, and counts as done after two minutes', () => {
    // Day 5 falls into the row 4_10, whose args are "second".
    tap(openOn(5)!.btn_yes);
    expect(openPage.mock.calls).toEqual([['second']]);
    // With the 20 ms that tap() adds, 119.02 seconds have passed since the click; the next step
    // goes beyond 120.
    clock.step(119_000);
    expect(sent).not.toHaveBeenCalled();
    clock.step(1000);
    expect(sent.mock.calls).toEqual([[1700, {}]]);
  });

  it('is over on days without one', () => {
    // The layer was emptied before the test, so undefined means that no prompt came up.
    expect(openOn(13)).toBeUndefined();
    expect(FlyWordShow.mock.calls).toEqual([['over']]);
  });
});
