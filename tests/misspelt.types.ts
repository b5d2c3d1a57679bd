// This file never runs. The type check fails if it misses one of these mistakes.
import { emitApp, useAppEvent } from '@/app/events';
import { pick, usePage } from '@/app/page';
import { open, relaunch, replace } from '@/app/stack';
import { useAct } from '@/composables/act';
import { blankFields } from '@/pages/contractEdit/parts/fields';

const dialog = '/pages/dialog/index';
const handler = () => {};

// @ts-expect-error no such route
open('/pages/houseDetail/index');
// @ts-expect-error a text of unknown origin goes through `outside`
relaunch(location.hash);
// @ts-expect-error no such answer
replace(dialog, {}, { on: { confirm: handler, cancle: handler } });
// @ts-expect-error this page has no answers
open('/pages/help/index', {}, { on: { update: handler } });
// @ts-expect-error no such message
open('/pages/webview/wv', {}, { send: { initDate: '' } });
// @ts-expect-error the message carries a text
open('/pages/webview/wv', {}, { send: { initData: 7 } });
// @ts-expect-error no such answer
void pick('/pages/takeLook/searchCust/index', {}, 'saved');

open('/pages/houseDetails/index', { houseId: 7 });
// @ts-expect-error no such name in a query
open('/pages/houseDetails/index', { houesId: 7 });
// @ts-expect-error no such name in a query
usePage<'houesId'>();
// @ts-expect-error the page has not said that it reads this one
void usePage<'houseId'>().query.custId;

const page = usePage<typeof dialog | '/pages/takeLook/searchCust/index'>();
page.answer('confirm');
// @ts-expect-error this answer carries a customer
page.answer('save');
// @ts-expect-error no such message
page.on('initOption', handler);
// @ts-expect-error a page that names no route has no events
usePage<'houseId'>().answer('confirm');

const save = async () => ({ ok: true, msg: '' });
void useAct(page).act(save, { failed: '', answer: 'confirm' });
// @ts-expect-error no such answer
void useAct(page).act(save, { failed: '', answer: 'confirmed' });

// @ts-expect-error no such event
emitApp('stopChecks');
// @ts-expect-error no such event
useAppEvent('kxhide', handler);

// @ts-expect-error no such field of a contract
blankFields('sell').contractPirce = '';
