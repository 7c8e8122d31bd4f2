/** Goes through the whole game without a browser, and tells the paths of all files that the client asks for. */

import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { LocalGame } from '../../sample/LocalGame';
import { buttonsIn } from '../../sample/onScreen';
import { argumentsOf } from '../../sample/openerArguments';
import { storyFields } from '../../sample/server/features/story/storyPlaces';
import { FIELDS } from '../../sample/server/kits/battle/battlefields';
import { PBrole } from '../../src/core/data/PBrole';
import { findOpener, type Openers, UIOpen } from '../../src/core/data/registry/openers';
import { TableMng } from '../../src/core/data/TableMng';
import { NetSocket } from '../../src/core/net/NetSocket';
import { SysId } from '../../src/defs/SysId';
import { loader, type Node, stage } from '../../src/engine';
import '../../src/features';
import { BattleResLoader } from '../../src/features/battle/BattleResLoader';
import { FightRecord } from '../../src/features/battle/fight/FightRecord';
import { fetchGround } from '../../src/features/story/campaign/stage/grounds';
import { StoryMng } from '../../src/features/story/scenes/StoryMng';
import { storyKinds } from '../../src/features/story/scenes/storyKinds';
import { getStoryTBName } from '../../src/features/story/scenes/storyTables';
import '../../src/gfx';
import '../../src/login';
import { events } from '../../src/kits/events/event';
import { RoleHelp } from '../../src/state/role/RoleHelp';
import { XiakeHelp } from '../../src/ui/heroes/XiakeHelp';
import '../../src/framework/openers';
import { SysOpenMng } from '../../src/framework/SysOpenMng';
import { UIHelp } from '../../src/framework/UIHelp';
import { UILayerMng } from '../../src/framework/UILayerMng';
import '../../src/ui/prompts';
import '../../src/ui/widgets';
import { LEADS_OUT } from './leadsOut';
import { progress } from './progress';
import { showFight } from './showFight';

/** From the highest to the lowest screen of a width of 900. */
const SCREENS = [2250, 2080, 1920, 1760, 1600];
const MOMENT = 32;
const LOOK = 200;
/** The pages of events come after their windows. */
const PAGE = 1000;
const MOST_TOUCHES = 16;
const SEASONS = [1, 2];
/** Line-ups to fight with, and how long one looks on. */
const ENEMIES = [308003, 20001, 20012, 308001];
const FIGHT = 25_000;
/** What looks different from hour to hour: the testers' command that turns its clock, and the window. */
const HOURS = {
  tournament: 'TheOneShow',
  master: 'DaoJianWarShow',
  race: 'FlyRaceShow',
  journey: 'TravelShow',
} as const;

/** What the own figure does in small games and other places where the tour only looks in. */
const OWN_MOVES = 'pkwave pkjump pkdead rest fly1 stab1 stab2 stab3 jieyidwbcz jieyijj1 jieyijj2'.split(' ');
const PLAYERS: readonly number[] = [RoleHelp.manId, RoleHelp.womanId];

type Step = () => Promise<void>;

const nothing = (): void => undefined;
/** What the client writes to the console is of no use here, and the paths go to the standard output. */
const tellOperator = (line: string): void => void process.stderr.write(`${line}\n`);

class Tour {
  private readonly touched = new Set<string>();

  constructor(private readonly game: LocalGame) {}

  async go(): Promise<void> {
    const steps = this.steps();
    const passed = progress('Looking at windows, fights and stories', steps.length, tellOperator);
    for (const step of steps) {
      await step();
      passed();
    }
  }

  private steps(): Step[] {
    const pages = [...events.values()].flatMap(({ name, pages }) =>
      pages.map(
        ({ id }) =>
          () =>
            this.look(() => findOpener(`${name}Ask`)?.(id), PAGE),
      ),
    );
    const openers = Object.keys(UIOpen).filter((name) => !LEADS_OUT.test(name));
    return [
      ...ENEMIES.map((enemy) => () => this.look(() => this.fight(enemy), FIGHT)),
      () => this.begin(),
      // Before anything was touched they show other things than later.
      ...pages,
      ...SEASONS.flatMap((season) => [
        () => this.turn(`season ${season} day 7`),
        ...systems().map((id) => () => this.look(() => SysOpenMng.gInst().OpenSys(id))),
      ]),
      ...openers.map((name) => () => this.look(() => open(name))),
      ...pages,
      ...Object.entries(HOURS).flatMap(([command, name]) =>
        choicesOf(command).flatMap((hour) => [
          () => this.turn(`${command} ${hour}`),
          () => this.look(() => open(name)),
        ]),
      ),
      () => this.readStories(),
    ];
  }

  private async begin(): Promise<void> {
    for (const skill of TableMng.getTB('skillsys').aIds) BattleResLoader.gInst().loadPre(Number(skill));
    // The server says where a fight stands.
    const fields = [...Object.values(FIELDS), ...storyFields(this.game.world.game)];
    loader.load(fields.map((field) => FightRecord.ofPlace(field).mapPicture));
    for (const { name } of events.values()) this.tell(`event ${name} day 1`);
  }

