namespace Engine;

/// <summary>Something loaded: whoever opened its package ends it with the package.</summary>
public abstract class Asset
{
    public string Name { get; init; } = "";
    public bool IsAlive { get; private set; } = true;

    /// <summary>The last part of a path: "PopUp" of "UI/Common/PopUp".</summary>
    public static string GetName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Lets go of memory and of what the graphics card or the sound device holds.</summary>
    public void Dispose()
    {
        if (!IsAlive) return;
        IsAlive = false;
        OnDispose();
    }

    protected virtual void OnDispose() { }
}

/// <summary>A text, such as a table or a level.</summary>
public sealed class TextAsset(string text) : Asset
{
    public string Text { get; } = text;
}

/// <summary>Bytes whose meaning only their reader knows.</summary>
public sealed class DataAsset(byte[] bytes) : Asset
{
    [KnownOutside] public byte[] Bytes { get; } = bytes;
}
