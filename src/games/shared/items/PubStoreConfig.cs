/*
 * Holds the columns of one store row as plain fields, with empty arrays and texts as defaults so
 * that they aren't null when unset.
 */
namespace CommonGameModule;

/// <summary>Table row of a store whose products change regularly.</summary>
[KnownOutside("For games with a store whose goods change.")]
public sealed class PubStoreConfig : BaseConfig
{
    public int id;
    public int[] groupID = [];
    public string icon = "";
    public Lang name = new();
    public int type, param, refreshPeriod;
    public int[] refreshParams = [];
    public int capacity, freeRefreshTimes;
    public int[] ExtraConditionArray = [], ExtraRefreshTimeArray = [];
    public string[] ExtraParamArray = [];

    /// <summary>
    /// The int is boxed, so it must be unboxed as an int.
    /// </summary>
    public override object UniqueID => id;
}
