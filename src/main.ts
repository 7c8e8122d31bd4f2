// The client's entry, with all that the login view needs. The screens behind it come later.
import './gfx';
import './framework/openers';
import './ui/widgets';
import './ui/prompts';
import './login';
import { loadLaterLayouts } from './core/boot/layoutFile';
import { SecondPart } from './core/boot/SecondPart';
import { lookAhead } from './framework/feature';
import { exportToHost } from './login/session/exportToHost';

SecondPart.fetch = () => Promise.all([import('./features'), loadLaterLayouts()]).then(lookAhead);
// Browsers that watch the requests read the whole script again for one that is sent while it is run.
queueMicrotask(exportToHost);
