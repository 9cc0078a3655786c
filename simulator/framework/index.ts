/** Everything needed to write a service. */
export * from './clock'
export * from './lists'
export * from './periods'
export * from './routes'
export * from './service'
export * from './uploads'
