using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Calls the system's Unicode library ICU, which .NET requires anyway. It determines the order of mixed left-to-right and right-to-left
/// text, and where lines may break. For Thai and Chinese that takes a dictionary.
/// </summary>
static unsafe class Icu
{
    const byte LeftToRightUnlessText = 0xFE;
    const int WordBreaks = 1, LineBreaks = 2, Done = -1;

    // Keep this order: loading the library sets the suffix, and the functions below need both.
    static string suffix = "";
    static readonly nint library = LoadLibrary();

    static readonly delegate* unmanaged[Cdecl]<nint> openBidi = (delegate* unmanaged[Cdecl]<nint>)GetFunction("ubidi_open");
    static readonly delegate* unmanaged[Cdecl]<nint, char*, int, byte, byte*, int*, void> setParagraph =
        (delegate* unmanaged[Cdecl]<nint, char*, int, byte, byte*, int*, void>)GetFunction("ubidi_setPara");
    static readonly delegate* unmanaged[Cdecl]<nint, int*, byte*> getLevels = (delegate* unmanaged[Cdecl]<nint, int*, byte*>)GetFunction("ubidi_getLevels");
    static readonly delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint> openBreaks =
        (delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint>)GetFunction("ubrk_open");
    static readonly delegate* unmanaged[Cdecl]<nint, char*, int, int*, void> setText =
        (delegate* unmanaged[Cdecl]<nint, char*, int, int*, void>)GetFunction("ubrk_setText");
    static readonly delegate* unmanaged[Cdecl]<nint, int> next = (delegate* unmanaged[Cdecl]<nint, int>)GetFunction("ubrk_next");

    static nint bidi, breaks, words;

    /// <summary>Finds the text direction of each character. Odd levels are right-to-left. Higher levels are nested inside lower ones.</summary>
    public static void FindDirectionLevels(ReadOnlySpan<char> text, Span<byte> levels)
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

    /// <summary>Sets <paramref name="mayBreak"/> to true for each character before which a line may break.</summary>
    public static void FindLineBreaks(ReadOnlySpan<char> text, Span<bool> mayBreak)
    {
        mayBreak.Clear();
        if (text.IsEmpty) return;
        if (openBreaks == null)
        {
            for (var i = 1; i < text.Length; i++) mayBreak[i] = text[i - 1] == ' ' || text[i] >= 0x2E80;
            return;
        }
        var error = 0;
        // Strict rules: no line starts with a small kana or a closing punctuation mark.
        fixed (byte* locale = "en@lb=strict"u8)
            if (breaks == 0) breaks = openBreaks(LineBreaks, locale, null, 0, &error);
        fixed (char* start = text)
        {
            setText(breaks, start, text.Length, &error);
            for (var at = next(breaks); at != Done; at = next(breaks))
                if (at < text.Length) mayBreak[at] = true;
        }
        if (text.ContainsAnyInRange(FirstHan, LastHan)) ForbidBreaksInChineseWords(text, mayBreak);
    }

    /// <summary>Chinese lines could break between any two characters, but read better if words of several characters stay together.</summary>
    static void ForbidBreaksInChineseWords(ReadOnlySpan<char> text, Span<bool> mayBreak)
    {
        var error = 0;
        fixed (byte* locale = "zh"u8)
            if (words == 0) words = openBreaks(WordBreaks, locale, null, 0, &error);
        if (words == 0) return;
        fixed (char* start = text)
        {
            setText(words, start, text.Length, &error);
            var from = 0;
            for (var to = next(words); to != Done; to = next(words))
            {
                for (var i = from + 1; i < to; i++)
                    if (IsHan(text[i - 1]) && IsHan(text[i])) mayBreak[i] = false;
                from = to;
            }
        }
    }

    const char FirstHan = '\u4E00', LastHan = '\u9FFF';

    static bool IsHan(char letter) => letter is >= FirstHan and <= LastHan;

    static nint GetFunction(string name)
    {
        if (library == 0 || !NativeLibrary.TryGetExport(library, name + suffix, out var found)) return 0;
        return found;
    }

    static nint LoadLibrary()
    {
        if (OperatingSystem.IsWindows() && NativeLibrary.TryLoad("icu.dll", out var found)) return found;
        if (OperatingSystem.IsMacOS() && NativeLibrary.TryLoad("/usr/lib/libicucore.dylib", out found)) return found;
        // On Linux the version is part of the file name and of each function name.
        for (var version = 100; version >= 50; version--)
        {
            if (!NativeLibrary.TryLoad($"libicuuc.so.{version}", out found)) continue;
            suffix = $"_{version}";
            return found;
        }
        Log.Warning("The Unicode library ICU wasn't found: Arabic text is shown in the wrong order, and lines break only at spaces.");
        return 0;
    }
}
