using GameCollection;

namespace Proj_rivo;

/// <summary>The picture behind the home page: an island for each skin that the player can choose.</summary>
public sealed class SceneHomeUI : Component
{
    const string Folder = "homecj/";
    const float MoveTime = 0.45f;

    /// <summary>By island skin; none while a picture is loading.</summary>
    readonly Dictionary<int, SceneObject?> skinDisplays = [];
    int currentSkinId = -1;

    /// <summary>The pictures hang below it.</summary>
    public RectTransform? trfSkins;

    protected override void OnCreated() => Load(GameModule.LocalData.SceneSkinID);

    protected override void OnStart()
    {
        if (trfSkins?.Object is { } pictures) SceneBossUI.FitToScreen(pictures);
    }

    public void ShowSkin(int skin)
    {
        if (skinDisplays.GetValueOrDefault(currentSkinId) is { } shown) shown.SetActive(false);
        currentSkinId = skin;
        if (!Activate()) Load(skin);
    }

    bool Activate()
    {
        if (skinDisplays.GetValueOrDefault(currentSkinId) is not { } picture) return false;
        picture.SetActive(true);
        return true;
    }

    void Load(int skin)
    {
        if (skinDisplays.ContainsKey(skin) || GameModule.Config.dicSkinScene.GetValueOrDefault(skin)?.sceneName is not { Length: > 0 } name) return;
        skinDisplays.Add(skin, null);
        ResLoadHelper.LoadPrefab(Folder + name, info => OnLoaded(info, skin));
    }

    void OnLoaded(ResourcesInfo? info, int skin)
    {
        if (!IsAlive || trfSkins == null) return;
        // The next wish for it tries again.
        if (info?.Instantiate(trfSkins.Object, active: currentSkinId < 0 || currentSkinId == skin) is not { } picture) skinDisplays.Remove(skin);
        else
        {
            if (picture.RectTransform is { } area) (area.AnchorMin, area.AnchorMax, area.AnchoredPosition) = (Vector2.UnitY, Vector2.UnitY, Vector2.Zero);
            skinDisplays[skin] = picture;
            Activate();
        }
    }

    /// <summary>The shop's soldiers stand higher than those of the home page.</summary>
    public void SetDisplayPosY(int y) => Object.TweenLocalPosition(Object.LocalPosition with { Y = y }, MoveTime).SetEase(Ease.CubicOut);
}
