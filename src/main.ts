// The client's entry. Features enter the registries when they are imported.
import './gfx';
import './ui/framework/openers';
import './ui/widgets';
import './ui/prompts';
import './ui/activity';
import './ui/main';
import './ui/maincity';
import './activity';
import './bag';
import './battle';
import './campaign';
import './guide/newbie';
import './guide/task';
import './guide/upgrade';
import './gongfa';
import './heroes';
import './player';
import './social';
import './story';
import './shenbing';
import './shop';
import './trade';
import { exportToHost } from './core/boot/exportToHost';

exportToHost();
