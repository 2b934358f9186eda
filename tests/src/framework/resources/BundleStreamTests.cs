/*
 * Checks that bundles encrypted by the packer can be read back by the game. One test encrypts
 * random bytes, reads them through BundleStream in many ways and compares the results with the
 * plain bytes; ReadAll and CopyAll adapt the different read and copy calls to one shape. The other
 * starts a published game with each kind of encryption and loads a text and a prefab from it.
 */
extern alias PackerTool;
using PackerTool::Packer.Publishing;

namespace Tests.Framework.Resources;

public class BundleStreamTests
{
    static async Task<byte[]> ReadAll(Func<Stream, byte[], int, Task<int>> read, Stream stream)
    {
        var (all, buffer, sizes) = (new List<byte>(), new byte[3000], new Random(5));
        while (true)
        {
            // Fill the buffer, to check that the read doesn't change any bytes outside its range.
            Array.Fill(buffer, (byte)9);
            // The offset is at most 2999, so at least one byte is always requested and a count of
            // 0 can only mean the end of the stream. The fixed seed repeats the same mix of sizes
            // in each run.
            var offset = sizes.Next(buffer.Length);
            var count = await read(stream, buffer, offset);
            Assert.False(buffer.AsSpan(0, offset).ContainsAnyExcept((byte)9) || buffer.AsSpan(offset + count).ContainsAnyExcept((byte)9));
            if (count == 0) return [.. all];
            all.AddRange(buffer[offset..(offset + count)]);
        }
    }

    [Fact]
    public async Task All_read_methods_return_the_original_bytes()
    {
        using var folder = new TemporaryFolder();
        var (plain, path) = (new byte[20_000], folder["bundle"]);
        new Random(1).NextBytes(plain);
        File.WriteAllBytes(path, plain);
        // The plain file has to exist first, because Encrypt is given a path and not the bytes.
        // The encrypted bytes it returns then replace the file.
        File.WriteAllBytes(path, new FileStreamEncryption().Encrypt("any", path).Item2);
        var ways = new Func<Stream, Task<byte[]>>[]
        {
            stream => ReadAll(static (from, buffer, offset) => Task.FromResult(from.Read(buffer, offset, buffer.Length - offset)), stream),
            stream => ReadAll(static (from, buffer, offset) => Task.FromResult(from.Read(buffer.AsSpan(offset))), stream),
            stream => ReadAll(static (from, buffer, offset) => from.ReadAsync(buffer, offset, buffer.Length - offset), stream),
            stream => ReadAll(static async (from, buffer, offset) => await from.ReadAsync(buffer.AsMemory(offset)), stream),
            stream => ReadAll(
                static (from, buffer, offset) => Task.FromResult(from.EndRead(from.BeginRead(buffer, offset, buffer.Length - offset, null, null))), stream),
            stream => ReadAll(static (from, buffer, offset) =>
            {
                // ReadByte reports the end as -1, which becomes the count 0 that ends ReadAll.
                var next = from.ReadByte();
                if (next >= 0) buffer[offset] = (byte)next;
                return Task.FromResult(next < 0 ? 0 : 1);
            }, stream),
            static stream => CopyAll(stream, static (from, to) => { from.CopyTo(to); return Task.CompletedTask; }),
            static stream => CopyAll(stream, static (from, to) => from.CopyToAsync(to)),
            static stream => CopyAll(new BufferedStream(stream, 1024), static (from, to) => from.CopyToAsync(to)),
        };
        foreach (var way in ways)
        {
            using var stream = new BundleStream(path, FileMode.Open, FileAccess.Read, FileShare.Read);
            Assert.Equal(plain, await way(stream));
            // The stream is at its end now. Jumping back to byte 19,990 checks that decryption
            // follows the position and not the order of reading.
            stream.Seek(-10, SeekOrigin.End);
            Assert.Equal(plain[^10], stream.ReadByte());
        }

        // A BufferedStream passed in isn't disposed here, since that would also close the stream
        // in which the caller still seeks.
        static async Task<byte[]> CopyAll(Stream stream, Func<Stream, Stream, Task> copy)
        {
            var whole = new MemoryStream();
            await copy(stream, whole);
            return whole.ToArray();
        }
    }

    [Theory]
    [InlineData(nameof(FileStreamEncryption))]
    [InlineData(nameof(MemoryEncryption))]
    public void A_game_starts_with_each_kind_of_encryption(string encryption)
    {
        using var published = new PublishedGame(encryption);
        Assert.Equal("Chest", GameFrameEntry.GetModule<LangModule>().Get("Chest.Name"));
        AssetHandle? chest = null;
        NewResLoadHelper.LoadPrefab("Chest", handle => chest = handle);
        Assert.True(published.Game.StepUntil(() => chest != null));
        Assert.NotNull(chest!.InstantiateSync()!.Find("Lid")!.Get<SpriteRenderer>()!.Sprite);
    }
}
