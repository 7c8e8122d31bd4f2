/*
 * Drives the console through its real widgets and checks the command texts that would reach the
 * server. The socket is replaced by a recorder that puts each text into `sent`, and small tables
 * stand in for the game's data. Every test starts with a newly opened console and an empty record,
 * so the tests do not depend on their order.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../core/data/registry/openers';
import { fillLang, fillTables } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { NetSocket } from '../../core/net/NetSocket';
import { Button, ComboBox, clock, type Node, startEngine } from '../../engine';
import { UILayerMng } from '../../framework/UILayerMng';
import { GmNew } from './GmNew';

const sent: string[] = [];
const ui = () => (UILayerMng.gInst().getLayerByName('gm/GmNew') as GmNew).ui;
/**
 * Walks the tree depth first, a parent before its children, so buttons are met in the order in
 * which the form added them.
 */
const all = (node: Node): Node[] => node.children.flatMap((child) => [child, ...all(child)]);
const click = (node?: Node) => {
  // Time moves on by a second before each click, so no two clicks fall on the same moment.
  clock.step(1000);
  node?.event('click');
};
const page = (index: number) => click(ui().box_type.getChildAt(index));
const sendAll = () => {
  for (const node of all(ui().box_cont)) if (node instanceof Button) click(node);
  // Hands over the record and empties it, so the next call sees only new commands.
  return sent.splice(0);
};
const offered = () =>
  ui().list_item.cells.map((cell) => (cell as unknown as { lbl_name: { text: string } }).lbl_name.text);

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(NetSocket, 'sendMsg').mockImplementation((_command, fields) => {
    sent.push((fields as { gmStr: string }).gmStr);
  });
  // The rows cover each form once, the taking page 3, and a type 9 that matches no form.
  fillTables({
    gmcmd: [
      'id name type attr',
      '1 资源 1 103,68;105,500',
      '2 物品 2 111,give,Item',
      '3 扣减 1 103,7;105,50',
      '4 指令 3 甲,god2,no,no;乙,duel,1_一阶|2,any;;丙,addHeadFrame,tb:headframe,no;丁,addHeadFrame,any,no',
      '5 别的 9 x',
    ],
    attrdefine: ['id name', '103 级', '105 宝'],
    item: ['id name quality', '11 面 1', '12 Gm灯 2', '13 gM伞 3'],
    headframe: ['id name', '101 素', '102 竹'],
  });
  fillLang({ gm: ['fs=发送', 'fsgm1=好'] });
  UIOpen.FlyWordShow = () => {};
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  clock.step(10_000);
  GmNew.create();
  sent.length = 0;
});

it('gives and takes by the page, and sets the level on both', () => {
  expect(sendAll()).toEqual(['lv 68', 'money 105 500']);
  // Tabs count from 0, so index 2 is the row with id 3, where money turns into reduce but the
  // level keeps its own command.
  page(2);
  expect(sendAll()).toEqual(['lv 7', 'reduce 105 50']);
});

it('puts the arguments of its fields behind a command; an unknown form leaves them as they are', () => {
  page(3);
  const [tier] = all(ui().box_cont).filter((node) => node instanceof ComboBox);
  tier!.selectedIndex = 0;
  // The drop-down label "1_一阶" gives 1, and the empty text field after it leaves the trailing
  // space. The first frame, 101, becomes an additem text, while the free field of the last entry
  // leaves the command bare.
  const commands = ['god2', 'duel 1 ', 'additem 141_101_1', 'addHeadFrame'];
  expect(sendAll()).toEqual(commands);
  page(4);
  expect(sendAll()).toEqual(commands);
});

it("lists testers' things first and finds by name, also by what is no pattern, and by the whole id", () => {
  page(1);
  // "Gm灯" is not moved to the front, because the mixed spelling Gm is not among the three that are
  // looked for.
  expect(offered()).toEqual(['gM伞', '面', 'Gm灯']);
  const { input_name, input_id, btn_confirm0, btn_confirm1 } = ui();
  input_name.text = '^面|伞';
  click(btn_confirm0);
  expect(offered()).toEqual(['gM伞', '面']);
  // A lone bracket is no valid pattern, so it is searched as plain text and found in no name.
  input_name.text = '(';
  click(btn_confirm0);
  expect(offered()).toEqual([]);
  // The id 1 must not find 11 or 12.
  input_id.text = '1';
  click(btn_confirm1);
  expect(offered()).toEqual([]);
  input_id.text = '11';
  click(btn_confirm1);
  click(ui().list_item.cells[0]);
  // The 10 is the preset text of the number field.
  expect(sent).toEqual(['give 11 10']);
});
