using System.Text;
using Digest = System.Security.Cryptography.MD5;

namespace GameFramework;

/// <summary>Computes MD5 hashes as 32 lower-case hexadecimal digits. They detect changes, but don't protect against attackers.</summary>
public static class MD5Utils
{
    public static string MD5(string text)
    {
        try { return Convert.ToHexStringLower(Digest.HashData(Encoding.UTF8.GetBytes(text))); }
        catch (ArgumentNullException failure)
        {
            CLog.Error($"MD5计算发生异常[{text}] [{failure.Message}]");
            return "";
        }
    }

    public static string MD5File(string path, out long length)
    {
        using var file = File.OpenRead(path);
        length = file.Length;
        return Convert.ToHexStringLower(Digest.HashData(file));
    }
}
