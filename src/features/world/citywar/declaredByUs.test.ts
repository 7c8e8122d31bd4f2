/*
 * Checks that the question about declared wars names only cities where the war still concerns the
 * guild. A mock function takes the place of the confirm opener and records the questions, while
 * player, tables, texts and cities are filled in by hand. Both runs share that mock, so the last
 * count covers them together.
 */
import { expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { create } from '../../../proto';
import { JiangHuVoCity } from '../classic/JiangHuVoCity';
import { PBjianghu } from '../classic/PBjianghu';
import { tellOfDeclaration } from './declaredByUs';
import { PBjianghuwar } from './PBjianghuwar';

const [OWN, OTHER] = ['71', '72'];

it('who has been busy is asked to come along only as long as the war is on', () => {
  const asked = vi.fn();
  addOpeners({ ConfirmShow: asked });
  stub(PBrole, { getSaiJi: () => 1, getSectID: () => OWN });
  fillTables({
    lingdi: ['id name type linkId', '1 one 1 0_2,2', '2 two 1 0_2,1', '3 three 1 0_2,1'],
    saijdt: ['id qishu mingc mist', '2 25 100001 0'],
  });
  fillLang({ jianghuwar: ['hot_war_my=come to {0}'] });
  // City 1 is the guild's own, city 2 carries its declaration, and city 3 belongs to others
  // without one; only 2 passes the filter.
  const cityList = [
    { cityId: 1, ownerId: OWN, xuanzhanSectId: '0' },
    { cityId: 2, ownerId: OTHER, xuanzhanSectId: OWN },
    { cityId: 3, ownerId: OTHER, xuanzhanSectId: '0' },
  ];
  const cities = create('GC_1101', { cityList }).cityList;
  stub(PBjianghu, {
    getVoCity: (id: number) => new JiangHuVoCity(id, cities.find(({ cityId }) => cityId === id) ?? null),
  });
  PBjianghuwar.hotCityList = [1, 2, 3];
  tellOfDeclaration();
  // The city name comes wrapped in markup, so tags are stripped before the texts are compared.
  expect(asked.mock.calls.map(([question]) => String(question).replace(/<[^>]+>/g, ''))).toEqual(['come to two']);
  // Neither city is left after filtering, so the second call returns before it asks and the count
  // stays at 1.
  PBjianghuwar.hotCityList = [1, 3];
  tellOfDeclaration();
  expect(asked).toHaveBeenCalledTimes(1);
});
