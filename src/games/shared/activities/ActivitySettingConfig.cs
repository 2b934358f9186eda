namespace CommonGameModule;

/// <summary>A table of one record.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivitySettingConfig : BaseConfig
{
    public int slotOrignalNumber;

    public override object UniqueID => slotOrignalNumber;
}
