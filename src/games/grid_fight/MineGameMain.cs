namespace Proj_serka;

/// <summary>Starts the grid-fight game, beside a <see cref="GameStartEntry"/>.</summary>
public sealed class MineGameMain : IGameStart
{
    public override void InitPatchManager() => LoadingUIShow();
    public override void InitConfig(ResourcesInfo resources) => InitConfigOver();
    public override void StartGame() { }
}
