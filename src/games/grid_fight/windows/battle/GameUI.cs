namespace Proj_serka.Battle;

/// <summary>The play screen: gold, purchases, the fight button, the bag, and the hand of the guide.</summary>
public sealed class GameUI : BaseUI
{
    public GameUI() => (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.FadeIn);

    public Area BtnFightStart => null!;
    public Area BtnAddMove_Gold => null!;
    public Area BtnAddUnMove_Gold => null!;
    public Area BtnBag => null!;
    /// <summary>The button of the collection, seen from the windows' root.</summary>
    public Vector2 BtnCharacterUIPos => default;

    /// <summary>A drag begins.</summary>
    public void SetDragItemData(BagCharacterData data) { }
    /// <summary>The slot under the pointer, or -1.</summary>
    public int GetBagItemIndexByUIRaycast() => -1;
    public int GetBagItemCharactetId(int index) => -1;
    public void RecoverBagItem() { }

    /// <summary>The finger, for whoever moves it.</summary>
    public Area ShowSupplyGuide(bool show) => null!;
    public void SetGuideActive(bool show, Vector2 position = default) { }
    public void SetGuideFingerAnima(bool on) { }
    public void ShowGoldEffect() { }
}
