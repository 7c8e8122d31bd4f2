import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { wideText, writeWideTexts } from '../../tools/wideTexts';
import { Player } from './Player';
import { textFaults } from './textFaults';
import { World } from './World';

/** They end the session or lead out of the game; the last one opens when the server has answered, never before. */
const OUT = /^(LoginOut|LoginShow|ForceRef|ReConnect|QuitGame|appCallBack|BangHuiYunBiaoShow)/;
const HERO = 1000101;
/** What openers are given that can't do without. */
const GIVEN: Readonly<Record<string, readonly unknown[]>> = {
  BaoKuSysShow: [100],
  BuildManorShow: [4],
  ConfirmCheckShow: [1, '去吗？', {}, () => undefined],
  ConfirmShow: ['去吗？'],
  CreateRoleShow: ['guest'],
  GeneralGetTipShow: [{ kind: HERO, isFirst: true }],
  GeneralTipShow: [HERO],
  JianWenLuTaskTipShow: [1],
  JianWenLuTypeShow: [1, 1],
  LvUpShow: [67],
  PrivacyShow: [1],
  QiYuTalkShow: [1, 1],
  QiYuTeamShow: [1],
  SaijiChanyeInfoShow: [102],
  SaijiChanyeLevyShow: [102],
  ShenBingTipShow: [1],
  ShopBuyPopShow: [{ protos: [3325], goodsStr: '111_3000020_1', priceStr: '101_0_1', limitNum: 0, buyNum: 0 }, () => 0],
  SysOpenTipShow: [[52]],
  TalkShow: [[{ talkName: '掌灯人', content: '夜里路滑。' }]],
  TaskChapterOpenShow: [1],
  ToolsBoxByStrings: ['111_3000020_1'],
  TravelGameMainShow: [1],
  XianShiLiBaoShow: [1],
};

let own: string;
beforeAll(async () => {
  own = mkdtempSync(join(tmpdir(), 'wide-'));
  await writeWideTexts(own);
});
afterAll(() => rmSync(own, { recursive: true }));

async function withWideTexts(settings = {}): Promise<Player> {
  return Player.join(new World(own), 'achi', { LOAD_LANG_FILE: 'pack.json', ...settings });
}

function faultsOf({ client: { stage } }: Player): string[] {
  return textFaults(stage, { x: 0, y: 0, width: stage.width, height: stage.height });
}

it('the login view has room for texts twice as wide as the Chinese ones', async () => {
  const player = await withWideTexts({ REQUEST_SL_BY_BG: false, USERAGREE_NONEED: false });
  await player.touch('btn_ok');
  await player.see('btn_login');
  expect([player.view, faultsOf(player)]).toEqual(['Login', []]);
  await player.close();
});

it('every window has room for texts twice as wide as the Chinese ones', async () => {
  const player = await withWideTexts();
  const { UIOpen, stage } = player.client;
  const views = player.use('UILayerMng')!.gInst();
  const seen = new Set<string>();
  const faults: string[] = [];
  await player.run(2000);
  faults.push(...faultsOf(player).map((fault) => `main view: ${fault}`));
  for (const [name, open] of Object.entries(UIOpen)) {
    if (OUT.test(name)) continue;
    views.removeAll();
    try {
      (open as (...given: readonly unknown[]) => void)(...(GIVEN[name] ?? []));
    } catch {
      // It has nothing to show.
    }
    await player.run(1000);
    const view = views.gCLayer();
    if (!view?.scene || seen.has(view.uiName)) continue;
    seen.add(view.uiName);
    faults.push(
      ...textFaults(view.scene, { x: 0, y: 0, width: stage.width, height: stage.height }).map(
        (fault) => `${name}: ${fault}`,
      ),
    );
  }
  expect(seen.size).toBeGreaterThan(200);
  expect(faults).toEqual([]);
  await player.close();
});

it('another region in the settings shows the whole screen in its own texts', async () => {
  const player = await withWideTexts({ PLAT_FANTI: true, PLAT_FANTI_LGG_SEL: true });
  const words = () => player.texts(player.client.stage);
  const heroes = wideText('侠客');
  await player.run(2000);
  expect(words()).toContain(heroes);
  player.client.VexGlobal.sendMsg(1007, { k: 3, v: 3 });
  await player.run(3000);
  expect(words()).toContain('侠客');
  expect(words()).not.toContain(heroes);
  expect(player.errors).toEqual([]);
  await player.close();
});
