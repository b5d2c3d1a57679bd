/*
 * Opens the one page that serves both policies, told apart by `type`.
 */
import { open } from '@/app/stack';

export const openPolicy = (type: 'about' | 'privacy') => open('/pages/login/policy/index', { type });
