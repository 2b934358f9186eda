using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The system's Unicode library, which .NET needs anyway: the order of mixed writing directions, and where
/// lines may break, for which Thai needs a dictionary.
/// </summary>
static unsafe class Icu
{
    const byte LeftToRightUnlessText = 0xFE;
    const int LineBreaks = 2, Done = -1;

    static string suffix = "";
    static readonly nint library = Find();

    static readonly delegate* unmanaged[Cdecl]<nint> openBidi = (delegate* unmanaged[Cdecl]<nint>)Get("ubidi_open");
    static readonly delegate* unmanaged[Cdecl]<nint, char*, int, byte, byte*, int*, void> setParagraph =
        (delegate* unmanaged[Cdecl]<nint, char*, int, byte, byte*, int*, void>)Get("ubidi_setPara");
    static readonly delegate* unmanaged[Cdecl]<nint, int*, byte*> getLevels = (delegate* unmanaged[Cdecl]<nint, int*, byte*>)Get("ubidi_getLevels");
    static readonly delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint> openBreaks =
        (delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint>)Get("ubrk_open");
    static readonly delegate* unmanaged[Cdecl]<nint, char*, int, int*, void> setText =
        (delegate* unmanaged[Cdecl]<nint, char*, int, int*, void>)Get("ubrk_setText");
    static readonly delegate* unmanaged[Cdecl]<nint, int> next = (delegate* unmanaged[Cdecl]<nint, int>)Get("ubrk_next");

    static nint bidi, breaks;

    /// <summary>The depth of nesting of every character; odd ones run from right to left.</summary>
    public static void GetLevels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        levels.Clear();
        if (openBidi == null || text.IsEmpty) return;
        var error = 0;
        if (bidi == 0) bidi = openBidi();
        fixed (char* start = text)
        {
            setParagraph(bidi, start, text.Length, LeftToRightUnlessText, null, &error);
            var found = getLevels(bidi, &error);
            if (error <= 0 && found != null) new ReadOnlySpan<byte>(found, text.Length).CopyTo(levels);
        }
    }

    /// <summary>Marks every character before which a line may break.</summary>
    public static void GetBreaks(ReadOnlySpan<char> text, Span<bool> mayBreak)
    {
        mayBreak.Clear();
        if (text.IsEmpty) return;
        if (openBreaks == null)
        {
            for (var i = 1; i < text.Length; i++) mayBreak[i] = text[i - 1] == ' ' || text[i] >= 0x2E80;
            return;
        }
        var error = 0;
        // Strict: no small kana and no closing mark at the beginning of a line.
        fixed (byte* locale = "en@lb=strict"u8)
            if (breaks == 0) breaks = openBreaks(LineBreaks, locale, null, 0, &error);
        fixed (char* start = text)
        {
            setText(breaks, start, text.Length, &error);
            for (var at = next(breaks); at != Done; at = next(breaks))
                if (at < text.Length) mayBreak[at] = true;
        }
    }

    static nint Get(string name)
    {
        if (library == 0 || !NativeLibrary.TryGetExport(library, name + suffix, out var found)) return 0;
        return found;
    }

    static nint Find()
    {
        if (OperatingSystem.IsWindows() && NativeLibrary.TryLoad("icu.dll", out var found)) return found;
        if (OperatingSystem.IsMacOS() && NativeLibrary.TryLoad("/usr/lib/libicucore.dylib", out found)) return found;
        // On Linux the version is part of the file's name and of every function's.
        for (var version = 100; version >= 50; version--)
        {
            if (!NativeLibrary.TryLoad($"libicuuc.so.{version}", out found)) continue;
            suffix = $"_{version}";
            return found;
        }
        Log.Warning("The Unicode library ICU wasn't found: Arabic text stands in the wrong order, and lines break only at spaces.");
        return 0;
    }
}
