namespace CommonGameModule;

/// <summary>Saved statistics of a game. The names of the fields are part of the file format.</summary>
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
