using Bravonauts.Shooting;
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>What one hero shoots with, and how.</summary>
[Authored]
public sealed class HeroProjectileMapping
{
    /// <summary>Whose it is.</summary>
    public Trait? heroTrait;

    /// <summary>How it flies.</summary>
    public BaseProjectileUpdaterFactory? type;
    public List<WeightedProjectiles> projectiles = [];

    /// <summary>Units per second.</summary>
    public float speed = 15;

    /// <summary>The hero's anchor from which it flies.</summary>
    public string spawnAnchor = "rightHand";
    public SoundData? projectileFiredSoundData;

    /// <summary>The move with which the hero shoots.</summary>
    public BehaviourDescriptor launchProjectileBehaviourDescriptor = Can.Do(LineTricks.ShootAtScreen);
}

[Authored]
public sealed class WeightedProjectiles : IWeightedItem<ShootingRangeProjectileBase>
{
    public ShootingRangeProjectileBase? item;
    public int weight = 1;

    public ShootingRangeProjectileBase Item => item!;

    public int Weight => weight;
}
