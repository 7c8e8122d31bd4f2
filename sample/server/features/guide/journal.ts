/*
 * Keeps a book of chapters for a player, with their tasks, points and claimed awards. Successful
 * requests and sweeps go through `count`, which advances the tasks of the open chapters and
 * reports those just finished. Claiming a task (3872) adds points to its chapter, and those points
 * unlock the chapter's awards one after the other (3873). The handlers change the objects held by
 * `bookOf` directly, so the filtered lists they work on share one state.
 */
import { AttrId } from '../../../../src/defs/GameEnum';
import type { AchieveChapterVo, MissionVo } from '../../../../src/proto/gen/types';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { onDeed } from '../../kits/events/deeds';
import { advanceMission, isClaimable, newMission } from '../../kits/missions';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { awardTitle } from '../../state/role';
import { journalPoints } from '../../state/standing';

const CLAIMS = [3872, 3873];
const WIN_STAGE = 3742;

/** The journal: what the role has ever done, by chapters. */
export function journal(server: GameServer): void {
  const tasksOf = (chapter: number) =>
    server.idsOf('task').filter((id) => server.number('task', id, 'Chapter') === chapter);

  // True just on the call that finishes the task. Mere progress gives false, and a finished task
  // is not advanced again, so it can't be reported twice.
  const advance = (player: Player, task: MissionVo, command: number): boolean => {
    if (task.finish) return false;
    const goal = { counts: server.row('task', task.id)?.counts, target: server.number('task', task.id, 'degree') };
    return advanceMission(player, task, goal, command) && task.finish === 1;
  };

  const bookOf = perPlayer((player): AchieveChapterVo[] =>
    server.idsOf('chapter').map((id) => {
      const missions = tasksOf(id).map(newMission);
      // A first pass with command 0, before any request is counted, lets `advanceMission` look at
      // a task as soon as the book is made.
      for (const task of missions) advance(player, task, 0);
      return { id, missions, chapterRew: 0, point: 0 };
    }),
  );
  const openChapters = (player: Player) =>
    bookOf(player).filter(({ id }) => server.number('chapter', id, 'lv') <= player.level);
  /** Nobody is asked for what his level keeps closed. */
  const shownTo = (player: Player, chapter: AchieveChapterVo): AchieveChapterVo => {
    // Hides tasks in the answer alone. `count` works on the full list, so a task above the
    // player's level gathers progress before it is shown.
    const missions = chapter.missions.filter(({ id }) => server.number('task', id, 'lv') <= player.level);
    return { ...chapter, missions };
  };
  const categoryOf = ({ id }: AchieveChapterVo) => server.number('chapter', id, 'classification');

  // `chapterRew` is both the number of awards taken and the index of the next. At 1 the second
  // section of `integralreward` is read: the num of its first thing is the points needed, its
  // second thing the award. Past the last section the need is infinite, so nothing more is due.
  const stageOf = ({ id, chapterRew }: AchieveChapterVo) => {
    const [need, award] = parseThings((server.row('chapter', id)?.integralreward ?? '').split(';')[chapterRew] ?? '');
    return { need: need?.num ?? Number.POSITIVE_INFINITY, award };
  };

  const sendRedDots = (player: Player) => {
    const isRed = (chapter: AchieveChapterVo) =>
      chapter.missions.some(isClaimable) || chapter.point >= stageOf(chapter).need;
    const updateIcon = server.idsOf('classification').map((type) => {
      // Counts chapters, not tasks: one with three claimable tasks adds 1 to the icon of its
      // category.
      const waiting = openChapters(player).filter((chapter) => categoryOf(chapter) === type && isRed(chapter));
      return { id: server.number('classification', type, 'sonid'), cnt: waiting.length, leftTime: 0 };
    });
    player.send(1010, { updateIcon });
  };
  server.afterLogin(sendRedDots);

  server.on(3871, (player, { type }) => {
    const chapters = openChapters(player).filter((chapter) => categoryOf(chapter) === type);
    player.send(3871, { type, chapterData: chapters.map((chapter) => shownTo(player, chapter)) });
  });

  server.on(3872, (player, { mid }) => {
    const chapter = openChapters(player).find(({ missions }) => missions.some(({ id }) => id === mid));
    const update = chapter?.missions.find(({ id }) => id === mid);
    if (!chapter || !update || !isClaimable(update)) return;
    update.receive = 1;
    const points = parseThings(server.row('task', mid)?.point ?? '')[0]?.num ?? 0;
    // The chapter's own points open its awards, while the sum over the chapters is kept apart in
    // `journalPoints`.
    chapter.point += points;
    journalPoints(player).sum += points;
    give(player, parseThings(server.row('task', mid)?.reward ?? ''));
    player.send(3872, { type: categoryOf(chapter), cid: chapter.id, update, point: chapter.point });
  });

  server.on(3873, (player, { type, cid }) => {
    const chapter = openChapters(player).find(({ id }) => id === cid);
    const { need, award } = chapter ? stageOf(chapter) : { need: Number.POSITIVE_INFINITY };
    if (!chapter || !award || chapter.point < need) return;
    // Moves on to the next award before giving this one. One request takes one award, even if the
    // points suffice for several; they are compared and never spent.
    chapter.chapterRew++;
    if (award.type === AttrId.Title) awardTitle(player, award.id, true);
    else give(player, [award]);
    player.send(3873, { type, cid, chapterRew: chapter.chapterRew });
  });

  const count = (player: Player, command: number, times = 1): void => {
    const tasks = openChapters(player).flatMap(({ missions }) => missions);
    // `Array.from` runs all the repetitions before `some` looks at the results. Ten sweeps towards
    // a target of 4 finish the task on the fourth, and the other six return false; the task is
    // still listed once.
    const finish = tasks.filter((task) =>
      Array.from({ length: times }, () => advance(player, task, command)).some(Boolean),
    );
    if (finish.length > 0) player.send(3874, { finish });
    if (finish.length > 0 || CLAIMS.includes(command)) sendRedDots(player);
  };
  server.afterSuccess((player, command) => count(player, command));
  // The later chapters ask for more stages than are left to win.
  onDeed(server, (player, deed, times) => {
    // A sweep is counted under the command of a won stage, so tasks that ask for wins move on by
    // the number of sweeps.
    if (deed === 'sweep') count(player, WIN_STAGE, times);
  });
}
