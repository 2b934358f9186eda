/*
 * Plays the real game through a scripted player and checks where fighters stand after presses,
 * taps, drags, purchases and merges. Each test calls Start first, because cell positions and
 * managers come from the running game. At and FaceAt turn a cell into a world point to touch, and
 * Drag moves between two cells. Fighters then reads the save, compares it with the models on the
 * field and returns one text for both.
 */
using System.Numerics;
using Proj_serka;
using Proj_serka.Fight;
using Proj_serka.GameState;

namespace Tests.Games.GridFight;

/// <summary>Arranges fighters on the field by touches.</summary>
public sealed class FieldTests : IDisposable
{
    /// <summary>
    /// Merging two fighters with the id 101 yields one with 102, while 201 belongs to another type.
    /// </summary>
    const int Dino = 101, Merged = 102, Drake = 201;

    /// <summary>
    /// Cells are written as row and column. For the player, row 0 is nearest to the enemies, so
    /// front lies directly ahead of home.
    /// </summary>
    static readonly GridCell front = new(0, 2), home = new(1, 2), corner = new(2, 0);

    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    void Start()
    {
        player.StartGameByCard(nameof(Proj_serka));
        player.WaitUntil(static () => GameStateControl.I.gameState == GameState.Ready);
        player.RunSeconds(1);
    }

    static Vector3 At(GridCell cell) => LevelControl.I.GetGridPos(CampType.Player, cell);
    static Vector3 FaceAt(GridCell cell) => At(cell) + Vector3.UnitY;
    void Drag(GridCell from, GridCell to) => player.Drag(At(from), At(to));

    /// <summary>The saved fighters in the form "101 at 1,2; 201 at 2,0". Also checks that their models stand in these cells.</summary>
    static string Fighters
    {
        get
        {
            var data = FightManager.Instance.CharacterGridDatas;
            // The loop below starts from the save, so without equal counts it would miss a model
            // that has no saved entry.
            Assert.Equal(data.Count, FightControl.I.GetCharactersByCamp(CampType.Player, true).Count);
            foreach (var fighter in data)
            {
                var figure = FightControl.I.GetCharacterByGrid(fighter.gridIndex)!;
                Assert.Equal(fighter.characterId, figure.CharacterConfig.id);
                AssertNear(At(fighter.gridIndex), figure);
            }
            // Sorting by id makes the text independent of the order of the saved entries.
            return string.Join("; ", data.OrderBy(static fighter => fighter.characterId)
                .Select(static fighter => $"{fighter.characterId} at {fighter.gridIndex.x},{fighter.gridIndex.y}"));
        }
    }

    static void AssertNear(Vector3 place, CharacterBase fighter) => Assert.InRange(Vector3.Distance(place, fighter.VisiblePosition), 0, 0.001f);

    [Fact]
    public void The_first_fighter_and_the_enemies_stand_in_their_cells()
    {
        Start();
        Assert.Equal("101 at 1,2", Fighters);
        var enemy = Assert.Single(FightControl.I.GetCharactersByCamp(CampType.Enemy, true));
        Assert.Equal((Drake, new GridCell(0, 0)), (enemy.CharacterConfig.id, enemy.GridIndex));
        AssertNear(LevelControl.I.GetGridPos(CampType.Enemy, enemy.GridIndex), enemy);
        Assert.Equal(-1, enemy.CharacterObject.Forward.Z, 3);
    }

    [Fact]
    public void A_dragged_fighter_moves_or_swaps_and_stays_there()
    {
        Start();
        Drag(home, corner);
        Assert.Equal("101 at 2,0", Fighters);
        FightManager.Instance.PurchasePlayerCharacter(Drake);
        // The game picks the cell for a purchase, so the test reads it from the second entry
        // instead of assuming one.
        var drake = FightManager.Instance.CharacterGridDatas[1].gridIndex;
        Drag(corner, drake);
        Assert.Equal($"101 at {drake.x},{drake.y}; 201 at 2,0", Fighters);
        // Drake came to 2,0 by the swap and now moves on to 0,2. The restart then shows that the
        // swap and this move were saved.
        Drag(corner, front);
        player.KillAndRestartProgram();
        Start();
        Assert.Equal($"101 at {drake.x},{drake.y}; 201 at 0,2", Fighters);
    }

