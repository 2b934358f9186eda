/*
 * Runs whole fights and single attacks on prepared battlefields and compares survivors, health,
 * positions and times. Battlefield.Fight plays to the end and returns the survivors and the
 * duration, while tests of one behaviour call Relax_Start and advance the time themselves. Some
 * slow down or stop an enemy through his CharacterConfig, so that only the behaviour under test
 * changes the distance. The enemies' rows count from the back: index 0 is in their last row, and
 * index 12 is in the middle of the row facing the player.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>Simulates real fights frame by frame.</summary>
public sealed class FightTests
{
    [Fact]
    public void The_same_line_ups_fight_the_same_fight()
    {
        // The durations can differ slightly, because shots move in fixed steps that don't start with the fight.
        const string mine = "103;102;101;102;103;0;301;0;302;0", enemies = "0;0;0;0;0;302;0;0;0;302;102;103;102;103;102";
        using var field = new Battlefield(mine, enemies);
        var first = field.Fight();
        field.Restart(mine, enemies);
        var second = field.Fight();
        Assert.Equal(first.Survivors, second.Survivors);
        Assert.Equal(first.Seconds, second.Seconds, 0.05f);
        // Rules out two equal results that mean nothing, such as fights that end at once.
        Assert.InRange(first.Seconds, 5, 40);
    }

    // Line-ups with queues, crowds and leaps, in which fighters could wait for each other forever.
    [Theory]
    [InlineData("101;101;101;101;101;101;101;101;101;101;101;101;101;101;101", "101;101;101;101;101;101;101;101;101;101;101;101;101;101;101")]
    [InlineData("0;0;101;0;0;0;0;101;0;0;0;0;101;0;0", "0;0;0;0;0;0;0;105;0;0;0;0;0;0;0")]
    [InlineData("0;0;0;0;0;301;301;301;301;301;301;301;301;301;301", "301;301;301;301;301;301;301;301;301;301;0;0;0;0;0")]
    [InlineData("201;201;201;201;201", "0;0;0;0;0;0;0;0;0;0;201;201;201;201;201")]
    [InlineData("104;0;0;0;0;0;0;0;0;0;0;0;0;0;301", "0;0;301;0;0;0;0;0;0;0;0;0;0;0;104")]
    public void No_fight_hangs(string mine, string enemies)
    {
        using var field = new Battlefield(mine, enemies);
        // The argument limits the fight to 60 seconds, so fighters who wait for each other make
        // the test fail instead of running on.
        field.Fight(60);
    }

    [Fact]
    public void The_winners_turn_to_the_player_without_leaving_their_positions()
    {
        using var field = new Battlefield("0;104;104;104", "0;0;0;0;0;0;0;0;0;0;0;0;101");
        field.Fight();
        // ToList reads the positions now. A lazy query would read them during the comparison
        // below, after the turn, and would find no difference.
        var places = Battlefield.PlayerFighters.Select(static winner => winner.Figure.Position).ToList();
        // At least one winner must be drawn away from his real position. Otherwise the test would
        // not notice if turning put the figures back.
        Assert.Contains(Battlefield.PlayerFighters, static winner => winner.VisualOffset.Length() > 0.2f);
        field.Player.RunSeconds(1);
        Assert.All(Battlefield.PlayerFighters, static winner => Assert.Equal(-1, winner.Figure.Forward.Z, 0.01f));
        Assert.All(Battlefield.PlayerFighters.Zip(places), static pair => Assert.InRange((pair.First.Figure.Position - pair.Second).Length(), 0, 0.01f));
    }

    [Fact]
    public void A_level_without_enemies_is_won_immediately()
    {
        using var field = new Battlefield("101", "0");
        // Survivors are written as camp, id and remaining health, so the fighter has lost none.
        Assert.Equal("Player101:240", field.Fight(0.5f).Survivors);
    }

    [Fact]
    public void A_shooter_stays_in_his_cell_and_shoots_at_regular_intervals()
    {
        using var field = new Battlefield("0;0;0;0;0;0;0;0;0;0;0;0;201", "108");
        var (place, enemy) = (Battlefield.PlayerFighters[0].CharacterObject.Position, Battlefield.Enemies[0]);
        // The enemy starts far away and is too slow to reach the shooter during the test.
        enemy.CharacterConfig.moveSpeed = 0.01;
        LevelControl.I.Relax_Start();
        var hits = HitTimes(field, enemy, 8);
        // The first shot comes after half a cooldown. The range also includes the attack animation and the flight.
        Assert.InRange(hits[0], 0.85f + 0.8f, 0.85f + 1.6f);
        // Pairs each hit with the next one and checks the pause between them: hits at 2.0 and 3.4
        // seconds give 1.4.
        Assert.All(hits.Zip(hits[1..], static (a, b) => b - a), static pause => Assert.InRange(pause, 1.35f, 1.45f));
        Assert.Equal(place, Battlefield.PlayerFighters[0].CharacterObject.Position);
    }

    /// <summary>
    /// Returns the seconds from the call to each change of the target's health. It looks once per
    /// step, so two hits within one step count as one, and the times are as coarse as the steps.
    /// Without a hit the list is empty.
    /// </summary>
    static List<float> HitTimes(Battlefield field, CharacterBase target, float seconds)
    {
        var times = new List<float>();
        var (start, health) = (Clock.Time, target.HP);
        while (Clock.Time - start < seconds)
        {
            field.Player.RunFrames();
            if (target.HP == health) continue;
            health = target.HP;
            times.Add((float)(Clock.Time - start));
        }
        return times;
    }

    [Fact]
    public void A_walker_goes_straight_ahead_at_his_own_speed()
    {
        using var field = new Battlefield("0;0;101", "0;0;0;0;0;0;0;0;0;0;0;0;201");
        var walker = Battlefield.PlayerFighters[0];
        var (start, from) = (Clock.Time, walker.CharacterObject.Position);
        LevelControl.I.Relax_Start();
        field.Player.RunSeconds(1);
        var way = walker.CharacterObject.Position - from;
        Assert.Equal(0, way.X, 0.001f);
        // Uses the time that really passed, because the simulated second can end a little later.
        // The tolerance covers the rest.
        Assert.Equal(walker.CharacterConfig.moveSpeed * (Clock.Time - start), way.Z, 0.05f);
    }

    [Fact]
    public void A_walker_only_hits_enemies_within_his_reach()
    {
        using var field = new Battlefield("0;0;103", "0;0;0;0;0;0;0;0;0;0;0;0;108");
        var (mine, enemy) = (Battlefield.PlayerFighters[0], Battlefield.Enemies[0]);
        // With the enemy standing still, the distance at the first hit depends on the walker
        // alone.
        enemy.CharacterConfig.moveSpeed = 0;
        LevelControl.I.Relax_Start();
        field.Player.WaitUntil(() => enemy.HP < enemy.CharacterConfig.HP, 5);
        Assert.InRange(FightConst.GetCharacterDis(mine, enemy), 0.9f, 1.11f);
        // The wait ends with the first loss of health, so exactly one hit must have been dealt.
        Assert.Equal(enemy.CharacterConfig.HP - mine.Attack, enemy.HP);
    }

    [Fact]
    public void An_assassin_is_invisible_and_safe_until_he_lands_behind_the_last_row()
    {
        using var field = new Battlefield("0;301", "0;201;0;0;0;0;0;0;0;0;101");
        var assassin = Battlefield.PlayerFighters[0];
        var body = assassin.CharacterObject.FindDescendant("Body")!;
        var archer = Battlefield.Enemies[0];
        Assert.False(assassin.CanbeAttacked);
        LevelControl.I.Relax_Start();
        field.Player.RunSeconds(0.7f);
        Assert.False(body.IsActive || assassin.CanbeAttacked);
        // The assassin is the player's only fighter, so while he can't be attacked, the archer has
        // nobody to aim at.
        Assert.Null(archer.GetTargetCharacter());
        field.Player.RunSeconds(0.2f);
        Assert.True(body.IsActive && assassin.CanbeAttacked);
        var place = assassin.CharacterObject.Position;
        // The enemies look towards lower Z, so a higher Z is behind them. The range is measured
        // from the archer in the last row, not from the walker in front.
        Assert.InRange(place.Z, archer.CharacterObject.Position.Z + 0.9f, archer.CharacterObject.Position.Z + 1.3f);
        Assert.Equal(archer, assassin.TargetCharacter);
    }

    [Fact]
    public void Up_to_level_3_the_first_hit_does_no_damage_to_the_players_fighters()
    {
        using var field = new Battlefield("0;0;101", "0;0;0;0;0;0;0;0;0;0;0;0;101", level: 3);
        var (mine, enemy) = (Battlefield.PlayerFighters[0], Battlefield.Enemies[0]);
        // Fight has to stand first in the tuple, because its values are evaluated from left to
        // right and the enemy is dead only afterwards.
        Assert.Equal(("Player101:10", true), (field.Fight().Survivors, enemy.IsDead));
        // Equal fighters would fall together. The ignored first hit leaves this one with the
        // health that a single further hit would have taken.
        Assert.Equal(mine.Attack, mine.HP);
    }

    [Fact]
    public void A_blocked_walker_throws_his_weapon_over_the_friend_in_front_of_him()
    {
        using var field = new Battlefield("0;0;107;0;0;0;0;107", "0;0;0;0;0;0;0;0;0;0;0;0;108");
        var enemy = Battlefield.Enemies[0];
        enemy.CharacterConfig.moveSpeed = 0;
        var (front, back) = (FightControl.I.GetCharacterByGrid(new(0, 2))!, FightControl.I.GetCharacterByGrid(new(1, 2))!);
        LevelControl.I.Relax_Start();
        // Waits until the front fighter has found the enemy and the other one is stuck behind him.
        // The further half second lets their attacks get going before the health is noted.
        field.Player.WaitUntil(() => front.TargetCharacter == enemy && back.IsInCollide, 5);
        field.Player.RunSeconds(0.5f);
        var health = enemy.HP;
        field.Player.RunSeconds(1.2f);
        // The damage below must include a hit by the fighter behind although the enemy is out of
        // his normal reach. The 1.2 seconds have room for one hit from each.
        Assert.True(FightConst.GetCharacterDis(back, enemy) > back.AttackDistance);
        Assert.Equal(front.Attack + back.Attack, health - enemy.HP);
        // The blocked fighter throws his club over the other one, who doesn't throw his.
        field.Player.WaitUntil(() => back.CharacterObject.FindDescendant("Thrown") is { IsActive: true }, 1.5f);
        Assert.Null(front.CharacterObject.FindDescendant("Thrown"));
    }

    [Fact]
    public void A_shot_changes_its_target_if_the_first_dies_and_ends_if_its_shooter_dies()
    {
        using var field = new Battlefield("0;0;0;0;0;0;0;0;0;0;0;0;201", "0;0;101;0;108");
        var shooter = Battlefield.PlayerFighters[0];
        var enemies = Battlefield.Enemies;
        var shot = Shoot(shooter, enemies[0]);
        field.Player.RunSeconds(0.2f);
        // The target dies while the shot is in the air. Relax_Start was not called, so the damage
        // to the second enemy comes from this shot.
        enemies[0].CharacterDead();
        field.Player.RunSeconds(2);
        Assert.Equal(enemies[1].CharacterConfig.HP - shooter.Attack, enemies[1].HP);
        Assert.Null(shot.Belong);

        shot = Shoot(shooter, enemies[1]);
        field.Player.RunSeconds(0.2f);
        // Shows that the second shot is still flying, so that its end below is due to the death of
        // the shooter and not to a hit.
        Assert.Equal(shooter, shot.Belong);
        shooter.CharacterDead();
        field.Player.RunSeconds(2);
        Assert.Null(shot.Belong);
        Assert.Equal(enemies[1].CharacterConfig.HP - shooter.Attack, enemies[1].HP);
    }

    /// <summary>
    /// Fires a single shot without a running fight. The caller keeps the returned skill to watch
    /// Belong, which is the shooter during the flight and null after the shot has ended.
    /// </summary>
    static SkillBase Shoot(CharacterBase shooter, CharacterBase target)
    {
        var shot = FightConst.GetSkill(SkillType.FlyAttack)!;
        shot.Init(2, shooter.CampType);
        shot.SetSkillData(shooter, target);
        return shot;
    }
}
