using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Keeps an area tidy: what is left lying there is gone a moment later, in a puff. Where a source tells what has to go, take
/// <see cref="DestroyActorDelayActivity"/>.
/// </summary>
public sealed class DestroyIdlePropsInArea : Component
{
    private const float SecondsBetweenLooks = 0.25f;
    private const string DestructionSound = "cloud_puff";

    /// <summary>The kinds of things that go.</summary>
    public List<Trait> propTypes = [];
    public ParticleSystem? destructionParticle;
    public Trait? idleTrait = Traits.Idle;
    public Trait? inAirTrait = Traits.InAir;
    public Bounds area;

    /// <summary>In seconds.</summary>
    public float destroyDelay = 1;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        Observable<Unit> looks = Every.Seconds(SecondsBetweenLooks).Share();
        castingService.FromEachActor(thing => thing.HasAny(propTypes) ? WhenLeft(thing, looks) : Observable.Empty<(IActor, Vector3)>())
            .Subscribe(left => Remove(left.Item1, left.Item2)).AddTo(this);
    }

    /// <summary>Whoever picks it up in time may keep it.</summary>
    private Observable<(IActor, Vector3)> WhenLeft(IActor thing, Observable<Unit> looks) => looks
        .Select(_ => thing.Place()).Where(place => IsLeft(thing, place)).Take(1)
        .SelectMany(place => After.Seconds(destroyDelay).Select(_ => place))
        .Repeat()
        .Where(place => IsLeft(thing, place)).Take(1)
        .Select(place => (thing, place));

    private bool IsLeft(IActor thing, Vector3 place) => thing.Has(idleTrait) && !thing.Has(inAirTrait) && area.Contains(place);

    private void Remove(IActor thing, Vector3 place)
    {
        destructionParticle?.Burst(place, Quaternion.Identity);
        audioService.TriggerCustomEvent(DestructionSound, Transform);
        thing.DestroyIt();
    }
}
