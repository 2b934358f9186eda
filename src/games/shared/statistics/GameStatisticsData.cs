namespace CommonGameModule;

/// <summary>Saved as it stands.</summary>
public class GameStatisticsJsonData
{
    public List<GameStatisticsData> datas = [];
}

public class GameStatisticsData
{
    public int StatisticsEvent;
    public int count;

    public GameStatisticsData() { }
    public GameStatisticsData(int key, int count) => (StatisticsEvent, this.count) = (key, count);
}
