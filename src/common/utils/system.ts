/** `os` returns the name of the phone's system, such as "android"; `sys` returns all that is known about the phone. */
export { platformName as os } from '@/platform/host'
export { systemInfo as sys } from '@/platform/system'
