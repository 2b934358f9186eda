/*
 * Lets computer camps and bosses act in real levels and checks what they do to towers, lines and
 * the state of the level. Some tests just let time pass for an idle player, while others clear
 * AICampController and then perform single actions themselves, so that the outcome depends on
 * those actions. Attacks are recognised by the lines in WayLineControl: GetAllEndStarEntity gives
 * the towers whose lines end at a tower, and GetAllStartStarEntity those that a tower's own lines
 * lead to.
 */
using Proj_rivo;
using Tests.Games.StarConquest.Battle.Level;

namespace Tests.Games.StarConquest;

/// <summary>Tests the computer camps and the bosses against a player who does nothing, or who fights back.</summary>
public sealed class EnemyTests : IDisposable
{
    /// <summary>
    /// Thirty frames make a second of game time, so a wait of 300 seconds takes up to 9000 frames.
    /// </summary>
    readonly ScriptedPlayer player = new() { FrameTime = 1 / 30f };

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_computer_captures_neutral_towers_and_attacks_an_idle_player()
    {
        player.Play(16);
        var free = LevelControl.I.GetCampAllStar(0).Count;
        player.WaitUntil(() => LevelControl.I.GetCampAllStar(0).Count < free, 60, "the fall of a free tower");
        player.WaitUntil(static () => LevelControl.I.GetCampAllStar(1).Exists(static star => WayLineControl.I.GetAllEndStarEntity(star).Count > 0),
            300, "an attack");
    }

    [Fact]
    public void Peaceful_enemies_attack_the_player_only_to_protect_a_tower_from_him()
    {
        player.Play(10);
        AICampController.I.Clear();
        // The condition has a side effect: a successful AITryConnectLine connects the player's
        // tower to the enemy's, which is the attack that the enemy has to answer. The query is
        // lazy and First stops at the first success, so no further pair is connected. Without such
        // a pair, First throws.
        var (attacker, enemy) = (
            from own in LevelControl.I.GetPlayerTower()
            from other in LevelControl.I.GetCampAllStar(2)
            where WayLineControl.I.AITryConnectLine(own, other)
            select (own, other)).First();
        // The same tower acts twice under the same attack. Defend must not send a line back to the
        // attacker, Protect must.
        new AICampTurn(1, AITypeEnum.TableAI_NoAtk).PerformAction(enemy, AIActionEnum.Defend);
        Assert.DoesNotContain(attacker, WayLineControl.I.GetAllStartStarEntity(enemy));
        new AICampTurn(1, AITypeEnum.TableAI_NoAtk).PerformAction(enemy, AIActionEnum.Protect);
        Assert.Contains(attacker, WayLineControl.I.GetAllStartStarEntity(enemy));
    }

