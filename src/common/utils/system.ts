/** `os` names the phone's system, such as "android"; `sys` tells all that is known of it. */
export { platformName as os } from '@/platform/host'
export { systemInfo as sys } from '@/platform/system'
