namespace Engine;

/// <summary>Base class of everything that asset packages contain. Assets are disposed when their package is unloaded.</summary>
public abstract class Asset
{
    public string Name { get; init; } = "";
    public bool IsAlive { get; private set; } = true;

    /// <summary>Returns the last part of a path: "PopUp" for "UI/Common/PopUp".</summary>
    public static string GetLastPartOfPath(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>Releases the asset's memory and its copies on the graphics card or the sound device.</summary>
    public void Dispose()
    {
        if (!IsAlive) return;
        IsAlive = false;
        OnDispose();
    }

    protected virtual void OnDispose() { }
}

/// <summary>The text of a file, such as a table or a level.</summary>
public sealed class TextAsset(string text) : Asset
{
    public string Text { get; } = text;
}

/// <summary>The raw bytes of a file whose kind the engine doesn't know.</summary>
public sealed class DataAsset(byte[] bytes) : Asset
{
    [KnownOutside] public byte[] Bytes { get; } = bytes;
}
