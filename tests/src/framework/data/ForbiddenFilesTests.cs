using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using Tests.Games.StarConquest;
using static System.IO.UnixFileMode;

namespace Tests.Framework.Data;

/// <summary>Tests the game with files and folders that it has no permission to read or write.</summary>
[UnsupportedOSPlatform("windows")]
public sealed class ForbiddenFilesTests : IDisposable
{
    const uint Nobody = 65534;
    const UnixFileMode All = (UnixFileMode)0x1FF;

    readonly int user;

    /// <summary>
    /// Sets the user whose file permissions apply to this thread, and returns the previous user's ID. Tests that run as root need it, because root
    /// may read and write everything. For other users it does nothing.
    /// </summary>
    [DllImport("libc", EntryPoint = "setfsuid")] static extern int SetFileUser(uint id);

    public ForbiddenFilesTests()
    {
        // Play once with full file permissions: this loads the native libraries, which an unprivileged user may be unable to read.
        using (var player = new ScriptedPlayer()) player.EnterHome();
        File.SetUnixFileMode(Environment.GetEnvironmentVariable(App.DataFolderSetting)!, All);
        user = SetFileUser(Nobody);
    }

    public void Dispose() => SetFileUser((uint)user);

    [LinuxTheory(LinuxFactAttribute.FileUser)]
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
