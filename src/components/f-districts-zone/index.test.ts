/*
 * Taps zones in a mounted picker and checks which list of places it reports. The table holds the
 * places chosen before the tap and those expected after it, both flattened to district plus zone.
 * The last test looks at the state right after mounting, before any tap.
 */
import { mount } from '@vue/test-utils';
import { expect, test } from 'vitest';
import FDistrictsZone from './index.vue';

const zone = (zoneName: string, district = '南山') => ({ zoneName, district });
/**
 * Without a zone name the place stands for the whole district: it is named 全部 and gets no zoneName
 * key, since spreading undefined adds nothing.
 */
const place = (zoneName?: string, districtName = '南山') => ({ name: zoneName ?? '全部', districtName, ...(zoneName && { zoneName }) });
const props = { districts: ['', '南山', '福田'].map((value) => ({ name: value || '不限', value })), zones: [zone('科技园'), zone('蛇口')] };

async function choiceAfter(name: string, poiIn: object[], more = {}) {
  const view = mount(FDistrictsZone, { props: { ...props, poiIn, ...more } as never });
  await view
    .findAll('.children button')
    .find((row) => row.text() === name)!
    .trigger('click');
  // A whole district comes out as its bare name, so 南山 and 南山蛇口 stay distinct in the expected
  // lists.
  return (view.emitted('change')![0]![0] as ReturnType<typeof place>[]).map(
    ({ districtName, zoneName }) => districtName + (zoneName ?? ''),
  );
}

test.each([
  { tap: '蛇口', from: [place('科技园')], to: ['南山科技园', '南山蛇口'] },
  { tap: '蛇口', from: [place()], to: ['南山蛇口'] },
  { tap: '全部', from: [place('梅林', '福田'), place('科技园')], to: ['福田梅林', '南山'] },
  { tap: '全部', from: [place()], to: [] },
  { tap: '蛇口', from: [place('科技园')], to: ['南山蛇口'], isSingle: true },
  { tap: '科技园', from: [place('科技园')], to: [], isSingle: true },
])('$tap turns $from into $to', async ({ tap, from, to, ...more }) => expect(await choiceAfter(tap, from, more)).toEqual(to));

test('opens on the district chosen last and asks for its zones', () => {
  const view = mount(FDistrictsZone, { props: { ...props, poiIn: [place('科技园'), place('蛇口')] } as never });
  expect(view.emitted('changedistrict')).toEqual([['南山']]);
  expect(view.find('.parents [aria-selected=true]').text()).toBe('南山(2)');
});
