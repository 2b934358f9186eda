namespace Proj_rivo;

/// <summary>A soldier whom <see cref="GravediggerBoss"/> raises out of the ground.</summary>
/// <param name="camp">The boss's camp, which gets the towers that the soldier takes.</param>
public sealed class DeadSoldier(int camp)
{
    /// <summary>Height at which the soldier starts, below the ground.</summary>
    public const float Depth = -0.5f;
    const float speed = 0.4f, RiseTime = 1, ArrivedAt = 0.02f;

    SceneObject? go;
    StarEntity? target;
    Vector3 moveDir;
    float risen;
    int amount;

    public void Init(SceneObject soldier, Vector3 start, StarEntity target, int amount)
    {
        (go, this.target, this.amount, risen) = (soldier, target, amount, 0);
        moveDir = EngineMathfTool.Normalise((target.StartPos - start) with { Y = 0 });
        soldier.Position = start;
        soldier.LookAt(target.StartPos with { Y = start.Y });
        soldier.SetActive(true);
    }

    /// <summary>Called every frame. The soldier rises, walks to the target tower, and attacks it, or joins it if it belongs to his camp.</summary>
    public void Move()
    {
        if (go is not { IsAlive: true } || target == null) return;
        if (risen < RiseTime)
        {
            risen = MathF.Min(RiseTime, risen + Clock.Delta);
            go.Position = go.Position with { Y = Depth * (1 - risen / RiseTime) };
            return;
        }
        var left = Vector3.Distance(go.Position, target.StartPos with { Y = go.Position.Y });
        var step = speed * Clock.Delta;
        go.Position += moveDir * MathF.Min(step, left);
        if (left - step > ArrivedAt) return;
        go.SetActive(false);
        go = null;
        if (target.CampID == camp) target.Reinforce(amount);
        else target.Attack(camp, amount);
    }
}
