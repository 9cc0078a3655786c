/*
 * Keeps the supervision log, where a Day joins one station and one date. A day comes into being
 * with its first construction record or its first material, whichever is saved first. Works are
 * then added to the construction record, and each of the two logs is closed by its own completion
 * route. Once a log's flag is 1, its entries can no longer be added, changed or deleted. The
 * handlers work on the Day objects held by the site, so changes take effect without a separate
 * save.
 */
import type { OfProject, One, WorkBody } from '@/apps/construction-works/endpoints'
import type { DayRecord, Material, WorkItem } from '@/apps/construction-works/supervision'
import { dayText, daysFromNow, demand, get, momentText, numbering, post, refuse, same, type Caller, type Id, type Route, type Sent } from '../../framework'
import { BUILDER, boxWorkKinds, materialKinds, workKinds } from './samples'
import { onlySupervisors, type Day, type Find, type Site } from './site'

type AtStation = OfProject & { stationId: Id }
type OnDay = AtStation & { supervisionDate: string }

/** Yesterday's log can be edited until noon. */
const cutOff = () => `${dayText()} 12:00:00`
/**
 * Today is open all day, yesterday until noon, and other dates, future ones included, are closed.
 * The times are compared as text, which works because they run from year down to second: at 09:00
 * yesterday is still open, at 13:00 it isn't.
 */
const isOpen = (day: string) => day === dayText() || (day === dayText(daysFromNow(-1)) && momentText() < cutOff())

