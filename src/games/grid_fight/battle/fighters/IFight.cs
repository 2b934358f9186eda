namespace Proj_serka.Fight;

/// <summary>A fighter, a blow or a shot.</summary>
[KnownOutside]
public interface IFight
{
    bool ActiveUpdate { get; set; }
    CampType CampType { get; set; }
    void Init(int configId, CampType camp);
    void Update();
    void Dispose();
}
