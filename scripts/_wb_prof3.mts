/*
 * Times one click in the app that runs on port 8158. Each of nine rounds clicks the element named
 * `label` on the page `from`, waits until the page with route `target` has its content, and goes
 * back, so the next round starts from the same place. A round yields two whole numbers in ms: the
 * total and the part spent recalculating styles. CSS in the optional fourth argument is added
 * before the rounds, so two runs can show what a rule costs.
 */
import { startBrowser, visit } from '/work/main/tests/browser/app';
import { slowDown } from '/work/main/scripts/bench/figures';
const url = 'http://localhost:8158';
const browser = await startBrowser();
const [, , from, label, target, css] = process.argv as string[];
const page = await visit(browser, { url, as: 'broker', address: from });
await page.waitForTimeout(4000);
if (css) await page.addStyleTag({ content: css });
const session = await slowDown(page);
const m = async () => Object.fromEntries((await session.send('Performance.getMetrics')).metrics.map(({name, value}) => [name, value]));
const out: number[][] = [];
for (let i = 0; i < 9; i++) {
  const before = await m();
  const t = await page.evaluate(async ([label, target]) => { const a = performance.now();
    const el = [...document.querySelectorAll<HTMLElement>('.page:not(.covered) button, .page:not(.covered) [role=button], .page:not(.covered) li, .page:not(.covered) .row')].find(e => e.ariaLabel === label || e.innerText.trim() === label)!; el.click();
    while (!document.querySelector(`.page[data-route="${target}"]:not(.covered) .page-content`)) await new Promise(requestAnimationFrame); return performance.now() - a; }, [label, target]);
  const after = await m();
  // The browser's counters add up in seconds from the start, so only the difference between two
  // readings belongs to this click: 0.512 after 0.500 gives 12 ms.
  out.push([Math.round(t), Math.round((after.RecalcStyleDuration!-before.RecalcStyleDuration!)*1000)]); 0 && console.log(Math.round(t), ['ScriptDuration','LayoutDuration','RecalcStyleDuration','TaskDuration','RecalcStyleCount'].map(k => k + ' ' + (k.endsWith('Count') ? after[k]-before[k] : Math.round((after[k]-before[k])*1000))).join('  '));
  await page.waitForTimeout(300); await page.goBack(); await page.waitForTimeout(700);
}
console.log('min total', Math.min(...out.map(o=>o[0]!)), 'min recalc', Math.min(...out.map(o=>o[1]!)), JSON.stringify(out)); await browser.close();
