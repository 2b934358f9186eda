using System.Globalization;

namespace Proj_rivo;

/// <summary>Values that <see cref="InitConfig"/> derives from the tables: colours, speeds, paths, and the lists of assets to preload.</summary>
partial class ConfigMgr
{
    /// <summary>IDs of rows in the table of global values. The row of a camp's colours has the ID of <see cref="FirstCampValue"/> plus the camp.</summary>
    const int FirstCampValue = 4, GameSpeedValue = 101, ShipSpeedValue = 102, StarScaleValue = 110, ShipScaleValue = 111, LineValue = 113;

    public readonly Dictionary<int, Colour> dicCampColor = [];
    public readonly Dictionary<int, Colour[]> dicCampStarColor = [];
    public readonly Dictionary<int, Material> dicCampStarMaterial = [];
    public readonly Dictionary<int, Material> dicHeroTowerMaterial = [];
    /// <summary>The templates of the heroes' towers, by hero. <see cref="LoadPrefabControl"/> adds each one once it is loaded.</summary>
    public readonly Dictionary<int, ResourcesInfo> dicHeroTower = [];
    readonly Dictionary<int, string> dicEntityAssetPath = [];
    public readonly List<int> PreLoadEntityIDList = [];
    readonly Dictionary<string, string> dicCampMaterialPath = [];
    public readonly List<string> PreCampMaterialList = [];

    public static float baseGameTimeScale { get; private set; } = 1;
    /// <summary>The speed of the current level; 1 is real time.</summary>
    public static float gameTimeScale { get; set; } = 1;
    /// <summary>The soldiers' speed in units per second of game time.</summary>
    public static float shipTimeScale { get; private set; }
    public static float starScale { get; private set; }
    public static Vector3 shipScale { get; private set; } = Vector3.One;
    public static float LineRendererWide { get; private set; }
    public static float baseLineMoveSpeed { get; private set; }
    public static float LineRendererMoveSpeed { get; private set; }
    public static float LineRendererTilingScale { get; private set; }
    public static float LineCollideRadius { get; private set; }
    public static string ShareURL { get; private set; } = "";

    /// <summary>Called once per start of the game, after the controls are registered and before they start.</summary>
    public void InitConfig()
    {
        ApplyBossLevelVariant();
        ReadCampColours();
        ReadGlobalValues();
        CollectEntityPaths();
        CollectMaterialPaths();
        ApplyChannelVariant();
    }

    void ApplyBossLevelVariant()
    {
        if (funcSettingConfig.BossLevel is 2 or 3) ConfigRead.TryReplaceRowsByVariant(dicLevel, dicLevelB);
        if (funcSettingConfig.BossLevel == 3) ConfigRead.TryReplaceRowsByVariant(dicBoss, dicBossActionB);
    }

    void ApplyChannelVariant()
    {
        switch (AppInfoManager.Instance?.GetAppChannelId())
        {
            case (int)ABProcess.ABChannelType.channelC:
                ConfigRead.TryReplaceRowsByVariant(dicDispatch, dicDispatchC);
                CLog.LogGreen("c包");
                break;
            case (int)ABProcess.ABChannelType.channelB:
                ConfigRead.TryReplaceRowsByVariant(dicLevel, dicLevelB);
                ConfigRead.TryReplaceRowsByVariant(dicAI, dicAIB);
                break;
        }
    }

    void ReadCampColours()
    {
        for (var camp = 0; camp < Constant.Global.CampSumNum; camp++)
        {
            if (!dicGlobalValue.TryGetValue(camp + FirstCampValue, out var row)) continue;
            dicCampColor[camp] = ParseColour(row.Content1);
            var colours = new Colour[2];
            var parts = row.Content2.Split(';');
            for (var i = 0; i < colours.Length && i < parts.Length; i++) colours[i] = ParseColour(parts[i]);
            dicCampStarColor[camp] = colours;
            var index = camp;
            if (row.Content3.Length > 0)
                ResLoadHelper.LoadMaterial(row.Content3, info =>
                {
                    if (info?.mainObject is Material material) dicCampStarMaterial[index] = material;
                });
        }
    }

    static Colour ParseColour(string hex) => Colour.TryParse("#" + hex, out var colour) ? colour : Colour.White;

    void ReadGlobalValues()
    {
        baseGameTimeScale = gameTimeScale = GetNumber(GameSpeedValue);
        shipTimeScale = GetNumber(ShipSpeedValue);
        starScale = GetNumber(StarScaleValue);
        shipScale = Vector3.One * GetNumber(ShipScaleValue);
        var line = GetContent(LineValue).Split(';');
        LineRendererWide = Parse(line.ElementAtOrDefault(0));
        baseLineMoveSpeed = LineRendererMoveSpeed = Parse(line.ElementAtOrDefault(1)) * gameTimeScale;
        LineRendererTilingScale = Parse(line.ElementAtOrDefault(2));
        LineCollideRadius = LineRendererWide * 0.5f;
        ShareURL = GetContent(Constant.Global.ShareURL);

        float GetNumber(int id) => Parse(GetContent(id));
        string GetContent(int id) => dicGlobalValue.GetValueOrDefault(id)?.Content1 ?? "";
        static float Parse(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 1;
    }

    void CollectEntityPaths()
    {
        dicEntityAssetPath.Clear();
        PreLoadEntityIDList.Clear();
        foreach (var row in dicEntityModel.Values)
        {
            var folder = (Constant.PathEnum)row.PathEnum;
            if (Constant.Path.GetPath(row.AssetName, folder) is not { } path)
            {
                CLog.Log($"EntityModelConfig 不存在 pathEnum={folder} 的数据");
                continue;
            }
            PreLoadEntityIDList.Add(row.id);
            dicEntityAssetPath[row.id] = path;
        }
    }

    void CollectMaterialPaths()
    {
        dicCampMaterialPath.Clear();
        PreCampMaterialList.Clear();
        foreach (var row in dicCampMaterial.Values)
        {
            var folder = (Constant.PathEnum)row.PathEnum;
            if (folder is not (Constant.PathEnum.MaterialsStar or Constant.PathEnum.MaterialsModel))
            {
                CLog.Log($"CampMaterialConfig 设置 pathEnum={row.AssetName} 的数据不正确");
                continue;
            }
            foreach (var name in row.AssetNameExp?.Select(number => $"{row.AssetName}_{number}") ?? [row.AssetName])
            {
                PreCampMaterialList.Add(name);
                dicCampMaterialPath[name] = Constant.Path.GetPath(name, folder)!;
            }
        }
    }
}
