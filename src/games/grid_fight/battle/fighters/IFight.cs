namespace Proj_serka.Fight;

/// <summary>Common interface of fighters, blows and shots.</summary>
[KnownOutside]
public interface IFight
{
    bool ActiveUpdate { get; set; }
    CampType CampType { get; set; }
    void Init(int configId, CampType camp);
    void Update();
    void Dispose();
}
