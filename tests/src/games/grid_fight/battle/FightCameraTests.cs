/*
 * Checks on prepared battlefields what the player sees of a fight: the zoom, the slow motion, the
 * spacing of fighters and the place of effects. A Battlefield takes the player's line-up and then
 * the enemies', with one id per cell, five cells per row and 0 for an empty cell. Relax_Start
 * begins the fight, and ActiveUpdate turns false when it is over.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;

namespace Tests.Games.GridFight;

/// <summary>The camera's view of a fight, and the spacing of the fighters in it.</summary>
public sealed class FightCameraTests
{
    /// <summary>
    /// Projects the foot and a point one unit above it, and returns the difference in screen
    /// height. The result grows as the camera comes closer, which makes it a measure of the zoom.
    /// </summary>
    static float HeightOnScreen(Vector3 foot)
    {
        var camera = LevelControl.I.LevelCamera;
        return camera.WorldToScreen(foot + Vector3.UnitY).Y - camera.WorldToScreen(foot).Y;
    }

    [Fact]
    public void The_camera_zooms_in_on_two_fighters_and_slows_down_the_last_blow()
    {
        using var field = new Battlefield("0;0;101", "0;0;0;0;0;0;0;0;0;0;0;0;102");
        var enemy = Battlefield.Enemies[0].CharacterObject;
        var before = HeightOnScreen(enemy.Position);
        LevelControl.I.Relax_Start();
        field.Player.RunSeconds(5);
        Assert.InRange(HeightOnScreen(enemy.Position), before * 1.8f, before * 3);
        var camera = LevelControl.I.LevelCamera.Object;
        Assert.Equal((GameDefine.SceneCameraEndPos, GameDefine.SceneCameraEndRotate.X), (camera.Position, MathF.Round(camera.LocalAngles.X, 2)));
        field.Player.WaitUntil(static () => !LevelControl.I.ActiveUpdate, 60);
        Assert.InRange(Clock.TimeScale, 0.1f, 0.5f);
        field.Player.RunSeconds(1);
        Assert.Equal(1, Clock.TimeScale);
    }

    [Fact]
    public void Fighters_at_the_same_position_are_drawn_side_by_side()
    {
        using var field = new Battlefield("0;0;0;0;0;304;304;304;304;304", "0;0;106");
        LevelControl.I.Relax_Start();
        field.Player.RunSeconds(4);
        // The two distances below belong together: the real positions may be closer than 0.5, but
        // the visible ones must be at least 0.65 apart.
        var fighters = Battlefield.PlayerFighters.Concat(Battlefield.Enemies).ToArray();
        Assert.True(fighters.Length > 3);
        Assert.InRange(Closest(static fighter => fighter.CharacterObject.Position), 0, 0.5f);
        Assert.InRange(Closest(static fighter => fighter.VisiblePosition), 0.65f, 2);

        // Skipping the first i + 1 fighters compares each pair once and no fighter with himself,
        // which would give 0.
        float Closest(Func<CharacterBase, Vector3> placeOf) =>
            fighters.SelectMany((one, i) => fighters.Skip(i + 1).Select(other => Vector3.Distance(placeOf(one), placeOf(other)))).Min();
    }

    [Fact]
    public void The_effect_of_a_defeat_appears_where_the_fighter_is_drawn()
    {
        using var field = new Battlefield("101", "101");
        var enemy = Battlefield.Enemies[0];
        // The offset separates the visible place from the real position, so an effect at the real
        // position would not match.
        enemy.VisualOffset = new(2, 0, 1);
        enemy.CharacterDead();
        field.Player.WaitUntil(() => Scenes.Find("__WorldEffectRoot")?.Children.Any(effect => effect.Position == enemy.VisiblePosition) == true);
    }

    // Shooters in the corners, and assassins whose leap could leave the visible area.
    [Theory]
    [InlineData("0;0;103;0;0;0;0;0;0;0;201;0;0;0;203", "203;0;0;0;203;0;0;0;0;0;0;0;103;0;0")]
    [InlineData("102;0;0;0;102;0;0;0;0;0;302;0;0;0;302", "302;0;0;0;302;0;0;0;0;0;102;0;0;0;102")]
    public void All_living_fighters_stay_visible(string mine, string enemies)
    {
        using var field = new Battlefield(mine, enemies);
        LevelControl.I.Relax_Start();
        // Checks after each step, because a leap could leave the screen and return before the
        // fight ends.
        while (LevelControl.I.ActiveUpdate)
        {
            field.Player.RunFrames();
            foreach (var fighter in Battlefield.PlayerFighters.Concat(Battlefield.Enemies))
            {
                var middle = LevelControl.I.LevelCamera.WorldToScreen(fighter.BodyPoint);
                Assert.True(middle.X is > 20 and < 700 && middle.Y is > 20 and < 1200, $"{fighter.CharacterConfig.id} at {middle}");
            }
        }
    }
}
