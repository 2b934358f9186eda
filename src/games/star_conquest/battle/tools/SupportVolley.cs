using System.Collections;

namespace Proj_rivo;

/// <summary>A volley of the support tool, which only other games have. Each shot hits a random tower, see <see cref="StarEntity.GetSupportSoldier"/>.</summary>
sealed class SupportVolley(NormalPool pool, SceneObject parent, Vector3 start, List<StarEntity> stars)
{
    const string Shot = "Effect/Scene/rivo_effect_weiyan";
    const int supportCount = 30;
    const float BetweenShots = 0.1f, ShotTime = 1, ShotHeight = 0.2f;

    int landed;

    public bool IsRunning { get; private set; }

    public void Begin()
    {
        IsRunning = true;
        UpdateManager.Instance.StartRoutine(SendSupportToRandomTowers());
    }

    /// <summary>Ends the volley. Shots that are already in the air have no effect.</summary>
    public void Stop() => IsRunning = false;

    IEnumerator SendSupportToRandomTowers()
    {
        for (var i = 0; i < supportCount && IsRunning; i++)
        {
            var star = RandomHelper.Random(stars);
            if (star.StarObj is not { IsAlive: true } || !parent.IsAlive) yield break;
            pool.Spawn(Shot, shot => Fly(shot, star));
            yield return Wait.Seconds(BetweenShots);
        }
    }

    void Fly(SceneObject shot, StarEntity star)
    {
        var goal = star.StartPos + Vector3.UnitY * ShotHeight;
        shot.SetParent(parent);
        shot.Position = start;
        shot.LookAt(goal);
        GameModule.PlaySound(AudioDefine.game_support_shoot);
        shot.GetOrAdd<Bullet>().Init(start, goal, 0, ShotTime, () =>
        {
            pool.UnSpawn(shot);
            if (!IsRunning) return;
            star.GetSupportSoldier();
            if (++landed == supportCount) IsRunning = false;
        }, angle: 0, faceTarget: false);
    }
}
