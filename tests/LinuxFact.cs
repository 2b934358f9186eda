using System.Runtime.InteropServices;

namespace Tests;

/// <summary>Marks a test that only runs on Linux. Its skip reason names what the other systems don't have.</summary>
sealed class LinuxFactAttribute : FactAttribute
{
    public const string FullDisk = "Only Linux has /dev/full, to which nothing can be written, as on a full disk.";
    public const string FileRights = "Only on Linux can a thread give up the right to read and write all files.";
    public const string HomeFolder = "Windows doesn't use the variable HOME, so the test can't show a folder of its own.";

    public LinuxFactAttribute(string reason) => Skip = OperatingSystem.IsLinux() ? null : reason;
}

/// <inheritdoc cref="LinuxFactAttribute"/>
sealed class LinuxTheoryAttribute : TheoryAttribute
{
    public LinuxTheoryAttribute(string reason) => Skip = OperatingSystem.IsLinux() ? null : reason;
}

/// <summary>Marks a test that needs the Unicode library ICU. Windows has it, but Wine doesn't.</summary>
sealed class IcuTheoryAttribute : TheoryAttribute
{
    public IcuTheoryAttribute() => Skip = OperatingSystem.IsWindows() && !NativeLibrary.TryLoad("icu.dll", out _) ? "Wine has no icu.dll." : null;
}
