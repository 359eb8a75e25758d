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
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>The last finger that came down on somebody who was busy here.</summary>
    private PointerData? takesAway;

    /// <summary>Only while the toy hears of it; none after a tap.</summary>
    public IActor? WhoIsPutThere { get; private set; }

    protected override void OnStart()
    {
        Observable<(IActor Actor, ITouchInputComponent? Component)> heroes =
            castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true).Where(pair => pair.Actor.Has(heroTrait));
        heroes.SelectMany(pair => pair.Component!.OnPointerDown.Where(_ => IsBusyHere(pair.Actor)).Until(pair.Actor.OnDestroyed))
            .Subscribe(finger => takesAway = finger).AddTo(this);
        heroes.SelectMany(pair => pair.Component!.OnDragEnd.Where(finger => IsOver(pair.Actor, finger))
                .Select(finger => WhenLanded(pair.Actor).Select(_ => (pair.Actor, Finger: finger))).Switch()
                .Until(pair.Actor.OnDestroyed))
            .Subscribe(put => Tell(put.Actor, put.Finger)).AddTo(this);
    }

    private void Tell(IActor actor, PointerData finger)
    {
        WhoIsPutThere = actor;
        Get<TouchInputComponent>()!.ForcePointerClick(finger);
        WhoIsPutThere = null;
    }

    private static Observable<Unit> WhenLanded(IActor actor) =>
        actor.GetTrait(Traits.Idle).Where(static isIdle => isIdle).Take(1).Until(After.Seconds(LongestFall))
            .SelectMany(static _ => After.Seconds(SecondsToStand));

    private bool IsBusyHere(IActor actor) => castingService.GetActorOwner(actor) is Component owner
        && (Transform.IsBelow(owner.Transform) || owner.Transform.IsBelow(Transform));

    private bool IsOver(IActor actor, PointerData finger)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;

        // Or whoever is taken out and put on the ground right before it would go in again and again.
        if (finger == takesAway && mainCamera.DraggedAnchor(finger, zPlane, anchoring, "base").Y <= 0)
        {
            return false;
        }

        var body = HeldBody.Of(anchoring, mainCamera, finger, zPlane);
        return places.Exists(place => body.Covers(place, mainCamera));
    }
}
