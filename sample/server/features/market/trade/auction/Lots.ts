/*
 * Makes the listings that both kinds of halls sell, with ids from one shared counter, so that an
 * id means one listing across halls until `clear`. `ofTable` turns a table row into a reward
 * string and passes it to `offer`, which derives the prices.
 */
import { AttrId } from '../../../../../../src/defs/GameEnum';
import type { AuctionItemVo } from '../../../../../../src/proto/gen/types';
import type { GameServer } from '../../../../core/GameServer';

export const MINUTE = 60;
export const LISTING_LASTS = 4 * 60 * MINUTE;
const MANUAL_KIND = 801;
const PILL_KIND = 802;

/** What comes under the hammer. */
export class Lots {
  private lastId = 0;

  constructor(private readonly server: GameServer) {}

  clear(): void {
    this.lastId = 0;
  }

  offer(reward: string, seed: number, endTime: number): AuctionItemVo {
    const isManual = reward.startsWith(`${AttrId.GongFa}_`);
    // The same seed gives the same price, from 100 to 420: seed 5 makes 35 % 9 = 8, so 100 + 320.
    const floorPrice = 100 + ((seed * 7) % 9) * 40;
    return {
      onlyId: String(++this.lastId),
      reward,
      price: floorPrice,
      rid: '',
      endTime,
      onePrice: floorPrice * 4,
      itemType: isManual ? MANUAL_KIND : PILL_KIND,
      floorPrice,
      startTime: endTime - LISTING_LASTS,
    };
  }

  /** Goods of the hall for all. */
  ofTable(goods: number, endTime: number): AuctionItemVo {
    const { type = '', propId = '' } = this.server.row('auction_select', goods) ?? {};
    const isManual = Number(type) === AttrId.GongFa;
    return this.offer(`${type}_${propId}_${isManual ? 1 : 1 + (goods % 3)}`, goods, endTime);
  }
}
