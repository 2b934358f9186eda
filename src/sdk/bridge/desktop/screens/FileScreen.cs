/*
 * Shows one folder at a time in a recycling list and reports the chosen path through a callback.
 * ShowFilePicker has to follow the creation of the component, since it supplies the callback and
 * the filter and opens the first folder. OpenFolder refills `entries`, from which ShowFileInRow
 * fills the rows, and a click on a row either opens another folder or ends the screen. The close
 * button, Escape and a chosen file all lead to CloseWithResult.
 */
namespace KVNSDK;

/// <summary>Lets the player browse folders and choose a file.</summary>
sealed class FileScreen : Component
{
    /// <summary>The default options, which skip hidden files and folders without access.</summary>
    static readonly EnumerationOptions visible = new();

    readonly List<FileSystemInfo> entries = [];
    string[] endings = [];
    Action<string> answer = null!;
    DirectoryInfo folder = null!;
    Outlets parts = null!;
    RecyclingList list = null!;

    protected override void OnCreated()
    {
        parts = Get<Outlets>()!;
        parts.Find("close")!.Get<Button>()!.Clicked += () => CloseWithResult("");
        // `Parent` is null at a root, but OpenFolder disables this button there.
        parts.Find("up")!.Get<Button>()!.Clicked += () => OpenFolder(folder.Parent!);
        list = parts.Find("list")!.Get<RecyclingList>()!;
        list.Fill = ShowFileInRow;
    }

    /// <summary>
    /// Lists files of certain formats, such as "png,jpg", "*.txt" or "image/png"; an empty string means all. `answered` receives the path,
    /// or an empty string if the player cancels.
    /// </summary>
    public void ShowFilePicker(string formats, Action<string> answered)
    {
        answer = answered;
        endings = [.. formats.Split([',', ';', '|', ' '], StringSplitOptions.RemoveEmptyEntries).Select(static format => "." + format.Split('.', '/')[^1])];
        if (endings.Contains(".*")) endings = [];
        if (endings.Contains(".jpeg")) endings = [.. endings, ".jpg"];
        // With DoNotVerify, a missing home folder still yields its path, and OpenFolder then shows
        // it as empty.
        OpenFolder(new(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify)));
    }

    void OpenFolder(DirectoryInfo opened)
    {
        folder = opened;
        entries.Clear();
        try
        {
            // Folders come first because false sorts before true. Sorting reads all entries before
            // the first is added, so a failure midway leaves the list empty, not partial.
            entries.AddRange(folder.EnumerateFileSystemInfos("*", visible)
                .Where(entry => entry is DirectoryInfo || endings.Length == 0 || endings.Contains(entry.Extension, StringComparer.OrdinalIgnoreCase))
                .OrderBy(static entry => entry is FileInfo).ThenBy(static entry => entry.Name, StringComparer.CurrentCultureIgnoreCase));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
        parts.Find("folder")!.Get<Label>()!.Text = folder.Name;
        parts.Find("up")!.Get<Button>()!.IsInteractable = folder.Parent != null;
        parts.Find("empty")!.SetActive(entries.Count == 0);
        list.Count = entries.Count;
        list.ScrollCellToStart(1);
    }

    void ShowFileInRow(SceneObject row, int position)
    {
        // The list counts its rows from 1.
        var entry = entries[position - 1];
        row.Find("Folder")!.SetActive(entry is DirectoryInfo);
        row.Find("File")!.SetActive(entry is FileInfo);
        row.Find("Name")!.Get<Label>()!.Text = entry.Name;
        row.Get<Button>()!.Clicked += () =>
        {
            if (entry is DirectoryInfo inner) OpenFolder(inner);
            else CloseWithResult(entry.FullName);
        };
    }

    void CloseWithResult(string path)
    {
        // A second click or key press after closing must not answer again.
        if (!IsAlive) return;
        Object.Destroy();
        answer(path);
    }

    protected override void OnKey(Key key, bool repeated)
    {
        if (key == Key.Escape && !repeated) CloseWithResult("");
    }
}
