namespace GameFramework;

/// <summary>Scrambles bytes with a repeated code; a second pass brings them back.</summary>
[KnownOutside]
public static class ByteXor
{
    const int QuickXorLength = 220;

    /// <summary>Changes the first bytes alone.</summary>
    public static byte[]? GetQuickXorBytes(byte[]? bytes, byte[] code) => GetXorBytes(bytes, code, QuickXorLength);

    /// <summary>A copy of which so many bytes are changed; all for 0, or when there are fewer.</summary>
    public static byte[]? GetXorBytes(byte[]? bytes, byte[] code, int length = 0)
    {
        if (bytes == null) return null;
        if (code == null) throw new GameFrameworkException("Code is invalid.");
        if (code.Length == 0) throw new GameFrameworkException("Code length is invalid.");
        if (length <= 0 || length > bytes.Length) length = bytes.Length;
        var result = bytes.ToArray();
        for (var i = 0; i < length; i++) result[i] ^= code[i % code.Length];
        return result;
    }
}
