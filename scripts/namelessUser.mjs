// Loaded into the programs that the scripts start when the system has no name for the user.
import os from 'node:os';

os.userInfo = () => ({ username: '', uid: process.getuid(), gid: process.getgid(), shell: null, homedir: os.homedir() });
