namespace Proj_serka;

/// <summary>The player's skins.</summary>
[ModelRegister(nameof(Proj_serka))]
public sealed class SkinManager : DataManagerBase
{
    public SkinData skinData { get; private set; } = new();
    /// <summary>The rows of each kind by their ids.</summary>
    public Dictionary<int, Dictionary<int, SkinConfig>> type_id_configMapping { get; } = [];

    public override void OnInit() { }
    public override void OnSave() { }
    public override void OnRelease() { }
}
