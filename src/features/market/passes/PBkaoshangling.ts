import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_1640, GC_1641, KaoShangInfo } from '../../../proto';

const READY = 1;
const TAKEN = 2;

/** The passes that the player has, by the page that asked for them: 0, or the system of a single pass. */
export const PBkaoshangling = new (class PBkaoshangling extends Store {
  private readonly lists = new Map<number, readonly KaoShangInfo[]>();
  /** Answers don't say which page they are for; they come in the order of the questions. */
  private asked: number[] = [];

  readonly reqAward = request(1641, 'id');

  readonly reqData = (page = 0): void => {
    if (request(1640, { openId: page })) this.asked.push(page);
  };

  listOf(page = 0): readonly KaoShangInfo[] {
    return this.lists.get(page) ?? [];
  }

  /** Whether the server has answered that page. */
  knows(page = 0): boolean {
    return this.lists.has(page);
  }

  /** What was on its way when the connection broke never comes. */
  forgetAsked(): void {
    this.asked = [];
  }

  NDGC_1640({ infos }: GC_1640): void {
    const page = this.asked.shift();
    if (page !== undefined) this.lists.set(page, infos);
    else this.renew(infos);
  }

  /** One claim takes all that is ready, free and paid. */
  NDGC_1641({ id }: GC_1641): void {
    const pass = [...this.lists.values()].flat().filter((info) => info.id === id);
    for (const reward of pass.flatMap(({ rewards }) => rewards)) {
      if (reward.freeStatus === READY) reward.freeStatus = TAKEN;
      if (reward.payStatus === READY) reward.payStatus = TAKEN;
    }
  }

  /** Nobody asked: the paid side of a pass has been opened. */
  private renew(infos: readonly KaoShangInfo[]): void {
    const byId = new Map(infos.map((info) => [info.id, info]));
    for (const [page, list] of this.lists) {
      this.lists.set(
        page,
        list.map((info) => byId.get(info.id) ?? info),
      );
    }
  }
})();
