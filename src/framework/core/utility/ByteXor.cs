namespace GameFramework;

/// <summary>Obfuscates bytes by XOR with a repeated code. Applying the same code again restores them.</summary>
[KnownOutside]
public static class ByteXor
{
    const int QuickXorLength = 220;

    /// <summary>Returns a copy of which only the first 220 bytes are changed, which is faster for large files.</summary>
    public static byte[]? GetQuickXorBytes(byte[]? bytes, byte[] code) => GetXorBytes(bytes, code, QuickXorLength);

    /// <summary>Returns a copy whose first <paramref name="length"/> bytes are changed, or all bytes if the length is 0 or too large.</summary>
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
