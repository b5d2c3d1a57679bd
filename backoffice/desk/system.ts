/*
 * Publishes a release of the app or silences one of its services. Neither play contacts the app:
 * one adds a record to `releases`, the other changes the shared `outage` object.
 */
import type { Texts } from '../frame/endpoints';
import { outage } from '../frame/outage';
import { plays } from '../frame/plays';
import { releases } from '../world/system/releases';

export default plays({
  release: {
    title: '发布新版本',
    fields: {
      version: { label: '版本号', value: '1.17.0' },
      kind: {
        label: '方式',
        options: () => [
          ['installer', '安装包：提示用户更新'],
          ['resources', '资源包：立即安装并重启'],
        ],
      },
      url: { label: '下载地址', value: 'https://packages.example.com/app' },
      note: { label: '更新说明', value: '- 修复已知问题' },
    },
    run({ version, kind, url, note }: Texts<'version' | 'url' | 'note'> & { kind: 'installer' | 'resources' }) {
      releases.add({ version, kind, url, note });
      return `已发布 ${version}，应用下次回到前台时检查`;
    },
  },

  outage: {
    title: '停止应答',
    fields: {
      silentHost: {
        label: '服务',
        options: () => [
          ['', '两个服务都正常'],
          ['/api', '主服务不应答'],
          ['/backup-api', '备用服务不应答'],
        ],
        // Being a function, this can give the host that is silent at the moment of asking, not the
        // one at startup.
        value: () => outage.silentHost,
      },
    },
    run({ silentHost }: Pick<typeof outage, 'silentHost'>) {
      // One member holds the whole state, so silencing one service brings the other back.
      outage.silentHost = silentHost;
      return '应用下次启动时检查';
    },
  },
});
