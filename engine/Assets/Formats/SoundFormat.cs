using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads and writes WAV files with 16-bit samples and the usual header of 44 bytes. Files with a longer header are rejected.</summary>
static class SoundFormat
{
    const int HeaderLength = 44;

    public static byte[] EncodeAsWav(ReadOnlySpan<short> samples, int rate, int channels)
    {
        var bytes = new byte[HeaderLength + samples.Length * 2];
        var header = bytes.AsSpan();
        "RIFF"u8.CopyTo(header);
        BinaryPrimitives.WriteInt32LittleEndian(header[4..], bytes.Length - 8);
        "WAVEfmt "u8.CopyTo(header[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(header[16..], 16);
        BinaryPrimitives.WriteInt16LittleEndian(header[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(header[22..], (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(header[24..], rate);
        BinaryPrimitives.WriteInt32LittleEndian(header[28..], rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(header[32..], (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(header[34..], 16);
        "data"u8.CopyTo(header[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(header[40..], samples.Length * 2);
        MemoryMarshal.AsBytes(samples).CopyTo(header[HeaderLength..]);
        return bytes;
    }

    public static SoundClip ReadWav(byte[] bytes, string name)
    {
        if (bytes.Length < HeaderLength || !bytes.AsSpan().StartsWith("RIFF"u8) || !bytes.AsSpan(36).StartsWith("data"u8))
            throw new InvalidDataException("It is no plain WAV.");
        var channels = BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(22));
        var rate = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(24));
        if (channels < 1 || rate < 1) throw new InvalidDataException("It has no channels.");
        return new(bytes.AsMemory(HeaderLength), rate, channels) { Name = name };
    }
}
