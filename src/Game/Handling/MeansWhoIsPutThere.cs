using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// For toys to which a tap calls somebody: when the child itself brings somebody there, lifts him onto them and lets go, that means the same.
/// He falls to the ground in front first.
/// </summary>
public sealed class MeansWhoIsPutThere : Component
{
    private const float LongestFall = 4;

    /// <summary>Who has just landed belongs to nobody yet.</summary>
    private const float SecondsToStand = 0.2f;

    /// <summary>Who has it can be called.</summary>
    public Trait heroTrait = Traits.Hero;

    /// <summary>All over which one can be let go.</summary>
    [Required] public List<Collider> places = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    protected override void OnStart() => castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => pair.Actor.Has(heroTrait))
        .SelectMany(pair => pair.Component!.OnDragEnd.Where(finger => IsOver(pair.Actor, finger)).Select(finger => WhenLanded(pair.Actor).Select(_ => finger)).Switch().Until(pair.Actor.OnDestroyed))
        .Subscribe(Get<TouchInputComponent>()!.ForcePointerClick)
        .AddTo(this);

    private static Observable<Unit> WhenLanded(IActor actor) =>
        actor.GetTrait(Traits.Idle).Where(static isIdle => isIdle).Take(1).Until(After.Seconds(LongestFall)).SelectMany(static _ => After.Seconds(SecondsToStand));

    /// <summary>In the picture: he hangs nearer to the child than they are. And he comes a little after a quick finger.</summary>
    private bool IsOver(IActor actor, PointerData finger)
    {
        Vector3 eye = mainCamera.Transform.Position;
        Vector3 feet = mainCamera.DraggedAnchor(finger, zPlane, actor.GetActorComponent<IAnchoringComponent>()!, "base");
        var sight = new Ray(eye, Vector3.Normalize(feet - eye));
        return places.Exists(place => place.Raycast(sight, out _));
    }
}
