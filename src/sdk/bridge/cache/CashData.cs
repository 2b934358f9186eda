namespace KVNSDK;

/// <summary>The data that the SDK's managers store for one game. Some lists are no longer filled, but remain because existing files contain them.</summary>
public sealed class CashData
{
    public List<GuideCashData> StartguideCount = [], CompleteguideCount = [];
    /// <summary>IDs of the one-time events that were already sent to a mini-game platform.</summary>
    public List<string> OnceReportKeys = [];
    /// <summary>1 if the player has removed the adverts, otherwise 0.</summary>
    public int RemoveAdsState;
    public List<string> OnceReportEvent = [], EventReportQueue = [], EventReportFailQueue = [];

    /// <summary>Returns the entry of a guide, and adds it to the list if it is missing.</summary>
    [KnownOutside] public static GuideCashData? GetGuideCashData(int guideId, List<GuideCashData>? list)
    {
        if (list == null) return null;
        var found = list.Find(guide => guide.guideId == guideId);
        if (found == null) list.Add(found = new() { guideId = guideId });
        return found;
    }
}
