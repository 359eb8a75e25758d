using System.Numerics;

namespace Bravonauts.Weather;

/// <summary>Leaves ripples while its object moves along in the water.</summary>
public sealed class Rippler : Component, ITriggerListener
{
    private const float SlowestPush = 5;
    private const float FastestPush = 10;

    [Required] public ProceduralWater? proceduralWater;

    /// <summary>Where the water is.</summary>
    [Required] public Collider? triggerCollider;

    /// <summary>How far it is from one ripple to the next.</summary>
    public float rippleTresholdDistance = 1;
    public float multiplier = 1;

    private Vector2 prevPos;
    private Vector2 prevRipplePos;
    private bool isRippling;

    public void OnTriggerEnter(Collider other)
    {
        if (other == triggerCollider)
        {
            (isRippling, prevRipplePos) = (true, Transform.Position.XY());
        }
    }

    public void OnTriggerExit(Collider other) => isRippling &= other != triggerCollider;

    protected override void OnStart() => prevPos = Transform.Position.XY();

    protected override void OnPhysicsStep()
    {
        Vector2 here = Transform.Position.XY();
        float speed = MathF.Abs(here.X - prevPos.X) / Time.PhysicsDelta;
        prevPos = here;
        if (isRippling && MathF.Abs(here.X - prevRipplePos.X) > rippleTresholdDistance)
        {
            proceduralWater!.Splash(Transform.Position, new Vector2(0, multiplier * Math.Clamp(speed, SlowestPush, FastestPush)));
            prevRipplePos = here;
        }
    }
}

/// <summary>Lets the water splash where a body falls into the trigger beside it.</summary>
public sealed class WaterFaceSplasher : Component, ITriggerListener
{
    [Required] public ProceduralWater? proceduralWater;

    public void OnTriggerEnter(Collider other)
    {
        float fall = other.Body?.Velocity.Y ?? 0;
        float push = Math.Clamp(MathF.Abs(fall), 5, 10);
        proceduralWater!.Splash(other.Transform.Position, new Vector2(0, fall >= 0 ? push : -push));
    }
}

/// <summary>Spawns an effect on the surface wherever something comes into the trigger beside it.</summary>
public sealed class SplashWaterSurface : Component, ITriggerListener
{
    [Required] public SceneObject? splashEffect;

    public void OnTriggerEnter(Collider other)
    {
        Vector3 place = (other.Transform.Parent ?? other.Transform).Position;
        splashEffect!.Spawn(place with { Y = Transform.Position.Y }, Quaternion.Identity);
    }
}
