/*
 * Drives a simulated player through campaign stories and checks what survives an interruption: a
 * rest, a late fight, a reload and a log-out. The first three tests set the client's own progress
 * record before opening the campaign, so that a story is waiting at STAGE. They then advance line
 * by line, touching btn_continue whenever it shows, until the moment of interest appears. What was
 * reached before the interruption is noted first and compared afterwards. Most tests finish by
 * checking that the client has collected no errors.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { SysId } from '../../src/defs/SysId';
import { fightFromElsewhere } from './fightFromElsewhere';
import { Player } from './Player';
import { World } from './World';

/** The last stage with a story after it; nothing of its stories has been seen. */
const STAGE = 8005;
const SEEN = 0;
/**
 * Value of pass at which play stops for the reload, with the companion still to come.
 */
const BRINGS_COMPANION = 1003;
/** A slot of the campaign, told in the main city. */
const IN_CITY = '80012_-1';

test('who leaves a long story where it offers a rest finds it going on there', async () => {
  const player = await Player.enter('achi');
  await player.run(1000);
  const progress = player.use('PBfuben')!.msg_GC_3741!;
  progress.plotId = SEEN;
  // At 8004 the stage 8005 is the next one to pass, so its story is still to be told.
  progress.pass = STAGE - 1;
  runCommand(player.server, player.role!, `stage ${STAGE}`);
  await player.run(500);

  const { UIOpen } = player.client;
  UIOpen.FuBenShow!();
  const isAsked = () => player.texts(player.client.stage).some((text) => text.includes('歇一歇，还是接着走'));
  // The limit of 40 keeps a story that never asks from looping forever.
  for (let lines = 0; lines < 40 && !isAsked(); lines++) {
    await player.run(1000);
    if (player.shows('btn_continue')) await player.touch('btn_continue');
  }
  // Noted while the question is still open, before the answer can move plotId.
  const reached = progress.plotId;
  await player.touch('btn_no');
  await player.run(1000);
  expect(player.use('UILayerMng')!.gInst().checkExist('FuBen')).toBe(false);

  player.use('UILayerMng')!.gInst().removeAll();
  UIOpen.FuBenShow!();
  await player.see('btn_continue');
  // Going on may start at the same line or a later one; a smaller plotId would mean that lines are
  // told again.
  expect(progress.plotId).toBeGreaterThanOrEqual(reached);
  expect(player.errors).toEqual([]);
  await player.close();
});

test('the people of a story stay beside the enemy until the fight begins', async () => {
  const player = await Player.enter('achi');
  await player.run(1000);
  const campaign = player.use('PBfuben')!;
  Object.assign(campaign.msg_GC_3741!, { pass: STAGE - 1, plotId: SEEN });
  campaign.passChap = 8;
  player.client.UIOpen.FuBenShow!();
  for (let lines = 0; lines < 20 && !player.shows('btn_enemy'); lines++) {
    await player.run(1000);
    if (player.shows('btn_continue')) await player.touch('btn_continue');
  }
  // The keys are sorted before the comparison because a Map yields them in order of insertion.
  const people = player.use('StoryMng')!.gInst().GetDictNpc();
  // The one who has spoken is the enemy now.
  expect([...people.keys()].sort()).toEqual(['9003', '9010', '9011', 'player']);

  // A guide may lead away after the fight, and the player come back by another way: nobody is fought twice.
  campaign.msg_GC_3741!.pass = STAGE;
  // The enemy appeared while pass was 8004. Now it is 8005, and the touch has to lead to more
  // talk.
  await player.touch('btn_enemy');
  await player.see('btn_continue');
  await player.close();
});

test('a fight that comes late from elsewhere interrupts a story, which then goes on where it was', async () => {
  const player = await Player.enter('achi');
  await player.run(1000);
  const campaign = player.use('PBfuben')!;
  Object.assign(campaign.msg_GC_3741!, { pass: STAGE - 1, plotId: SEEN });
  Object.assign(campaign, { passChap: 8, passSuc: false });
  player.client.UIOpen.FuBenShow!();
  await player.see('btn_continue');
  // The second of two lines that share a box, in full.
  for (let touches = 0; touches < 6; touches++) await player.touch('btn_continue');
  // Two lines share the box, so both are compared. A function reads them anew after the fight.
  const said = () => player.texts().slice(0, 2);
  const reached = said();
  await fightFromElsewhere(player);
  await player.touch('btn_continue');
  expect(said()).toEqual(reached);
  for (let lines = 0; lines < 20 && !player.shows('btn_enemy'); lines++) {
    await player.run(1000);
    if (player.shows('btn_continue')) await player.touch('btn_continue');
  }
  // Checked together, so that a missing enemy button is reported along with the errors that may
  // explain it.
  expect([player.shows('btn_enemy'), player.errors]).toEqual([true, []]);
  await player.close();
});

test('who loads the page anew before the fight that brings a companion still meets him, and the story goes on', async () => {
  const player = await Player.enter('neu');
  // Read anew on each call, with 0 standing in until the progress message is there.
  const pass = () => player.use('PBfuben')!.msg_GC_3741?.pass ?? 0;
  await player.play({ until: () => pass() === BRINGS_COMPANION });
  await player.loginAgain();
  // The order matters: first the window that presents the companion, then the talk that follows.
  await player.play({ until: () => player.view === 'GeneralGetTip' });
  await player.play({ until: () => player.view === 'Talk' });
  expect(player.errors).toEqual([]);
  await player.close();
});

test.each<[what: string, account: string, begin: (player: Player) => unknown]>([
  [
    'a story',
    'achi',
    ({ use }) => {
      const stories = use('StoryMng')!.gInst();
      // The story has to be stored before playByOtherFunc is told to play.
      stories.saveStoryData(use('StoryGroupHelp')!.getStoryData(IN_CITY, SysId.FUBEN, true, true));
      stories.playByOtherFunc(-1);
    },
  ],
  ['the introduction', 'neu', (player) => player.touch('btn_create')],
])('%s in the city ends with a log-out: nobody else hears the rest', async (_, account, begin) => {
  // Only the account that begins with btn_create gets the flag for a new role.
  const player = await Player.join(new World(), account, { USE_NEW_CRTROLE: account === 'neu' });
  await player.run(1000);
  await begin(player);
  await player.see('btn_continue');
  // Logs out while a line is on the screen, so there is a rest that could still be told.
  player.client.VexGlobal.LoginOutClearData();
  await player.run(1000);
  expect([player.shows('btn_continue'), player.errors]).toEqual([false, []]);
  await player.close();
});
