import type { CityInfo } from '../../src/proto/gen/types';
import type { GameServer } from './GameServer';
import { guildsOf } from './guilds';

/** Of so many cities one is held by each guild; the others belong to nobody. */
const HELD_OF = 11;
const LAST_CITY_OUT_OF_MIST = 61;

/** The world map: its cities, who holds them and who guards them. */
export function jianghu(server: GameServer): void {
  const cityOf = (cityId: number): CityInfo => {
    const holder = guildsOf(server)[(cityId * 7) % HELD_OF];
    return {
      cityId,
      inFight: false,
      ownerId: holder?.id ?? '0',
      ownerName: holder?.name ?? '',
      xuanzhanSectId: '0',
      xuanzhanSectName: '',
      npcNum: 12 + ((cityId * 5) % 9) * 4,
      npcLv: 14 + cityId,
    };
  };

  server.on(1101, (player) => {
    player.send(1101, {
      haolingCitys: [],
      cityList: server.idsOf('lingdi').map(cityOf),
      myFightCity: [],
      zhangongRewards: [],
      zhanGongExtra: 0,
      mistCityId: LAST_CITY_OUT_OF_MIST,
    });
  });

  server.on(1102, (player, { cityId }) => {
    if (server.row('lingdi', cityId)) player.send(1102, { cityInfo: cityOf(cityId) });
  });
}
