/*
 * Declares the requests of the construction app, each as an HTTP method, a path under one prefix
 * and the types of what is sent and answered. The small types above the table are the pieces from
 * which the request bodies are put together: most start from a project id and add what identifies
 * a point, a box or a day. The functions that check for lost answers and the page loaders call
 * entries by their key on `$http` and unwrap the reply with `dataOf`. The type arguments vanish at
 * run time, so they don't check what the service really sends.
 */
import { get, post } from '@/api/endpoints'
import type { Paging } from '@/composables/usePagedList'
import type { UserInfo } from '@/utils/user'
import type { Box, ListedBox } from './boxes'
import type { ChangeOrder } from './changeOrders'
import type { Dictionary, ListedPoint, MediaPoint } from './mediaPoints'
import type { Figures, Id, Project } from './projects'
import type { DayRecord, Material, Station, SupervisionDay, Work, WorkItem, WorkKind } from './supervision'

/** The signed-in user. */
export interface Colleague extends UserInfo {
  /** 1: must give a reason to reject a medium. 2: sees how many sizes are confirmed. */
  customerFlag?: number
  /**
   * Optional here as in the body of `addExpectRecord`, so a user without a department still fits
   * both types.
   */
  deptName?: string
}

/**
 * The filter shared by the list of waiting projects and the list of all projects, on top of the
 * paging fields.
 */
export interface ProjectQuery extends Paging {
  keywords: string
  /** A unit such as "MONTH"; `offset` is how many units to go back. Both are null for all times. */
  queryTime: string | null
  /**
   * With `queryTime` "MONTH", 0 is the current month and 1 the month before. The type doesn't tie
   * the two fields together, so whoever sets one to null must do the same with the other.
   */
  offset: number | null
}
/**
 * The answer of the paged lists. `list` can be absent, so callers have to treat that as no rows.
 * The other lists are answered as bare arrays, without this wrapper.
 */
interface Page<Row> {
  list?: Row[]
}

/**
 * The base of most request bodies. A required field added here would be demanded from every caller
 * of those requests.
 */
export interface OfProject {
  projectId: Id
}
/**
 * Addresses one change order, box or material. The id is sent together with its project, also for
 * reading and deleting.
 */
export interface One extends OfProject {
  id: Id
}
/**
 * A media point is addressed by its number within the project, not by its `id`.
 */
type Point = OfProject & Pick<MediaPoint, 'mediaNum'>
/** The report of finished work at a medium. */
export type PointReport = Point & { operateUrls: string[]; remark: string }
/**
 * Unlike `PointReport`, which sends its addresses as an array, this takes them as a single text,
 * and it also needs a completion date.
 */
export interface BoxReport extends One {
  constructionCompletionAttUrls: string
  constructionCompletionDate: string
  constructionCompletionRemarks: string
}
/**
 * The verdict on a point or a box. `projectRecordAudit` doesn't use this type: there `auditFlag`
 * is a boolean and the reason is called `supervisionAuditRemarks`, so a body can't be shared
 * between them.
 */
interface Audit {
  /** 1 approved, 0 rejected. */
  auditFlag: number
  /**
   * The type accepts a rejection without a reason; a caller that needs one has to check it before
   * sending.
   */
  remark?: string
}
/**
 * A day has no id of its own in these requests: project, station and date together select it.
 */
interface Day extends OfProject {
  stationId: Id
  /**
   * The same day is called `constructionDate` in `WorkBody` and in the lost-answer checks, which
   * rename it when they ask for a record or compare the listed days.
   */
  supervisionDate: string
}
/**
 * Work done on one day. It carries no id of the work itself, so `isWorkSaved` recognises it by
 * medium, kind and contents instead.
 */
export interface WorkBody extends OfProject {
  mediaNum?: string
  constructionDate: string
  /**
   * Required, so the construction record of the day has to exist before work can be added to it.
   */
  constructionRecordId: Id
  /**
   * The order matters: `isWorkSaved` takes the kind from the first item and compares the texts and
   * pictures of all items in sequence. Deleting leaves this list out, which is why that request
   * can name the kind by `oldDicId`.
   */
  itemList: WorkItem[]
}
/**
 * The fields of the day's record that are sent when it is closed. The request adds `picUrls`,
 * because pictures go out in two forms: for the addresses a and b, `joinedUrls` gives "a;b" and
 * `pictureList` gives one object for each.
 */
type ClosingMeeting = Pick<DayRecord, 'supervisionRecordId' | 'projectId' | 'peopleNumber' | 'qualifiedFlag' | 'signatureUrl' | 'imgUrls'>

/**
 * Ends without a slash, so each path appended to it has to begin with one.
 */
const project = '/railway-media-query/project'

/**
 * The keys are the names that callers use, so renaming one breaks them, while a path can change
 * here alone. The first type argument is what is sent, with `void` for nothing, and the second is
 * what is answered.
 */
