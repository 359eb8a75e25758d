using Bravonauts.Triggers;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>The way off the ice: each hero jumps over the boards and is free again.</summary>
public sealed class ExitHockeyActivity : HockeyActivity, IOfferableActivity
{
    /// <summary>To the sides and in depth: beyond it is the ice again.</summary>
    private static readonly Vector2 Spread = new(3, 0.8f);

    /// <summary>They land around it.</summary>
    [Required] public Transform? exitPoint;

    /// <summary>Carries the <see cref="ITrigger"/> that ends the game.</summary>
    [Required] public SceneObject? tapTriggerObject;
    [Required] public HockeyPlayerPuckProvider? puckProvider;

    private readonly Subject<Unit> exitTriggered = new();
    private float lastAside;

    public Observable<Unit> ExitTriggered => exitTriggered;

    public void ExitTrigger() => exitTriggered.OnNext(Unit.Default);

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        // With steps of the golden ratio nobody lands on those who came just before.
        lastAside = (lastAside + 0.618f) % 1;
        Vector3 place = exitPoint!.Position + new Vector3((lastAside * 2 - 1) * Spread.X, 0, Rng.Range(-Spread.Y, Spread.Y));
        turnToBehaviour.MoveTo(actor, place).Subscribe(_ => Jump(stay, place, () =>
        {
            stay.Free();
            if (puckProvider!.GetPuck(actor) is (IcePhysicsBody { ConstrainedToBounds: true } puck, _))
            {
                puck.Park();
            }
        })).AddTo(stay);
        return true;
    }

    protected override void OnStart() => tapTriggerObject!.Get<ITrigger>()!.Triggered.Subscribe(_ => ExitTrigger()).AddTo(this);
}
