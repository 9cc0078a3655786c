/**
 * Weighing of boxed meals: deliveries are sampled, assigned to trains, weighed and recorded.
 *
 * Taking a sample adds a due delivery and a log entry. Weighed meals move from the due deliveries to the finished ones.
 */
import type { SampleRequest, Weighing } from '@/apps/meal-box-weighing/endpoints'
import { batchKey, type Batch } from '@/apps/meal-box-weighing/records'
import { person } from '../../railway/people'
import { keepUpload, demand, momentText, paged, post, refuse, type Service } from '../../framework'
import { meals, samplesFor, suppliers, warehouses } from './samples'

/**
 * Both users reach the same routes; what separates them is the token, which decides the warehouses
 * they may sample.
 */
const service: Service = {
  users: [
    { token: 'weigh-keeper', role: '称重检查员', does: '抽样、称重并提交结果', user: person('马国强'), permissions: [] },
    { token: 'weigh-trainee', role: '未分配仓库', does: '查看记录，无法抽样', user: person('刘洋'), permissions: [] }
  ],
  path: '/orderingfood',
  routes(backEnd) {
    // These arrays are the live state of the routes below. The handlers change them in place, so a
    // sample or a weighing shows up in the next list request.
    const { due, done, samplings, sampled } = samplesFor(backEnd)
    // The position in this array is the status that the client sends: 0 for due, 1 for done, 2 for
    // the sampling log. Any other value finds nothing and is refused.
    const lists = [due, done, samplings]
    const warehousesOf = (token: string) => (token === 'weigh-trainee' ? [] : warehouses)

    return [
      post<{ status: number; pageNum: number; pageSize: number }>('/kinddeePos/weightInspectList', ({ status, ...paging }) =>
        ({ ...paged<unknown>(lists[Number(status)] ?? refuse('查询状态不正确'), paging), count: due.length })),

      post('/kinddeePos/selectWarehouses', (_, { token }) => warehousesOf(token)),
      post('/kinddeePos/selectProviders', () => suppliers),
      post('/item/getColdChainMaterialInfos', () => meals.map(({ number, name }) => ({ number, name }))),
      post<{ materialNumber: string }>('/kinddeePos/productStandardList', ({ materialNumber }) =>
        meals.find(({ number }) => number === materialNumber)?.standards ?? []),

      post<SampleRequest>('/kinddeePos/weightInspectSample', ({ warehouseNumber, inDate }, { token }) => {
        // The search covers just the user's own warehouses, so the trainee, who has none, is
        // refused even for a warehouse that exists.
        const warehouse = warehousesOf(token).find(warehouse => warehouse.warehouseNumber === warehouseNumber) ?? refuse('您没有该仓库的抽样权限')
        const day = demand(inDate, '请选择入库日期')
        const known = due.filter(batch => batch.warehouseNumber === warehouseNumber && batch.inDate === day)
        // Takes the first supplier without a due delivery for this warehouse and day. There are
        // three suppliers, so a fourth sampling is refused while the other three are still due.
        const supplier = suppliers.find(({ supplierNumber }) => !known.some(batch => batch.supplierNumber === supplierNumber))
          ?? refuse('该仓库当日入库商品已全部抽样，请勿重复抽样')
        const createtime = momentText()
        // New deliveries go to the front, which keeps the list newest first. The number of known
        // deliveries varies the meals: the first sampling takes meals 0 and 3, the next 1 and 4.
        // The second meal gets no train and so can't be weighed yet.
        due.unshift({ ...supplier, ...warehouse, inDate: day, sampleTime: createtime, materialList: [sampled(known.length, 'G1025 云州东—望海'), sampled(known.length + 3)] })
        const result = `抽样完成：${supplier.supplierName}抽取2种商品`
        samplings.unshift({ warehouseName: warehouse.warehouseName, inDate: day, createtime, result })
        return result
      }),

      post<Weighing>('/kinddeePos/weightInspectSubmit', ({ materialList, employeeId, ...delivery }, { user }) => {
        if (!materialList?.length) refuse('请至少提交一个商品')
        if (!employeeId) refuse('未获取到填报人')
        const numbers = materialList.map(({ materialNumber }) => materialNumber)
        // A delivery is identified by supplier, warehouse and day together, since one supplier may
        // deliver to several warehouses or on several days.
        const isSameBatch = (batch: Batch) => batch.supplierNumber === delivery.supplierNumber && batch.warehouseNumber === delivery.warehouseNumber && batch.inDate === delivery.inDate
        const source = due.find(isSameBatch)
        if (source) {
          const left = source.materialList.filter(({ materialNumber }) => !numbers.includes(materialNumber))
          // If removing the submitted meals leaves the list as long as before, none of them was
          // still due. The check has to come before the assignment and the recording, so that a
          // refusal changes nothing.
          if (left.length === source.materialList.length) refuse('该商品已提交，请勿重复提交')
          source.materialList = left
          // A delivery stays due until its last meal is weighed; then it must go, or the list and
          // its count would include an empty delivery.
          if (!left.length) due.splice(due.findIndex(batch => batchKey(batch) === batchKey(source)), 1)
        }
        // The finished entry holds only the meals of this submission, so a delivery weighed in two
        // steps appears twice. The auditor is the signed-in user; the employee number sent along
        // is required but not recorded here.
        done.unshift({ ...delivery as Batch, materialList, auditor: user.userName, auditdate: momentText() })
      }),

      post<{ file: File }>('/item/uploadFile', sent => {
        // The upload is stored under a single address, which serves as both the internal and the
        // external one.
        const { url } = keepUpload(backEnd)(sent)
        return { intranetUrl: url, extranetUrl: url }
      }),
      post<{ fileUrl: string }>('/item/deleteFile', ({ fileUrl }) => void backEnd.removeFile(fileUrl ?? ''))
    ]
  }
}

export default service
