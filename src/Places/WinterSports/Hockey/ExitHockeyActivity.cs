using Bravonauts.Triggers;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>The way off the ice: each hero jumps over the boards and is free again.</summary>
public sealed class ExitHockeyActivity : HockeyActivity, IOfferableActivity
{
    private const float Farthest = 3;

    /// <summary>They land around it, no farther from it than that.</summary>
    [Required] public Transform? exitPoint;

    /// <summary>Carries the <see cref="ITrigger"/> that ends the game.</summary>
    [Required] public SceneObject? tapTriggerObject;
    [Required] public HockeyPlayerPuckProvider? puckProvider;

    private readonly Subject<Unit> exitTriggered = new();

    public Observable<Unit> ExitTriggered => exitTriggered;

    public void ExitTrigger() => exitTriggered.OnNext(Unit.Default);

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        Vector3 aside = Rng.InBall() * Farthest;
        Vector3 place = exitPoint!.Position + new Vector3(aside.X, 0, aside.Y);
        turnToBehaviour.Turn(actor, place).Subscribe(_ => Jump(stay, place, () =>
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
