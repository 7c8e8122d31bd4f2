import type { GameServer } from '../../sample/server/core/GameServer';
import { LocalClient } from '../../sample/server/core/LocalClient';
import type { Player } from '../../sample/server/core/Player';
import { itemsOf } from '../../sample/server/state/bag';
import { companyOf } from '../../sample/server/state/heroes';
import { passedStage } from '../../sample/server/state/story';
import { clearedFloor } from '../../sample/server/state/tower';
import { AttrId } from '../../src/defs/GameEnum';

/** A fight is narrow when somebody falls, or less than this share of the health is left. */
const NARROW = 0.5;
const FIRST_ITEM = 3000020;
const FIRST_TASK = 101;
export const COOK = 1000311;
const CAPTAIN = 1000401;
/** Enough to hunt whoever is on the map. */
const ORDERS = 100;
const HOUR = 3_600_000;

/** A new role, and what somebody can do for it. */
export class Role {
  readonly player: Player;
  private readonly client: LocalClient;

  constructor(server: GameServer, name: string) {
    this.client = LocalClient.enter(server, name, name);
    this.player = server.players.get(name)!;
  }

  get power(): number {
    return this.player.get(AttrId.Power);
  }

  /** The rewards of the chapters and of their tasks. */
  claim(): void {
    this.client.send(3745, { id: -1 });
    for (const id of this.player.server.idsOf('chaptertask')) this.client.send(3962, { id });
  }

  /** Sees to his heroes as well as he can. */
  grow(): void {
    this.place();
    this.awaken();
    this.raise();
  }

  /** Those who fight learn in turn, as far as the experience goes. */
  raise(kinds?: readonly number[], most = this.player.level): void {
    const { heroes } = companyOf(this.player);
    const pupils = heroes.filter(({ inMatrix, sysId }) => inMatrix && (kinds?.includes(sysId) ?? true));
    for (let held = -1; held !== this.player.get(AttrId.GeneralExp); ) {
      held = this.player.get(AttrId.GeneralExp);
      const [least] = pupils.filter(({ lv }) => lv < Math.min(most, this.player.level)).sort((a, b) => a.lv - b.lv);
      if (least) this.client.send(1151, { id: least.id });
    }
  }

  /** Higher forms and meridians, as far as the stones go. */
  awaken(): void {
    for (const { id } of companyOf(this.player).heroes) {
      this.client.send(1154, { id });
      this.client.send(1153, { id });
    }
  }

  /** Whether the next stage is passed, and how narrowly. */
  fight(stage: number): { won: boolean; narrow: boolean } {
    this.client.clear();
    // Some stages end in peace.
    this.client.send(4295, {});
    if (passedStage(this.player) !== stage) this.client.send(3742, { id: stage });
    const own = this.client.last(1801)?.tongjiInfo?.gInfo?.att ?? [];
    const sum = (value: (one: (typeof own)[number]) => string) => own.reduce((all, one) => all + Number(value(one)), 0);
    const narrow = sum(({ hp }) => hp) < NARROW * sum(({ maxHp }) => maxHp) || own.some(({ hp }) => Number(hp) <= 0);
    return { won: passedStage(this.player) === stage, narrow };
  }

  /** Up to the floor that can't be won three times. */
  climb(): number {
    for (let tries = 0; tries < 3; tries++) {
      const floor = clearedFloor(this.player);
      this.client.send(3762, {});
      if (clearedFloor(this.player) > floor) tries = -1;
    }
    return clearedFloor(this.player);
  }

  /** The share of the bandits on the map whom he beats. Their leaders come with a gang. */
  hunt(areLeaders: boolean): number {
    // Whoever was beaten before is back by then.
    this.player.server.turnClock(HOUR);
    this.player.set([AttrId.JiangHuLing, ORDERS]);
    this.client.send(1101, {});
    const all = this.client.last(1101)?.jhdzInfo?.enemys ?? [];
    const hunted = all.filter(({ isPersonal }) => isPersonal !== areLeaders);
    const beaten = hunted.filter(({ uid }) => {
      this.client.clear();
      this.client.send(5367, { targetUid: uid });
      return (this.client.last(1801) ?? this.client.last(1807))?.result?.win === 1;
    });
    return beaten.length / hunted.length;
  }

  /** The guide has everybody do this. */
  follow(stage: number): void {
    if (stage === 1003) {
      this.client.send(1203, { item: itemsOf(this.player).find(({ id }) => id === FIRST_ITEM) });
      this.client.send(3962, { id: FIRST_TASK });
    }
    if (stage === 5005) {
      this.recruit(COOK);
      this.place();
    }
    if (stage === 7005) this.recruit(CAPTAIN);
  }

  leave(): void {
    this.client.close();
  }

  /** Free places are taken. */
  private place(): void {
    this.client.send(1171, {});
  }

  private recruit(id: number): void {
    this.client.send(4351, { order: 0, type: 1, quality: 3, num: 1, many: 0 });
    this.client.send(4352, { id });
  }
}
