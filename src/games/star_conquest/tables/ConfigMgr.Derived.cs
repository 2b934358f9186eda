using System.Globalization;

namespace Proj_rivo;

/// <summary>Colours, speeds and paths that the tables hold as texts; see <see cref="InitConfig"/>.</summary>
partial class ConfigMgr
{
    /// <summary>Rows of the global values. The colours of the camps stand from the first on.</summary>
    const int FirstCampValue = 4, GameSpeedValue = 101, ShipSpeedValue = 102, StarScaleValue = 110, ShipScaleValue = 111, LineValue = 113;

    public readonly Dictionary<int, Colour> dicCampColor = [];
    public readonly Dictionary<int, Colour[]> dicCampStarColor = [];
    public readonly Dictionary<int, Material> dicCampStarMaterial = [];
    public readonly Dictionary<int, Material> dicHeroTowerMaterial = [];
    /// <summary>The templates of the heroes' towers, filled as they arrive.</summary>
    public readonly Dictionary<int, ResourcesInfo> dicHeroTower = [];
    readonly Dictionary<int, string> dicEntityAssetPath = [];
    public readonly List<int> PreLoadEntityIDList = [];
    readonly Dictionary<string, string> dicCampMaterialPath = [];
    public readonly List<string> PreCampMaterialList = [];

    public static float baseGameTimeScale { get; private set; } = 1;
    /// <summary>Of the running level.</summary>
    public static float gameTimeScale { get; set; } = 1;
    /// <summary>Units a second.</summary>
    public static float shipTimeScale { get; private set; }
    public static float starScale { get; private set; }
    public static Vector3 shipScale { get; private set; } = Vector3.One;
    public static float LineRendererWide { get; private set; }
    public static float baseLineMoveSpeed { get; private set; }
    public static float LineRendererMoveSpeed { get; private set; }
    public static float LineRendererTilingScale { get; private set; }
    public static float LineCollideRadius { get; private set; }
    public static string ShareURL { get; private set; } = "";

    /// <summary>Once at every start, when the controls are registered and before they begin.</summary>
    public void InitConfig()
    {
        TakeOtherLevels();
        ReadCamps();
        ReadGlobalValues();
        FindEntities();
        FindMaterials();
        TakeTablesOfChannel();
    }

    void TakeOtherLevels()
    {
        if (funcSettingConfig.BossLevel is 2 or 3) ConfigRead.TakeVariant(dicLevel, dicLevelB);
        if (funcSettingConfig.BossLevel == 3) ConfigRead.TakeVariant(dicBoss, dicBossActionB);
    }

    void TakeTablesOfChannel()
    {
        switch (AppInfoManager.Instance?.GetAppChannelId())
        {
            case (int)ABProcess.ABChannelType.channelC:
                ConfigRead.TakeVariant(dicDispatch, dicDispatchC);
                CLog.LogByColor(0, 1, 0, 1, "c包");
                break;
            case (int)ABProcess.ABChannelType.channelB:
                ConfigRead.TakeVariant(dicLevel, dicLevelB);
                ConfigRead.TakeVariant(dicAI, dicAIB);
                break;
        }
        maxLevelId = -1;
    }

    void ReadCamps()
    {
        for (var camp = 0; camp < Constant.Global.CampSumNum; camp++)
        {
            if (!dicGlobalValue.TryGetValue(camp + FirstCampValue, out var row)) continue;
            dicCampColor[camp] = ColourOf(row.Content1);
            var colours = new Colour[2];
            var parts = row.Content2.Split(';');
            for (var i = 0; i < colours.Length && i < parts.Length; i++) colours[i] = ColourOf(parts[i]);
            dicCampStarColor[camp] = colours;
            var index = camp;
            if (row.Content3.Length > 0)
                ResLoadHelper.LoadMaterial(row.Content3, info =>
                {
                    if (info?.mainObject is Material material) dicCampStarMaterial[index] = material;
                });
        }
    }

    static Colour ColourOf(string hex) => Colour.TryParse("#" + hex, out var colour) ? colour : Colour.White;

    void ReadGlobalValues()
    {
        baseGameTimeScale = gameTimeScale = NumberOf(GameSpeedValue);
        shipTimeScale = NumberOf(ShipSpeedValue);
        starScale = NumberOf(StarScaleValue);
        shipScale = Vector3.One * NumberOf(ShipScaleValue);
        var line = ContentOf(LineValue).Split(';');
        LineRendererWide = Parse(line.ElementAtOrDefault(0));
        baseLineMoveSpeed = LineRendererMoveSpeed = Parse(line.ElementAtOrDefault(1)) * gameTimeScale;
        LineRendererTilingScale = Parse(line.ElementAtOrDefault(2));
        LineCollideRadius = LineRendererWide * 0.5f;
        ShareURL = ContentOf(Constant.Global.ShareURL);

        float NumberOf(int id) => Parse(ContentOf(id));
        string ContentOf(int id) => dicGlobalValue.GetValueOrDefault(id)?.Content1 ?? "";
        static float Parse(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 1;
    }

    void FindEntities()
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

    void FindMaterials()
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
