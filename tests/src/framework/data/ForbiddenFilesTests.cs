using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Tests.Games.StarConquest;
using static System.IO.UnixFileMode;

namespace Tests.Framework.Data;

/// <summary>Tests the game with files and folders that it has no permission to read or write.</summary>
[UnsupportedOSPlatform("windows")]
public sealed class ForbiddenFilesTests : IDisposable
{
    /// <summary>
    /// Rights of root to read and write all files, whatever their permissions are (CAP_DAC_OVERRIDE and CAP_DAC_READ_SEARCH). Without them, file
    /// permissions apply to root, too.
    /// </summary>
    const uint AllFiles = 1 << 1 | 1 << 2;

    /// <summary>Version 3 of these system calls, for the current thread.</summary>
    static readonly uint[] header = [0x20080522, 0];

    /// <summary>The rights of this thread before the test. The first number contains the effective ones.</summary>
    readonly uint[] rights = new uint[6];

    [DllImport("libc", EntryPoint = "capget")] static extern int GetRights(uint[] header, [Out] uint[] rights);
    [DllImport("libc", EntryPoint = "capset")] static extern int SetRights(uint[] header, uint[] rights);

    public ForbiddenFilesTests()
    {
        Assert.Equal(0, GetRights(header, rights));
        Assert.Equal(0, SetRights(header, [rights[0] & ~AllFiles, .. rights[1..]]));
    }

    public void Dispose() => SetRights(header, rights);

    [LinuxTheory(LinuxFactAttribute.FileRights)]
    [InlineData("", None)]
    [InlineData("", UserRead | UserExecute)]
    [InlineData("", UserWrite | UserExecute)]
    [InlineData("LocalFile", None)]
    [InlineData("LocalFile/Proj_rivo", None)]
    [InlineData("LocalFile/Proj_rivo", UserRead | UserExecute)]
    public void The_game_can_be_played_without_file_permissions_and_keeps_all_saves(string path, UnixFileMode mode)
    {
        using var folder = new TemporaryFolder();
        using (var player = Start()) Earn(player, 40);
        using (var player = Start()) Earn(player, 2);
        File.SetUnixFileMode(folder[path], mode);
        try
        {
            using var player = Start();
            Earn(player, 1);
            File.SetUnixFileMode(folder[path], UserRead | UserWrite | UserExecute);
            // Run for 20 seconds, in which the game tries to save again.
            player.RunSeconds(20);
        }
        finally { File.SetUnixFileMode(folder[path], UserRead | UserWrite | UserExecute); }
        using (Start()) Assert.InRange(Proj_rivo.GameModule.LocalData.goldNum, 42, 43);

        ScriptedPlayer Start()
        {
            var player = new ScriptedPlayer(folder.Path);
            player.AllowError("denied");
            player.AllowError("isn't overwritten");
            player.EnterHome();
            return player;
        }

        static void Earn(ScriptedPlayer player, int gold)
        {
            Proj_rivo.GameModule.LocalData.goldNum += gold;
            Proj_rivo.GameModule.LocalData.OnSave();
            player.RunSeconds(1);
        }
    }
}
