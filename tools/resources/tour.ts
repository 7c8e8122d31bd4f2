/** Goes through the whole game without a browser, and tells the paths of all files that the client asks for. */

import { FIELDS } from '../../sample/server/battlefields';
import { fight, ownSide } from '../../sample/server/fight';
import { measuredEnemies } from '../../sample/server/strength';
import { PBrole } from '../../src/core/data/PBrole';
import { UIOpen } from '../../src/core/data/registry/openers';
import { TableMng } from '../../src/core/data/TableMng';
import { NetSocket } from '../../src/core/net/NetSocket';
import { type Node, stage } from '../../src/engine';
import '../../src/features';
import '../../src/gfx';
import '../../src/login';
import { events } from '../../src/ui/events/event';
import '../../src/ui/framework/openers';
import { SceneMng } from '../../src/ui/framework/SceneMng';
import { SysOpenMng } from '../../src/ui/framework/SysOpenMng';
import { UIHelp } from '../../src/ui/framework/UIHelp';
import { UILayerMng } from '../../src/ui/framework/UILayerMng';
import '../../src/ui/prompts';
import '../../src/ui/widgets';
import { LocalGame } from '../../sample/LocalGame';

/** The highest and the lowest screen of a width of 900. */
const SCREENS = [2250, 1600];
const MOMENT = 32;
const LOOK = 200;
const MOST_TOUCHES = 16;
/** They end the session or lead out of the game. */
const OUT = /^(LoginOut|LoginShow|ForceRef|ReConnect|QuitGame|appCallBack)/;
const SEASONS = [1, 2];
/** Line-ups to fight with, and how long one looks on. */
const ENEMIES = [308003, 20001, 20012, 308001];
const FIGHT = 25_000;

const nothing = (): void => undefined;

class Tour {
  private readonly role = PBrole.rBInfo?.rid;
  private readonly touched = new Set<string>();

  constructor(private readonly game: LocalGame) {}

  async go(): Promise<void> {
    for (const enemy of ENEMIES) await this.look(() => this.fight(enemy), FIGHT);
    for (const { name } of events.values()) this.tell(`event ${name} day 1`);
    for (const season of SEASONS) {
      this.tell(`season ${season} day 7`);
      await this.game.settle();
      for (const id of systems()) await this.look(() => SysOpenMng.gInst().OpenSys(id));
    }
    const openers = UIOpen as Record<string, ((page?: number) => void) | undefined>;
    for (const name of Object.keys(openers)) if (!OUT.test(name)) await this.look(() => openers[name]?.());
    for (const { name, pages } of events.values())
      for (const { id } of pages) await this.look(() => openers[`${name}Ask`]?.(id));
  }

  private tell(command: string): void {
    NetSocket.sendMsg(1, { gmStr: command });
  }

  private fight(lineUp: number): void {
    const server = this.game.world.game;
    const player = [...server.players.values()].find(({ connection }) => connection);
    if (!player) return;
    const own = ownSide(player);
    const rules = { warType: 100, stage: 0, rewards: [], map: FIELDS.meadow };
    player.send(1801, fight(player, own, measuredEnemies(server, lineUp, own), rules).record);
  }

  /** Opens something, sees it on all screens, and touches its buttons. Some need to be told what to show. */
  private async look(open: () => void, time = LOOK): Promise<void> {
    try {
      open();
      await this.game.settle(time);
      const view = UILayerMng.gInst().gCLayer()?.scene;
      if (view) {
        for (const height of SCREENS) {
          stage.fit(stage.designWidth, height);
          await this.game.settle(MOMENT);
        }
        await this.touch(view);
      }
    } catch {
      // It isn't open, or has nothing to show.
    }
    await this.goHome();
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
      await this.game.settle(LOOK);
    }
  }

  private async goHome(): Promise<void> {
    const scenes = SceneMng.gInst();
    UILayerMng.gInst().removeAll();
    if (PBrole.rBInfo?.rid !== this.role) await this.game.login();
    if (!scenes.activityScene) SceneMng.OpenFuncScene();
    else if (scenes.activityScene.configureName !== 'FuncScene') scenes.RemoveActive();
  }
}

const systems = (): number[] =>
  (['open', 'openchild'] as const).flatMap((table) => TableMng.getTB(table).aIds.map(Number));

function buttonsIn(node: Node): Node[] {
  if (!node.visible) return [];
  return [...(node.hasListener('click') ? [node] : []), ...node.children.flatMap(buttonsIn)];
}

// The client writes much to the console.
const tell = process.stdout.write.bind(process.stdout);
Object.assign(console, { log: nothing, warn: nothing, error: nothing });
const game = await LocalGame.enter();
await new Tour(game).go();
tell([...game.asked].join('\n'), () => process.exit());
