/*
 * Keeps planned notifications in the saved DesktopMemory and checks them about once a second with
 * a single routine. Scheduling starts that routine if it isn't running, and it ends by itself once
 * the list is empty. Each check takes the due entries out of the list or moves them to their next
 * time, saves the memory and shows them.
 */
using System.Collections;
using System.Globalization;

namespace KVNSDK;

/// <summary>
/// Shows scheduled notifications as toasts above the game. Notifications that were due while the program was closed are outdated and
/// not shown.
/// </summary>
sealed class DesktopNotifications(DesktopMemory memory)
{
    const string TimeFormat = "yyyy-MM-dd HH:mm:ss";

    /// <summary>
    /// The latest routine, which may have ended already, or null before the first start.
    /// </summary>
    Routine? watch;

    public static void AddHandlers(DesktopSDK sdk)
    {
        var notifications = new DesktopNotifications(sdk.Memory);
        var intent = "{}";
        sdk.AddHandler("gameShowDelayNotify", args => notifications.ScheduleNotification((string?)args[0]));
        sdk.AddHandler("gameClearLocalNotify", args => notifications.CancelNotification((string?)args[0]));
        sdk.AddHandler("gameGetNotificationOpenState", true);
        sdk.AddHandler("getGlobeIntent", _ => intent);
        sdk.AddHandler("setGlobeIntent", args => intent = (string?)args[0] ?? "");
        // The result is dropped on purpose: overdue entries are deleted or moved ahead without a
        // toast. After StartWatching, the first check would show them.
        notifications.DequeueDueNotifications();
        notifications.StartWatching();
    }

    void ScheduleNotification(string? json)
    {
        if (!PlainJson.TryRead<NotifyData>(json, out var planned) || ParseTime(planned.startTimeStr) == null)
        {
            CLog.Warning($"A notification needs a time like '{TimeFormat}': {json}");
            return;
        }
        memory.ApplyAndSaveChange(() =>
        {
            // An ID is planned at most once, so scheduling it again replaces the earlier entry.
            memory.Notifications.RemoveAll(other => other.notifyId == planned.notifyId);
            memory.Notifications.Add(planned);
        });
        StartWatching();
    }

    void CancelNotification(string? id) => memory.ApplyAndSaveChange(() => memory.Notifications.RemoveAll(planned => planned.notifyId == id));

    void StartWatching()
    {
        // The pattern matches both null and a finished routine, so two never run side by side.
        if (watch is not { IsDone: false }) watch = Routine.Start(ShowNotificationsWhenDue());
    }

    IEnumerator ShowNotificationsWhenDue()
    {
        while (memory.Notifications.Count > 0)
        {
            yield return Wait.UnscaledSeconds(1);
            foreach (var due in DequeueDueNotifications()) Toasts.ShowToast($"{due.title}\n{due.content}".Trim());
        }
    }

    /// <summary>Returns the notifications that are due. Repeating ones are scheduled for their next time, and the others are deleted.</summary>
    List<NotifyData> DequeueDueNotifications()
    {
        var now = Clock.Now;
        // An entry whose start can't be parsed counts as due, which removes it instead of keeping
        // the routine alive forever.
        var due = memory.Notifications.FindAll(planned => ParseTime(planned.startTimeStr) is not { } start || start <= now);
        // The predicate also changes data: TryReschedule moves the start of the entries it keeps.
        // Nothing is saved when nothing is due, which avoids writing the file every second.
        if (due.Count > 0) memory.ApplyAndSaveChange(() => memory.Notifications.RemoveAll(planned => due.Contains(planned) && !TryReschedule(planned, now)));
        return due;
    }

    static bool TryReschedule(NotifyData planned, DateTime now)
    {
        var days = planned.repeatType switch { 1 => 1, 2 => 7, _ => 0 };
        if (days == 0 || ParseTime(planned.startTimeStr) is not { } time) return false;
        while (time <= now) time = time.AddDays(days);
        // The new start is later than now, so missed repeats are skipped: a daily entry from
        // Monday 08:00, checked on Wednesday at 09:00, moves to Thursday 08:00.
        planned.startTimeStr = time.ToString(TimeFormat, CultureInfo.InvariantCulture);
        // Without a readable end it repeats indefinitely. A next time exactly at the end is
        // already too late.
        return ParseTime(planned.endTimeStr) is not { } end || time < end;
    }

    static DateTime? ParseTime(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : null;
}
