/*
 * Checks the conversion between timestamps and dates, which are expected eight hours ahead of UTC
 * on every machine, and the formatting of durations.
 */
using System.Globalization;
using GameFramework;

namespace Tests.Framework.Core;

public class TimeHelperTests
{
    [Fact]
    public void Dates_are_converted_to_timestamps_and_back()
    {
        // 09:01:01 on January 2 is 01:01:01 in UTC, so the timestamp is 86400 + 3600 + 60 + 1 =
        // 90061, or one of each unit.
        var time = new DateTime(1970, 1, 2, 9, 1, 1);
        Assert.Equal(90061, TimeHelper.ToTimestamp(time));
        Assert.Equal(90061000, TimeHelper.ToTimestampLong(time));
        Assert.Equal(time, TimeHelper.ToDateTime(90061));
        Assert.Equal([1, 1, 1, 1], TimeHelper.ToDDHHMMSSByArray(90061));

        // The names and the order in a long date depend on the culture, so it is fixed before the
        // texts are compared.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        Assert.Equal("Thursday, January 1, 1970", TimeHelper.ToDateTimeString(0));
        Assert.Equal("Thursday, January 1, 1970 8:00:05 AM", TimeHelper.ToLongTimeString(5));
    }

    [Fact]
    public void Durations_are_formatted()
    {
        Assert.Equal("1:02:05", TimeHelper.ToHHMMSS(3725));
        Assert.Equal("0:00:-5", TimeHelper.ToHHMMSS(-5));
        // Milliseconds are padded to three digits, so 42 becomes "042"; minutes only appear from
        // 60 seconds on.
        Assert.Equal("5.042", TimeHelper.MSecondToString(5042));
        Assert.Equal("59.999", TimeHelper.MSecondToString(59999));
        Assert.Equal("1:05.042", TimeHelper.MSecondToString(65042));
        Assert.Equal("03:07", TimeHelper.ToMMSS([3, 7]));
        Assert.Equal("", TimeHelper.ToMMSS([]));
    }
}
