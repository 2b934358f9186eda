using System.Collections.Concurrent;
using Packer.Sounds;

namespace Packer.Makers;

/// <summary>Recipes of notes and noises become samples. They stay unpacked: a tune must begin without a hitch.</summary>
sealed class SoundMaker : Maker
{
    // Shared sounds go into the packages of every game, and a tune takes a while.
    readonly ConcurrentDictionary<string, Lazy<byte[]>> made = [];

    public override IEnumerable<(Type, string)> AssetsOf(Package package, SourceFile source) => [(typeof(SoundClip), package.Path)];

    public override void Make(Package package, PackageFile file, Problems problems)
    {
        var source = package.Sources[0];
        problems.Try(source.FullPath, () => file.Add(package.Path, "wav", made.GetOrAdd(source.FullPath, _ => new(() =>
        {
            var clip = SoundRecipe.Render(TemplateNode.Read(source.ReadText(), source.FullPath));
            return SoundFormat.Write(clip.Samples, clip.Rate, clip.Channels);
        })).Value, compress: false));
    }
}
