/*
 * Opens the role creation view without a server and checks which name and hero it would send. The
 * request, the report point and the name check are replaced, so a click on the create button ends
 * in the createRole spy within the same call. Time passes only when the tests step the clock.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables } from '../core/data/testing';
import { VexGlobal } from '../core/host/VexGlobal';
import { VexHttp } from '../core/net/VexHttp';
import { TextShield } from '../core/text/TextShield';
import { clock, headlessPlatform, usePlatform } from '../engine';
import { UILayerMng } from '../framework/UILayerMng';
import { AccountHelp } from './AccountHelp';
import { CrtRoleNew } from './CrtRoleNew';

const createRole = vi.spyOn(AccountHelp, 'createRole').mockImplementation(() => {});
/**
 * One surname and one given name for each sex leave a single result per hero: 白大石 for the man, 白小荷
 * for the woman.
 */
const NAMES = ['1 surname 白', '2 male 大石', '3 female 小荷'];

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  usePlatform({ ...headlessPlatform(), random: () => 0 });
  vi.spyOn(VexHttp.Inst(), 'sendPoint').mockImplementation(() => {});
  // Lets every name pass by calling the view's callback at once, with the view as its owner.
  vi.spyOn(TextShield, 'nameTextShield').mockImplementation((name, owner, create) =>
    Reflect.apply(create, owner, [name]),
  );
  Object.assign(VexGlobal, { SendRoleInfo: () => {} });
  Object.assign(AccountHelp, { crtName: '许听雨', crtSex: 1 });
  createRole.mockClear();
});

function open(names: readonly string[], isInStory = false): CrtRoleNew {
  fillTables({ names: ['id kind text', ...names] });
  CrtRoleNew.create('achi', isInStory);
  return UILayerMng.gInst().gCLayer() as CrtRoleNew;
}

function click(node: { event(type: string): boolean }): void {
  clock.step(400);
  node.event('click');
}

it('proposes names that suit the chosen hero, and creates the role with the last one', () => {
  const { ui } = open(NAMES);
  ui.txt_input.text = '半个名';
  click(ui.btn_name);
  expect([ui.txt_input.text, ui.txt_input.prompt]).toEqual(['', '白大石']);
  click(ui.btn_woman);
  click(ui.btn_name);
  click(ui.btn_create);
  expect(createRole.mock.calls).toEqual([['白小荷', 1000002]]);
});

// With an empty table the name button is hidden, and the empty field makes the view fall back to
// the server's proposal.
it('keeps to the proposal of the server where no names are known', () => {
  const { ui } = open([]);
  expect(ui.btn_name.visible).toBe(false);
  click(ui.btn_create);
  expect(createRole.mock.calls).toEqual([['许听雨', 1000001]]);
});

it('takes no proposal from a finger that still goes on with the story: the button comes later, or to who has chosen', () => {
  const { ui } = open([], true);
  expect(ui.btn_create.visible).toBe(false);
  // The button becomes visible at alpha 0 when the delay ends, so this holds before the fade is
  // over.
  clock.step(2000);
  expect(ui.btn_create.visible).toBe(true);
  const again = open([], true).ui;
  // Only 400 of the 2000 milliseconds have passed here, so it is the choice of a hero that brings
  // the button.
  click(again.btn_woman);
  expect(again.btn_create.visible).toBe(true);
});
