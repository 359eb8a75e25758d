using Bravonauts.Effects;
using Bravonauts.Sounds;
using Bulka;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// When nothing was touched for a while, one thing after the other that the child can see shakes and sparkles, balloons first; ever more
/// seldom, as long as nobody comes.
/// </summary>
internal sealed class CallsInSky : Component
{
    private const float SecondsOfPatience = 8;

    [Required] public InfinityBackgroundObjectsController? sky;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int next;

    protected override void OnStart() => Stage.Get<Pointers>().Presses.AsUnitObservable().StartWith(Unit.Default)
        .Select(static _ => Every.Seconds(SecondsOfPatience).Select(static (_, times) => times + 1)).Switch()
        .Where(static times => BitOperations.IsPow2(times))
        .Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        Transform[] inView = [.. sky!.Objects.Where(thing => mainCamera.Sees(thing.Position))
            .OrderBy(static thing => thing.SceneObject.Get<HummeraBalloonCollectable>() == null)];
        if (inView.Length == 0)
        {
            return;
        }

        Transform calling = inView[next++ % inView.Length];
        calling.Wobble();
        audioService.PlayPrompt(calling);
        Particles.Sparkle.Get<ParticleSystem>()?.Burst(calling.Position, Quaternion.Identity);
    }
}
