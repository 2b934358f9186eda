/*
 * Downloads an encrypted JSON table of domains in a routine and answers lookups from it.
 * LoadDomainConfig starts the download and returns at once, so GetDomain uses the previous table,
 * at first an empty one, until the routine has finished.
 */
using System.Collections;

namespace GameFramework;

// The table with the domains of the game services. SDKToolManager loads it if the build uses it.
public sealed partial class GameFrameWorkMono
{
    public DomainData DomainTable { get; private set; } = new();

    internal string DomainTableAddress { get; set; } = ServerAddress.DomainTable;

    public void LoadDomainConfig()
    {
        // An empty address turns the download off.
        if (DomainTableAddress.Length > 0) StartRoutine(DownloadDomainTable());
    }

    public string GetDomain(string gameName, DType kind, string businessName) => DomainTable.GetValue(gameName, kind, businessName);

    IEnumerator DownloadDomainTable()
    {
        CLog.DefaultLog("加载域名表：ReadDomainConfig");
        var request = WebRequest.Get(DomainTableAddress);
        yield return request.Send();
        // After a failed request the table stays as it was.
        if (request.Error != WebError.None) yield break;
        // The try begins only here because C# allows no yield return inside a try block with a
        // catch.
        try
        {
            var text = FileCryptoHelper.DecryptBytesToText(request.Bytes);
            CLog.DefaultLog("加载域名表成功");
            DomainTable = PlainJson.Read<DomainData>(text) ?? new();
        }
        catch (Exception failure)
        {
            Log.Error("加载域名错误:" + failure);
        }
    }
}
