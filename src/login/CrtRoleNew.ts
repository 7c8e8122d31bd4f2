import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { say } from '../core/data/registry/prompts';
import { TableMng } from '../core/data/TableMng';
import { VexGlobal } from '../core/host/VexGlobal';
import { LOGIN } from '../core/net/commands';
import { VexHttp } from '../core/net/VexHttp';
import { GameUtil } from '../core/text/GameUtil';
import { Lang } from '../core/text/Lang';
import { TextShield } from '../core/text/TextShield';
import { layoutResources, preparePictures, tweens } from '../engine';
import { UIHelp } from '../framework/UIHelp';
import { type LayoutClass, UILayer } from '../framework/UILayer';
import { RoleHelp } from '../state/role/RoleHelp';
import { AccountHelp } from './AccountHelp';
import { CrtRoleNewUI } from './CrtRoleNew.ui';

const STEP_CREATION = 2;
const REPORT_CREATION = 2;
const NAME_CHANNEL = 1;
const NAME_LIMIT = 1;
const WOMAN = 2;
const ANSWER_WITHIN = 5000;
/** So late comes the button behind a story: until then a touch on the lower edge may be meant for its next line. */
const COMES_AFTER = 2000;
const FADES_IN = 300;
/** The snapshot of the new role, or a tip that says what was wrong. */
const ANSWERS = [1001, 1005] as const;

const pictureOf = (heroId: number) => `res/general/pifu/${heroId}.png`;
const proposedHero = () => (AccountHelp.crtSex === WOMAN ? RoleHelp.womanId : RoleHelp.manId);

/** Role creation: a hero of one's own, with a name. */
export class CrtRoleNew extends UILayer<CrtRoleNewUI> {
  private heroId = RoleHelp.manId as number;
  private isInStory = false;

  constructor(
    /** The account name that the device remembers. */
    private readonly account: string,
    layout: LayoutClass<CrtRoleNewUI> = CrtRoleNewUI,
  ) {
    super(layout);
  }

  /** Its pictures arrive while the story that leads here goes on. */
  static prepare(): void {
    preparePictures([...layoutResources(CrtRoleNewUI.path), pictureOf(proposedHero())]);
  }

  static create(account: string, isInStory = false): void {
    const naming = new CrtRoleNew(account);
    naming.isInStory = isInStory;
    naming.open();
  }

  override init(): void {
    super.init();
    this.hear(ANSWERS, () => this.enable(true));
    this.hear(LOGIN, () => {
      if (this.account) AccountHelp.saveLcAccount(this.account);
      AccountHelp.isNaming = false;
      this.close();
    });
    const { ui } = this;
    UIHelp.AddClick(ui.btn_man, this, this.chooseHero, [RoleHelp.manId]);
    UIHelp.AddClick(ui.btn_woman, this, this.chooseHero, [RoleHelp.womanId]);
    UIHelp.AddClick(ui.btn_name, this, this.proposeName);
    ui.btn_name.visible = namesFor(this.heroId).length > 0;
    UIHelp.AddClick(ui.btn_create, this, this.checkName, [], true);
    RoleHelp.setInputMaxChar(ui.txt_input, NAME_LIMIT);
    // The proposal makes room for what the player types.
    if (AccountHelp.crtName) ui.txt_input.prompt = AccountHelp.crtName;
    this.chooseHero(proposedHero());
    ui.btn_create.visible = !this.isInStory;
    AccountHelp.isNaming = true;
    VexHttp.Inst().sendPoint(STEP_CREATION);
    VexGlobal.SendRoleInfo(REPORT_CREATION);
  }

  override firstShowScene(): void {
    LoadingBig.hide();
    if (this.isInStory) this.after(COMES_AFTER, () => this.showButton());
  }

  /** Who still reads on would get a name and a hero that he has never seen. */
  private showButton(): void {
    const { btn_create } = this.ui;
    if (btn_create.visible) return;
    Object.assign(btn_create, { visible: true, alpha: 0 });
    tweens.to(btn_create, { alpha: 1 }, FADES_IN);
  }

  private chooseHero(heroId: number): void {
    this.showButton();
    this.heroId = heroId;
    this.ui.btn_man.selected = heroId === RoleHelp.manId;
    this.ui.btn_woman.selected = heroId === RoleHelp.womanId;
    this.ui.img_role.skin = pictureOf(heroId);
  }

  /** Another name in place of the server's proposal, or of what has been typed. */
  private proposeName(): void {
    this.showButton();
    const [surname = '', given = ''] = [GameUtil.oneOf(namesOf('surname')), GameUtil.oneOf(namesFor(this.heroId))];
    AccountHelp.crtName = surname + given;
    Object.assign(this.ui.txt_input, { text: '', prompt: AccountHelp.crtName });
  }

  private checkName(): void {
    const name = this.ui.txt_input.text.trim() || AccountHelp.crtName;
    if (name) TextShield.nameTextShield(name, this, this.createRole, NAME_CHANNEL);
    else say(Lang.v('createrole', 'nameempty'));
  }

  /** One role is enough: the button waits for the answer. */
  private createRole(name: string): void {
    this.enable(false);
    this.after(ANSWER_WITHIN, () => this.enable(true));
    AccountHelp.createRole(name, this.heroId);
  }

  private enable(on: boolean): void {
    this.ui.btn_create.disabled = !on;
  }
}

/** An installation may do without the table of names. */
const namesOf = (kind: string): string[] =>
  TableMng.getTB('names')
    .aIds.filter((id) => TableMng.v_s('names', id, 'kind') === kind)
    .map((id) => TableMng.v_s('names', id, 'text'));

const namesFor = (heroId: number): string[] => [
  ...namesOf('both'),
  ...namesOf(heroId === RoleHelp.womanId ? 'female' : 'male'),
];
