/*
 * Keeps the score of a fight that runs in half-hour rounds, tells those who watch what goes on,
 * and pays by letter at the end. A round is made by the first call that needs it, through
 * `current`, which also books its end; so even reading a score or a time can begin one. Players
 * and travellers share one score map, from which personal and guild ranks are worked out anew.
 * Visitors outlive a round, scores do not.
 */
import type { Fields } from '../../../../../src/proto';
import type { BossPlayerModel, BossRankInfo } from '../../../../../src/proto/gen/types';
import { atEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { rankPrize } from '../../../kits/rankPrize';
import { guildOf, guildsOf } from '../../../state/people/guilds';
import { post } from '../../../state/people/mail';
import { type Person, personOf, personOfPlayer } from '../../../state/people/people';
import { strengthOf, travellersOf } from '../../../state/people/travellers';

const LASTS = 1800;
const BARRAGES = 2;
/** Letters with the prizes of a round. */
const OWN_LETTER = 23;
const GUILD_LETTER = 24;
const STRIKERS = 9;
/** Somebody strikes at the boss every few seconds. */
const STRIKE_PAUSE = 5_000;

/**
 * Sorts a copy, since the input is read-only, and numbers from 1. The sort is stable, so equals
 * keep their order but get different ranks: scores 5, 9, 9 get ranks 3, 1, 2.
 */
const placed = (entries: readonly Fields<BossRankInfo>[]): Fields<BossRankInfo>[] =>
  [...entries].sort((a, b) => (b.score ?? 0) - (a.score ?? 0)).map((entry, index) => ({ ...entry, rank: index + 1 }));

const modelOf = ({ rid, name, model, quality, title }: Person): Fields<BossPlayerModel> => ({
  rid,
  name,
  modelId: model,
  quality,
  title,
});

interface Round {
  readonly begun: number;
  /** What everybody has earned in it, by role id. */
  readonly scores: Map<string, number>;
}

/** The stage of the boss, who sees it, and the round that is on. None runs while nobody fights. */
export class Stage {
  private readonly visitors = new Set<Player>();
  private round: Round | undefined;
  private strikes: NodeJS.Timeout | undefined;

  constructor(
    private readonly server: GameServer,
    /** A round begins for somebody on the stage. */
    private readonly begins: (player: Player) => void,
  ) {}

  clear(): void {
    this.visitors.clear();
    this.round = undefined;
  }

  /**
   * A visitor without a connection stays in the set but is sent nothing, and counts again once he
   * has one.
   */
  get watching(): Player[] {
    return [...this.visitors].filter((player) => player.connection);
  }

  enter(player: Player): void {
    const { scores } = this.current;
    // Must be read before the add, or nobody would count as new and the others would not see him
    // come.
    const isNew = !this.visitors.has(player);
    this.visitors.add(player);
    // Whoever comes back within a round keeps what he has earned.
    if (!scores.has(player.rid)) scores.set(player.rid, 0);
    const entrance = { models: [modelOf(personOfPlayer(player))] };
    if (isNew) for (const other of this.watching) if (other !== player) other.send(3913, entrance);
    this.strikes ??= setInterval(() => this.strikeOn(), STRIKE_PAUSE).unref();
  }

  leave(player: Player): void {
    this.visitors.delete(player);
  }

  get models(): Fields<BossPlayerModel>[] {
    const rids = [...this.watching, ...this.strikers].map(({ rid }) => rid);
    return rids.flatMap((rid) => personOf(this.server, rid) ?? []).map(modelOf);
  }

  get times(): { begun: number; end: number } {
    const { begun } = this.current;
    return { begun, end: begun + LASTS };
  }

  // ---- scores ----

  scoreOf(rid: string): number {
    return this.current.scores.get(rid) ?? 0;
  }

  earn(rid: string, gain: number): void {
    // A robbery passes a negative gain; a score stops at 0 instead of falling below it.
    this.current.scores.set(rid, Math.max(0, this.scoreOf(rid) + gain));
  }

  /** Who has earned nothing has no place, and no prize to look forward to. */
  playerRanks(): Fields<BossRankInfo>[] {
    return placed(
      [...this.current.scores].flatMap(([rid, score]) => {
        const person = personOf(this.server, rid);
        if (!person || score === 0) return [];
        const { name, quality, head, frame } = person;
        return { id: rid, name, quality, head, headBox: frame, score };
      }),
    );
  }

  /**
   * Callers that serve many players pass both lists in, so that they are worked out once and not
   * per player. A rank of 0 means no place.
   */
  ranksFor(player: Player, playerRank = this.playerRanks(), armyRank = this.guildRanks()) {
    const mine = armyRank.find(({ id }) => id === guildOf(this.server, player.rid)?.id);
    return {
      playerRank,
      armyRank,
      myRank: playerRank.find(({ id }) => id === player.rid)?.rank ?? 0,
      myScore: this.scoreOf(player.rid),
      myArmyRank: mine?.rank ?? 0,
      myArmySocre: mine?.score ?? 0,
    };
  }

  showRanks(): void {
    const lists = [this.playerRanks(), this.guildRanks()] as const;
    for (const player of this.watching) player.send(3919, this.ranksFor(player, ...lists));
  }

  /** Everybody on the stage sees somebody strike. */
  showStrike({ rid, name, quality }: Person, damage: number): void {
    const confId = 1 + (Number(rid) % BARRAGES);
    for (const player of this.watching) {
      player.send(3921, { attRid: rid });
      player.send(3923, { damage: String(damage), confId, name, quality });
    }
  }

  /** A guild has what its members have earned. */
  private guildRanks(): Fields<BossRankInfo>[] {
    const sumOf = (rids: readonly { rid: string }[]) => rids.reduce((sum, { rid }) => sum + this.scoreOf(rid), 0);
    // Unlike players, guilds with a sum of 0 keep a place.
    return placed(guildsOf(this.server).map(({ id, name, members }) => ({ id, name, score: sumOf(members) })));
  }

  // ---- rounds ----

  private get strikers() {
    return travellersOf(this.server).slice(0, STRIKERS);
  }

  private get current(): Round {
    if (this.round) return this.round;
    const { server } = this;
    // Rounds lie on multiples of 1800 seconds, whenever the first visitor comes: at 5000 the round
    // has begun at 3600 and ends at 5400.
    const begun = server.seconds() - (server.seconds() % LASTS);
    // Travellers start with points by their level: level 20 gives 20 * 17 = 340.
    this.round = { begun, scores: new Map(this.strikers.map(({ rid }) => [rid, strengthOf(rid).lv * 17])) };
    // Payment has to come before `nextRound`, which drops the scores it reads.
    atEnd(server, begun + LASTS, () => this.payRound());
    server.at(begun + LASTS, () => this.nextRound());
    return this.round;
  }

  /** Whoever has earned something is paid for his place and for his guild's; then the next leader comes. */
  private payRound(): void {
    const { server } = this;
    const lists = [this.playerRanks(), this.guildRanks()] as const;
    // Goes through the server's players, not just those watching, so one who has left the stage is
    // still paid.
    for (const player of server.players.values()) {
      const { myRank, myScore, myArmyRank } = this.ranksFor(player, ...lists);
      const prize = rankPrize(server, 'banghuibossjifen', myRank);
      const share = rankPrize(server, 'jtbossjifen2', myArmyRank);
      if (myScore > 0 && prize.length > 0) post(player, OWN_LETTER, [String(myRank)], prize);
      if (myScore > 0 && share.length > 0) post(player, GUILD_LETTER, [String(myArmyRank)], share);
    }
  }

  private nextRound(): void {
    this.round = undefined;
    // With nobody watching, no round follows until something asks for `current` again.
    if (this.watching.length === 0) return;
    const { scores } = this.current;
    for (const { rid } of this.watching) scores.set(rid, 0);
    for (const player of this.watching) this.begins(player);
  }

  private strikeOn(): void {
    const { server, strikers } = this;
    const attacker = personOf(server, server.oneOf(strikers)?.rid ?? '');
    if (this.watching.length > 0 && attacker) {
      // A traveller's blow is for show and earns him nothing; its damage comes from his score, 340
      // points giving 12580.
      this.showStrike(attacker, this.scoreOf(attacker.rid) * 37);
      return;
    }
    clearInterval(this.strikes);
    // Has to be undefined again, or `??=` in `enter` would not start a new timer.
    this.strikes = undefined;
  }
}
