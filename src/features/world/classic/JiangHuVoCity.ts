import type { CityInfo } from '../../../proto';
import { JiangHuTables } from './JiangHuTables';

/** One city that wars are about: what the tables say, and the server's last record. */
export class JiangHuVoCity {
  readonly cityName: string;
  readonly type: number;
  readonly nearCity: readonly number[];

  constructor(
    readonly cityId: number,
    /** None when the server has nothing to say of the city. */
    public server: CityInfo | null,
  ) {
    this.cityName = JiangHuTables.getCityName(cityId);
    this.type = JiangHuTables.getCityType(cityId);
    const link = JiangHuTables.getHeFuCityLink(cityId);
    this.nearCity = link ? link.split('_').map(Number) : [];
  }

  updateServer(server: CityInfo | null): void {
    this.server = server;
  }
}