export function supervisionRoutes(find: Find): Route[] {
  // One counter for days, records, works entered as free text, their items and materials, so new
  // ids don't repeat across these kinds.
  const nextId = numbering(990_000)
  const dayOf = ({ days }: Site, { stationId, supervisionDate }: Sent<OnDay>) => days.find(day => day.supervisionDate === supervisionDate && same(day.stationId, stationId))

  /** Returns the day, and creates it with its first record. */
  function dayForEditing(site: Site, { stationId, supervisionDate }: Sent<OnDay>, caller: Caller): Day {
    onlySupervisors(caller)
    // Both values are required before the date is tested, so a missing field gets its own message
    // and not the one about the deadline.
    const place = { stationId: demand(stationId, '请选择车站'), supervisionDate: demand(supervisionDate, '请选择日期') }
    if (!isOpen(place.supervisionDate)) refuse('已超过监理日志填写时间')
    const known = dayOf(site, place)
    // A known day is returned even if one of its logs is closed. Callers must check the flag or
    // record they depend on.
    if (known) return known
    const day: Day = { ...place, id: nextId(), works: [], materials: [], constructionRecordFlag: 0, materialRecordFlag: 0 }
    site.days.push(day)
    return day
  }

  /* ---- construction ---- */

  const recordOf = (sent: Sent<OfProject & { constructionRecordId: Id }>): Day =>
    find(sent).days.find(({ record }) => record && same(record.id, sent.constructionRecordId)) ?? refuse('该施工记录不存在')
  // Gate for the changes to works: the caller must be a supervisor, the record must exist and its
  // construction log must still be open. The material log may already be closed.
  function openRecord(sent: Sent<OfProject & { constructionRecordId: Id }>, caller: Caller): Day {
    onlySupervisors(caller)
    const day = recordOf(sent)
    return day.constructionRecordFlag ? refuse('当日施工记录已完成，不能修改') : day
  }
  /** A work item is identified by its type and its medium. */
  const placeOf = ({ works }: Day, dicId: unknown, mediaNum: unknown) => works.findIndex(work => same(work.dicId, dicId) && same(work.mediaNum ?? '', mediaNum ?? ''))
  function workFrom({ projectId, mediaNum, itemList }: Sent<WorkBody>) {
    // The first item speaks for the whole form: its dicId and dicValue become the type of the
    // work. An empty list is refused, which is why first can be used without a check below.
    const [first] = itemList?.length ? itemList : refuse('请填写施工内容')
    // Free text has no dictionary id and gets a new one.
    const dicId = first!.dicId || nextId()
    // Copies the listed fields and leaves out the rest, such as the type each item carries. Items
    // that already have an id keep it, so an update doesn't renumber them.
    const stored = ({ id, itemDicId, itemDicValue, itemContent, imgUrls }: WorkItem) => ({ id: id ?? nextId(), itemDicId, itemDicValue, itemContent, imgUrls })
    return { projectId: projectId!, mediaNum: mediaNum ?? '', dicId, dicValue: demand(first!.dicValue, '请填写施工内容'), itemContentList: itemList!.map(stored) }
  }

  /* ---- materials ---- */

  const materialOf = ({ id, ...sent }: Sent<One>) => {
    // The request names a material but no day, so the days are searched for the one that holds it.
    // The index is returned as well, for replacing or removing the entry.
    const day = find(sent).days.find(({ materials }) => materials.some(material => same(material.id, id))) ?? refuse('该材料进场记录不存在')
    return day.materialRecordFlag ? refuse('当日材料进场已完成，不能修改') : { day, place: day.materials.findIndex(material => same(material.id, id)) }
  }
  const stored = (sent: Sent<Material>, id: Id): Material => {
    // Picks the fields to store, so a form can't set qualifiedFlag or signatureUrl; those come
    // from the completion route. The quantity becomes a number even when it is sent as text.
    const { projectId, stationId, supervisionDate, dicId, dicValue, ipcModel, ipcConfig, quantity, remarks, imgUrls, attUrl, attName } = sent as Material
    return { id, projectId, stationId, supervisionDate, dicId, dicValue, ipcModel, ipcConfig, quantity: Number(quantity), remarks, imgUrls, attUrl, attName }
  }

  return [
    get('/project/supervision/getDate', cutOff),
    post<AtStation>('/project/supervision/getRecordList', sent =>
      find(sent).days.filter(({ stationId }) => same(stationId, sent.stationId)).map(({ stationId, supervisionDate, constructionRecordFlag, materialRecordFlag }) =>
        ({ stationId, supervisionDate, constructionRecordFlag, materialRecordFlag }))),

    post<OnDay>('/project/supervisionConstruction/getRecordDetail', sent => ({ ...dayOf(find(sent), sent)?.record, constructionCustomerName: BUILDER })),
    post<AtStation & DayRecord>('/project/supervisionConstruction/addRecord', ({ projectId, stationId, constructionDate, constructionPeopleNumber, safetyOfficer, collectionImgUrls }, caller) => {
      const day = dayForEditing(find({ projectId }), { stationId, supervisionDate: constructionDate }, caller)
      // Tests the record and not the day, because a day may already exist from a material saved
      // earlier.
      if (day.record) refuse('当日施工记录已存在，请勿重复提交')
      // supervisionRecordId holds the id of the day. The completion route below finds the day by
      // it, while the routes for works use the record's own id.
      day.record = {
        id: nextId(), projectId: projectId!, supervisionRecordId: day.id, constructionDate: day.supervisionDate,
        constructionPeopleNumber: demand(constructionPeopleNumber, '请输入施工人数'), safetyOfficer: safetyOfficer ?? '', collectionImgUrls: collectionImgUrls ?? ''
      }
    }),
    post<DayRecord>('/project/supervisionConstruction/updateCompletionRecord', ({ supervisionRecordId, peopleNumber, imgUrls, qualifiedFlag, signatureUrl, ...sent }, caller) => {
      onlySupervisors(caller)
      const day = find(sent).days.find(({ id }) => same(id, supervisionRecordId)) ?? refuse('该施工记录不存在')
      if (day.constructionRecordFlag) refuse('当日施工记录已完成，请勿重复提交')
      Object.assign(day.record!, { peopleNumber, imgUrls, qualifiedFlag, signatureUrl })
      day.constructionRecordFlag = 1
    }),

    get<{ projectType: Id }>('/project/common/supervisionConstruction/getSelectionList', ({ projectType }) => (same(projectType, 5) ? boxWorkKinds : workKinds)),
    post<OfProject & { constructionRecordId: Id }>('/project/supervisionConstructionItem/getMediaRecordList', sent => recordOf(sent).works),
    post<WorkBody>('/project/supervisionConstructionItem/saveItemRecord', (sent, caller) => {
      const day = openRecord(sent, caller)
      const work = workFrom(sent)
      // Free text without an id has just been given a new one by workFrom, so this check catches
      // repeated dictionary types but not repeated texts.
      if (placeOf(day, work.dicId, work.mediaNum) >= 0) refuse('该施工内容已存在，请直接修改')
      day.works.push(work)
    }),
    post<WorkBody & { oldDicId: Id }>('/project/supervisionConstructionItem/updateItemRecord', ({ oldDicId, ...sent }, caller) => {
      const day = openRecord(sent, caller)
      // The old type is needed because the form may carry a new one. The medium has no old value,
      // so it must be the one already stored.
      const place = placeOf(day, oldDicId, sent.mediaNum)
      if (place < 0) refuse('该施工内容不存在或已删除')
      day.works[place] = workFrom(sent)
    }),
    post<WorkBody & { oldDicId: Id }>('/project/supervisionConstructionItem/deleteItemRecord', ({ oldDicId, ...sent }, caller) => {
      const day = openRecord(sent, caller)
      const place = placeOf(day, oldDicId, sent.mediaNum)
      // Needed before splice, which would take -1 as the last element and delete the wrong work.
      if (place < 0) refuse('该施工内容不存在或已删除')
      day.works.splice(place, 1)
    }),

    get('/project/common/supervisionMaterial/getSelectionList', () => materialKinds),
    post<OnDay>('/project/supervisionMaterial/getRecordList', sent => dayOf(find(sent), sent)?.materials ?? []),
    post<Material>('/project/supervisionMaterial/saveRecord', (sent, caller) => {
      const day = dayForEditing(find(sent), sent, caller)
      // dayForEditing doesn't look at this flag, so a day that is still open by date can be
      // refused here.
      if (day.materialRecordFlag) refuse('当日材料进场已完成，不能新增')
      day.materials.push(stored(sent, nextId()))
    }),
    post<Material>('/project/supervisionMaterial/updateRecord', (sent, caller) => {
      onlySupervisors(caller)
      const { day, place } = materialOf(sent)
      // The id comes from the stored entry, so the replacement keeps its identity and its place in
      // the list.
      day.materials[place] = stored(sent, day.materials[place]!.id)
    }),
    post<One>('/project/supervisionMaterial/deleteRecord', (sent, caller) => {
      onlySupervisors(caller)
      const { day, place } = materialOf(sent)
      day.materials.splice(place, 1)
    }),
    post<OnDay & { qualifiedFlag: Id; signatureUrl: string }>('/project/supervisionMaterial/updateCompletionRecord', ({ qualifiedFlag, signatureUrl, ...sent }, caller) => {
      onlySupervisors(caller)
      const day = dayOf(find(sent), sent)
      // Covers both a day that doesn't exist and one whose materials have all been deleted. After
      // the return, day is known to be defined.
      if (!day?.materials.length) return refuse('请先新增材料进场记录')
      if (day.materialRecordFlag) refuse('当日材料进场已完成，请勿重复提交')
      // The material log has no record of its own, so the result and signature are written to each
      // material of the day.
      for (const material of day.materials) Object.assign(material, { qualifiedFlag, signatureUrl })
      day.materialRecordFlag = 1
    })
  ]
}
