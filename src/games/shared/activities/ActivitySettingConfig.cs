namespace CommonGameModule;

/// <summary>Settings for all activities, stored as a table with a single row.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivitySettingConfig : BaseConfig
{
    public int slotOrignalNumber;

    public override object UniqueID => slotOrignalNumber;
}
