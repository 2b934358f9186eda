namespace Proj_rivo;

/// <summary>Extension methods that play sounds if the player has switched them on, and load the templates of the battle's objects by entity ID.</summary>
public static class Extension
{
    static readonly Dictionary<int, ResourcesInfo> templateCache = [];
    static long nextHitShipSoundTime, nextHitStarSoundTime;

    static Extension() => App.Exited += () =>
    {
        Clear();
        (nextHitShipSoundTime, nextHitStarSoundTime) = (0, 0);
    };

    /// <summary>Plays a sound if the player has switched sounds on. Each of the two hit sounds is played at most once per second.</summary>
    public static void PlayerVoice(this UIAudioManager audio, AudioCompositeType type, int soundId)
    {
        if (GameModule.LocalData is not { IsSoundEffect: true }) return;
        if (soundId == AudioDefine.HitShip && !IsDue(ref nextHitShipSoundTime)) return;
        if (soundId == AudioDefine.HitStar && !IsDue(ref nextHitStarSoundTime)) return;
        if (soundId is AudioDefine.HitShip or AudioDefine.HitStar) audio.PlayShort(soundId);
        else audio.Play(type, [soundId]);

        static bool IsDue(ref long next)
        {
            var now = GameModule.Time.GetNowTimeLong();
            // Compare only with the second of the last sound. The device's clock may have been set back since then.
            if (now == next - 1) return false;
            next = now + 1;
            return true;
        }
    }

    public static void StopBackground(this UIAudioManager audio)
    {
        GameModule.LocalData.RememberMusicPosition();
        audio.StopParallelNode((int)VoiceType.Music);
    }

    /// <summary>Fills the placeholders of the localised text that `part` shows.</summary>
    [KnownOutside] public static void LangSetValue(this LangModule lang, SceneObject? part, params object?[] values)
    {
        if (part == null) return;
        if (part.Get<UILangText>() is { } text) text.Value = lang.GetFormat(text.Key, values);
        else CLog.Log($"UILangText 不存在{part.Name}");
    }

    /// <summary>Returns whether the template of an entity has been loaded.</summary>
    public static bool CheckLocalAssetHave(this ResourcesModule resources, int entityId) => templateCache.ContainsKey(entityId);

    /// <summary>Loads the template of an entity, and then sends the message "LoadPrefab", with null instead of the template if loading failed.</summary>
    public static void LoadPrefab(this ResourcesModule resources, int entityId)
    {
        if (templateCache.ContainsKey(entityId) || GameModule.Config.GetEntityAssetPath(entityId) is not { } path) return;
        // Pass the entity ID in the callback: several entities may share a template, and `info` only contains the arguments of the last request for it.
        resources.LoadPrefab(path, info => OnEntityTemplateLoaded(info, entityId));
    }

    static void OnEntityTemplateLoaded(ResourcesInfo? info, int entityId)
    {
        if (info?.mainObject is not Template) info = null;
        if (info == null) CLog.Error($"实体模板加载失败 id={entityId}");
        else if (!templateCache.TryAdd(entityId, info)) return;
        MsgDispatcher.SendMessage(Constant.Event.LoadPrefab, info, entityId);
    }

    [KnownOutside] public static ResourcesInfo? GetBundleInfo(this ResourcesModule resources, int entityId) => templateCache.GetValueOrDefault(entityId);
    public static SceneObject? GetPrefab(this ResourcesModule resources, int entityId) => templateCache.GetValueOrDefault(entityId)?.Instantiate(true);

    public static void Clear() => templateCache.Clear();
}
