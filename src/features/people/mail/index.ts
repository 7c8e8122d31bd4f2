// The mailbox.

import { addOpeners } from '../../../core/data/registry/openers';
import { feature } from '../../../framework/feature';
import { Mail } from './Mail';
import { PBmail } from './PBmail';

feature({ stores: [PBmail] });

const openers = { MailShow: Mail.create };

/**
 * Merges the type of the openers object into the shared interface, so an opener added above is
 * typed there without a second declaration.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends MailOpeners {}
}
type MailOpeners = typeof openers;
addOpeners(openers);