    [Fact]
    public void A_press_selects_the_fighter_who_is_visible_under_the_pointer()
    {
        Start();
        FightManager.Instance.PurchasePlayerCharacter(Drake);
        // Drake stands in the row ahead, where the face of the fighter at 1,2 covers the ground. A
        // choice by ground position would therefore pick the wrong fighter.
        Drag(FightManager.Instance.CharacterGridDatas[1].gridIndex, front);
        player.RunSeconds(1);
        // On the screen, a fighter's face covers the ground of the next row.
        player.Tap(FaceAt(home));
        Assert.Equal("101 at 1,2; 201 at 0,2", Fighters);
        player.Drag(FaceAt(home), FaceAt(front));
        Assert.Equal("101 at 0,2; 201 at 1,2", Fighters);
        player.Drag(FaceAt(home), FaceAt(corner));
        Assert.Equal("101 at 0,2; 201 at 2,0", Fighters);
    }

    [Fact]
    public void A_tap_while_the_camera_moves_to_the_bag_leaves_the_fighter_in_his_cell()
    {
        Start();
        GuideManager.Instance.guideData.isGuideBag = true;
        MsgDispatcher.SendMessage(Proj_serka.GlobalEventType.UI_Bag_Open);
        player.RunSeconds(0.2f);
        // The screen point is calculated once, so press and release hit the same pixel although
        // the camera moves on and shows other ground there.
        var face = LevelControl.I.LevelCamera.WorldToScreen(FaceAt(home));
        player.Program.Touch.Press(new(face.X, face.Y));
        player.RunSeconds(0.4f);
        player.Program.Touch.Release(new(face.X, face.Y));
        player.RunSeconds(1);
        Assert.Equal("101 at 1,2", Fighters);
    }

    [Fact]
    public void Right_after_a_merge_only_its_own_cell_ignores_touches()
    {
        Start();
        // Unlocking 102 beforehand presents it now, so that its window doesn't cover the field
        // after the merge.
        FightManager.Instance.AddUnlockCharacter(Merged);
        player.Tap("NewCharacterUI/btnClose");
        player.RunSeconds(1);
        FightManager.Instance.PurchasePlayerCharacter(Dino);
        FightManager.Instance.PurchasePlayerCharacter(Drake);
        Drag(FightManager.Instance.CharacterGridDatas[1].gridIndex, home);
        // This drag starts in the cell of the merge and must have no effect, while the next one
        // starts elsewhere and must work at once.
        Drag(home, front);
        Drag(FightManager.Instance.CharacterGridDatas.Find(static fighter => fighter.characterId == Drake)!.gridIndex, corner);
        player.RunSeconds(3);
        Assert.Equal("102 at 1,2; 201 at 2,0", Fighters);
        Assert.Equal(Vector3.One, FightControl.I.GetCharacterByGrid(home)!.Figure.LocalScale);
        Drag(home, front);
        Assert.Equal("102 at 0,2; 201 at 2,0", Fighters);
        player.KillAndRestartProgram();
        Start();
        Assert.Equal("102 at 0,2; 201 at 2,0", Fighters);
    }

    [Theory]
    [InlineData(0.32f, 0.5f)]
    [InlineData(0.7f, 0.5f)]
    [InlineData(0.7f, -0.5f)]
    [InlineData(1.1f, 0.5f)]
    public void A_merged_fighter_can_be_dragged_where_he_is_visible_and_is_presented_afterwards(float secondsAfterMerge, float heightAboveFeet)
    {
        Start();
        FightManager.Instance.PurchasePlayerCharacter(Dino);
        Drag(FightManager.Instance.CharacterGridDatas[1].gridIndex, home);
        player.RunSeconds(secondsAfterMerge);
        var press = FightControl.I.GetCharacterByGrid(home)!.VisiblePosition + Vector3.UnitY * heightAboveFeet;
        // The drop point keeps the height of the press but doesn't go below the ground: 0.5 stays
        // 0.5, and -0.5 becomes 0.
        player.Drag(press, At(new(1, 0)) + Vector3.UnitY * MathF.Max(heightAboveFeet, 0), 60);
        Assert.Equal("102 at 1,0", Fighters);
        player.WaitFor<Proj_serka.Shop.NewCharacterUI>();
    }
}
