/*
 * Tests how the feedback form is checked and turned into a record. Both tests start from `whole`,
 * a form with every field filled in.
 */
import { expect, it } from 'vitest'
import { firstFailure } from '@/composables/checks'
import { checksOf, emptyForm, recordOf, type FeedbackForm } from './newFeedback'

/**
 * The decision 0 is falsy but valid, which is why `checksOf` compares it with undefined; a plain
 * truth test would refuse this form.
 */
const whole: FeedbackForm = {
  dealInitialOpinion: 0, carriageNo: 3, projectType: '2', checkContent: '座椅网兜清洁', deduction: '-1.5', desc: '有空水瓶'
}

it('asks for the fields in their order, the category before the carriage', () => {
  const order: (keyof FeedbackForm)[] = ['dealInitialOpinion', 'projectType', 'carriageNo', 'checkContent', 'deduction', 'desc']
  const form = emptyForm()
  // Each round notes the first failure and then fills in one field, so the next round must stop at
  // the following field.
  const asked = order.map(field => {
    const failure = firstFailure(checksOf(form))
    Object.assign(form, { [field]: whole[field] })
    return failure
  })
  expect(asked).toEqual(['反馈类型不能为空', '检查类别不能为空', '车厢号不能为空', '检查项目不能为空', '请选择扣分数', '请输入详细描述'])
  expect(firstFailure(checksOf(form))).toBeUndefined()
})

// The two rows cover both decisions: 0 leaves the problem open, 1 closes it at once.
it.each([[0, '待整改'], [1, '已完成']] as const)('gives a record with the decision %d the first status %s', (dealInitialOpinion, problemStatus) => {
  expect(recordOf({ ...whole, dealInitialOpinion }, ['/files/1.jpg'], 'CRH380A-2641', 'G1025')).toEqual({
    emuId: 'CRH380A-2641', trainCode: 'G1025', dealInitialOpinion, problemStatus, projectType: '2', carriageNo: 3, checkContent: '座椅网兜清洁',
    deduction: '-1.5', company: '客运部门', passengerSection: '客运部门', pageNum: 1, pageSize: 1, taskId: '', desc: '有空水瓶', urls: ['/files/1.jpg']
  })
})
