namespace GameFramework;

// Copying, moving and deleting.
public sealed partial class FileManager
{
    public bool IsFileExists(string path) => File.Exists(path);
    public bool IsDirectoryExists(string path) => Directory.Exists(path);
    public void CheckDirection(string folder) => Directory.CreateDirectory(folder);

    /// <summary>Creates the folder of a file; on request in place of a file of the folder's name.</summary>
    public void CheckFileSavePath(string path, bool delete)
    {
        var end = path.LastIndexOf('/');
        if (end < 0) end = path.LastIndexOf('\\');
        if (end <= 0) return;
        var folder = path[..end];
        if (delete) DelFile(folder);
        Directory.CreateDirectory(folder);
    }

    public void CopyFile(string source, string destination)
    {
        if (!File.Exists(source)) return;
        CheckFileSavePath(destination, true);
        Replace(destination, File.ReadAllBytes(source));
    }

    public void MoveFile(string source, string destination)
    {
        if (File.Exists(source)) File.Move(source, destination, overwrite: true);
    }

    /// <summary>The destination may exist only as an empty folder.</summary>
    public void MoveFolder(string source, string destination)
    {
        if (!Directory.Exists(source)) return;
        Directory.CreateDirectory(destination);
        Directory.Delete(destination);
        Directory.Move(source, destination);
    }

    public void DelFile(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    public void DeleteFile(string path) => DelFile(path);

    public void DelFolder(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    /// <summary>Deletes a folder in which files may be write-protected.</summary>
    public void DelDir(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.GetFiles(folder))
        {
            File.SetAttributes(file, FileAttributes.Normal);
            File.Delete(file);
        }
        foreach (var inner in Directory.GetDirectories(folder)) DelDir(inner);
        Directory.Delete(folder);
    }

    /// <summary>Empties a folder and keeps it.</summary>
    public void DeletDir(string folder)
    {
        if (!Directory.Exists(folder)) return;
        try
        {
            foreach (var file in Directory.GetFiles(folder)) File.Delete(file);
            foreach (var inner in Directory.GetDirectories(folder)) Directory.Delete(inner, recursive: true);
        }
        catch (Exception failure)
        {
            CLog.Log("删除文件夹发生异常=" + failure);
        }
    }

    /// <summary>Deletes the branches of a folder that hold no file; true when the folder itself went.</summary>
    public bool RemoveEmptyDirectory(string folder) => Utility.Path.RemoveEmptyDirectory(folder);
}
