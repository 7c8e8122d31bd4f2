/*
 * Measures what each kind of purchase or training is worth: by how much it raises the power that a
 * player shows, and how many fights he wins with it. For every portion worthOf makes a new Buyer,
 * lets the kind's before prepare him, reads power and wins, lets get change him, and reads both
 * again. Some kinds write straight into the player's state, others send commands as a client
 * would. After either, grown runs before powerOf is read.
 */
import { LocalClient } from '../../sample/server/core/LocalClient';
import type { Player } from '../../sample/server/core/Player';
import type { Command, Push } from '../../sample/server/core/wire';
import { practiceOf } from '../../sample/server/features/role/cultivation/practice';
import { again, fightOut, ownSide } from '../../sample/server/kits/battle/fight';
import { enemiesWith } from '../../sample/server/kits/battle/strength';
import { give, itemsOf } from '../../sample/server/state/bag';
import { placesOf, weaponsOf } from '../../sample/server/state/gear';
import { companyOf, grown, powerOf } from '../../sample/server/state/heroes';
import { parseThings } from '../../sample/server/state/items';
import { AttrId } from '../../src/defs/GameEnum';
import type { Fields } from '../../src/proto';
import type { Requests } from '../../src/proto/gen/types';
import { luckyServer } from './campaign';

/** Line-ups of everyday people. */
const OPPONENTS = [495_011, 495_012, 495_013, 495_014];
/**
 * Manuals of one hero, on places 1 to 4, and so the size of a portion too.
 */
const MANUALS = 4;
/**
 * Serves twice: as the break level of weapons, and as the number of attributes in a portion.
 */
const STARS = 5;
const COMB = 3001417;
const PET = 1;
const WEAR = 2;
const WEAPON_SETS = 10;
/** Row of table `const`: gifts for heroes. */
const GIFTS = 1075;
/** What pays for skills of the pet and of friendship. */
const ESSENCE = 3001416;
const FAVOUR = 3001113;
const PLENTY = 1_000_000;

/** Somebody with a company, who buys and trains. */
class Buyer {
  readonly server = luckyServer();
  readonly client = LocalClient.enter(this.server, 'achi');
  /**
   * The fields are filled in order: he is looked up only after the client has entered, and his
   * heroes only after that.
   */
  readonly player: Player = this.server.players.get('achi')!;
  readonly fighting = companyOf(this.player).heroes.filter(({ inMatrix }) => inMatrix);

  /**
   * Returns the ids of the last `num` entries that match, so new ones are expected at the end of
   * the bag. `num` must be at least 1, since slice(-0) would return them all. Callers that ask for
   * PLENTY ignore the ids.
   */
  get(type: AttrId, id: number, num = 1): string[] {
    give(this.player, [{ type, id, num }], null);
    const units = itemsOf(this.player).filter((unit) => unit.type === type && unit.id === id);
    return units.slice(-num).map(({ unitId }) => unitId);
  }

  /** Asks for the same again, until the server has no more of it. */
  repeat<C extends Command>(command: C, fields: Fields<Requests[C]>, isEnough = () => false): void {
    // Only pushes with the command's own number count, and clearing before each request keeps
    // earlier ones out. The answer must be there when send returns. isEnough is asked before every
    // request, even the first.
    for (let answers = 1; answers > 0 && !isEnough(); ) {
      this.client.clear();
      this.client.send(command, fields);
      answers = this.client.all(command as Push).length;
    }
  }

  /** Won fights of a hundred. The others are as strong as the player's power says, or as strong as `power`. */
  wins(fights: number, power = powerOf(this.player)): number {
    // The four line-ups take turns: a hundred fights bring 25 against each. Both sides are built
    // anew for every fight.
    const won = Array.from({ length: fights }, (_, round) => {
      const own = ownSide(this.player);
      const enemies = enemiesWith(this.server, OPPONENTS[round % OPPONENTS.length]!, own, power);
      return fightOut(this.server, own, again(enemies, 'd', true)).won;
    });
    // In percent, whatever the number of fights: 30 won of 40 give 75.
    return (100 * won.filter(Boolean).length) / fights;
  }
}

