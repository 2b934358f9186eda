using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>Renders the player's best fighter into a texture. His model stands on a small stage far away from the level.</summary>
public static class ModelShowControl
{
    const int PictureSize = 512;
    /// <summary>
    /// Height of the model as a multiple of the camera's height. Models are scaled to it, because their cameras have different heights, but all models have the
    /// same size on the field.
    /// </summary>
    const float ModelHeight = 1.65f;

    static readonly Vector3 farAway = new(100, 100, 100);
    static readonly Dictionary<string, SceneObject> modelCache = [];

    static SceneObject? showRoot, modelParent;
    static Camera? showCamera;

    static ModelShowControl() => App.Exited += static () => (showRoot, FighterTexture) = (null, null);

    public static RenderTexture? FighterTexture { get; private set; }

    public static void Init()
    {
        modelCache.Clear();
        FighterTexture = new(PictureSize, PictureSize);
        // Turn the stage, so that the sun shines on the side of the model that the camera sees.
        showRoot = new("FighterShowPat") { Position = farAway, LocalAngles = new(0, 180, 0) };
        showRoot.KeepAcrossScenes();
        showCamera = new SceneObject("camera", showRoot).Add<Camera>();
        (showCamera.Mask, showCamera.Depth, showCamera.Target) = (~(1u << Layers.Ui), -100, FighterTexture);
        (showCamera.Near, showCamera.Far, showCamera.FieldOfView) = (0.1f, 10, 60);
        modelParent = new("fighterModulePat", showRoot);
        Close();
    }

    public static void ShowModel()
    {
        if (showRoot == null) return;
        var best = FightManager.Instance.GetPlayerBestCharacter();
        showCamera!.Object.LocalPosition = FightConst.GetPos(best.showCameraPos);
        showCamera.Object.LocalAngles = FightConst.GetPos(best.showCameraRot);
        showRoot.SetActive(true);
        if (modelCache.ContainsKey(best.model)) ShowOnlyModel(best.model);
        else ResLoadHelper.LoadPrefab(best.model, resources =>
        {
            if (modelParent is not { IsAlive: true }) return;
            if (!modelCache.ContainsKey(best.model) && resources?.Instantiate(modelParent, active: false) is { } model)
            {
                model.GetInDescendants<Collider>(inactiveToo: true)?.Enabled = false;
                var height = ModelHeight * FightConst.GetPos(best.showCameraPos).Y;
                if (model.Find(FightConst.ShowPoint) is { } top) model.LocalScale = new(height / top.LocalPosition.Y);
                modelCache.Add(best.model, model);
            }
            ShowOnlyModel(best.model);
        });
    }

    static void ShowOnlyModel(string name)
    {
        foreach (var (key, model) in modelCache)
        {
            model.SetActive(key == name);
            if (key == name) model.GetInDescendants<Animator>()?.Play(FightConst.Anima_Idle);
        }
    }

    public static void Close() => showRoot?.SetActive(false);

    public static void Destroy()
    {
        FighterTexture?.Dispose();
        showRoot?.Destroy();
        (FighterTexture, showRoot) = (null, null);
    }
}
