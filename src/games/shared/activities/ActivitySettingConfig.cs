namespace CommonGameModule;

/// <summary>A table of one record.</summary>
public sealed class ActivitySettingConfig : BaseConfig
{
    public int slotOrignalNumber;

    public override object UniqueID => slotOrignalNumber;
}
