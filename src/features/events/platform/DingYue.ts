/*
 * Lists the message topics of a table with their rewards, and asks the host for the player's
 * consent to them. Table rows become topics, topics become rows of the list, and one more row
 * above them stands for all topics together. A touch hands the row's templates to the host, and
 * the topics that were accepted go to the store, which also holds the ids that count as done. The
 * table is read anew both for drawing and for a touch, so the view keeps no topics of its own.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { callHost, hasHook } from '../../../core/host/Host';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { PByunying as store } from '../welfare/questionnaire/PByunying';
import { allRewards, openTemplates, type Topic, topicsOf } from './topics';
import { DingYueItemUI, DingYueUI } from './views.ui';

const TABLE = 'dingyuedali';
const CELL = { w: 78, h: 78, spaceX: 10, center: false };
const DONE = 'requestSubscribeMessage:ok';

interface Row {
  readonly title: string;
  readonly rewards: string;
  readonly templates: readonly string[];
  readonly isDone: boolean;
  readonly isAll: boolean;
}

/**
 * Without the host's hook the player gets a prompt and nothing is sent.
 */
function ask(templates: readonly string[], topics: readonly Topic[]): void {
  if (!hasHook('sdk_subscribe')) {
    say(Lang.v('common', 'xitwkf'));
    return;
  }
  callHost('sdk_subscribe', [...templates], (answer: Readonly<Record<string, unknown>> | undefined) => {
    if (answer?.errMsg !== DONE) return;
    // Beside `errMsg` the answer is keyed by template, and one accepted template is enough for a
    // topic. If `a` is accepted and `b` is not, a topic with `a` and `b` is reported, while one
    // with `b` alone is left out.
    const accepted = topics.filter(({ templates: own }) => own.some((one) => answer[one] === 'accept'));
    if (accepted.length > 0) store.reqWeiXinDingYueUp(accepted.map(({ id }) => id));
  });
}

class DingYueItem extends DingYueItemUI {
  /**
   * The click listener is added once in the constructor and reads this field, so refilling the
   * item swaps the action without adding a second listener.
   */
  private press: (() => void) | null = null;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => this.press?.(), [], true);
  }

  refreshData({ title, rewards, templates, isDone, isAll }: Row): void {
    // The topics of the whole table go along, not just this row's, so an accepted template counts
    // for each topic that lists it.
    this.press = isDone || templates.length === 0 ? null : () => ask(templates, topicsFromTable());
    this.lb_title.text = title;
    GoodsItemMng.CreateAndUpdate(this.sp_goods, rewards, CELL);
    this.btn_ok.skin = `res/common/button/vq_smallbtn_0${isAll ? 4 : 2}.png`;
    this.btn_ok.disabled = isDone;
    this.btn_ok.label = Lang.v('activityyunying', isDone ? 'dingyue_btn_2' : isAll ? 'dingyue_btn_0' : 'dingyue_btn_1');
  }
}

/** Templates belong to the host that runs the game, or to its publisher. */
function topicsFromTable(): readonly Topic[] {
  // Outside `dev_weixin` a set `PID` picks its own column: a `PID` of 7 reads `tmplIds_7`. The
  // cast below only satisfies the type of the table, which knows `tmplIds`.
  const column = VexGlobal.DEV === VexGlobal.dev_weixin || !VexGlobal.PID ? 'tmplIds' : `tmplIds_${VexGlobal.PID}`;
  return topicsOf(
    TableMng.getTB(TABLE).aIds.map((id) => ({
      id: Number(id),
      type: TableMng.v_n(TABLE, id, 'dingyuelx'),
      reward: TableMng.v_s(TABLE, id, 'dingyuejl'),
      templates: TableMng.v_s(TABLE, id, column as 'tmplIds'),
    })),
  );
}

/** Messages that reach the player outside the game, each with a present. */
export class DingYue extends view(DingYueUI) {
  private readonly all = new DingYueItem();

  override init(): void {
    super.init();
    this.ui.sp_all.addChild(this.all);
    this.shows(() => this.show());
    store.reqWeiXinDingYueIds();
  }

  private show(): void {
    const topics = topicsFromTable();
    const done = store.weiXinDingYueIds;
    const titleOf = (id: number) => TableMng.v_s(TABLE, id, 'dingyuems');
    const rows = topics
      .filter(({ isAll }) => !isAll)
      .map(
        ({ id, reward, named }): Row => ({
          title: titleOf(id),
          rewards: reward,
          templates: named,
          isDone: done.includes(id),
          isAll: false,
        }),
      );
    UIHelp.fillList(this.ui.lst_topics, DingYueItem, rows);
    // If several topics are marked as the whole, the last one gives the title. If there is none,
    // the upper row is hidden and left unfilled.
    const whole = topics.findLast(({ isAll }) => isAll);
    this.all.visible = whole !== undefined;
    if (!whole) return;
    const rewards = ItemCreateHelp.overlayItemNums([], ItemCreateHelp.createItemsByStrings(allRewards(topics)));
    // An empty list here means that nothing is left to ask for, so the upper row counts as done
    // and its button is disabled.
    const open = openTemplates(topics, done);
    this.all.refreshData({
      title: titleOf(whole.id),
      rewards: rewards.map(({ type, id, num }) => `${type}_${id}_${num}`).join(','),
      templates: open,
      isDone: open.length === 0,
      isAll: true,
    });
  }
}
