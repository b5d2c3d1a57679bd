/*
 * Keeps, per company and role, the rights whose value is a choice and not a yes or no. Reads go
 * through `valueOf`, which falls back to `defaults` when nothing is stored, so the table starts
 * empty. Writing and reading build the same key with `idOf`.
 */
import { table } from '../../frame/table';
import { roles } from '../staff/roles';
import { roleOf, type Staff } from '../staff/staff';
import type { FollowUpRule } from '../house/guardedViews';

/** Rights that have other values than yes and no, with their defaults. */
const defaults = { followWhenViewValidHouseOwnerInfo: '查看后' as FollowUpRule };

export const isFollowUpRule = (value: unknown): value is FollowUpRule => ['不需要', '查看前', '查看后'].includes(String(value));

type RoleSetting = keyof typeof defaults;

interface Entry {
  id: string;
  authValue: FollowUpRule;
}

const entries = table<Entry>('id');

const idOf = (corpId: number, roleId: number, authId: RoleSetting) => `${corpId} ${roleId} ${authId}`;

const valueOf = (corpId: number, roleId: number, authId: RoleSetting) =>
  entries.get(idOf(corpId, roleId, authId))?.authValue ?? defaults[authId];

/**
 * Looks at own keys alone, so an inherited name such as "toString" is refused.
 */
export const isRoleSetting = (name: unknown): name is RoleSetting => Object.hasOwn(defaults, String(name));

/**
 * Lists every role, including those without a stored entry, which show the default.
 */
export const roleSettings = (corpId: number, authId: RoleSetting) =>
  roles.all().map(({ roleId }) => ({ roleId, authId, authValue: valueOf(corpId, roleId, authId) }));

export const roleSettingOf = (user: Staff, authId: RoleSetting) => valueOf(user.corpId, roleOf(user).roleId, authId);

export const setRoleSetting = (corpId: number, roleId: number, authId: RoleSetting, authValue: FollowUpRule) =>
  entries.add({ id: idOf(corpId, roleId, authId), authValue });
