import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { Claim } from '../../../../defs/Claim';
import { UIHelp } from '../../../../ui/framework/UIHelp';
import { view } from '../../../../ui/framework/view';
import { type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { idsOf, numberOf, setting, textOf } from '../../../../ui/widgets/rows';
import { PBsgame } from '../../hub/PBsgame';
import { nightRoad } from '../games';
import { LevelListUI } from './LevelList.ui';
import { SurvivalView } from './SurvivalView';

const LEVELS = { table: 'yd_level' };
/** From which day and level on rewards are better. */
const RARE = 57;
const YES = 1;

/** The levels of the first survival game. */
export class LevelList extends view(LevelListUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    this.hear([5491, 5492], () => this.fill());
    PBsgame.reqydInfo();
  }

  override onEnter(): void {
    super.onEnter();
    this.fill();
  }

  private fill(): void {
    const listed = idsOf(LEVELS).filter((id) => numberOf(LEVELS, id, 'spec') === 1);
    UIHelp.fillList(this.ui.lst_items, OfferRow, listed.map(levelOffer));
  }
}

function levelOffer(id: number): Offer {
  const before = numberOf(LEVELS, id, 'prelevel');
  const isOpen = before === 0 || PBsgame.ydinfoDic.has(before);
  const [day = 0, level = 0] = setting('yd_cout', RARE).split('_').map(Number);
  const isRare = ServerTime.getKaifuDay() >= day && PBrole.getLV() >= level;
  const number = GameUtil.format(Lang.v('ydgame', 'djg'), numberOf(LEVELS, id, 'level'));
  return {
    name: `${number}　${textOf(LEVELS, id, 'name')}`,
    rewards: textOf(LEVELS, id, isRare ? 'rarereward' : 'reward'),
    claim: isOpen ? Claim.open : Claim.locked,
    note: isOpen ? '' : GameUtil.format(Lang.v('ydgame', 'tgluck'), before),
    label: PBsgame.ydinfoDic.has(id) ? Lang.v('ydgame', 'again') : Lang.v('ydgame', 'enter'),
    press: () => enter(id),
  };
}

function enter(id: number): void {
  const go = () => SurvivalView.create(nightRoad, id);
  if (!PBsgame.ydinfoDic.has(id)) go();
  else UIOpen.ConfirmYes?.(Lang.v('ydgame', 'repdec'), null, (answer) => answer === YES && go());
}
