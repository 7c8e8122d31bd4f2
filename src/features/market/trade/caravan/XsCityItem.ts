/*
 * Draws one city on the map and handles a tap on it. `show` fills the marker from a city's data
 * and keeps its id, which the tap handler later uses to travel there, to offer a way to unlock it,
 * or to do nothing.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { ask } from '../../../../core/data/registry/prompts';
import { Lang } from '../../../../core/text/Lang';
import { CityStatus } from '../../../../defs/CityStatus';
import { UIHelp } from '../../../../framework/UIHelp';
import { PBtrade } from '../../../../state/trade/PBtrade';
import { type TradeCity, XingShangHelp } from '../../../../state/trade/XingShangHelp';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { XsCityItemUI } from './XingShang.ui';

/**
 * `undefined` is in the type so that `includes` accepts an undefined status; it is not in the
 * list, so such a city ignores the tap.
 */
const HIDDEN: readonly (CityStatus | undefined)[] = [CityStatus.Mist, CityStatus.Lock];

/** A city on the caravan's map; the player's head stands at the one where he trades. */
export class XsCityItem extends XsCityItemUI {
  private mpId = 0;

  constructor() {
    super();
    this.img_head.skin = HeadItemHelp.getHeadIcon(PBrole.getHeadId(), true);
    UIHelp.AddClick(this.img_city, this, this.goThere);
  }

  show({ id, name, x, y, height }: TradeCity): void {
    this.mpId = id;
    this.pos(x, y);
    this.lb_name.text = name;
    this.box_grp.y = -height;
    // The comparison is made at this moment, so markers must be shown again after the player moves
    // to another city.
    this.img_h.visible = id === PBtrade.cityId;
  }

  private goThere(): void {
    const { mpId } = this;
    if (XingShangHelp.getstatus(mpId)) {
      XingShangHelp.gotoCity(mpId);
      return;
    }
    if (!HIDDEN.includes(XingShangHelp.cityStatus(mpId))) return;
    ask(this, Lang.v('xingshang', 'gounlock'), () => {
      EventMng.instance.event(EventMng.JiangHuXingShangClose);
      EventMng.instance.event(EventMng.JiangHuRanwatchCity, mpId);
    });
  }
}
