/*
 * Checks how a Hearer takes messages and redraws what it shows when a store changes. Part is the
 * smallest possible view, and purse is a store shared by the drawing tests. Changes are made on
 * purse, clock.step lets a frame pass, and the list drawn records in order what was drawn or
 * heard. Since purse and the clock outlive a single test, each test starts from a cleared store
 * and ends its part.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { Drawing, takeIn } from '../core/data/changes';
import { EventMng } from '../core/data/registry/EventMng';
import { Store } from '../core/data/Store';
import { clock, Node } from '../engine';
import { Hearer } from './Hearer';

/**
 * Its canvas has no parent, and a test ends the part by setting isdelete.
 */
class Part extends Hearer {
  readonly canvas = new Node();
  isdelete = false;

  /**
   * Widens the protected method to public, so that tests can call it from outside.
   */
  override shows(draw: () => void): Drawing | undefined {
    return super.shows(draw);
  }
}

it('hears what a base hears and its own, in this order', () => {
  const heard: string[] = [];
  class Base extends Part {
    init(): void {
      this.hear(1002, () => heard.push('base'));
    }
  }
  class Own extends Base {
    override init(): void {
      super.init();
      this.hear([1002, 1006], () => heard.push('own'));
    }
  }
  const own = new Own();
  own.init();
  // 1006 reaches only own, 1002 reaches base and then own, and 1001 nobody, which makes the three
  // entries expected below.
  for (const cmd of [1006, 1002, 1001]) own.netResponse(cmd);
  expect(heard).toEqual(['own', 'base', 'own']);
});

it('hears on after an error, which is reported', () => {
  const heard = vi.fn();
  const reported = vi.spyOn(clock, 'onError').mockImplementation(() => {});
  class Own extends Part {
    init(): void {
      this.hear(1002, () => {
        throw new Error('no such row');
      });
      this.hear(1002, heard);
    }
  }
  const own = new Own();
  own.init();
  own.netResponse(1002);
  expect([heard.mock.calls.length, reported.mock.calls.length]).toEqual([1, 1]);
  reported.mockRestore();
});

