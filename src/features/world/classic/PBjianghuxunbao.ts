import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import type { GC_1231 } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { ConsumeHelp } from '../../../ui/widgets/ConsumeHelp';
import { JiangHuHelp } from './JiangHuHelp';

const DIG_COST = 548;

/** The treasure that the player hunts: it lies in one city at a time. */
export const PBjianghuxunbao = new (class PBjianghuxunbao extends Store {
  /** 0 for no treasure. */
  xunbaoCityId = 0;
  xunbaoId = 0;
  /** The player has asked: the map goes there with the answer. */
  xunbaoShowGo = false;

  reqXunBao(): void {
    this.xunbaoShowGo = true;
    request(1231, {});
  }

  /** Digs where the treasure lies, nowhere else. */
  reqXunBaoCity(cityId: number): void {
    if (cityId === this.xunbaoCityId) this.reqXunBaoUp();
  }

  reqXunBaoUp(): void {
    if (this.xunbaoId > 0) request(1232, { baowuId: this.xunbaoId });
  }

  NDGC_1231({ baowuId, cityId }: GC_1231): void {
    this.xunbaoId = baowuId;
    this.xunbaoCityId = cityId;
    EventMng.instance.event(EventMng.JiangHuMyXunBaoGo, this.xunbaoShowGo);
    this.xunbaoShowGo = false;
  }

  NDGC_1232(): void {
    this.xunbaoId = 0;
    this.xunbaoCityId = 0;
  }

  getXunBaoStatus(): boolean {
    return this.xunbaoCityId > 0 && this.xunbaoId > 0;
  }

  getCityXunBaoStatus(cityId: number): boolean {
    return this.xunbaoId > 0 && this.xunbaoCityId === cityId;
  }

  /** The player could dig, or the server says that there is something to see. */
  getXunBaoRed(): boolean {
    if (!JiangHuHelp.getSysOpenStatus(SysId.JIANGHU_XUNBAO)) return false;
    const cost = ItemCreateHelp.createItemByString(ConstHelp.getConstString(DIG_COST));
    return ConsumeHelp.getItemNow(cost).status || RedTipMng.getRedStatus(SysId.JIANGHU_XUNBAO);
  }
})();
