using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>An effect on an actor that grows with a speed.</summary>
[Authored]
public sealed class VelocityDrivenVfx
{
    /// <summary>Carries an <see cref="ISpawnableVfxController"/>.</summary>
    public SceneObject? template;

    /// <summary>Without a name the effect stands free.</summary>
    public string parentAnchorName = "";
    public float maxWorldHeight = 10000;
    public float minWorldHeight = -10000;

    /// <summary>Particles a second at rest and at the highest speed.</summary>
    public Vector2 range;
    public float randomness = 0.5f;
    public Vector3 position;
    public Vector3 rotation;

    public ISpawnableVfxController? Spawn(IAnchoringComponent anchoring)
    {
        if (template == null)
        {
            return null;
        }

        SceneObject effect = template.Spawn();
        if (!string.IsNullOrWhiteSpace(parentAnchorName))
        {
            anchoring.SetChild(effect.Transform, parentAnchorName);
            effect.Transform.LocalPosition = position;
            effect.Transform.LocalEulerAngles = rotation;
        }

        return effect.Get<ISpawnableVfxController>();
    }
}

/// <summary>Shows a speed, from 0 to 1, in an effect.</summary>
public interface ISpawnableVfxController
{
    void UpdateMe(float magnitude, VelocityDrivenVfx settings);

    void Disable();

    void Enable();
}

/// <summary>Lets more particles out the faster it goes, and none outside its heights.</summary>
public sealed class ParticleSystemSpawnableVfx : Component, ISpawnableVfxController
{
    private ParticleSystem particles = null!;
    private bool disabled;

    public void UpdateMe(float magnitude, VelocityDrivenVfx settings)
    {
        if (disabled)
        {
            return;
        }

        float height = Transform.Position.Y;
        bool isInside = height < settings.maxWorldHeight && height > settings.minWorldHeight;
        float rate = Scalars.Lerp(settings.range.X, settings.range.Y, Math.Clamp(magnitude, 0, 1));
        float spread = settings.randomness + 1;
        particles.ratePerSecond = isInside ? MathF.Max(0, Rng.Range(rate - spread, rate + spread)) : 0;
        foreach (ref Particle particle in particles.Particles)
        {
            if (particles.PlaceOf(particle).Y >= settings.maxWorldHeight)
            {
                particle.End();
            }
        }
    }

    void ISpawnableVfxController.Enable() => disabled = false;

    void ISpawnableVfxController.Disable()
    {
        disabled = true;
        particles.ratePerSecond = 0;
    }

    protected override void OnWake() => particles = Get<ParticleSystem>()!;
}