    [Fact]
    public void Peaceful_enemies_attack_an_idle_player_after_two_minutes()
    {
        player.Play(5);
        // Looks once a second and stops two seconds short of the two minutes. Afterwards the idle
        // player has to lose within 300 seconds, which proves that the peace does end.
        for (var second = 0; second < 118; second++)
        {
            player.RunSeconds(1);
            Assert.Empty(WayLineControl.I.GetAllEndStarEntity(LevelControl.I.GetPlayerTower()[0]));
        }
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Defeat, 300, "the defeat");
    }

    /// <summary>
    /// Takes the boss levels from the table, so a new one gets its own test case without a change
    /// here.
    /// </summary>
    public static IEnumerable<object[]> BossLevels =>
        from level in LayoutTests.Rows<LevelConfig>()
        where level.LevelType == (int)LevelType.Boss
        select new object[] { level.id };

    [Theory, MemberData(nameof(BossLevels))]
    public void A_boss_uses_both_skills_whose_effects_end_and_can_be_beaten(int level)
    {
        player.Play(level);
        var boss = LevelControl.I.curBoss!;
        var camp = boss.CampID;
        AICampController.I.Clear();
        foreach (var skill in (BossSkill[])[boss.Kind.Skill1, boss.Kind.Skill2])
        {
            boss.BossUseSkill(skill);
            // The effects of a skill have to end within this time, because the towers must all be
            // back to Normal after the loop.
            player.RunSeconds(12);
        }
        Assert.Equal(camp, boss.CampID);
        Assert.All(LevelControl.I.Stars, static star => Assert.Equal(BaseState.Normal, star.baseState));

        // Removes exactly the troops that the boss has. Reaching zero must not hand him to camp 1
        // as it would an ordinary tower; the level is won instead.
        boss.ChangeScore(1, -boss.ScoreNum, false, false);
        Assert.Equal(camp, boss.CampID);
        player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Victory, 3, "the victory");
    }

    /// <summary>The arrow shows that a dragged bomb can be dropped on the boss.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_arrow_above_a_boss_disappears_with_him(bool isRestarted)
    {
        player.Play(32);
        player.WaitFor<Proj_rivo.Shop.SkillUI>();
        player.RunSeconds(1);
        var boss = LevelControl.I.curBoss!;
        var arrow = boss.StarObj!.Find("hero_sanjiao_red")!;
        var button = ScriptedInput.GetScreenPosition(SkillControl.I.item4!.gameObject);
        // The finger stays down until the boss is gone, so the arrow can't disappear merely
        // because the drag ended.
        player.Program.Touch.Press(button);
        player.RunFrames(2);
        Assert.True(arrow.IsOwnActive);
        if (isRestarted)
        {
            LevelControl.I.SetPlaySate(Constant.PlayStateEnum.Again, false);
            // Again has to be excluded by name, because it would also pass the comparison with
            // Enter.
            player.WaitUntil(() => LevelControl.I.PlaySate > Constant.PlayStateEnum.Enter && LevelControl.I.PlaySate != Constant.PlayStateEnum.Again);
        }
        else
        {
            boss.Hurt(int.MaxValue);
            player.WaitUntil(static () => LevelControl.I.PlaySate == Constant.PlayStateEnum.Victory, 3);
        }
        Assert.False(arrow.IsOwnActive);
        player.Program.Touch.Release(button);
        player.RunFrames(2);
        // The check above concerns the arrow of the old boss. This one covers the towers that
        // exist now, including those built by a restart; a tower without TowerBase or arrow
        // passes.
        Assert.DoesNotContain(LevelControl.I.Stars, static star => star.StarObj!.Get<TowerBase>()?.arrow_red is { IsOwnActive: true });
    }

    [Fact]
    public void Hits_do_not_move_the_camera_away_from_a_beaten_boss()
    {
        player.Play(18);
        // Wait until the camera has returned from the boss's entrance.
        player.RunSeconds(2);
        LevelControl.I.curBoss!.Hurt(int.MaxValue);
        GameControl.I.ShakeCamera();
        // Evaluates the camps at once, so the victory is reached without running a frame.
        LevelControl.I.DealStarCampInfo();
        Assert.Equal(Constant.PlayStateEnum.Victory, LevelControl.I.PlaySate);
        var camera = GameControl.I.GameCamera!.Object;
        var place = camera.Position;
        // One shake began before the victory and this one begins after it. Neither may move the
        // camera from the place stored above.
        GameControl.I.ShakeCamera();
        player.RunSeconds(1);
        Assert.Equal(place, camera.Position);
    }

    [Fact]
    public void Computer_camps_send_no_soldiers_to_the_boss()
    {
        player.Play(18);
        // The idle player may lose within the two minutes, so the loop also ends when the battle
        // is decided.
        for (var i = 0; i < 120 && LevelControl.I.PlaySate == Constant.PlayStateEnum.Running; i++)
        {
            player.RunSeconds(1);
            Assert.Empty(WayLineControl.I.GetAllEndStarEntity(LevelControl.I.curBoss!));
        }
    }
}
