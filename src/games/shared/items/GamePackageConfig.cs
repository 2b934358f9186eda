namespace ItemModule;

/// <summary>One of the pools out of which a package is filled.</summary>
public class GamePackageConfig : BaseConfig
{
    public int packageRewardId, packageId, rewardId, rewardRandom, rewardItemCount;

    public override object UniqueID => packageRewardId;
}
