import { GameUtil } from '../../core/text/GameUtil';
import { HtmlText } from '../../core/text/HtmlText';
import { nameHtml } from '../../core/text/nameHtml';
import type { Button, Label, List } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import type { Person } from './Person';
import { FIGURE, PersonRowUI } from './PersonList.ui';

interface Deed {
  readonly label: string;
  press(): void;
}

/** Somebody in a list, and what can be done about him. */
export interface ListedPerson extends Person {
  /** In place of his power: "功勋 320". */
  readonly figure?: string;
  /** In place of his level: "管账的". */
  readonly office?: string;
  /** Whether he is here, or since when he is away. */
  readonly state?: { readonly text: string; readonly isHere: boolean };
  /** Stands where the right button would: "已相邀". */
  readonly mark?: string;
  /** The last one stands on the right and is what one usually does. */
  readonly deeds?: readonly Deed[];
}

const LEVEL = '等级';
const HERE = '#0b8940';
const AWAY = '#787878';

export class PersonRow extends PersonRowUI {
  private readonly head = HeadItemHelp.Create1(this.img_head, this.img_head.width);
  private deeds: readonly Deed[] = [];

  constructor() {
    super();
    this.head.setLvShow(false);
    UIHelp.AddClick(this.btn_left, this, () => this.deeds.at(-2)?.press(), [], true);
    UIHelp.AddClick(this.btn_right, this, () => this.deeds.at(-1)?.press(), [], true);
  }

  refreshData(person: ListedPerson): void {
    const { name, quality, level, power, head, frame, figure, office, state, mark = '', deeds = [] } = person;
    this.deeds = deeds;
    this.head.updateIcon(head);
    this.head.updateFrame(frame);
    const color = quality > 0 ? XiakeHelp.getShowPinzColor(quality) : '';
    this.lb_name.html = color ? HtmlText.font(nameHtml(name), color) : nameHtml(name);
    this.lb_level.text = office ?? LEVEL;
    this.lb_lv.text = office === undefined ? String(level) : '';
    this.lb_power.visible = figure === undefined;
    this.lb_figure.text = figure ?? GameUtil.numberShowM_LB(power, true);
    this.lb_figure.x = figure === undefined ? FIGURE.afterCaption : FIGURE.alone;
    this.lb_status.text = state?.text ?? '';
    this.lb_status.color = state?.isHere ? HERE : AWAY;
    this.lb_mark.text = mark;
    show(this.btn_left, deeds.at(-2));
    show(this.btn_right, mark ? undefined : deeds.at(-1));
  }
}

function show(button: Button, deed: Deed | undefined): void {
  button.visible = deed !== undefined;
  button.label = deed?.label ?? '';
}

/** Null as long as the server hasn't told who is there. */
export function showPeople(
  { lst_people, lb_nobody }: { readonly lst_people: List<PersonRowUI>; readonly lb_nobody: Label },
  people: readonly ListedPerson[] | null,
): void {
  UIHelp.fillList(lst_people, PersonRow, people);
  lb_nobody.visible = people?.length === 0;
}
