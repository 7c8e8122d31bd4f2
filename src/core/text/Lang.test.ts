/*
 * Checks the way of a text from raw entries to `Lang.v`: splitting files into lines, parsing
 * entries, falling back on own texts and warning. `Lang` keeps its sections in static maps, so
 * what one test fills in is still there for the next.
 */
import { expect, it, vi } from 'vitest';
import { loader } from '../../engine';
import { fillLang } from '../data/testing';
import { Lang } from './Lang';

const text = (section: string, key: string) => Lang.v(section, key);

// An entry is split at its first "=", and the later of two equal keys wins. An empty text warns
// like a missing key, while a missing section warns once, without a second warning for the key.
it('finds texts by section and key and warns of missing ones', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  fillLang({ common: ['a=1=2', 'b=old', 'b=new', 'empty='] });
  expect([text('common', 'a'), text('common', 'b')]).toEqual(['1=2', 'new']);
  expect(warn).not.toHaveBeenCalled();
  expect([text('common', 'empty'), text('common', 'c'), text('Common', 'a')]).toEqual(['', '', '']);
  expect(warn.mock.calls.flat()).toEqual([
    '语言文件(common)键值(empty)不存在!',
    '语言文件(common)键值(c)不存在!',
    '语言文件(Common不存在!)',
  ]);
});

it('has a text of its own where an older file lacks the key, and leaves empty what is empty on purpose', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  Lang.fallBackOn({ rank: ['new={0} places', 'empty=own'], newer: ['a=1'] });
  fillLang({ rank: ['old=x', 'empty='] });
  expect([text('rank', 'new'), text('rank', 'empty'), text('newer', 'a')]).toEqual(['{0} places', '', '1']);
  expect(warn).toHaveBeenCalledWith('语言文件(rank)键值(new)不存在!');
});

it('replaces parsed sections and keeps the others', () => {
  fillLang({ bag: ['a=1'], shop: ['a=1'] });
  // Reading once makes the section parse its entries, so the refill has to replace texts that are
  // already split.
  text('bag', 'a');
  fillLang({ bag: ['a=2'] });
  expect([text('bag', 'a'), text('shop', 'a')]).toEqual(['2', '1']);
});

// The blank line between the entries has no "=" and must be skipped, whichever line end is used.
it.each(['\n', '\r\n', '\n\r', '\r'])('reads a section file with line ends %j', (end) => {
  vi.spyOn(loader, 'get').mockReturnValue(['a=1', '', 'b=2'].join(end));
  Lang.files = ['mail'];
  Lang.StoreToLgg();
  expect([text('mail', 'a'), text('mail', 'b')]).toEqual(['1', '2']);
});
