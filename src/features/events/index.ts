// What comes and goes with the calendar: welfare, and the dated events of the year.

import './welfare';
import './autumn';
import './gathering';
import './children';
import './junesale';
import './dragonboat';
import './target';
import './carnival';
import './reunion';
import './summer';
import './qixi';
import './study';
import './moon';
import './foxes';
import './tavern';
import './terrace';
import './anniversary';
import './newyear';
import './spenders';
import './firstgift';
import './novembersale';
import './forge';
import './manuals';
import './christmas';
import './spring';
