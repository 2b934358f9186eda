using GameCollection;

namespace Proj_rivo;

/// <summary>The background of the home page, which shows the selected island skin.</summary>
public sealed class SceneHomeUI : Component
{
    const string Folder = "homecj/";
    const float MoveTime = 0.45f;

    /// <summary>The background images by island skin ID. Null while an image is loading.</summary>
    readonly Dictionary<int, SceneObject?> skinDisplays = [];
    int currentSkinId = -1;

    /// <summary>Parent of the background images.</summary>
    public RectTransform? trfSkins;

    protected override void OnCreated() => LoadSkin(GameModule.LocalData.SceneSkinID);

    protected override void OnStart()
    {
        if (trfSkins?.Object is { } pictures) SceneBossUI.ScaleToCoverScreen(pictures);
    }

    public void ShowSkin(int skin)
    {
        currentSkinId = skin;
        if (!TryShowCurrentSkin()) LoadSkin(skin);
    }

    /// <summary>Shows the current skin instead of the last one. Returns false while it is loading. Until then, the last one stays visible.</summary>
    bool TryShowCurrentSkin()
    {
        if (skinDisplays.GetValueOrDefault(currentSkinId) is not { } current) return false;
        foreach (var picture in skinDisplays.Values) picture?.SetActive(picture == current);
        return true;
    }

    void LoadSkin(int skin)
    {
        if (skinDisplays.ContainsKey(skin) || GameModule.Config.dicSkinScene.GetValueOrDefault(skin)?.sceneName is not { Length: > 0 } name) return;
        skinDisplays.Add(skin, null);
        ResLoadHelper.LoadPrefab(Folder + name, info => OnLoaded(info, skin));
    }

    void OnLoaded(ResourcesInfo? info, int skin)
    {
        if (!IsAlive || trfSkins == null) return;
        // Loading has failed. Remove the entry, so that the next request tries again.
        if (info?.Instantiate(trfSkins.Object, active: currentSkinId < 0 || currentSkinId == skin) is not { } picture) skinDisplays.Remove(skin);
        else
        {
            if (picture.RectTransform is { } area) (area.AnchorMin, area.AnchorMax, area.AnchoredPosition) = (Vector2.UnitY, Vector2.UnitY, Vector2.Zero);
            skinDisplays[skin] = picture;
            TryShowCurrentSkin();
        }
    }

    /// <summary>Moves the background to the height `y`, because the shop's soldiers stand higher than those of the home page.</summary>
    public void SetDisplayPosY(int y) => Object.TweenLocalPosition(Object.LocalPosition with { Y = y }, MoveTime).SetEase(Ease.CubicOut);
}
