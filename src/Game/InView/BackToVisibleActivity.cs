using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.InView;

/// <summary>Whoever stands idle where the child can't see it walks back to a place in view.</summary>
public sealed class BackToVisibleActivity : Component, IActivity
{
    private const float IdleSeconds = 2;
    private const float SecondsBetweenRounds = 8;
    private const float ArrivalRadius = 0.1f;

    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public Trait? idleTrait = Traits.Idle;
    [Required] public Collider? hiddenArea;
    public List<Transform> goToPoints = [];
    public PersistentBehavioursHelper persistentBehavioursHelper = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) =>
        persistentBehavioursService.LetGo(actor, this, allowPersistentBehaviours);

    protected override void OnStart()
    {
        castingService.WhoRests(idleTrait!, IdleSeconds).Subscribe(BringBack).AddTo(this);
        Every.Seconds(SecondsBetweenRounds).Subscribe(_ => LookRound()).AddTo(this);
    }

    private void LookRound()
    {
        foreach (IActor actor in castingService.AllActors.Where(actor => actor.Has(idleTrait)).ToArray())
        {
            BringBack(actor);
        }
    }

    private void BringBack(IActor actor)
    {
        if (!hiddenArea!.Bounds.Contains(actor.Place())
            || Stay.TryBegin(castingService, actor, this, UrgencyLevel.Normal, persistentBehavioursService, persistentBehavioursHelper) is not { } stay)
        {
            return;
        }

        stay.Activate(simpleBehaviours);
        Vector3 goal = goToPoints.MinBy(point => Vector3.DistanceSquared(point.Position, actor.Place()))?.Position ?? actor.Place();
        goToBehaviourDescriptor.Arrive(actor, goal, ArrivalRadius).Subscribe(_ => stay.Free()).AddTo(stay);
    }
}
