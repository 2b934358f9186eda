/*
 * Pairs a guide's ID with a count that starts at 0.
 */
namespace KVNSDK;

public sealed class GuideCashData
{
    public int guideId, count;
}
