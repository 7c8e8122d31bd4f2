import { chance } from '../../../sample/art/src/canvas';
import { runCommand } from '../../../sample/server/core/developer';
import type { GC_1801 } from '../../../src/proto/gen/types';
import { goOn } from '../newcomer';
import { Player } from '../Player';
import { World } from '../World';
import { watchGuides } from './guides';
import { watchHolds } from './holds';
import type { Act } from './ideas';
import { watchPurse } from './purse';
import { ASIDE, type Target, targetsOf } from './targets';

export const SECOND = 1000;
/** Nothing changes for so long, whatever is touched. */
export const LOCKED = 20 * SECOND;
/** No fight lasts so long. */
export const ENDLESS = 240 * SECOND;
/** What the place of an act has to come back with: it may be a little late. */
const COMES_WITHIN = 3 * SECOND;
/** The request for a fight of the story, and the fight. */
const STAGE = 3742;
const FIGHT = 1801;
/** Heartbeats and the log of guided touches. */
const BY_ITSELF: readonly number[] = [1015, 4242];
const WAY_OUT = /(btn_(no|yes|center|ok|know|close|back|leave|main|out|black)|btnClose|btnJump|CommonBtn)$/;
/** These layers above the views move without a touch. */
const MOVING_LAYERS = /map|chat/;

/** What somebody plays: "neu" begins with the first story, "achi" has everything. */
export type Who = 'neu' | 'achi';

/** One play of somebody who touches before he reads, from the login on. The same acts give the same play. */
export class RestlessPlay {
  /** The first thing that went wrong. */
  fault = '';
  readonly acts: Act[] = [];
  /** Which stage of the story came next, like "2-3", at each lost fight. */
  readonly defeats: string[] = [];
  private readonly began: number;
  private changed = { to: '', at: 0 };
  private fightBegan = 0;

  private constructor(
    readonly who: Who,
    readonly player: Player,
    private readonly world: World,
  ) {
    this.began = this.now;
  }

  static async begin(who: Who, seed: number, events: readonly string[]): Promise<RestlessPlay> {
    const world = new World();
    world.sample.game.random = chance(seed + 1);
    const play = new RestlessPlay(who, await Player.join(world, who), world);
    const blame = (fault: string) => {
      play.fault ||= fault;
    };
    watchPurse(world, (command) => blame(`request ${command} is paid twice`));
    watchHolds(play.player, blame);
    watchGuides(play.player, blame);
    // The window that tells of a defeat may be gone before anybody looks, or come twice.
    world.sample.game.afterRequest(({ answers }, command) => {
      const fight = command === STAGE ? (answers.get(FIGHT) as Partial<GC_1801> | undefined) : undefined;
      if (fight?.result?.win === 0) play.defeats.push(play.nextStage);
    });
    for (const event of events) runCommand(play.player.server, play.player.role!, event);
    if (events.length > 0) await play.player.run(2 * SECOND);
    return play;
  }

  get now(): number {
    return this.player.client.clock.now;
  }

  /** So long he has played. */
  get minutes(): number {
    return Math.round((this.now - this.began) / 60 / SECOND);
  }

  get place(): string {
    return `level ${this.player.role?.level ?? 0}, ${this.player.view}`;
  }

  private get nextStage(): string {
    const campaign = this.player.use('FuBenHelp')!;
    return campaign.getPassOrderStr(campaign.getBattlePass());
  }

  /** The last chapter's story is told, too. */
  get isStoryOver(): boolean {
    const { server, use } = this.player;
    return use('FuBenHelp')!.getMaxFinishPlot() === server.idsOf('trunk_chapter').at(-1);
  }

  set delay(ms: number) {
    this.world.delay = ms;
  }

  async perform(act: Act): Promise<void> {
    this.acts.push(act);
    await act.does(this);
    await this.player.run(act.rest);
    await this.look();
  }

  end(): Promise<void> {
    return this.player.close();
  }

  targets(): Target[] {
    return targetsOf(this.player.client);
  }

  touch({ x, y }: Pick<Target, 'x' | 'y'>): void {
    const { pointer } = this.player.client;
    pointer.down(x, y);
    pointer.up(x, y);
  }

  /** What is to be touched may come a little later than it did the first time, and elsewhere. */
  async find(wanted: Target): Promise<Target> {
    const distance = ({ x, y }: Target) => Math.hypot(x - wanted.x, y - wanted.y);
    for (const end = this.now + COMES_WITHIN; this.now < end; await this.player.run(100)) {
      const [nearest] = this.targets()
        .filter(({ what }) => what === wanted.what)
        .sort((a, b) => distance(a) - distance(b));
      if (nearest) return nearest;
    }
    return wanted;
  }

  /** On as a newcomer goes; what doesn't answer is left alone for a moment. */
  async goOn(): Promise<void> {
    await goOn(this.player).catch(() => this.player.run(SECOND));
  }

  /** By what closes, leaves and declines, as players do. */
  async goHome(): Promise<void> {
    for (let i = 0; i < 60 && this.player.view !== 'FuncScene'; i++) {
      const ways = this.targets().filter(({ what }) => WAY_OUT.test(what));
      this.touch((i % 3 ? ways.at(-1) : ways[0]) ?? ASIDE);
      await this.player.run(700);
    }
  }

  private async look(): Promise<void> {
    const { player } = this;
    if (player.errors[0]) this.fault ||= player.errors[0].split('\n', 3).join(' ');
    if (player.view.startsWith('Login')) await player.loginAgain();
    const isFighting = player.use('SceneMng')!.gInst().isInBattle() && !/Result|Tongji/.test(player.view);
    if (!isFighting) this.fightBegan = this.now;
    if (this.now - this.fightBegan > ENDLESS) this.fault ||= 'a fight stands still';
    const stands = !isFighting && this.state() === this.changed.to;
    if (stands && this.now - this.changed.at <= LOCKED) return;
    if (stands && (await this.isLocked())) this.fault ||= `${player.view} is locked`;
    this.changed = { to: this.state(), at: this.now };
  }

  /** What touches change: views, requests, and what lies above the views. */
  private state(): string {
    const { view, sent, client } = this.player;
    const layers = client.stage.children[0]?.children ?? [];
    const above = layers.map(({ name, children }) => (MOVING_LAYERS.test(name) ? '' : children.length));
    return [view, sent.filter(({ command }) => !BY_ITSELF.includes(command)).length, ...above].join();
  }

  /** Touches all there is. */
  private async isLocked(): Promise<boolean> {
    this.delay = 0;
    const middle = { what: 'the middle', x: 450, y: 800 };
    for (const target of [...this.targets(), ASIDE, middle, ...this.targets(), ASIDE]) {
      this.touch(target);
      await this.player.run(SECOND);
      if (this.state() !== this.changed.to) return false;
    }
    return true;
  }
}
