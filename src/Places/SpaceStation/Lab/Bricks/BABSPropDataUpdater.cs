/*
 * Puts a brick's data on a thing or an actor. UpdateData changes the hum, the colour and the
 * looping particles in turn, and then stores a copy as Data. Hum and particles are compared with
 * the old Data, so it has to be replaced last. A tap reads Data to burst in the colour now worn.
 * The alien's version replaces just the colour step, because its list also holds footprint trails,
 * and the initializer makes the first UpdateData call with a random choice.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Lets a thing or somebody look and sound as a brick says.</summary>
public interface IBABSPropDataUpdaterComponent : IActorComponent
{
    /// <summary>None at first.</summary>
    BABSBrickData? Data { get; }

    void UpdateData(BABSBrickData newData);

    /// <summary>From the next colour on it is coloured, too.</summary>
    void AddRenderer(Renderer renderer);
}

/// <summary>Wears a colour and particles, hums softly, and bursts with joy at each tap.</summary>
public class BABSPropDataUpdater : Component, IBABSPropDataUpdaterComponent
{
    private const float EffectHeight = 0.25f;

    public List<Renderer> renderers = [];
    public SceneEvent? onExplosionSceneEvent;
    /// <summary>
    /// In seconds. The alien waits as long before it colours its trails.
    /// </summary>
    public float SwitchColorDuration = 0.4f;

    private ParticleSystem? loopingParticleSystem;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public BABSBrickData? Data { get; private set; }

    public static void ChangeParticleSystemColor(Color color, ParticleSystem particles)
    {
        foreach (ParticleSystem system in Below(particles.SceneObject))
        {
            // A little variety around the colour: a channel of 0.8 gives 0.84 at one end and 0.76
            // at the other.
            system.startColors = new Gradient(color * 1.05f, color * 0.95f);
        }

        particles.Play();
    }

    public void UpdateData(BABSBrickData newData)
    {
        // The same hum goes on without a new start. At first Data is null, so any named group
        // counts as a change.
        if (Data?.LoopingSoundGroup != newData.LoopingSoundGroup)
        {
            ChangeHum(newData.LoopingSoundGroup);
        }

        ChangeColor(newData.Color);
        Dress(newData);
        // A copy, so that later changes to the brick's data don't alter what is worn here. The
        // particle systems in it are still the shared templates.
        Data = new BABSBrickData(newData);
    }

    public void AddRenderer(Renderer renderer) => renderers.Add(renderer);

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Burst()).AddTo(this);

    /// <summary>Whatever one sees through stays so.</summary>
    protected virtual void ChangeColor(Color color) => renderers.ForEach(renderer => Fade(renderer, color));

    protected void Fade(Renderer renderer, Color color)
    {
        Material look = renderer.Material!;
        // Takes the new colour but the material's own alpha: glass at 0.3 stays at 0.3.
        look.ColorTo(color.WithAlpha(look.Color.A), SwitchColorDuration).Target(this);
    }

    /// <summary>
    /// The carrier's own systems, then those of its children, at any depth.
    /// </summary>
    private static IEnumerable<ParticleSystem> Below(SceneObject carrier) =>
        carrier.GetAll<ParticleSystem>().Concat(carrier.Transform.Children.SelectMany(static child => Below(child.SceneObject)));

    private void ChangeHum(string? soundGroup)
    {
        if (!string.IsNullOrWhiteSpace(Data?.LoopingSoundGroup))
        {
            // Only its own: others may hum the same.
            audioService.StopSoundGroup(Data.LoopingSoundGroup, Transform);
        }

        if (!string.IsNullOrWhiteSpace(soundGroup))
        {
            audioService.PlaySoundGroup(soundGroup, Transform, follow: true);
        }
    }

    private void Dress(BABSBrickData newData)
    {
        // Only another template makes the running copy go. With the same one in a new colour, the
        // copy stays and is just coloured again below.
        if (loopingParticleSystem != null && Data?.LoopingParticleSystem != newData.LoopingParticleSystem)
        {
            loopingParticleSystem.SceneObject.Destroy();
            loopingParticleSystem = null;
        }

        // Nothing to wear; the old particles are already gone by now.
        if (newData.LoopingParticleSystem == null)
        {
            return;
        }

        if (loopingParticleSystem == null)
        {
            loopingParticleSystem = newData.LoopingParticleSystem.Spawn(Transform);
            loopingParticleSystem.Transform.Position += new Vector3(0, EffectHeight, 0);
        }

        ChangeParticleSystemColor(newData.Color, loopingParticleSystem);
    }

    private void Burst()
    {
        // A tap does nothing before the first UpdateData, or when the data has no explosion.
        if (Data is not { ExplosionParticleSystem: { } template } worn)
        {
            return;
        }

        // Each tap gets its own copy, so quick taps can overlap. The mark to destroy itself is set
        // on the copy, not on the template.
        ParticleSystem burst = template.Spawn(Transform, static copy => copy.destroysItself = true);
        ChangeParticleSystemColor(worn.Color, burst);
        if (worn.MainSoundGroup != null)
        {
            // Played at the place of the tap, while the hum follows the thing.
            audioService.PlaySoundGroup(worn.MainSoundGroup, Transform.Position);
        }

        if (onExplosionSceneEvent != null)
        {
            sceneEvents.OneShot(onExplosionSceneEvent);
        }
    }
}

/// <summary>Takes on colours with skin and hair, and its footprints with it.</summary>
public sealed class BABSAlienPropDataUpdater : BABSPropDataUpdater
{
    protected override void ChangeColor(Color color)
    {
        // Trails are added with each walk and may be gone by now, so dead ones are dropped before
        // anything touches them.
        renderers.RemoveAll(static renderer => renderer.IsDestroyed);
        renderers.Where(static renderer => renderer is not TrailRenderer).ToList().ForEach(renderer => Fade(renderer, color));
        // Trails don't fade; they switch when the skin has finished, each end with its own alpha.
        // The list is read again at that moment, so renderers added during the wait are coloured
        // too, and those destroyed meanwhile are skipped.
        After.Seconds(SwitchColorDuration).Subscribe(_ =>
        {
            foreach (Renderer renderer in renderers.Where(static renderer => !renderer.IsDestroyed))
            {
                if (renderer is TrailRenderer trail)
                {
                    (trail.startColor, trail.endColor) = (color.WithAlpha(trail.startColor.A), color.WithAlpha(trail.endColor.A));
                }
                else
                {
                    renderer.Material!.Color = color;
                }
            }
        }).AddTo(this);
    }
}

/// <summary>Begins as one of several bricks says.</summary>
public sealed class BABSPropDataInitializer : Component
{
    [Required] public List<BABSBrickData> brickDataOptions = [];

    /// <summary>
    /// Needs an updater on the same object. It keeps a copy, so the options in the list stay as
    /// they are.
    /// </summary>
    protected override void OnStart() => Get<IBABSPropDataUpdaterComponent>()!.UpdateData(Rng.Pick(brickDataOptions));
}
