/*
 * Runs a letter through three states: closed, opening and open. Starting the view lays the cover
 * flat in the middle and hides the sheet; opening moves the cover to its place in the layout while
 * timers bring out the sheet. A touch and the guide's timer both lead to the same opening step,
 * and the callback waits until the view is disposed of.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { type Callback, runCallback, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { StoryLetterUI } from './StoryLetter.ui';

const COVER_MOVES = 300;
const SHEET_SHOWS = 150;
const SHEET_ABOVE = 330;
const READ = 1000;
const FIRST_X = 450;
const ABOVE = 10;
/** The guide's letter opens and closes by itself. */
const OPENS_ALONE = 5000;
const CLOSES_ALONE = 10_000;

enum Letter {
  closed,
  opening,
  open,
}

/** A letter: the first touch opens its cover, another one puts it away. Written "cover,sheet". */
export class StoryLetter extends UILayer<StoryLetterUI> {
  /**
   * Touches count while closed or open; those during the opening are dropped.
   */
  private clickType = Letter.closed;
  private autoOpenTime = 0;
  private place = { x: 0, y: 0, rotation: 0 };

  private constructor(
    private readonly content: string,
    private callBack: Callback | null,
    private readonly unshowName: boolean,
    private readonly opensAlone = false,
  ) {
    super(StoryLetterUI);
    this.advAddMask = true;
    this.loadList.push(...StoryLetter.picturesOf(content));
  }

  /**
   * Turns "a,b" into "res/story/a.png" and "res/story/b.png"; loading and init both use it, so the
   * paths agree.
   */
  static picturesOf(content: string): string[] {
    return content.split(',').map((name) => `res/story/${name}.png`);
  }

  static create(content: string, ended: Callback | null, _plotId = 0, unshowName = false): void {
    const view = new StoryLetter(content, ended, unshowName);
    view.uihideIgnore = true;
    view.unPreLoadImg = true;
    view.open();
  }

  static createNewbie(content: string): void {
    new StoryLetter(content, null, false, true).open();
  }

  override init(): void {
    super.init();
    const { img_cover, img_letter, lb_name, btn_close } = this.ui;
    const [cover = '', sheet = ''] = StoryLetter.picturesOf(this.content);
    img_cover.skin = cover;
    img_letter.skin = sheet;
    img_letter.visible = false;
    lb_name.text = this.unshowName ? '' : `${PBrole.getName()}:`;
    // Must be read before the next two lines change the cover, since the opening moves it back to
    // these values.
    this.place = { x: img_cover.x, y: img_cover.y, rotation: img_cover.rotation };
    img_cover.rotation = 0;
    img_cover.x = FIRST_X;
    UIHelp.AddClick(btn_close, this, this.touched);
    if (!this.opensAlone) return;
    this.autoOpenTime = this.after(OPENS_ALONE, () => this.openLetter());
    // Counts from the start of the view, not from the opening, so an early touch doesn't delay it.
    this.after(CLOSES_ALONE, () => this.close());
  }

  override dispose(): void {
    super.dispose();
    const ended = this.callBack;
    // Cleared before the call, so a second dispose can't run the callback again.
    this.callBack = null;
    runCallback(ended);
  }

  private touched(): void {
    if (this.clickType === Letter.closed) this.openLetter();
    else if (this.clickType === Letter.open) this.close();
  }

  private openLetter(): void {
    const { img_cover, img_letter } = this.ui;
    this.clickType = Letter.opening;
    // A touch may come before the guide's timer, which would otherwise open the letter twice.
    this.deleteBaseTimer(this.autoOpenTime);
    tweens.to(img_cover, { ...this.place }, COVER_MOVES);
    this.after(SHEET_SHOWS, () => {
      img_letter.visible = true;
    });
    // At 330 ms the cover's move of 300 ms is over, so the sheet rises above it only then.
    this.after(SHEET_ABOVE, () => {
      img_letter.zOrder = ABOVE;
    });
    this.after(READ, () => {
      this.clickType = Letter.open;
    });
  }
}
