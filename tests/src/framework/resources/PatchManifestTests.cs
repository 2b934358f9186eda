/*
 * Checks how package lists are parsed and compared, and how packages are looked up through them,
 * using short lists written in the tests and no files.
 */
namespace Tests.Framework.Resources;

public class PatchManifestTests
{
    [Fact]
    public void A_package_list_is_parsed_line_by_line()
    {
        var list = new PatchManifest("12|base|x|seed\na|b|c|100\ne|f|g|1|7\nh|i|j|2|7|9\nshort|line|x\n");
        Assert.Equal((12, "base", "seed", true), (list.ResourceVersion, list.ResourceVersionData, list.RandomSeed, list.IsEncrypAB));
        // Only a line of exactly five fields brings its own version, here 7 for e; lines with four
        // or six take 12 from the first line, and the line with three is skipped.
        Assert.Equal([("a", 12), ("e", 7), ("h", 12)], list.DicPatchInfo.Values.Select(e => (e.EName, e.Version)));
        Assert.Equal("a|b|c|100|12", list.DicPatchInfo["a"].GetFileString());
        // A newer or unknown entry gives 1, an equal one 0 and an older one 2.
        Assert.Equal([1, 0, 2, 1], new[] { ("e", 8), ("e", 7), ("e", 6), ("new", 1) }.Select(e => list.CheckVer(new() { EName = e.Item1, Version = e.Item2 })));
        Assert.False(new PatchManifest("3|base\na|b|c|1").IsEncrypAB);
        Assert.Throws<ArgumentException>(() => new PatchManifest("1|x\na|b|c|1\na|b|c|1"));
    }

    [Fact]
    public void Packages_are_found_through_the_list_and_only_inside_the_folder()
    {
        var pack = new AssetPackBundleServices("1|x|y|seed\ndata/config|c1|m|1\nevil|../../c1|m|1", "/packs", GPAssetPackType.FastFollow);
        var found = pack.GetAssetBundleInfo("data/config");
        Assert.Equal(("/packs/c1", "seed", true, false), (found.LocalPath, found.RandomSeed, found.IsEncrypAB, found.IsInApp));
        Assert.Equal("", pack.GetAssetBundleInfo("Data/Config").LocalPath);
        // The path would lead out of /packs, so the entry counts as not found.
        Assert.Equal("", pack.GetAssetBundleInfo("evil").LocalPath);
        Assert.False(new StreamingBundleServices().CheckHaveLocalAsset("data/config"));
    }
}