/** Some rows of a table: each portion has others. */
const someOf = ({ server }: Buyer, table: string, size: number, portion: number): number[] =>
  server.idsOf(table).slice(portion * size, (portion + 1) * size);

/**
 * Takes every tenth row of the table: portion 3 has rows 3, 13, 23 and so on, counted from 0. Each
 * kind is given once per fighting hero.
 */
function wearWeapons(buyer: Buyer, portion: number, stars: number, attributes: readonly number[]): void {
  const kinds = buyer.server.idsOf('shenb').filter((_, index) => index % WEAPON_SETS === portion);
  for (const kind of kinds) {
    const units = buyer.get(AttrId.ShenBing, kind, buyer.fighting.length);
    const weapons = weaponsOf(buyer.player).filter(({ id }) => units.includes(id));
    for (const [index, weapon] of weapons.entries()) {
      // The hero at the same index becomes the owner. No more units than heroes are picked, so the
      // index stays in range. The attributes are copied, so that weapons don't share one array.
      Object.assign(weapon, { gid: buyer.fighting[index]!.id, breakLv: stars, attrList: [...attributes] });
    }
  }
}

/**
 * Power and fights are read between before and get, so only what get does counts as gain.
 */
interface Gain {
  /** So many different things are there to be had. */
  readonly portions: number;
  /** What must be there first. */
  before?(buyer: Buyer, portion: number): void;
  get(buyer: Buyer, portion: number): void;
}

