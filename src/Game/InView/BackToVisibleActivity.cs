/*
 * Sends idle actors out of a hidden area to the nearest of the given points. Two triggers lead to
 * BringBack: an actor has rested for two seconds, or the round every eight seconds finds it idle,
 * which also catches those who couldn't be borrowed before. The collider's bounds decide who is
 * hidden, not the camera.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.InView;

/// <summary>Whoever stands idle where the child can't see it walks back to a place in view.</summary>
public sealed class BackToVisibleActivity : Activity
{
    private const float IdleSeconds = 2;
    private const float SecondsBetweenRounds = 8;
    private const float ArrivalRadius = 0.1f;

    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public Trait? idleTrait = Traits.Idle;
    [Required] public Collider? hiddenArea;
    public List<Transform> goToPoints = [];
    protected override void OnStart()
    {
        CastingService.WhoRests(idleTrait!, IdleSeconds).Subscribe(BringBack).AddTo(this);
        Every.Seconds(SecondsBetweenRounds).Subscribe(_ => LookRound()).AddTo(this);
    }

    private void LookRound()
    {
        // Copied first, as BringBack may change who is idle during the loop.
        foreach (IActor actor in CastingService.AllActors.Where(actor => actor.Has(idleTrait)).ToArray())
        {
            BringBack(actor);
        }
    }

    private void BringBack(IActor actor)
    {
        if (!hiddenArea!.Bounds.Contains(actor.Place()) || Borrow(actor) is not { } stay)
        {
            return;
        }

        stay.Activate(simpleBehaviours);
        // With no points, MinBy gives null and the goal is where he stands.
        Vector3 goal = goToPoints.MinBy(point => Vector3.DistanceSquared(point.Position, actor.Place()))?.Position ?? actor.Place();
        stay.FreeAfter(goToBehaviourDescriptor.Arrive(actor, goal, ArrivalRadius));
    }
}
