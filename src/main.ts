// The client's entry, with all that the login view needs. The screens behind it come later.
import './gfx';
import './ui/framework/openers';
import './ui/widgets';
import './ui/prompts';
import './login';
import { SecondPart } from './core/boot/SecondPart';
import { exportToHost } from './login/session/exportToHost';

SecondPart.fetch = () => import('./features');
exportToHost();
// The line has nothing else to do while the lists of files come.
SecondPart.load();
