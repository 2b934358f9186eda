namespace Proj_rivo;

/// <summary>The parts of the game's scene.</summary>
public sealed class GameSceneMono : Component
{
    public Camera? GameCamera, HomeCamera, BossCamera, HomeSkinCamera;
    public SceneObject? GameScene, HomeScene, BossScene;
    /// <summary>Either holds the grounds, one for each island skin.</summary>
    public SceneObject? SceneRoot, SceneRootWithMask;
    /// <summary>Where the home page's soldiers stand.</summary>
    public SceneObject? NormalGroup, DefenseGroup, AttackGroup, NormalGroupWithEye, DefenseGroupWithEye, AttackGroupWithEye;
    public SceneHomeUI? SceneHomeUI;
    public SceneObject? heroParent;
}
