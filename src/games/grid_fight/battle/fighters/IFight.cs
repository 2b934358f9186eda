namespace Proj_serka.Fight;

/// <summary>Whoever takes part in a fight: fighters, and what they throw.</summary>
[KnownOutside]
public interface IFight
{
    bool ActiveUpdate { get; set; }
    CampType CampType { get; set; }
    void Init(int configId, CampType camp);
    void Update();
    void Dispose();
}
