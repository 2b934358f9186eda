namespace Proj_rivo;

/// <summary>The scene behind the page of upgrades, which shows a soldier of each class in his current skin. Upgrades make him larger.</summary>
sealed class UnitShowRoom
{
    /// <summary>The soldier classes in the order of the scene.</summary>
    static readonly SoldierClass[] classes = [.. SoldierClass.All.OrderBy(static soldierClass => soldierClass.RoomIndex)];

    /// <summary>`groups`: the scenery for each soldier class. `stands`: the parents of the soldiers.</summary>
    readonly SceneObject[] groups, stands;
    readonly SceneObject[] islands;
    readonly float unitSize = 1;

    public UnitShowRoom(SceneObject? room)
    {
        islands = GameControl.GetChildren(room?.Find("BossCanvas")?.Children.FirstOrDefault()?.Children.FirstOrDefault());
        groups = GameControl.GetChildren(room?.Find("main"));
        stands = [.. classes.Select(soldierClass => room?.Find($"main/{soldierClass.Name}/{soldierClass.Name}Group")).OfType<SceneObject>()];
        if (stands is [var first, ..]) unitSize = first.LocalScale.X;
    }

    /// <summary>Shows the soldier of one class on the player's selected island.</summary>
    public void Show(int unit)
    {
        var save = GameModule.LocalData;
        for (var i = 0; i < islands.Length; i++) islands[i].SetActive(i + 1 == save.SceneSkinID);
        for (var i = 0; i < groups.Length; i++) groups[i].SetActive(i == unit);
        for (var i = 0; i < stands.Length; i++)
        {
            ShowSkin(stands[i], save.GetNumber(classes[i].Skin));
            Tween.KillAllOf(stands[i]);
            stands[i].LocalScale = new(GetSoldierSize(i));
        }
    }

    /// <summary>Shows the soldier in this skin. Its model is created when the skin is shown for the first time.</summary>
    static void ShowSkin(SceneObject stand, int skin)
    {
        if (GameModule.Config.dicSkin.GetValueOrDefault(skin) is not { } row || GameModule.Config.GetEntityAssetName(row.prefabId) is not { } name) return;
        if (stand.Find(name) == null && GameModule.Resources.GetPrefab(row.prefabId) is { } made)
        {
            made.Name = name;
            made.SetParent(stand);
            made.SetBranchLayer(stand.Layer);
            foreach (var part in made.GetAllInBranch<MeshRenderer>(inactiveToo: true))
                part.Colour = GameModule.Config.GetCampColor(Constant.Global.PlayCampID);
        }
        foreach (var model in stand.Children) model.SetActive(model.Name == name);
    }

    /// <summary>Returns the size of a soldier, which grows a little with every upgrade.</summary>
    float GetSoldierSize(int unit)
    {
        const float growth = 0.015f;
        var level = GameModule.LocalData.GetNumber(classes[unit].Level);
        return unitSize * (1 + growth * (Math.Min(level, UpgradeControl.I.MaxLevel) - 1));
    }

    /// <summary>Shows an effect and lets the soldier swell briefly after an upgrade of his class.</summary>
    public void CelebrateUpgrade(int unit)
    {
        const float swell = 1.22f, swellTime = 0.12f, settleTime = 0.6f;
        if (unit >= stands.Length) return;
        var (stand, size) = (stands[unit], GetSoldierSize(unit));
        GameModule.Effect.Show(Constant.EffectID.UnitUpgraded, stand.Parent);
        Tween.KillAllOf(stand);
        stand.TweenScale(size * swell, swellTime).SetEase(Ease.QuadOut)
            .AddCompletionCallback(() => stand.TweenScale(size, settleTime).SetEase(Ease.ElasticOut));
    }
}
