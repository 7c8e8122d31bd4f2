// The client's entry, with all that the login view needs. The screens behind it come later.
import './gfx';
import './ui/framework/openers';
import './ui/widgets';
import './ui/prompts';
import './login';
import { exportToHost } from './core/boot/exportToHost';
import { SecondPart } from './core/boot/SecondPart';

SecondPart.fetch = () => import('./features');
exportToHost();