export const endpoints = {
  getUserInfo: get<void, Colleague>(`${project}/common/getUserInfo`, { loading: true }),

  getWaitHandleSumOrderNum: post<void, number>(`${project}/phaseOperation/getReminderCount`, { fields: {} }),
  getWaitHandleList: post<ProjectQuery, Page<Project>>(`${project}/phaseOperation/reminderQueryPageList`),
  getProjectList: post<ProjectQuery, Page<Project>>(`${project}/info/queryPageList`),
  getStandardLibraryList: post<Paging & { standardLibName: string }, Page<{ standardLibName: string; attUrl?: string | null }>>(`${project}/standardLibrary/queryPageList`),
  getProjectRelatedCount: post<OfProject, Figures>(`${project}/media/getProjectRelatedCount`),
  getProjectExtInfo: post<OfProject, (string | null)[]>(`${project}/info/getExtInfo`),
  getProjectAttrList: post<OfProject, { attTypeDesc: string; attUrl?: string | null }[]>(`${project}/attachments/queryAttachmentList`),
  projectAttachmentsUpload: post<OfProject & { attrName: string; attrUrl: string; attrType?: Id }>(`${project}/attachments/upload`),

  projectRecordList: post<OfProject, ChangeOrder[]>(`${project}/changeRecord/getList`),
  projectRecordAdd: post<OfProject & { fileName: string; fileUrl: string }>(`${project}/changeRecord/add`),
  projectRecordDetail: post<One, ChangeOrder>(`${project}/changeRecord/getDetail`),
  projectRecordAudit: post<One & { auditFlag: boolean; supervisionAuditRemarks?: string }>(`${project}/changeRecord/audit`),

  getMediaStatusClassification: post<OfProject, { xzMediaList?: ListedPoint[]; gzMediaList?: ListedPoint[] }>(`${project}/media/getMediaStatusClassification`),
  projectMediaModify: post<MediaPoint & { mediaQuantity: number }>(`${project}/media/modify`),
  getMediaDetail: post<Point, MediaPoint>(`${project}/media/getMediaDetail`),
  getMediaSelectionList: post<OfProject, Pick<MediaPoint, 'mediaNum' | 'mediaStatusDesc'>[]>(`${project}/media/getMediaSelectionList`),
  getAdvertisingMediaParameter: get<void, Dictionary>(`${project}/media/getAdvertisingMediaParameter`),
  confirmMediaSize: post<MediaPoint>(`${project}/media/confirmMediaSize`),
  finishConstruction: post<PointReport>(`${project}/media/finishConstruction`),
  finishConstructionForRectificationn: post<PointReport>(`${project}/media/finishConstructionForRectification`),
  supervisionAudit: post<Point & Audit>(`${project}/media/supervisionAudit`),

  distributionBoxConfigList: post<OfProject, ListedBox[]>(`${project}/distributionBoxConfig/getList`),
  distributionBoxConfigAdd: post<OfProject & Omit<ListedBox, 'id'>>(`${project}/distributionBoxConfig/add`),
  distributionBoxConfigUpdate: post<OfProject & ListedBox>(`${project}/distributionBoxConfig/update`),
  distributionBoxConfigDelete: post<One>(`${project}/distributionBoxConfig/delete`),
  /** Confirms all boxes of the project at once. */
  distributionBoxConfigConfirmSubmit: post<OfProject>(`${project}/distributionBoxConfig/confirmSubmit`),
  distributionBoxConfigDetail: post<One, Box>(`${project}/distributionBoxConfig/getBoxDetail`),
  getBoxSelectionList: post<OfProject, Pick<Box, 'id' | 'distributionBoxName' | 'statusDesc'>[]>(`${project}/distributionBoxConfig/getBoxSelectionList`),
  distributionBoxConfigModify: post<Box>(`${project}/distributionBoxConfig/modify`),
  distributionBoxUpdateCompletionInfo: post<BoxReport>(`${project}/distributionBoxConfig/updateCompletionInfo`),
  distributionBoxConfigAudit: post<One & Audit>(`${project}/distributionBoxConfig/supervisionAudit`),

  getStationList: get<OfProject, Station[]>(`${project}/info/getStationSelectionByProjectId`),
  getSupervisionDate: get<void, string>(`${project}/supervision/getDate`),
  getSupervisionDateList: post<OfProject & { stationId: Id }, SupervisionDay[]>(`${project}/supervision/getRecordList`),
  addExpectRecord: post<Omit<DayRecord, 'id' | 'supervisionRecordId'> & Station & { deptName?: string }>(`${project}/supervisionConstruction/addRecord`),
  /** On a day without a record, the answer still contains the builder's name. */
  getConstructionRecord: post<Day, Partial<DayRecord>>(`${project}/supervisionConstruction/getRecordDetail`),
  updateCompletionRecord: post<ClosingMeeting & { picUrls: object[] }>(`${project}/supervisionConstruction/updateCompletionRecord`),
  getConstructionList: post<OfProject & { constructionRecordId: Id }, Work[]>(`${project}/supervisionConstructionItem/getMediaRecordList`),
  getConstructionDicList: get<{ projectType?: Id }, WorkKind[]>(`${project}/common/supervisionConstruction/getSelectionList`),
  addConstruction: post<WorkBody>(`${project}/supervisionConstructionItem/saveItemRecord`),
  updateConstruction: post<WorkBody & { oldDicId?: Id }>(`${project}/supervisionConstructionItem/updateItemRecord`),
  deleteConstruction: post<Omit<WorkBody, 'itemList'> & { oldDicId?: Id }>(`${project}/supervisionConstructionItem/deleteItemRecord`),

  getMaterialDicList: get<{ projectType: string }, WorkKind[]>(`${project}/common/supervisionMaterial/getSelectionList`),
  getMaterialList: post<Day, Material[]>(`${project}/supervisionMaterial/getRecordList`),
  addMaterial: post<Omit<Material, 'id'>>(`${project}/supervisionMaterial/saveRecord`),
  updateMaterial: post<Material>(`${project}/supervisionMaterial/updateRecord`),
  deleteMaterial: post<One>(`${project}/supervisionMaterial/deleteRecord`),
  completeMaterial: post<Day & Pick<Material, 'qualifiedFlag' | 'signatureUrl'>>(`${project}/supervisionMaterial/updateCompletionRecord`)
}
