using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;

namespace Bravonauts.Older;

public enum HandSide
{
    Right = 0,
    Left = 1,
}

/// <summary>What a slung line has stuck to.</summary>
public sealed class WebHitData(IActor heroActor, WebThreadProjectile webThreadProjectile, Hit hitInfo, HandSide handSide)
{
    public IActor HeroActor => heroActor;

    public WebThreadProjectile WebThreadProjectile => webThreadProjectile;

    public Hit HitInfo => hitInfo;

    /// <summary>From which hand it came.</summary>
    public HandSide HandSide => handSide;
}

/// <summary>A line that holds a villain. Who asks for it fills in where it begins and ends.</summary>
public sealed class HoldCacklorWithWebData
{
    /// <summary>The hand.</summary>
    public Transform? OriginTransform { get; set; }

    /// <summary>What is held, and where on it, as it sees that itself.</summary>
    public Transform? TargetTransform { get; set; }

    public Vector3 TargetLocalBindPoint { get; set; }

    public HandSide HandSide { get; set; }

    /// <summary>Where the hero stands meanwhile, for those who want to know.</summary>
    public Vector3 HoldingGroundPosition { get; set; }

    /// <summary>The line that holds; the behaviour sets it.</summary>
    public WebThreadProjectile? WebProjectile { get; set; }
}

/// <summary>How many lines of a hero hold the villain.</summary>
public sealed class ActorWebConnections(IActor actor, int webConnections)
{
    public IActor Actor => actor;

    public int WebConnections { get; set; } = webConnections;
}
