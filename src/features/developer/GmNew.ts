/*
 * Builds a console from table `gmcmd`: each row becomes a tab, and its type decides which form the
 * tab opens. Attribute and command forms are laid out by hand in box_cont, while things fill a
 * searchable list. Choosing a tab stores its id in `selected` before the form is built, because
 * the search and the choice between giving and taking read it. The send buttons and list cells put
 * their text together at the tap and pass it to send.
 */
import { UIOpen } from '../../core/data/registry/openers';
import { say } from '../../core/data/registry/prompts';
import { TableMng } from '../../core/data/TableMng';
import { requestEach } from '../../core/net/request';
import { Lang } from '../../core/text/Lang';
import { AttrId } from '../../defs/GameEnum';
import { Button, HtmlLabel, type Node, TextInput } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { ItemCreateHelp } from '../../state/ItemCreateHelp';
import { displayFields } from './displayFields';
import { GmButtonItemNew, type Offered } from './GmButtonItemNew';
import { GmComboItemUI, GmNewUI } from './GmNew.ui';

/** How a row of the table is shown. */
enum Form {
  attributes = 1,
  things = 2,
  commands = 3,
}

const BUTTON = 'res/common/button/';
/**
 * The form is placed in three columns: label, field and send button. The field ends at 460, which
 * leaves 20 before the button at 480.
 */
const FIELD = { x: 200, width: 260, height: 40 };
const SEND = { x: 480, width: 120, height: 40 };
const LABEL_WIDTH = 195;
const GAP = 40;
const TAB_STEP = 80;
/** On this page resources are taken instead of given. */
const REDUCES = 3;
const PORTRAIT_FRAME = 'addHeadFrame';
const MANY_CELLS = 40;
/** Rows made for testers come first. */
const FOR_TESTERS = /gm|GM|gM/;

/** What a field says; `isChoice` for a drop-down. */
interface Argument {
  readonly isChoice: boolean;
  readonly value: () => string;
}

/** The testers' console: sends commands to the server, whose forms stand in a table. */
export class GmNew extends view(GmNewUI) {
  /** Attributes that have a command of their own. */
  static readonly attrToCmd = new Map<number, string>([[AttrId.Lv, 'lv']]);

  /**
   * Keyed by row id, so that onSelType can mark one tab and unmark the others.
   */
  private readonly tabs = new Map<string, Button>();
  private selected = '';

  override init(): void {
    super.init();
    const { btn_god, btn_other, btn_eff, btn_guide, btn_talk, btn_confirm0, btn_confirm1 } = this.ui;
    const { input_name, input_id } = this.ui;
    UIHelp.AddClick(btn_god, this, () => {
      this.send('god');
      // Goes out directly instead of through send, so it brings no second notice.
      requestEach(1, { gmStr: 'finishNew' });
    });
    UIHelp.AddClick(btn_other, this, () => {
      // Forty equal things for trying out the flying display; no command is sent.
      const cells = Array.from({ length: MANY_CELLS }, () => ItemCreateHelp.createItem(AttrId.Tool, 3000020, 1));
      UIOpen.GoodsFlyMoreShow?.(cells);
    });
    UIHelp.AddClick(btn_eff, this, () => UIOpen.GmTestEffShow?.());
    UIHelp.AddClick(btn_guide, this, () => UIOpen.GmPlotShow?.());
    UIHelp.AddClick(btn_talk, this, () => UIOpen.TalkTestShow?.());
    UIHelp.AddClick(btn_confirm0, this, () => this.search(byName(input_name.text)));
    // An empty field lets every id through, which brings the whole list back.
    UIHelp.AddClick(btn_confirm1, this, () => this.search((id) => !input_id.text || id === input_id.text));
    this.createTypeBtn();
  }

  private send(text: string): void {
    console.log(text);
    requestEach(1, { gmStr: text });
    say(Lang.v('gm', 'fsgm1'));
  }

