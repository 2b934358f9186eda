using System.Collections;

namespace Proj_rivo;

/// <summary>The shots of the support tool. Each one hits a random tower, see <see cref="StarEntity.GetSupportSoldier"/>.</summary>
sealed class SupportVolley
{
    const string Shot = "Effect/Scene/rivo_effect_weiyan";
    const int supportCount = 30;
    const float BetweenShots = 0.1f, ShotTime = 1, ShotHeight = 0.2f;

    bool isInSupport;
    int volley;

    /// <summary>Starts a volley, unless one is running.</summary>
    public void BeginIfIdle(NormalPool pool, SceneObject parent, Vector3 start, List<StarEntity> stars)
    {
        if (isInSupport || stars.Count == 0) return;
        isInSupport = true;
        UpdateManager.Instance.StartRoutine(SendSupportToRandomTowers(pool, parent, start, [.. stars], ++volley));
    }

    /// <summary>Ends the volley. Shots that are already in the air have no effect.</summary>
    public void Stop() => isInSupport = false;

    IEnumerator SendSupportToRandomTowers(NormalPool pool, SceneObject parent, Vector3 start, List<StarEntity> stars, int number)
    {
        var landed = 0;
        for (var i = 0; i < supportCount && IsRunning(); i++)
        {
            var star = RandomHelper.Random(stars);
            if (star.StarObj is not { IsAlive: true } || !parent.IsAlive) yield break;
            pool.Spawn(Shot, shot => Fly(shot, star));
            yield return Wait.Seconds(BetweenShots);
        }

        bool IsRunning() => isInSupport && number == volley;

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
                if (!IsRunning()) return;
                star.GetSupportSoldier();
                if (++landed == supportCount) isInSupport = false;
            }, 0, false);
        }
    }
}
