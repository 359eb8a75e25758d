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

/// <summary>Wears a colour and particles, hums softly until it is tired of it, and bursts with joy at each tap.</summary>
public class BABSPropDataUpdater : Component, IBABSPropDataUpdaterComponent
{
    private const float EffectHeight = 0.25f;

    /// <summary>A room full of toys would hum for ever otherwise. A tap lets it hum again.</summary>
    private const float SecondsOfHum = 2.7f;
    private const float SecondsOfRest = 3;

    public List<Renderer> renderers = [];
    public SceneEvent? onExplosionSceneEvent;
    public float SwitchColorDuration = 0.4f;

    private ParticleSystem? loopingParticleSystem;
    private string? hum;
    private IDisposable? endOfHum;
    private double humsAgainAt;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public BABSBrickData? Data { get; private set; }

    public static void ChangeParticleSystemColor(Color color, ParticleSystem particles)
    {
        foreach (ParticleSystem system in Below(particles.SceneObject))
        {
            system.startColors = new Gradient(color * 1.05f, color * 0.95f);
        }

        particles.Play();
    }

    public void UpdateData(BABSBrickData newData)
    {
        if (Data?.LoopingSoundGroup != newData.LoopingSoundGroup)
        {
            Hum(newData.LoopingSoundGroup);
        }

        ChangeColor(newData.Color);
        Dress(newData);
        Data = new BABSBrickData(newData);
    }

    public void AddRenderer(Renderer renderer) => renderers.Add(renderer);

    protected override void OnStart() => Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Burst()).AddTo(this);

    /// <summary>Whatever one sees through stays so.</summary>
    protected virtual void ChangeColor(Color color) => renderers.ForEach(renderer => Fade(renderer, color));

    protected void Fade(Renderer renderer, Color color)
    {
        Material look = renderer.Material!;
        look.ColorTo(color.WithAlpha(look.Color.A), SwitchColorDuration).Target(this);
    }

    private static IEnumerable<ParticleSystem> Below(SceneObject carrier) =>
        carrier.GetAll<ParticleSystem>().Concat(carrier.Transform.Children.SelectMany(static child => Below(child.SceneObject)));

    private void Hum(string? soundGroup)
    {
        StopHumming();
        if (string.IsNullOrWhiteSpace(soundGroup))
        {
            return;
        }

        hum = soundGroup;
        humsAgainAt = Time.Now + SecondsOfHum + SecondsOfRest;
        audioService.PlaySoundGroup(soundGroup, Transform, follow: true);
        endOfHum = After.Seconds(SecondsOfHum).Subscribe(_ => StopHumming()).AddTo(this);
    }

    /// <summary>Only its own: others may hum the same.</summary>
    private void StopHumming()
    {
        endOfHum?.Dispose();
        if (hum != null)
        {
            audioService.StopSoundGroup(hum, Transform);
            hum = null;
        }
    }

    private void Dress(BABSBrickData newData)
    {
        if (loopingParticleSystem != null && Data?.LoopingParticleSystem != newData.LoopingParticleSystem)
        {
            loopingParticleSystem.SceneObject.Destroy();
            loopingParticleSystem = null;
        }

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
        if (Data is not { ExplosionParticleSystem: { } template } worn)
        {
            return;
        }

        if (Time.Now >= humsAgainAt)
        {
            Hum(worn.LoopingSoundGroup);
        }

        ParticleSystem burst = template.Spawn(Transform, static copy => copy.destroysItself = true);
        ChangeParticleSystemColor(worn.Color, burst);
        if (worn.MainSoundGroup != null)
        {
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
        renderers.RemoveAll(static renderer => renderer.IsDestroyed);
        renderers.Where(static renderer => renderer is not TrailRenderer).ToList().ForEach(renderer => Fade(renderer, color));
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

    protected override void OnStart() => Get<IBABSPropDataUpdaterComponent>()!.UpdateData(Rng.Pick(brickDataOptions));
}