  private createTypeBtn(): void {
    const { aIds } = TableMng.getTB('gmcmd');
    for (const [index, id] of aIds.entries()) {
      const tab = this.ui.box_type.addChild(new Button());
      Object.assign(tab, { states: 2, skin: `${BUTTON}vq_tabbtn_02.png`, sliceGrid: '18,18,14,18' });
      tab.pos(0, index * TAB_STEP).size(150, 70);
      Object.assign(tab, {
        label: TableMng.v_s('gmcmd', id, 'name'),
        labelSize: 32,
        labelColors: '#d5ddd4,#d5ddd4,#b33b2b',
      });
      UIHelp.AddClick(tab, this, () => this.onSelType(id));
      this.tabs.set(id, tab);
    }
    // The first row is opened at once; an empty table leaves no tab chosen.
    if (aIds[0]) this.onSelType(aIds[0]);
  }

  private onSelType(id: string): void {
    for (const [other, tab] of this.tabs) tab.selected = other === id;
    this.selected = id;
    const attr = TableMng.v_s('gmcmd', id, 'attr');
    // A type that is none of the three leaves the former form on screen, though its tab is marked
    // and `selected` has changed.
    switch (TableMng.v_n('gmcmd', id, 'type')) {
      case Form.attributes:
        this.createType1(attr);
        break;
      case Form.things:
        this.createType2();
        break;
      case Form.commands:
        this.createType3(attr);
    }
  }

  // ---- resources and attributes

  private createType1(attr: string): void {
    this.clearForm(true);
    let top = 0;
    for (const entry of entriesOf(attr)) {
      const [id = '', first = ''] = entry.split(',');
      const height = this.addLabel(TableMng.v_s('attrdefine', id, 'name'), top);
      // Centres the field beside a label of several lines: at a label height of 72 it sits 16
      // lower, at the least height of 40 not at all.
      const y = top + (height - FIELD.height) / 2;
      const input = this.addInput(y, first);
      // The text is read at the tap, so it holds what the tester typed and not the preset from the
      // table.
      this.addSend(SEND.x, y, () => this.send(`${this.wordFor(Number(id))} ${input.text}`));
      top += height + GAP;
    }
    // The box gets its height from the rows just placed, as they are positioned by hand.
    this.ui.box_cont.height = top;
  }

  private wordFor(attribute: number): string {
    // A command of its own wins on the taking page too, since a level is set and not added or
    // taken.
    const own = GmNew.attrToCmd.get(attribute);
    if (own) return own;
    // For attribute 105 this gives "money 105", or "reduce 105" on page 3; the amount is put
    // behind it by the caller.
    return `${Number(this.selected) === REDUCES ? 'reduce' : 'money'} ${attribute}`;
  }

  // ---- things

  private createType2(): void {
    this.clearForm(false);
    this.search(() => true);
    this.ui.list_item.scrollY = 0;
  }

  private search(fits: (id: string, name: string) => boolean): void {
    // The attr "111,give,Item" splits into the type for the icon, the command word and the table
    // to list.
    const [type, command = '', table = ''] = TableMng.v_s('gmcmd', this.selected, 'attr').split(',');
    const rows = TableMng.getTB<string>(table);
    const [field] = displayFields(table);
    const nameOf = (id: string) => rows.v_s(id, field);
    const isForTesters = (id: string) => FOR_TESTERS.test(nameOf(id));
    const found = rows.aIds.filter((id) => fits(id, nameOf(id)));
    // Two filters instead of a sort keep the table's order within both groups.
    const offered = [...found.filter(isForTesters), ...found.filter((id) => !isForTesters(id))].map((id): Offered => {
      // The number is read at the tap, so changing it needs no new search. Row 11 with 10 in the
      // field sends "give 11 10".
      return { type: Number(type), table, id, give: () => this.send(`${command} ${id} ${this.ui.input_num.text}`) };
    });
    UIHelp.fillList(this.ui.list_item, GmButtonItemNew, offered);
  }

  // ---- commands

  private createType3(attr: string): void {
    this.clearForm(true);
    let top = 0;
    for (const entry of entriesOf(attr)) {
      // Left out arguments count as "no", so a short entry such as "name,command" gets a button
      // and no fields.
      const [name = '', command = '', first = 'no', second = 'no'] = entry.split(',');
      // An entry takes two lines if its label wraps or it has a second argument.
      const isTall = this.addLabel(name, top) > FIELD.height || second !== 'no';
      // A "no" yields null but keeps its place, so the first argument stays first.
      const fields = [this.addArgument(first, top), this.addArgument(second, top + FIELD.height)];
      // Without a first field the button moves into the field column. In a tall entry it drops by
      // 20, the middle of 80 for a button 40 high.
      const [x, y] = [first === 'no' ? FIELD.x : SEND.x, isTall ? top + 20 : top];
      this.addSend(x, y, () => this.send(textOf(command, fields)));
      top += (isTall ? 2 * FIELD.height : FIELD.height) + GAP;
    }
    this.ui.box_cont.height = top;
  }

