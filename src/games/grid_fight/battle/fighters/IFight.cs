namespace Proj_serka.Fight;

public enum CampType { Player, Enemy }

/// <summary>Who walks and strikes, who shoots from his place, who leaps behind the enemy.</summary>
public enum CharacterType { MovableAttacker = 1, UnMovableAttacker, Assassin }

public enum SkillType { MeleeAttack = 1, FlyAttack }

/// <summary>Whoever takes part in a fight: fighters, and what they throw.</summary>
public interface IFight
{
    bool ActiveUpdate { get; set; }
    CampType CampType { get; set; }
    void Init(int configId, CampType camp);
    void Update();
    void Dispose();
}
