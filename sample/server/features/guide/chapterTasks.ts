/*
 * Leads the player through the chapters, one at a time. Missions advance after successful
 * requests; finished ones and the box of the chapter are claimed separately, and each claim asks
 * goOn whether the next chapter can open. If the level is too low, the chapter waits in `locked`
 * until a check after a later request finds the level reached. The state is one object for each
 * player, changed in place.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { GC_3961, MissionVo } from '../../../../src/proto/gen/types';
import { sendDot } from '../../core/dots';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { advanceTask, firstTasks, isClaimable, newTasks } from '../../kits/missions';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { post } from '../../state/people/mail';
import { leadToClaim } from './guide';

/** How a claim in a chapter ends. */
const DONE = 1;
const NEXT_CHAPTER = 2;
const NO_MORE = 3;
const LOCKED = 5;
/** In place of a chapter that waits: there is none. */
const NOT_OFFERED = 1;

/**
 * `chapter` and `locked` are not both set: while one chapter waits, none is open.
 */
interface Tasks {
  /** 0 after the last one, and while the next one is locked. */
  chapter: number;
  /** The chapter that waits for a level, or 0. */
  locked: number;
  missions: MissionVo[];
  /**
   * 1 once the reward of the whole chapter was claimed.
   */
  box: number;
}

/** The missions of the chapters. */
export function chapterTasks(server: GameServer): void {
  const things = (table: string, id: number, column: string) => parseThings(server.row(table, id)?.[column] ?? '');

  const missionsOf = (player: Player, chapter: number) =>
    newTasks(
      player,
      'chaptertask',
      server.idsOf('chaptertask').filter((id) => server.number('chaptertask', id, 'chapter') === chapter),
    );

  const tasksOf = perPlayer((player): Tasks => {
    const missions = firstTasks(player, 'chaptertask', missionsOf(player, 1), 3);
    return { chapter: 1, locked: 0, missions, box: 0 };
  });

  const showDot = (player: Player) => {
    const { chapter, missions, box } = tasksOf(player);
    // Without a chapter the list is empty and `every` is true, so the chapter has to be checked as
    // well.
    const boxWaits = chapter > 0 && box === 0 && missions.every(({ finish }) => finish === 1);
    sendDot(player, SysId.TASK_CHAPTER, missions.filter(isClaimable).length + Number(boxWaits));
  };

  const chapterOf = (player: Player): GC_3961 => {
    const { missions, box, chapter, locked } = tasksOf(player);
    // 0 while a chapter is open, else the number of the waiting one, or 1 after the last.
    return { missions, box, mg: chapter, toUnLock: chapter || locked ? locked : NOT_OFFERED };
  };

  const openChapter = (player: Player, chapter: number) => {
    const opened = { chapter, locked: 0, missions: chapter ? missionsOf(player, chapter) : [], box: 0 };
    // Writes into the existing object, because callers such as goOn still hold it.
    Object.assign(tasksOf(player), opened);
    // A task that asks for a letter brings one.
    for (const { id } of opened.missions) {
      const letter = server.number('chaptertask', id, 'letter');
      if (letter) post(player, letter, [], things('mail', letter, 'items'));
    }
  };

  /** After the last claim of a chapter the next one begins, if the role is ready for it. */
  const goOn = (player: Player) => {
    const state = tasksOf(player);
    // Box and missions can be claimed in either order; whichever comes last gets past this line.
    if (state.box === 0 || state.missions.some(({ receive }) => receive === 0)) return { state: DONE };
    const next = state.chapter + 1;
    const isLocked = server.number('chapterreward', next, 'lv') > player.level;
    const exists = server.row('chapterreward', next) !== undefined;
    // Chapter 0 clears missions and box, both when the chapters are over and when the next one is
    // locked.
    openChapter(player, exists && !isLocked ? next : 0);
    if (!exists) return { state: NO_MORE };
    if (!isLocked) return { state: NEXT_CHAPTER, chapterData: chapterOf(player) };
    // Has to follow openChapter, which sets it to 0.
    state.locked = next;
    return { state: LOCKED, toUnLock: next };
  };

  server.atLogin((player) => ({ chapterData: chapterOf(player) }));
  server.afterLogin(showDot);

  server.on(3962, (player, { id }) => {
    const update = tasksOf(player).missions.find((mission) => mission.id === id);
    if (!update || !isClaimable(update)) return;
    // Set before goOn, which looks for unclaimed missions. `update` still holds this mission if
    // goOn replaces the list.
    update.receive = 1;
    give(player, things('chaptertask', id, 'reward'));
    player.send(3962, { update, ...goOn(player) });
  });

  server.on(3963, (player) => {
    const state = tasksOf(player);
    // The missions must be finished, but needn't be claimed yet.
    if (!state.chapter || state.box || state.missions.some(({ finish }) => finish === 0)) return;
    state.box = 1;
    give(player, things('chapterreward', state.chapter, 'reward'));
    player.send(3963, { box: 1, ...goOn(player) });
  });

  server.afterRequest((player, command) => {
    const { locked } = tasksOf(player);
    // Asked after every request, whatever raised the level. Opening clears `locked`, so the client
    // is told once.
    if (locked && server.number('chapterreward', locked, 'lv') <= player.level) {
      openChapter(player, locked);
      player.send(3804, { chapterData: chapterOf(player) });
    }
    if (command === 3962 || command === 3963) showDot(player);
  });

  server.afterSuccess((player, command) => {
    // The filter also does the work: advanceTask is called for each mission, and those it reports
    // go to the client.
    const update = tasksOf(player).missions.filter((mission) => advanceTask(player, 'chaptertask', mission, command));
    if (update.length === 0) return;
    player.send(3964, { update });
    if (update.some(isClaimable)) leadToClaim(player);
    showDot(player);
  });
}
