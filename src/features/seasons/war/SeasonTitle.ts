import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { request } from '../../../core/net/request';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { type LayoutClass, UILayer } from '../../../framework/UILayer';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { tellRules } from '../../../ui/widgets/tellRules';
import { goToGreatCity } from './greatCity';
import { BazhuUI, ZhiZunLingUI } from './title.ui';

const TABLE = 'saijzhizl';
const RULES = 104;
/** The title of the second season has one row, whoever bears it. */
const OVERLORD = 102;

/** A title that one guild or person of the season bears. */
abstract class SeasonTitle extends UILayer<ZhiZunLingUI | BazhuUI> {
  /** The system behind the button; 0 for none. */
  protected goal = 0;
  private row = 0;

  constructor(layout: LayoutClass<ZhiZunLingUI | BazhuUI>) {
    super(layout);
    this.keepForBattle = true;
  }

  protected abstract go(): void;

  override init(): void {
    super.init();
    tellRules(this.ui.btn_sm, RULES);
    // Where it leads is known when the server has told who bears the title.
    this.ui.btn_qianwan.visible = false;
    UIHelp.AddClick(this.ui.btn_qianwan, this, this.go, [], true);
  }

  protected show(row: number, holder: string): void {
    const { ui } = this;
    ui.lb_name.text = holder || '虚位以待';
    if (row === this.row) return;
    this.row = row;
    this.goal = TableMng.v_n(TABLE, row, 'tiaozid');
    ui.btn_qianwan.visible = this.goal > 0;
    ui.lb_text.html = TableMng.v_s(TABLE, row, 'miaos').split('|').join('<br />');
    ui.lb_how.html = TableMng.v_s(TABLE, row, 'tiaoz');
    ui.sp_effect.destroyChildren();
    EffectMng.addEffect(TableMng.v_n(TABLE, row, 'tex'), ui.sp_effect, { loop: true });
  }
}

/** The first season's: a guild bears it. */
export class ZhiZunLing extends SeasonTitle {
  private readonly ask = request(2716);

  static create(): void {
    new ZhiZunLing(ZhiZunLingUI).open();
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, this.ask);
    this.hear(2716, ({ id, armyName }) => this.show(id, armyName));
    this.ask();
  }

  protected go(): void {
    this.close();
    SysOpenMng.gInst().OpenSys(this.goal);
  }
}

/** The second season's: the leader of a power bears it. */
export class Bazhu extends SeasonTitle {
  private readonly ask = request(2719);

  static create(): void {
    new Bazhu(BazhuUI).open();
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, this.ask);
    this.hear(2719, ({ name }) => this.show(OVERLORD, name));
    this.ask();
  }

  protected go(): void {
    goToGreatCity(() => this.close());
  }
}