  private addArgument(kind: string, y: number): Argument | null {
    if (kind === 'no') return null;
    if (kind === 'any') {
      const input = this.addInput(y, '');
      return { isChoice: false, value: () => input.text };
    }
    const combo = this.put(new GmComboItemUI(), FIELD.x, y).com_sel;
    // "tb:headframe" takes its choices from that table, anything else lists them itself, as in
    // "1_一阶|2". The drop-down wants them joined by commas.
    combo.labels = (kind.startsWith('tb:') ? rowsOf(kind.slice(3)) : kind.split('|')).join(',');
    combo.selectedIndex = 0;
    // Only the part before the first "_" is sent; the rest is for the reader.
    return { isChoice: true, value: () => combo.selectedLabel.split('_')[0] ?? '' };
  }

  // ---- parts of forms

  private clearForm(isForm: boolean): void {
    const { panel_cont, box_cont, list_item, spt_fit } = this.ui;
    panel_cont.visible = isForm;
    list_item.visible = !isForm;
    spt_fit.visible = !isForm;
    list_item.array = [];
    box_cont.destroyChildren();
    panel_cont.scrollY = 0;
  }

  private put<N extends Node>(node: N, x: number, y: number): N {
    return this.ui.box_cont.addChild(node).pos(x, y);
  }

  /** Answers how high the label is. */
  private addLabel(text: string, y: number): number {
    const label = this.put(new HtmlLabel(), 0, y);
    Object.assign(label, { width: LABEL_WIDTH, wordWrap: true, fontSize: 28, color: '#1b2326', html: text });
    // The height is read after the text and width are set, because wrapping decides it. It is
    // never less than a field's.
    return Math.max(FIELD.height, label.height);
  }

  private addInput(y: number, text: string): TextInput {
    const input = this.put(new TextInput(), FIELD.x, y).size(FIELD.width, FIELD.height);
    const skin = 'res/common/element/vq_listbg_01.png';
    return Object.assign(input, { skin, sliceGrid: '20,20,20,20', fontSize: 30, text });
  }

  private addSend(x: number, y: number, send: () => void): void {
    const button = this.put(new Button(), x, y);
    Object.assign(button, { skin: `${BUTTON}vq_smallbtn_06.png`, sliceGrid: '24,18,24,18' });
    button.size(SEND.width, SEND.height);
    Object.assign(button, { label: Lang.v('gm', 'fs'), labelSize: 28 });
    UIHelp.AddClick(button, this, send);
  }
}

/**
 * Dropping empty parts lets the text end in ";" without creating a blank entry.
 */
const entriesOf = (attr: string): string[] => attr.split(';').filter(Boolean);

const rowsOf = (table: string): string[] => {
  const rows = TableMng.getTB<string>(table);
  return rows.aIds.map((id) => `${id}_${rows.v_s(id, displayFields(table)[0])}`);
};

/** Typed as a pattern; what is none is searched as it stands. */
function byName(typed: string): (id: string, name: string) => boolean {
  // RegExp throws on a broken pattern such as "(", which a tester may well type halfway.
  try {
    const pattern = new RegExp(typed);
    return (_id, name) => pattern.test(name);
  } catch {
    return (_id, name) => name.includes(typed);
  }
}

function textOf(command: string, fields: readonly (Argument | null)[]): string {
  // The frame command is rewritten only if the frame was picked from a list: choice 101 gives an
  // additem text ending in "_101_1".
  if (command === PORTRAIT_FRAME) {
    const [frame] = fields;
    return frame?.isChoice ? `additem ${AttrId.HeadFrame}_${frame.value()}_1` : command;
  }
  // A missing field adds nothing, but an empty one stays as an empty word, so "duel" with 1 and
  // nothing gives "duel 1 ".
  return [command, ...fields.flatMap((field) => field?.value() ?? [])].join(' ');
}
