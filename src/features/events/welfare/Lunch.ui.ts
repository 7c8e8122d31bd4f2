/*
 * Lays out the lunch page: text and hours on top, the picture of the hall, three dishes, and the
 * state below. Button, lock with its link, and stamp lie in about the same place, because Lunch
 * shows one of them according to the state of the meal. The link needs mouseEnabled to take a
 * touch.
 */
import { htmlLabel, image, label, layout, layoutClass, sprite } from '../../../engine';
import { activityPage } from '../../../kits/activity/activityFrame.ui';
import { body, innerPanel, mainButton, name } from '../../../ui/widgets/look';
import { PAGE_HEIGHT } from './ActivityFuLi.ui';

/** One dish: what it is and how much of it. */
const dish = (x: number, text: string, picture: string) =>
  innerPanel(
    { x, y: 440, width: 250, height: 300 },
    {
      _picture: image(`res/icon/item/${picture}.png`, { x: 60, y: 34, width: 130, height: 130 }),
      _name: name(text, { y: 176, width: 250, align: 'center', fontSize: 30 }),
    },
  );
/**
 * The amount stands on the page and not inside the dish, so that it has a name Lunch can fill. It
 * must get the same x as its dish: 34, 309 or 584, which is 250 for the panel and 25 for the gap.
 */
const amount = (x: number) => label('', { x, y: 668, width: 250, align: 'center', fontSize: 34, color: '#964a14' });

/** The lunch of the guild. */
const ui = layout('uilayer/activityfuli/lunch/Lunch.scene', 900, 1600, {
  _page: activityPage(
    {
      lb_text: body('', { y: 30, width: 868, align: 'center', fontSize: 30 }),
      lb_hours: name('', { y: 84, width: 868, align: 'center', fontSize: 32, color: '#27693c' }),
      img_hall: image('', { x: 34, y: 146, width: 800, height: 270 }),
      _dish1: dish(34, '体力', '107'),
      _dish2: dish(309, '精力', '117'),
      _dish3: dish(584, '江湖令', '160'),
      lb_tili: amount(34),
      lb_jingli: amount(309),
      lb_ling: amount(584),
      btn_get: mainButton('趁热吃', { x: 294, y: 794 }),
      sp_lock: sprite(
        { x: 234, y: 814 },
        { lb_go: htmlLabel('', { width: 400, align: 'center', fontSize: 30, color: '#28619a', mouseEnabled: true }) },
      ),
      img_done: image('res/common/artword/vq_yz_ylq.png', { x: 344, y: 776, width: 180, height: 126 }),
    },
    PAGE_HEIGHT,
  ),
});
export class LunchUI extends layoutClass<typeof ui>('uilayer/activityfuli/lunch/Lunch.scene') {}
