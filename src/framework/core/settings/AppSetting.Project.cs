using System.Collections;

namespace GameFramework;

// The project's own small file.
public static partial class AppSetting
{
    /// <summary>A routine; only the first one of a run reads.</summary>
    public static IEnumerator LoadProjectSetting()
    {
        if (now.IsProjectLoaded) yield break;
        var request = WebRequest.Get(App.ContentFolder + "/ProjectSetting.json");
        yield return request.Send();
        now.IsProjectLoaded = true;
        if (request.Error != WebError.None) CLog.Warning("工程设置：" + request.ErrorText);
        else if (PlainJson.TryRead<ProjectSetting>(request.Text, out var project)) PSetting = project;
        else CLog.Warning("工程设置：格式错误");
    }
}
