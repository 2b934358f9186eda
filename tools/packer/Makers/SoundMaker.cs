using System.Collections.Concurrent;
using Packer.Sounds;

namespace Packer.Makers;

/// <summary>Renders sound recipes to samples. They are stored without compression, so that music starts without a delay.</summary>
sealed class SoundMaker : Maker
{
    // Cache of rendered sounds. Shared sounds are packed for every game, and rendering music takes several seconds.
    readonly ConcurrentDictionary<string, Lazy<byte[]>> made = [];

    public override IEnumerable<(Type, string)> GetAssets(Package package, SourceFile source) => [(typeof(SoundClip), package.Path)];

    public override void WriteAssets(Package package, PackageFile file, Problems problems)
    {
        var source = package.Sources[0];
        problems.TryReadContent(source.FullPath, () => file.AddAsset(package.Path, "wav", made.GetOrAdd(source.FullPath, _ => new(() =>
        {
            var clip = SoundRecipe.RenderClip(TemplateNode.Read(source.ReadText(), source.FullPath));
            return SoundFormat.EncodeAsWav(clip.Samples, clip.Rate, clip.Channels);
        })).Value, compress: false));
    }
}
