/*
 * Opens the windows of both seasons two seconds before a phase ends, keeps them open over the end,
 * and opens them again in the next phase. The season's times are moved in the client's own data,
 * so no day has to pass. A window passes if it comes to the front and nothing has been thrown by
 * the end.
 */
import { afterEach, expect, test } from 'vitest';
import { SysId } from '../../src/defs/SysId';
import { Player } from './Player';

const DAY = 86_400;
const LONG = 20 * DAY;
const SOON = 2;
const RANKS = 'SaijiRankSys';
/** Where the ways of the hubs lead. */
const WAYS = {
  1: { hub: SysId.SAIJI_1, pages: [10059, 10063, 10240, 10241, 10242, 10243, 10244, 10245] },
  2: { hub: SysId.SAIJI_2, pages: [10253, 10246, 10252, 10247, 10248, 10249, 10250, 10251, 10241] },
};
/** The season around the moment at which a phase ends: what follows, and the tabs of the rankings before and after. */
const TURNS = [
  { time: 'startTime', phases: ['coming', 'main'], tabs: [3, 3] },
  { time: 'endTime', phases: ['main', 'extension'], tabs: [3, 1] },
  { time: 'extEndTime', phases: ['extension', 'over'], tabs: [1, 1] },
] as const;

let player: Player;
afterEach(() => player.close());

const tabs = () => ['排行', '战令', '特权'].filter((text) => player.texts().includes(text)).length;

/** The phase ends while the next window is open. */
function turnSoon(time: (typeof TURNS)[number]['time']): void {
  const now = player.server.seconds();
  // Counts back from the wanted moment to the start. For `endTime` the start is now + 2 - LONG, so
  // the end falls at now + 2 and the extension ends LONG after that.
  const start = now + SOON - { startTime: 0, endTime: LONG, extEndTime: 2 * LONG }[time];
  const times = { startTime: start, endTime: start + LONG, extEndTime: start + 2 * LONG };
  Object.assign(player.use('PBsaiji')!.seasonInfo!, times);
}

async function open(system: number): Promise<void> {
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await player.run(500);
}

function close(): void {
  player.use('UILayerMng')!.gInst().gCLayer()?.close();
}

test.each([1, 2] as const)(
  'season %i: all windows open just before and after a phase ends, and outlast its end',
  async (season) => {
    player = await Player.enter('achi');
    player.client.VexGlobal.sendMsg(1, { gmStr: `season ${season} day 8` });
    await player.run(6000);
    const { hub, pages } = WAYS[season];
    const home = player.view;
    for (const { time, phases, tabs: shown } of TURNS) {
      for (const page of [hub, ...pages]) {
        // Set anew for each page, since the page before has already run past its end.
        turnSoon(time);
        for (const [index, phase] of phases.entries()) {
          expect(player.use('PBsaiji')!.season.phase).toBe(phase);
          await open(page);
          const where = `${page} ${phase}`;
          // The page and the phase stand in both arrays only so that a failure names them.
          expect([where, player.view]).not.toEqual([where, home]);
          if (player.view === RANKS) expect([where, tabs()]).toEqual([where, shown[index]]);
          // With the 500 ms spent in `open` this makes the two seconds of `SOON`, so the first
          // window is still open when the phase ends.
          await player.run(1500);
          close();
          await player.run(500);
        }
      }
    }
    expect(player.errors).toEqual([]);
  },
);
