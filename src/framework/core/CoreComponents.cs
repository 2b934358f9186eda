/*
 * Makes three components of the framework available to templates under fixed names. The assembly
 * attribute announces the list class, and AddComponentTypes then does the registration.
 */
[assembly: ComponentList(typeof(GameFramework.CoreComponents))]

namespace GameFramework;

/// <summary>Registers the components of the framework's core, so that templates can use them by name.</summary>
public sealed class CoreComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // Each With ties a template name to a getter and a setter of one member. Templates refer
        // to these texts, so changing one breaks the templates that use it, while renaming the C#
        // member does not.
        ComponentTypes.Add<GameStartEntry>("game-start-entry")
            .With("game", e => e.game, (e, v) => e.game = v)
            .With("tells-steps", e => e.isShowInitGameLog, (e, v) => e.isShowInitGameLog = v)
            .With("app-name", e => e.AppName, (e, v) => e.AppName = v)
            .With("game-id", e => e.GameId, (e, v) => e.GameId = v)
            .With("languages", e => e.langLibrary, (e, v) => e.langLibrary = v)
            .With("language", e => e.appDefaultLangType, (e, v) => e.appDefaultLangType = v)
            .With("fast", e => e.m_Fastmode, (e, v) => e.m_Fastmode = v)
            .With("auto-save", e => e.m_AutoSaveData, (e, v) => e.m_AutoSaveData = v);
        ComponentTypes.Add<RemoteLogManager>("remote-log");
        ComponentTypes.Add<ReleaseVerSwitch>("developers-only");
    }
}
