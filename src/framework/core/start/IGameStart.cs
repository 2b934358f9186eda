namespace GameFramework;

/// <summary>
/// What a game does while <see cref="GameStartEntry"/> starts it, beside which it stands. The hooks run in
/// the order in which they are written here.
/// </summary>
public abstract class IGameStart : Component
{
    public GameStartEntry Entry { get; internal set; } = null!;

    /// <summary>The framework is up: load patches, then call <see cref="LoadingUIShow"/>.</summary>
    public abstract void InitPatchManager();
    /// <summary>Read the tables, then call <see cref="InitConfigOver"/>. For packages by <see cref="PackageResourcesModule"/>.</summary>
    public virtual void InitConfig_newRes() { }
    /// <summary>Read the tables out of the loaded package, then call <see cref="InitConfigOver"/>.</summary>
    public abstract void InitConfig(ResourcesInfo resources);
    public virtual void SetLayerCollisionMatrix() { }
    public virtual void MnieGameProjectSetting() { }
    public virtual void RegisterProcedure() { }
    public virtual void RegisterLogicCtr() { }
    /// <summary>Everything runs: begin to play.</summary>
    public abstract void StartGame();

    public void LoadingUIShow() => Entry.LoadConfig();
    public void InitConfigOver() => Entry.BeginGame();
}
