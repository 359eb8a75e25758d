using Bravonauts.Triggers;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>The way off the ice: each hero jumps over the boards and is free again.</summary>
public sealed class ExitHockeyActivity : HockeyActivity, IOfferableActivity
{
    /// <summary>Side by side, so that nobody lands on those who came just before.</summary>
    private static readonly float[] Aside = [1.5f, 0, -1.5f];
    private const float Depth = 0.3f;

    /// <summary>They land around it.</summary>
    [Required] public Transform? exitPoint;

    /// <summary>Carries the <see cref="ITrigger"/> that ends the game.</summary>
    [Required] public SceneObject? tapTriggerObject;
    [Required] public HockeyPlayerPuckProvider? puckProvider;

    private readonly Subject<Unit> exitTriggered = new();
    private int landed;

    public Observable<Unit> ExitTriggered => exitTriggered;

    public void ExitTrigger() => exitTriggered.OnNext(Unit.Default);

    public bool Offer(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        Vector3 place = exitPoint!.Position + new Vector3(Aside[landed++ % Aside.Length], 0, Rng.Range(-Depth, Depth));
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
