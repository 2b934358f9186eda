namespace ItemModule;

/// <summary>Table row that assigns a pool of rewards to a package.</summary>
public class GamePackageConfig : BaseConfig
{
    public int packageRewardId, packageId, rewardId, rewardRandom, rewardItemCount;

    public override object UniqueID => packageRewardId;
}