  /** Turns the world's clock. */
  private turn(command: string): Promise<void> {
    this.tell(command);
    return this.settle();
  }

  /** What the stories show to men and women. */
  private async readStories(): Promise<void> {
    const stories = StoryMng.gInst();
    const role = PBrole.rBInfo!;
    for (const hero of PLAYERS) {
      role.xiakeId = hero;
      for (const system of [SysId.FUBEN, SysId.ZHANYI_FUBEN]) {
        stories.funcIDForTb = system;
        const table = getStoryTBName(system);
        for (const id of TableMng.getTB(table).aIds) playRow(table, id);
        await this.settle();
      }
    }
    const grounds = TableMng.getTB('trunk_map').aIds.map((id) => TableMng.v_s('trunk_map', id, 'chapter_id'));
    for (const ground of new Set(grounds)) fetchGround(ground);
    await this.settle();
  }

  /** Code that a window fetches comes in the disk's time, not in the game's; imports are answered in their order. */
  private async settle(ms?: number): Promise<void> {
    await import('./leadsOut');
    await this.game.settle(ms);
  }

  private tell(command: string): void {
    NetSocket.sendMsg(1, { gmStr: command });
  }

  private fight(lineUp: number): void {
    const player = [...this.game.world.game.players.values()].find(({ connection }) => connection);
    if (player) showFight(player, lineUp);
  }

  /** Opens something, sees it on all screens, and touches its buttons. */
  private async look(open: () => void, time = LOOK): Promise<void> {
    try {
      open();
      await this.settle(time);
      const view = UILayerMng.gInst().gCLayer()?.scene;
      if (view) {
        for (const height of SCREENS) {
          stage.fit(stage.designWidth, height);
          await this.settle(MOMENT);
        }
        await this.touch(view);
      }
    } catch {
      // It isn't open, or has nothing to show.
    }
    await this.game.goHome();
  }

  /** One button of each kind: the rows of a list have the same. */
  private async touch(view: Node): Promise<void> {
    const kindOf = ({ parent, name }: Node) => `${view.constructor.name} ${parent?.constructor.name} ${name}`;
    for (let touches = 0; touches < MOST_TOUCHES && !view.destroyed; touches++) {
      const button = buttonsIn(view).find((node) => node.name !== 'btn_close' && !this.touched.has(kindOf(node)));
      if (!button) return;
      this.touched.add(kindOf(button));
      UIHelp.lastClick = 0;
      button.event('click');
      await this.settle(LOOK);
    }
  }
}

const systems = (): number[] =>
  (['open', 'openchild'] as const).flatMap((table) => TableMng.getTB(table).aIds.map(Number));

function playRow(table: string, id: string): void {
  const Kind = storyKinds.get(TableMng.v_n(table, id, 'type'));
  if (!Kind) return;
  const event = new Kind();
  event.init(id, table);
  event.preloadRes();
  try {
    event.awake();
  } catch {
    // It needs the people of its story.
  }
  event.dispose();
}

function open(name: string): void {
  findOpener(name)?.(...(argumentsOf()[name as keyof Openers] ?? []));
}

/** What the testers' console offers for a command: "名,command,20|30_label". */
function choicesOf(command: string): string[] {
  const entries = TableMng.getTB('gmcmd').aIds.flatMap((id) => TableMng.v_s('gmcmd', id, 'attr').split(';'));
  const [, , choices = ''] = entries.map((entry) => entry.split(',')).find(([, name]) => name === command) ?? [];
  return choices.split('|').map((choice) => choice.split('_')[0] ?? '');
}

/** Some windows fetch their code when they are opened; the game's time doesn't wait for the disk. */
async function readAllCode(): Promise<void> {
  const folder = join(import.meta.dirname, '../../src/features');
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  for (const file of files) if (/(?<!\.test|testing)\.ts$/.test(file)) await import(join(folder, file));
}

/** Those who ride over a map turn to all sides. */
const onMap = (body: number): string => `${body}02`;

/** Where the own figure stands, other players see theirs: men and women in all their clothes. */
function forAllPlayers(path: string): string[] {
  const own = String(XiakeHelp.getRoleModelID());
  if (!path.includes(own)) return [path];
  const clothes = TableMng.getTB('pifu').aIds.filter((id) => PLAYERS.includes(TableMng.v_n('pifu', id, 'gid')));
  return clothes.map((id) => path.replace(own, TableMng.v_s('pifu', id, 'pifzsid')));
}

// The client writes much to the console.
const tell = process.stdout.write.bind(process.stdout);
Object.assign(console, { log: nothing, warn: nothing, error: nothing });
await readAllCode();
const game = await LocalGame.enter();
await new Tour(game).go();
const body = XiakeHelp.getRoleModelID();
const moves = [...OWN_MOVES.map((move) => `${move}/${body}`), `run/${onMap(body)}`];
const moving = moves.flatMap((move) => ['cfg', 'png'].map((kind) => `resself/model/role/${move}.${kind}`));
tell([...game.asked, ...moving].flatMap(forAllPlayers).join('\n'), () => process.exit());