/** All that is sold or trained to make heroes stronger. */
const GAINS: Readonly<Record<string, Gain>> = {
  manuals: {
    portions: 10,
    // Portion 2 has rows 8 to 11 of the table. Every hero gets his own unit of each manual, and
    // the manual's index in the portion gives its place.
    get(buyer, portion) {
      for (const [index, id] of someOf(buyer, 'xkgongfa', MANUALS, portion).entries()) {
        const units = buyer.get(AttrId.GongFa, id, buyer.fighting.length);
        for (const [slot, { id: xiakeUid }] of buyer.fighting.entries()) {
          placesOf(buyer.player).set(units[slot]!, { pos: index + 1, xiakeUid });
        }
      }
    },
  },
  weapons: { portions: WEAPON_SETS, get: (buyer, portion) => wearWeapons(buyer, portion, 0, []) },
  stars: {
    portions: WEAPON_SETS,
    before: (buyer, portion) => wearWeapons(buyer, portion, 0, []),
    get: (buyer, portion) => wearWeapons(buyer, portion, STARS, []),
  },
  'refined attributes': {
    portions: 4,
    // All four portions use the weapons of set 0 and differ in the attributes alone: portion 1 has
    // rows 5 to 9.
    before: (buyer) => wearWeapons(buyer, 0, STARS, []),
    get: (buyer, portion) => wearWeapons(buyer, 0, STARS, someOf(buyer, 'shenbinxl', STARS, portion)),
  },
  insights: {
    portions: 6,
    get(buyer, portion) {
      for (const hero of buyer.fighting) hero.wudaoIds = someOf(buyer, 'jxwd', 5, portion);
    },
  },
  'pet skills': {
    portions: 25,
    get(buyer, portion) {
      const [wanted] = someOf(buyer, 'cwskill', 1, portion);
      buyer.get(AttrId.Tool, ESSENCE, PLENTY);
      // Drawing goes on until the wanted skill is offered, or until the server gives no more
      // answers.
      const isDrawn = () => buyer.client.last(4107)?.toChoice === wanted;
      buyer.repeat(4107, { id: PET }, isDrawn);
      buyer.client.send(4108, { id: PET, type: 0, order: 2 });
    },
  },
  'pet skins': {
    portions: 11,
    get(buyer, portion) {
      // The table's first row is left out: portion 0 takes the second, portion 10 the twelfth.
      const [skinId = 0] = someOf(buyer, 'cwskin', 1, portion + 1);
      buyer.get(AttrId.Tool, COMB, PLENTY);
      buyer.client.send(4109, { id: PET, skinId });
      buyer.client.send(4110, { id: PET, skin: skinId });
    },
  },
  bonds: {
    portions: 1,
    get(buyer) {
      for (const fateId of buyer.server.idsOf('yuanfen')) buyer.client.send(1174, { fateId });
    },
  },
  relations: {
    portions: 1,
    get(buyer) {
      // Cuts off each bar with the digits after it before parsing: a|20 becomes a.
      const gifts = parseThings(buyer.server.row('const', GIFTS)?.args?.replace(/\|\d+/g, '') ?? '');
      for (const { id } of gifts) buyer.get(AttrId.Tool, id, PLENTY);
      for (const { id } of buyer.fighting) buyer.client.send(5532, { generalId: id, index: 0, num: 1000 });
      buyer.get(AttrId.Tool, FAVOUR, PLENTY);
      for (const pos of [1, 2, 3, 4]) buyer.repeat(5533, { pos });
    },
  },
  'inner power': {
    portions: 3,
    get(buyer, portion) {
      // 40, 80 and 120 for the three portions.
      for (const { id } of buyer.fighting) practiceOf(buyer.player, id).years = 40 * (portion + 1);
    },
  },
  'secret books': {
    portions: 1,
    get(buyer) {
      // Nothing is asked here: the list must have reached the client already. Without it no piece
      // is worn.
      const pieces = buyer.client.last(3832)?.secrets ?? [];
      for (const [index, { sid }] of pieces.entries()) {
        // The pieces go round the heroes: with five of them, the sixth piece is the first hero's
        // again.
        const gid = buyer.fighting[index % buyer.fighting.length]!.id;
        buyer.client.send(3833, { gid, operation: WEAR, sid });
      }
    },
  },
  'guild practice': {
    portions: 1,
    get(buyer) {
      buyer.player.set([AttrId.FactionGongXian, PLENTY]);
      for (const id of [1, 2, 5]) buyer.repeat(3932, { id });
    },
  },
  passives: {
    portions: 1,
    // One level below the one that get sets, so the gain is everything that level 10 brings.
    before(buyer) {
      for (const hero of buyer.fighting) hero.lv = 9;
    },
    get(buyer) {
      for (const hero of buyer.fighting) hero.lv = 10;
    },
  },
};

export const GAIN_KINDS = Object.keys(GAINS);

export interface Worth {
  readonly portion: number;
  /** By how much the power grows, in percent. */
  readonly growth: number;
  /** Won fights of a hundred: before, then against people as strong as the new power says, and against the old ones. */
  readonly before: number;
  readonly equal: number;
  readonly same: number;
}

/** What somebody wins by things of a kind, by all of them or the first ones. */
export function worthOf(kind: string, fights: number, most = Number.POSITIVE_INFINITY): Worth[] {
  // A kind that isn't in GAIN_KINDS throws here.
  const { portions, before, get } = GAINS[kind]!;
  return Array.from({ length: Math.min(portions, most) }, (_, portion) => {
    // A new buyer for each portion, so that the gains of portions don't add up.
    const buyer = new Buyer();
    before?.(buyer, portion);
    grown(buyer.player);
    const power = powerOf(buyer.player);
    const won = buyer.wins(fights);
    get(buyer, portion);
    grown(buyer.player);
    // From 2000 to 2100 it is 5.
    const growth = 100 * (powerOf(buyer.player) / power - 1);
    // Without a power given, wins reads the new one; `same` passes the one kept from before the
    // gain.
    return { portion, growth, before: won, equal: buyer.wins(fights), same: buyer.wins(fights, power) };
  });
}
