using System.Globalization;

namespace GameFramework;

/// <summary>
/// Dates as numbers and numbers as texts. Numbers count from 08:00 on the first day of 1970, local time,
/// whatever the server says: whole seconds where they have 32 bits, milliseconds where they have 64.
/// </summary>
[KnownOutside]
public static class TimeHelper
{
    const string Notification = "yyyy-MM-dd HH:mm";

    static readonly int[] parts = new int[4];

    public static int ToTimestamp(DateTime time) => (int)(time - TimeModule.defaultStartTime).TotalSeconds;
    public static long ToTimestampLong(DateTime time) => (long)(time - TimeModule.defaultStartTime).TotalMilliseconds;
    public static DateTime ToDateTime(int seconds) => TimeModule.defaultStartTime.AddSeconds(seconds);
    public static DateTime ToDateTime(long milliseconds) => TimeModule.defaultStartTime.AddMilliseconds(milliseconds);

    public static string ToDateTimeString(int seconds) => Format(ToDateTime(seconds), "D");
    public static string ToDateTimeString(long milliseconds) => Format(ToDateTime(milliseconds), "D");
    public static string ToLongTimeString(int seconds) => Format(ToDateTime(seconds), "F");
    public static string ToLongTimeString(long milliseconds) => Format(ToDateTime(milliseconds), "F");

    /// <summary>Newer language data put a narrow space before AM and PM; fonts and players expect a blank.</summary>
    static string Format(DateTime time, string format) =>
        time.ToString(format, CultureInfo.CurrentCulture).Replace('\u202F', ' ');

    /// <summary>Hours may exceed a day: "26:05:09".</summary>
    public static string ToHHMMSS(int seconds) => $"{seconds / 3600}:{Padded(seconds % 3600 / 60, 2)}:{Padded(seconds % 60, 2)}";

    /// <summary>Days, hours, minutes and seconds, in an array that the next call writes again.</summary>
    public static int[] ToDDHHMMSSByArray(int seconds)
    {
        parts[0] = seconds / 86400;
        parts[1] = seconds % 86400 / 3600;
        parts[2] = seconds % 3600 / 60;
        parts[3] = seconds % 60;
        return parts;
    }

    public static string MSecondToString(int milliseconds)
    {
        var (seconds, rest) = (milliseconds % 60000 / 1000, Padded(milliseconds % 1000, 3));
        return milliseconds < 60000 ? $"{seconds}.{rest}" : $"{milliseconds / 60000}:{Padded(seconds, 2)}.{rest}";
    }

    public static string ToMMSS(int[]? minutesAndSeconds) =>
        minutesAndSeconds is not { Length: > 0 } ? "" : $"{Padded(minutesAndSeconds[0], 2)}:{Padded(minutesAndSeconds[1], 2)}";

    public static string ToSDKNotificationformat(DateTime time) => time.ToString(Notification, CultureInfo.InvariantCulture);

    /// <summary>So long from now; a negative part is left out.</summary>
    public static string ToSDKNotificationData(float days, float hours, float minutes, float seconds) =>
        ToSDKNotificationformat(Clock.Now.AddDays(Math.Max(0, days)).AddHours(Math.Max(0, hours))
            .AddMinutes(Math.Max(0, minutes)).AddSeconds(Math.Max(0, seconds)));

    /// <summary>At a time of day, so many days from today.</summary>
    public static string ToSDKNotificationFixedData(int days, int hour, int minute, int second)
    {
        var day = Clock.Now.AddDays(Math.Max(0, days));
        return ToSDKNotificationformat(new(day.Year, day.Month, day.Day, hour, minute, second));
    }

    /// <summary>Calls back after seconds of game time.</summary>
    public static void Delay(float seconds, Action action) => Scheduler.After(seconds, action);

    static string Padded(int value, int digits) => value.ToString(CultureInfo.InvariantCulture).PadLeft(digits, '0');
}
