/*
 * Makes the most recently created component of this type available through Instance, so that its
 * settings can be read without searching the scene, until the game ends.
 */
namespace Proj_rivo;

/// <summary>What a developer may set in a scene.</summary>
public sealed class GlobalDebug : Component
{
    public sealed class Editor_IsABSetting
    {
        public bool Enabled;
        public int ABChannelType = -1;
    }

    static GlobalDebug() => Game.Ended += () => Instance = null;

    public static GlobalDebug? Instance { get; private set; }

    public Editor_IsABSetting isABSetting = new();

    protected override void OnCreated() => Instance = this;
}
