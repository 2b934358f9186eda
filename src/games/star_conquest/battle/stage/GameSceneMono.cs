namespace Proj_rivo;

/// <summary>The parts of the game's scene.</summary>
public sealed class GameSceneMono : Component
{
    public Camera? GameCamera, HomeCamera, BossCamera, HomeSkinCamera;
    public SceneObject? GameScene, HomeScene, BossScene;
    /// <summary>The two versions of the grounds, with one ground for each skin of the islands.</summary>
    public SceneObject? SceneRoot, SceneRootWithMask;
    /// <summary>The positions of the soldiers on the home page.</summary>
    public SceneObject? NormalGroup, DefenseGroup, AttackGroup, NormalGroupWithEye, DefenseGroupWithEye, AttackGroupWithEye;
    public SceneHomeUI? SceneHomeUI;
    public SceneObject? heroParent;
}