describe('what it shows', () => {
  const purse = new (class Purse extends Store {
    coins = 3;
    things: string[] = [];

    /**
     * push changes the array without assigning the field, so the store has to be told by
     * changed().
     */
    find(thing: string): void {
      this.things.push(thing);
      this.changed();
    }
  })();
  let drawn: string[];
  let part: Shown;

  class Shown extends Part {
    constructor() {
      super();
      this.shows(() => drawn.push(`${purse.coins} ${purse.things}`));
      this.hear(1002, () => drawn.push('heard'));
      this.hearFirst(1002, () => drawn.push('played'));
    }
  }

  beforeEach(() => {
    // Brings coins back to 3 and empties things, then a frame passes so that no change is left
    // over for the new part.
    purse.clear();
    clock.step(16);
    // Emptied before the part is made, because its constructor draws at once and enters the first
    // '3 '.
    drawn = [];
    part = new Shown();
  });

  afterEach(() => {
    // Without this the part would go on drawing into the list of the next test.
    part.isdelete = true;
  });

  it('is drawn again once a frame when a store that it read has changed, also inside, and only then', () => {
    // A change in a store that the drawing never read must not cause a redraw in the next frame.
    new (class Other extends Store {
      coins = 0;
    })().coins = 5;
    clock.step(16);
    // Two changes in one frame give a single drawing with the last value: '5 ' appears and '4 '
    // does not.
    purse.coins = 4;
    purse.coins = 5;
    expect(drawn).toEqual(['3 ']);
    clock.step(16);
    // takeIn makes the bare push count as a change, just as changed() does inside find.
    takeIn(() => purse.things.push('lamp'));
    clock.step(16);
    purse.find('rope');
    clock.step(16);
    expect(drawn).toEqual(['3 ', '5 ', '5 lamp', '5 lamp,rope']);
  });

  it('holds before a message is heard, but not before it is played', () => {
    purse.coins = 4;
    part.netResponse(1002);
    // No frame passes here: the message itself brings the drawing up to date, after 'played' and
    // before 'heard'.
    expect(drawn).toEqual(['3 ', 'played', '4 ', 'heard']);
  });

  it('is not drawn again because somebody was told in the middle of a message, and looked', () => {
    // The listener reads things inside takeIn but changes nothing, so the frame after it must add
    // no entry.
    EventMng.instance.once(EventMng.LEVELUP, part, () => drawn.push(`told of ${purse.things.length}`));
    takeIn(() => EventMng.instance.event(EventMng.LEVELUP));
    clock.step(16);
    expect(drawn).toEqual(['3 ', 'told of 0']);
  });

  it('waits while nobody can see it, and nothing looks at it meanwhile', () => {
    const above = new Node();
    above.addChild(part.canvas);
    above.visible = false;
    purse.coins = 4;
    const looks = vi.spyOn(Drawing, 'renewAll');
    for (let frame = 0; frame < 3; frame++) clock.step(16);
    // Three hidden frames cause one look at the drawings, not three, and coins 4 stays undrawn
    // until the node above is visible.
    expect([drawn, looks.mock.calls.length]).toEqual([['3 '], 1]);
    above.visible = true;
    for (let frame = 0; frame < 3; frame++) clock.step(16);
    expect(drawn).toEqual(['3 ', '4 ']);
  });

  it('draws a part of it along, and only once', () => {
    const inner = new Part();
    const draw = vi.fn(() => purse.coins);
    let drawing: Drawing | undefined;
    part.shows(() => {
      drawn.push(`around ${purse.coins}`);
      // The first run creates the inner drawing, later runs renew it.
      if (drawing) drawing.renew();
      else drawing = inner.shows(draw);
    });
    // Forgets the inner drawing's first run, so that only those after the change count.
    draw.mockClear();
    purse.coins = 4;
    clock.step(16);
    // Both drawings have read coins, yet the inner one runs once, along with the outer one.
    expect([drawn, draw.mock.calls.length]).toEqual([['3 ', 'around 3', '4 ', 'around 4'], 1]);
    // afterEach ends only part, so inner has to be ended here.
    inner.isdelete = true;
  });

  it('is drawn anew although a later part of it has read the change already', () => {
    const rows: number[] = [];
    const draw = (row: number) => {
      rows[row] = purse.coins;
    };
    const list = new Drawing(part.canvas, () => {
      draw(0);
      draw(1);
    });
    // Row 0 is read at 3 and row 1 at 4. The later read must not hide that row 0 is out of date,
    // so the next frame draws both again and gives 4 and 4.
    list.read(() => draw(0), 'first row');
    purse.coins = 4;
    list.read(() => draw(1), 'second row');
    clock.step(16);
    expect(rows).toEqual([4, 4]);
  });

  it('ends with the part, also when the part ends in the middle of it', () => {
    const closing = new Part();
    const later = vi.fn(() => purse.coins);
    closing.shows(() => {
      closing.isdelete = purse.coins > 3;
    });
    closing.shows(later);
    purse.coins = 4;
    clock.step(16);
    // The one call is the drawing made by shows. In the frame after the change the first drawing
    // ends the part, and the second must then not run.
    expect(later).toHaveBeenCalledTimes(1);
  });

  it('comes back after an error, which is reported once', () => {
    const reported = vi.spyOn(clock, 'onError').mockImplementation(() => {});
    part.shows(() => {
      if (purse.coins === 4) throw new Error('no such row');
      drawn.push('fine');
    });
    // The first 4 throws and is reported. The second 4 changes nothing, so there is no redraw and
    // no second report. The 5 draws both again, which shows that an error does not end a drawing.
    for (const coins of [4, 4, 5]) {
      purse.coins = coins;
      clock.step(16);
    }
    expect(reported).toHaveBeenCalledTimes(1);
    expect(drawn).toEqual(['3 ', 'fine', '4 ', '5 ', 'fine']);
    reported.mockRestore();
  });
});
