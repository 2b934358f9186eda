namespace KVNSDK;

/// <summary>What the SDK's managers remember for one game. The lists that nobody fills any more are kept as stored files have them.</summary>
public sealed class CashData
{
    public List<GuideCashData> StartguideCount = [], CompleteguideCount = [];
    /// <summary>Events that count once and were sent to a mini-game platform.</summary>
    public List<string> OnceReportKeys = [];
    /// <summary>1 when the player has removed the adverts.</summary>
    public int RemoveAdsState;
    public List<string> OnceReportEvent = [], EventReportQueue = [], EventReportFailQueue = [];

    /// <summary>The entry of a guide, which is added when missing.</summary>
    [KnownOutside] public static GuideCashData? GetGuideCashData(int guideId, List<GuideCashData>? list)
    {
        if (list == null) return null;
        var found = list.Find(guide => guide.guideId == guideId);
        if (found == null) list.Add(found = new() { guideId = guideId });
        return found;
    }
}
