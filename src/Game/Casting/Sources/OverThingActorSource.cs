using R3;

namespace Bravonauts.Casting;

/// <summary>
/// For sources that offer what a finger brings before a thing. What the picture shows decides: the finger holds everything nearer to the
/// child than the thing stands.
/// </summary>
public abstract class OverThingActorSource : LiveActorSource
{
    /// <summary>Covers all that belongs to the thing.</summary>
    [Required] public Collider? place;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>Each actor at the moments that count.</summary>
    protected Observable<IActor> Held => castingService.FromEachActor(actor =>
        actor.GetActorComponent<ITouchInputComponent>() is { } touch && actor.GetActorComponent<IAnchoringComponent>() is { } anchoring
            ? Moments(touch, finger => IsOver(HeldBody.OfThing(anchoring, mainCamera, finger, zPlane), mainCamera)).Select(_ => actor)
            : Observable.Empty<IActor>());

    protected virtual bool IsOver(HeldBody held, Camera camera) => held.Covers(place!, camera);

    /// <param name="isOver">Whether a finger holds the actor before the thing.</param>
    protected abstract Observable<PointerData> Moments(ITouchInputComponent touch, Func<PointerData, bool> isOver);
}
