/*
 * Lists the posts beside the guild's cart and lets the player take an empty one or leave their
 * own. EscortPosts makes the post numbers, and each Post looks up its guard in PBbanghuiyunbiao by
 * that number. A press only sends a request; guards and defPos change in the store when the answer
 * comes, and the next draw shows it.
 */
import { GameColor } from '../../../core/text/GameColor';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { starRow } from '../../../ui/widgets/starRow';
import { BangHuiYunBiaoHelp } from './BangHuiYunBiaoHelp';
import { PostsUI, PostUI } from './escort.ui';
import { PBbanghuiyunbiao } from './PBbanghuiyunbiao';

const HEAD = 112;
/** How far a guard's hero has come with his meridians. */
const STARS = { count: 6, size: 20 } as const;
/** Whoever may still come is one of so many. */
const SHAPES = 3;
/** The state of a guard who protects nothing any more. */
const BEATEN = 1;

class Post extends PostUI {
  private readonly head = HeadItemHelp.Create2(this.sp_head, HEAD);
  private post = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => {
      // One button, two requests: defPos 0 means no post is held, so this one is asked for; any
      // other value gives up the post held.
      if (PBbanghuiyunbiao.defPos === 0) PBbanghuiyunbiao.reqDef(this.post);
      else PBbanghuiyunbiao.reqCloseDef();
    });
  }

  refreshData(post: number): void {
    this.post = post;
    const { defPos } = PBbanghuiyunbiao;
    const guard = PBbanghuiyunbiao.getDefInfo(post);
    const isOwn = post === defPos;
    this.img_no.visible = !guard;
    // The remainder spreads the pictures over the posts: 1, 2, 3, 4 use 1, 2, 0, 1. The same post
    // keeps the same picture on every draw.
    this.img_nobody.skin = `res/room/nobody_${post % SHAPES}.png`;
    this.img_status.visible = false;
    this.head.setBody(guard !== undefined);
    this.lb_name.text = guard?.name ?? '';
    this.sp_stars.destroyChildren();
    this.btn_ok.visible = !guard || isOwn;
    this.btn_ok.label = Lang.v('banghuiyunbiao', isOwn ? 'btn_tc' : 'btn_hb');
    // While the player holds a post, the buttons of empty ones stay visible but disabled, so the
    // old post has to be left first.
    this.btn_ok.disabled = defPos > 0 && !isOwn;
    if (!guard) return;
    this.lb_name.color = GameColor.getColor(guard.quality);
    this.img_status.visible = guard.state === BEATEN;
    this.sp_head.alpha = guard.state === BEATEN ? 0.45 : 1;
    this.head.updateIcon(guard.head);
    this.head.updateLv(guard.lv);
    starRow(this.sp_stars, XiakeHelp.getJmLightNum({ jingmai: guard.jingMai }), STARS.count, STARS.size);
  }
}

/** Who walks beside the guild's cart. */
export class EscortPosts extends view(PostsUI) {
  override init(): void {
    super.init();
    this.shows(() => this.draw());
  }

  private draw(): void {
    // Numbers start at 1, as defPos keeps 0 for no post.
    const all = Array.from({ length: BangHuiYunBiaoHelp.posts() }, (_, index) => index + 1);
    UIHelp.fillList(this.ui.list_item, Post, all);
  }
}
