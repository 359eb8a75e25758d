/*
 * Twice a second looks at each listed actor and, if it is outside its home area, out of the
 * camera's sight and fits the trait lists, sets it down at a home point that is out of sight too.
 * OnStart gives each actor its own subscription to one shared timer, and Look does both the tests
 * and the move. The actor is borrowed only for the move and freed in the same call.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using R3;

namespace quillory.bulkavalorix.castingSystem;

/// <summary>Whoever has left its home area and can't be seen is put back there, where the child doesn't see that either.</summary>
public sealed class BackToAreaActivity : BusyActivity
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float Margin = 0.25f;
    private const float Spread = 0.01f;

    public List<ActorToHomeAreaMapping> areaMappings = [];
    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart()
    {
        Observable<Unit> looks = Every.Seconds(SecondsBetweenLooks).Share();
        foreach (ActorToHomeAreaMapping home in areaMappings)
        {
            foreach (MonoActor actor in home.actors)
            {
                IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
                // Measured once, at the start: Look adds it to a place to test the upper end of
                // the actor too.
                Vector3 height = anchoring.GetPosition("drag") - anchoring.GetPosition("base");
                looks.Until(actor.OnDestroyed).Subscribe(_ => Look(actor, anchoring, height, home)).AddTo(this);
            }
        }
    }

    private void Look(MonoActor actor, IAnchoringComponent anchoring, Vector3 height, ActorToHomeAreaMapping home)
    {
        Vector3 feet = anchoring.GetPosition("base");
        if (home.area!.IsInsideArea(feet) || mainCamera.Sees(feet) || mainCamera.Sees(feet + height)
            || !actor.HasAll(home.mustHaveAllTraits) || actor.HasAny(home.cannotHaveAnyTraits))
        {
            return;
        }

        // For a home point at x = 4, the foot is tested at 3.75 and the upper end at 4.25. If
        // either is seen, the point drops out.
        Vector3[] hidden = [.. home.HomePoints.Where(place =>
            !mainCamera.Sees(place - new Vector3(Margin, 0, 0)) && !mainCamera.Sees(place + height + new Vector3(Margin, 0, 0)))];
        // Borrowed only once there is somewhere to go. If that fails, the next look tries again.
        if (hidden.Length > 0
            && Borrow(actor, UrgencyLevel.High) is { } stay)
        {
            IMovementComponent? movement = actor.GetActorComponent<IMovementComponent>();
            movement?.Disable(enableObstacle: false);
            anchoring.SetPosition(Rng.Pick(hidden) + new Vector3(Rng.Range(-Spread, Spread), 0, 0), "base");
            movement?.Enable();
            stay.Free();
        }
    }
}

/// <summary>Who is at home where, and the places to come back to.</summary>
[Authored]
public sealed class ActorToHomeAreaMapping
{
    [Required] public MonoArea? area;
    public List<MonoActor> actors = [];
    public List<Transform> homePoints = [];

    /// <summary>Only those are brought back who have all of the first and none of the second.</summary>
    public List<Trait> mustHaveAllTraits = [];
    public List<Trait> cannotHaveAnyTraits = [];

    public IEnumerable<Vector3> HomePoints => homePoints.Select(point => point.Position);
}
