/*
 * Turns the calls that tell of a finger holding a brick into drag streams for listeners, and keeps
 * the actor's traits in step with them. Setup registers the actor with the casting service, while
 * the beginning, course and end of a hold each pass through a subject. Pegging switches the trait
 * for flicking. From its start, a timer may also watch the brick's place and destroy the actor
 * once it has left its limits.
 */
using System.Numerics;
using Bravonauts.Casting;
using BulkaValorix.Core.CastingSystemExtensions.Activities.BuildYourOwn.Interfaces;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Makes a brick a member of the cast that fingers move by the rules of the building wall.
/// It never walks: who sends it somewhere waits until he has another reason to stop.
/// </summary>
public sealed class ByoActorComponent : Component, IByoActorComponent, ITouchInputComponent, INeverWalks
{
    private static readonly Observable<PointerData> mockPointer = Observable.Never<PointerData>();

    public Trait? flickDestroyTrait;
    public Trait? draggedTrait;
    public Trait? inAirTrait;
    public bool destroyWhenOutOfBounds = true;
    /// <summary>
    /// In each of the three ranges X is the lower end and Y the upper end along one axis.
    /// </summary>
    public Vector2 horizontalLimits = new(-30, 30);
    public Vector2 verticalLimits = new(-1, 30);
    public Vector2 depthLimits = new(-4, 30);

    private readonly Subject<PointerData> onHeldBegin = new();
    private readonly Subject<PointerData> onHeldEnd = new();
    private readonly Subject<PointerData> onHeld = new();

    public IActor Actor => field ??= Get<IActor>()!;

    public Observable<PointerData> OnDragBegin => onHeldBegin;

    public Observable<PointerData> OnDragUpdate => onHeld;

    public Observable<PointerData> OnDragEnd => onHeldEnd;

    public Observable<PointerData> OnPointerDown => mockPointer;

    public Observable<PointerData> OnPointerClick => mockPointer;

    Observable<bool> INeverWalks.Answer { get; } = Observable.Never<bool>();

    bool ITouchInputComponent.ForwardClicks
    {
        get => false;
        set { }
    }

    public void Setup(ICastingService castingService) => castingService.RegisterActor(Actor);

    public void OnHeldBegin(PointerData data)
    {
        // The traits change before the event goes out, so subscribers already find the actor
        // marked; when a hold ends, they find the marks gone.
        MarkHeld(true);
        onHeldBegin.OnNext(data);
    }

    public void OnHeld(PointerData data) => onHeld.OnNext(data);

    public void OnHeldEnd(PointerData data)
    {
        MarkHeld(false);
        onHeldEnd.OnNext(data);
    }

    /// <summary>What is clicked in can't be flicked away.</summary>
    public void OnPeg(bool pegged) => Actor.Set(flickDestroyTrait, !pegged);

    /// <summary>What lies exactly on the border is still inside.</summary>
    public bool IsOutOfBounds()
    {
        Vector3 place = Transform.Position;
        return IsOutside(place.X, horizontalLimits) || IsOutside(place.Y, verticalLimits) || IsOutside(place.Z, depthLimits);
    }

    public void ForceBeginDrag(PointerData pointer) { }

    public void Pause(bool pause) { }

    public void KeepFor(PointerData? finger) { }

    protected override void OnStart()
    {
        if (destroyWhenOutOfBounds)
        {
            // Looks once a second, so a brick may be outside about that long. Take(1) ends the
            // timer at the first hit, so DestroyIt is called once.
            Every.Seconds(1).Where(_ => IsOutOfBounds()).Take(1).Subscribe(_ => Actor.DestroyIt()).AddTo(this);
        }
    }

    private static bool IsOutside(float value, Vector2 range) => value < range.X || value > range.Y;

    private void MarkHeld(bool isHeld)
    {
        Actor.Set(draggedTrait, isHeld);
        Actor.Set(inAirTrait, isHeld);
    }
}
