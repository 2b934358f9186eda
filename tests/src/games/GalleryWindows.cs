/*
 * Applies the shared window checks to the gallery program, which is started from its own options
 * and is ready once HomeUI is there.
 */
using System.Reflection;
using Gallery;

namespace Tests.Games;

sealed class GalleryWindows : GameWindows
{
    public GalleryWindows() : base(GalleryGame.Name, nameof(Gallery))
    {
        InManyLanguages<TextsUI>();
        After<GuideUI>(static player =>
        {
            player.Tap("Layers");
            player.Tap("Guide");
        });
    }

    /// <summary>
    /// Needs no check for built content, because Play packs it first.
    /// </summary>
    public override bool IsThere => true;
    protected override Assembly Code => typeof(GalleryGame).Assembly;

    protected override ScriptedPlayer Play()
    {
        PackedGames.EnsurePacked();
        var player = new ScriptedPlayer(program: folder => GalleryGame.Options(folder));
        player.WaitFor<HomeUI>();
        return player;
    }
}
