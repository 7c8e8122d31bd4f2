/*
 * Lists the levels and opens the one that the player presses. The view asks the server for the
 * progress when it opens and after a login, and fills its rows from `PBsgame.ydinfoDic`.
 * `levelOffer` turns a line of the table into a row: progress decides whether it is locked, open
 * or cleared, day and role level decide which rewards it names.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { LOGIN } from '../../../../core/net/commands';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { Lang } from '../../../../core/text/Lang';
import { ServerTime } from '../../../../core/time/ServerTime';
import { Claim } from '../../../../defs/Claim';
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { type Offer, OfferRow } from '../../../../ui/widgets/OfferRow';
import { idsOf, numberOf, rows, setting, textOf } from '../../../../ui/widgets/rows';
import { PBsgame } from '../../hub/PBsgame';
import { nightRoad } from '../games';
import { LevelListUI } from './LevelList.ui';
import { SurvivalView } from './SurvivalView';

const LEVELS = rows('yd_level');
/** From which day and level on rewards are better. */
const RARE = 57;
const YES = 1;
const SOFT = '#5a5344';

/** The levels of the first survival game. */
export class LevelList extends view(LevelListUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBsgame.reqydInfo());
    PBsgame.reqydInfo();
    this.shows(() => this.fill());
  }

  private fill(): void {
    const listed = idsOf(LEVELS).filter((id) => numberOf(LEVELS, id, 'spec') === 1);
    UIHelp.fillList(this.ui.lst_items, OfferRow, listed.map(levelOffer));
  }
}

/** Things that may come: kind, id, number and hundredths of a per cent. */
function chancesOf(list: string): { readonly thing: string; readonly percent: number }[] {
  // An entry `1_25_3_450` gives the thing `1_25_3` and 450 / 100 = 4.5 per cent. The filter drops
  // the empty entry that splitting an empty list would leave.
  return list
    .split(',')
    .filter(Boolean)
    .map((entry) => {
      const parts = entry.split('_');
      return { thing: parts.slice(0, 3).join('_'), percent: Number(parts[3]) / 100 };
    });
}

function levelOffer(id: number): Offer {
  // A `prelevel` of 0 means that no other level has to be cleared first.
  const before = numberOf(LEVELS, id, 'prelevel');
  const isOpen = before === 0 || PBsgame.ydinfoDic.has(before);
  // A setting of `3_40` asks for day 3 and level 40, and both must be reached. A missing part
  // counts as 0.
  const [day = 0, level = 0] = setting('yd_cout', RARE).split('_').map(Number);
  const isRare = ServerTime.getKaifuDay() >= day && PBrole.getLV() >= level;
  const isCleared = PBsgame.ydinfoDic.has(id);
  const number = GameUtil.format(Lang.v('ydgame', 'djg'), numberOf(LEVELS, id, 'level'));
  const certain = textOf(LEVELS, id, isRare ? 'rarereward' : 'reward');
  const byChance = chancesOf(textOf(LEVELS, id, isRare ? 'rareguarant' : 'guarant'));
  return {
    name: `${number}　${textOf(LEVELS, id, 'name')}　${HtmlText.font(textOf(LEVELS, id, 'desc'), SOFT, 26)}`,
    rewards: [certain, ...byChance.map(({ thing }) => thing)].filter(Boolean).join(','),
    // Things that come by chance are joined last in `rewards`, so their cells are counted from the
    // end: of 5 cells with 2 by chance, the marks go to cells 3 and 4. The order of joining above
    // has to stay as it is.
    mark: (cells) => {
      cells[0]?.showShouT(!isCleared);
      for (const [i, { percent }] of byChance.entries()) cells[cells.length - byChance.length + i]?.showChance(percent);
    },
    claim: isOpen ? Claim.open : Claim.locked,
    note: isOpen ? '' : GameUtil.format(Lang.v('ydgame', 'tgluck'), before),
    label: isCleared ? Lang.v('ydgame', 'again') : Lang.v('ydgame', 'enter'),
    press: () => enter(id),
  };
}

function enter(id: number): void {
  const go = () => SurvivalView.create(nightRoad, id);
  // A level that is new to the player starts at once; a cleared one asks first, and an answer
  // other than `YES` does nothing.
  if (!PBsgame.ydinfoDic.has(id)) go();
  else UIOpen.ConfirmYes?.(Lang.v('ydgame', 'repdec'), null, (answer) => answer === YES && go());
}
