import type { TimesheetActivity, TimesheetProject } from './store/records'

/** A project, or none, and an activity: what hours are logged on. */
export type Pair = { project?: { id: number } | null; activity?: { id: number } | null }

const projectIdOf = ({ project }: Pair) => project?.id ?? 0

/** Work without a project and work on the project with id 0 are the same. */
export const isSamePair = (first: Pair, second: Pair) =>
  projectIdOf(first) === projectIdOf(second) && first.activity?.id === second.activity?.id

export const getProjectAndActivityColorId = (
  projectId: number | undefined,
  activityId: number | undefined,
) => `${projectId ?? 0}_${activityId}`

/** What the day already says about an activity; without a project, whatever its project. */
export function getEntryComment(
  project: Pair['project'],
  activity: Pair['activity'],
  entries: (Pair & { comment?: string })[],
) {
  const entry = entries.find(
    other =>
      other.activity?.id === activity?.id && (!project?.id || other.project?.id === project.id),
  )
  return entry?.comment ?? ''
}

/** Adds a comment to another one, unless it is in there. */
export function joinComments(comment: string, added: string) {
  if (!comment || !added) return comment || added
  return `\n${comment}\n`.includes(`\n${added}\n`) ? comment : `${comment}\n${added}`
}

/** The activity that an entry form begins with. */
export function getSuggestedActivity(
  project: TimesheetProject | undefined,
  activities: TimesheetActivity[],
  defaultProjectActivity: { id: number } | undefined,
  recentActivities: Record<number, TimesheetActivity[]> | undefined,
  entries: Pair[],
  isUsingTimeGrid: boolean,
): TimesheetActivity | undefined {
  const recent = recentActivities?.[project?.id ?? 0] ?? []
  if (!recent.length) return activities.find(({ id }) => id === defaultProjectActivity?.id)
  if (isUsingTimeGrid) return recent[0]
  return recent.find(({ id }) => entries.every(({ activity }) => activity?.id !== id))
}
