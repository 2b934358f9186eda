using System.Globalization;

namespace GameFramework;

/// <summary>
/// Converts dates to timestamps and formats times as text. Timestamps count from 1 January 1970, 08:00 local time: seconds if
/// their type is int, milliseconds if it is long. They follow the device's clock, not the servers'.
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

    /// <summary>Formats a date. Newer language data has a narrow space before AM and PM. It becomes a normal one, which fonts and players expect.</summary>
    static string Format(DateTime time, string format) =>
        time.ToString(format, CultureInfo.CurrentCulture).Replace('\u202F', ' ');

    /// <summary>Formats a duration as hours, minutes and seconds. The hours can exceed 24, for example "26:05:09".</summary>
    public static string ToHHMMSS(int seconds) => $"{seconds / 3600}:{PadNumber(seconds % 3600 / 60, 2)}:{PadNumber(seconds % 60, 2)}";

    /// <summary>Splits a duration into days, hours, minutes and seconds. The returned array is reused: the next call overwrites it.</summary>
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
        var (seconds, rest) = (milliseconds % 60000 / 1000, PadNumber(milliseconds % 1000, 3));
        return milliseconds < 60000 ? $"{seconds}.{rest}" : $"{milliseconds / 60000}:{PadNumber(seconds, 2)}.{rest}";
    }

    public static string ToMMSS(int[]? minutesAndSeconds) =>
        minutesAndSeconds is not { Length: > 0 } ? "" : $"{PadNumber(minutesAndSeconds[0], 2)}:{PadNumber(minutesAndSeconds[1], 2)}";

    public static string ToSDKNotificationformat(DateTime time) => time.ToString(Notification, CultureInfo.InvariantCulture);

    /// <summary>Returns the time after this duration from now, formatted for the SDK's notifications. Negative arguments count as 0.</summary>
    public static string ToSDKNotificationData(float days, float hours, float minutes, float seconds) =>
        ToSDKNotificationformat(Clock.Now.AddDays(Math.Max(0, days)).AddHours(Math.Max(0, hours))
            .AddMinutes(Math.Max(0, minutes)).AddSeconds(Math.Max(0, seconds)));

    /// <summary>Returns a time of day on the date <paramref name="days"/> days from today, formatted for the SDK's notifications.</summary>
    public static string ToSDKNotificationFixedData(int days, int hour, int minute, int second)
    {
        var day = Clock.Now.AddDays(Math.Max(0, days));
        return ToSDKNotificationformat(new(day.Year, day.Month, day.Day, hour, minute, second));
    }

    /// <summary>Calls <paramref name="action"/> after this number of seconds of game time.</summary>
    public static void Delay(float seconds, Action action) => Scheduler.RunAfter(seconds, action);

    static string PadNumber(int value, int digits) => value.ToString(CultureInfo.InvariantCulture).PadLeft(digits, '0');
}
