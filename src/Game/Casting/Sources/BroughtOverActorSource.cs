using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Offers what a finger brings before a thing from elsewhere, while it still holds it. What lay before the thing can be carried away:
/// with a <see cref="LetGoOverActorSource"/> beside this one, it counts once it is let go there.
/// </summary>
public sealed class BroughtOverActorSource : OverThingActorSource
{
    /// <summary>As a share of the picture's height. What is lifted moves a little by itself.</summary>
    private const float ShortestWay = 0.12f;

    /// <summary>Carries the <see cref="IActorFilter"/> of who belongs there. All others may only be on their way past.</summary>
    public SceneObject? actorFilterObject;

    protected override void OnStart()
    {
        IActorFilter? filter = actorFilterObject?.Get<IActorFilter>();
        Held.Where(actor => filter?.IsAllowed(actor) ?? true).Subscribe(Pulse).AddTo(this);
    }

    protected override Observable<PointerData> Moments(ITouchInputComponent touch, Func<PointerData, bool> isOver) => touch.OnDragBegin
        .Select(_ => touch.OnDragUpdate.Select(finger => (Finger: finger, IsOver: isOver(finger))).DistinctUntilChangedBy(static now => now.IsOver).Skip(1))
        .Switch()
        .Where(static now => now.IsOver && HasComeFar(now.Finger))
        .Select(static now => now.Finger);

    private static bool HasComeFar(PointerData finger) => Vector2.Distance(finger.PressPosition, finger.Position) > ShortestWay * Screen.Height;
}
