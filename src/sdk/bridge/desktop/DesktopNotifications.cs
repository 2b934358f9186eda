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

    Routine? watch;

    public static void Add(DesktopSDK sdk)
    {
        var notifications = new DesktopNotifications(sdk.Memory);
        var intent = "{}";
        sdk.On("gameShowDelayNotify", args => notifications.Plan((string?)args[0]));
        sdk.On("gameClearLocalNotify", args => notifications.Forget((string?)args[0]));
        sdk.On("gameGetNotificationOpenState", true);
        sdk.On("getGlobeIntent", _ => intent);
        sdk.On("setGlobeIntent", args => intent = (string?)args[0] ?? "");
        notifications.TakeDue();
        notifications.Watch();
    }

    void Plan(string? json)
    {
        if (!PlainJson.TryRead<NotifyData>(json, out var planned) || TimeOf(planned.startTimeStr) == null)
        {
            CLog.Warning($"A notification needs a time like '{TimeFormat}': {json}");
            return;
        }
        memory.Change(() =>
        {
            memory.Notifications.RemoveAll(other => other.notifyId == planned.notifyId);
            memory.Notifications.Add(planned);
        });
        Watch();
    }

    void Forget(string? id) => memory.Change(() => memory.Notifications.RemoveAll(planned => planned.notifyId == id));

    void Watch()
    {
        if (watch is not { IsDone: false }) watch = Routine.Start(ShowWhatIsDue());
    }

    IEnumerator ShowWhatIsDue()
    {
        while (memory.Notifications.Count > 0)
        {
            yield return Wait.UnscaledSeconds(1);
            foreach (var due in TakeDue()) Toasts.Show($"{due.title}\n{due.content}".Trim());
        }
    }

    /// <summary>Returns the notifications that are due. Repeating ones are scheduled for their next time, and the others are deleted.</summary>
    List<NotifyData> TakeDue()
    {
        var now = Clock.Now;
        if (!memory.Notifications.Exists(IsDue)) return [];
        List<NotifyData> due = [];
        memory.Change(() =>
        {
            due = memory.Notifications.FindAll(IsDue);
            foreach (var planned in due)
                if (!Repeat(planned, now)) memory.Notifications.Remove(planned);
        });
        return due;

        bool IsDue(NotifyData planned) => !(TimeOf(planned.startTimeStr) > now);
    }

    static bool Repeat(NotifyData planned, DateTime now)
    {
        var days = planned.repeatType switch { 1 => 1, 2 => 7, _ => 0 };
        if (days == 0 || TimeOf(planned.startTimeStr) is not { } time) return false;
        while (time <= now) time = time.AddDays(days);
        planned.startTimeStr = time.ToString(TimeFormat, CultureInfo.InvariantCulture);
        return !(time >= TimeOf(planned.endTimeStr));
    }

    static DateTime? TimeOf(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : null;
}
