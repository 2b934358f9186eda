namespace Proj_rivo;

/// <summary>The bar with the purse, which comes and goes with the states of the game.</summary>
public sealed class UIControl : ControlBase<UIControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public Label? GoldText => null;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;

    public void RefreshTopInfoUIStatus() { }
    public void ShowTopInfoUI() { }
    public void CloseTopInfoUI() { }
    public void RefreshTopInfoUI() { }
    public void OpenActivityUI() { }
    public void HideActivityUI() { }
    public void InitActivityUI() { }
}
