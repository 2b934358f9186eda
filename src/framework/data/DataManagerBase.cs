namespace GameFramework;

/// <summary>One kind of saved progress of a game.</summary>
public abstract class DataManagerBase
{
    public virtual string DataKey => GetType().Name;
    public abstract void OnInit();
    public abstract void OnSave();
    public abstract void OnRelease();
    public virtual void SaveLocalData(string json) { }
    public virtual string ReadLocalData() => "";
    public virtual void UpdataData(bool fromServer) => UpdateDataCallBack(ReadLocalData());
    public virtual void UpdateDataCallBack(string json) { }
    public virtual void SynServerTime(long serverTime) { }
    public void OnServerTime(long serverTime) => SynServerTime(serverTime);
    public void WriteLocalFile(string json) { }
}
