using System.Globalization;

namespace GameFramework;

/// <summary>The log lines that are sent to the log server in one request.</summary>
struct LogBatch(List<MsgLogData> lines)
{
    public string uuid = Guid.NewGuid().ToString("N") + TimeHelper.ToTimestampLong(Clock.Now).ToString(CultureInfo.InvariantCulture);
    public List<MsgLogData> data = lines;
}
