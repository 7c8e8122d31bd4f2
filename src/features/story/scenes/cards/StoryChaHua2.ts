/*
 * Shows the one illustration that fits the player's sex. The path is worked out in the
 * constructor, queued for loading, and put into the layout once the view starts.
 */
import type { Callback } from '../../../../engine';
import { StoryCard } from './StoryCard';
import { StoryChaHua2UI } from './StoryChaHua2.ui';
import { sexPicture } from './sexPicture';

/** A large illustration; written "1|man's picture,2|woman's picture". */
export class StoryChaHua2 extends StoryCard<StoryChaHua2UI> {
  private readonly picture: string;

  private constructor(content: string, ended: Callback | null) {
    super(StoryChaHua2UI, ended);
    this.advAddMask = true;
    this.picture = StoryChaHua2.pictureOf(content);
    this.loadList.push(this.picture);
  }

  /**
   * Looks at the first two entries only: for a man "1|a,2|b" gives "res/story/a.jpg".
   */
  static pictureOf(content: string): string {
    return `res/story/${sexPicture(content.split(',').slice(0, 2))}.jpg`;
  }

  static create(content: string, ended: Callback | null): StoryChaHua2 {
    const view = new StoryChaHua2(content, ended);
    view.open();
    return view;
  }

  override init(): void {
    super.init();
    this.ui.img_pic.skin = this.picture;
  }
}
