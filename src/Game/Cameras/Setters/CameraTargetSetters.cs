using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>A view for while the hero is between two heights.</summary>
public sealed class ActorHeightBasedCameraTargetSetter : CameraTargetSetter
{
    public float minHeight;

    /// <summary>No longer belongs to it.</summary>
    public float maxHeight = 1000;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override Observable<bool> Condition() =>
        activityTracker.LastHeroPositions().Select(place => place.Y >= minHeight && place.Y < maxHeight);
}

/// <summary>A view for while the hero has these traits.</summary>
public sealed class ActorTraitBasedCameraTargetSetter : CameraTargetSetter
{
    public List<Trait> traits = [];

    /// <summary>Otherwise one of them is enough.</summary>
    public bool mustHaveAll = true;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override Observable<bool> Condition() =>
        activityTracker.LastActiveHero.Select(hero => hero == null ? Observable.Empty<bool>() : Matches(hero.Actor)).Switch();

    private Observable<bool> Matches(IActor hero) =>
        Observable.Merge(traits.Select(hero.GetTrait)).Select(_ => mustHaveAll ? hero.HasAll(traits) : hero.HasAny(traits));
}

/// <summary>A view for while anybody whom a source gives is in an area.</summary>
public sealed class ActorsInAreaCamerTargetSetter : CameraTargetSetter
{
    /// <summary>Carries the <see cref="IActorSource"/>.</summary>
    [Required] public SceneObject? actorSourceObject;
    [Required] public MonoArea? area;

    protected override Observable<bool> Condition()
    {
        var given = new ObservableList<IActor>();
        actorSourceObject!.Get<IActorSource>()!.WhileGiven(this, actor =>
        {
            given.Add(actor);
            return Disposable.Create(() => given.Remove(actor));
        });
        ReadOnlyObservableList<IActor> inside = area!.ContainedActors;
        return Observable.Merge(given.Each, given.Removed, inside.Added, inside.Removed).Select(_ => given.Any(inside.Contains));
    }
}
