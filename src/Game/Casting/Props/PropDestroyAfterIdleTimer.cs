/*
 * Destroys props of the watched types, with a splatter, once they have rested long enough. Each
 * prop from the service is checked once against watchProps and ignoreProp, then WhenForgotten
 * waits and ClearAway ends it.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Clears props away that nobody has touched for a while.</summary>
public sealed class PropDestroyAfterIdleTimer : Component
{
    public List<PropType> watchProps = [];
    public Trait? idleTrait = Traits.Idle;
    public Trait? fallingTrait = Traits.Falling;
    public float destroyAfterSeconds = 5;
    public ParticleSystem? splatterParticle;

    [Inject]
    private readonly IPropService propService = null!;

    private IProp? ignoreProp;

    /// <summary>Spares this prop from now on, and no other.</summary>
    public void CacklorPropSpawned(IProp prop) => ignoreProp = prop;

    /// <summary>
    /// The wait before the check leaves time to name a prop through CacklorPropSpawned after it has
    /// been registered.
    /// </summary>
    protected override void OnStart() => propService.PropsStream()
        .SelectMany(prop => After.Frames().Select(_ => prop))
        .Where(prop => prop != ignoreProp && prop.PropType != null && watchProps.Contains(prop.PropType))
        .SelectMany(WhenForgotten)
        .Subscribe(ClearAway)
        .AddTo(this);

    private Observable<IProp> WhenForgotten(IProp prop)
    {
        ReadOnlyObservableValue<bool> isIdle = prop.GetTrait(idleTrait!);
        // The time runs from lying still, and the end of idleness cancels it. With 5 seconds, a
        // prop laid down at 10, picked up at 13 and laid down at 20 without a fall goes at 25.
        return isIdle.CombineLatest(prop.GetTrait(fallingTrait!), (idle, falling) => idle && !falling)
            .Where(liesStill => liesStill)
            .SelectMany(_ => After.Seconds(destroyAfterSeconds).Until(isIdle.Where(idle => !idle)))
            .Take(1)
            .Select(_ => prop)
            .Until(prop.Destroyed);
    }

    private void ClearAway(IProp prop)
    {
        Vector3 place = prop.GetPropComponent<IAnchoringComponent>()!.GetPosition("base");
        splatterParticle?.Spawn(place, Quaternion.Identity).Play();
        prop.DestroyIt();
    }
}
