using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Everyday;

/// <summary>
/// When the child has been busy elsewhere for a while, one of those who stand in the play area invites it. Who can do so
/// is said by the actor source and the filter beside it.
/// </summary>
public sealed class IdleActorInvitationToPlay : Component
{
    private const float SecondsOfQuiet = 11;
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>As long as one of these lasts nobody invites.</summary>
    public List<SceneEvent> interruptionSceneEvents_active = [];

    /// <summary>After one of these the wait begins anew.</summary>
    public List<SceneEvent> interruptionSceneEvents_oneShots = [];
    public BehaviourDescriptor invitationDescriptor = Can.Wave;

    /// <summary>The play area.</summary>
    [Required] public Collider? boxCollider;

    private readonly List<IActor> given = [];
    private readonly List<IActor> valid = [];
    private readonly SerialDisposable cycle = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    protected override void OnStart()
    {
        cycle.AddTo(this);
        IActorFilter filter = Get<IActorFilter>()!;
        Get<IActorSource>()!.WhileGiven(this, actor =>
        {
            if (filter.IsAllowed(actor))
            {
                given.Add(actor);
            }

            return Disposable.Create(() => given.Remove(actor));
        });
        Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look()).AddTo(this);
        sceneEvents.OneShotEvents.Where(interruptionSceneEvents_oneShots.Contains)
            .Merge(sceneEvents.ActiveEventStarted.Where(interruptionSceneEvents_active.Contains))
            .Merge(sceneEvents.ActiveEventEnded.Where(interruptionSceneEvents_active.Contains))
            .Subscribe(_ => Wait()).AddTo(this);
        Wait();
    }

    private void Look()
    {
        bool hasLeft = false;
        for (int i = valid.Count - 1; i >= 0; i--)
        {
            if (!given.Contains(valid[i]) || !IsInside(valid[i]))
            {
                valid.RemoveAt(i);
                hasLeft = true;
            }
        }

        foreach (IActor actor in given)
        {
            if (!valid.Contains(actor) && IsInside(actor))
            {
                valid.Add(actor);
            }
        }

        if (hasLeft)
        {
            Wait();
        }
    }

    private bool IsInside(IActor actor) => boxCollider!.Bounds.Contains(actor.Place());

    private void Wait() => cycle.Disposable = interruptionSceneEvents_active.Exists(sceneEvents.ActiveEvents.Contains)
        ? null
        : After.Seconds(SecondsOfQuiet).Subscribe(_ => Invite());

    private void Invite()
    {
        if (valid.Count == 0)
        {
            Wait();
            return;
        }

        IActor host = Rng.Pick(valid);
        cycle.Disposable = invitationDescriptor.Suggest(castingService, host)
            .Merge(castingService.WhenLost(host, castingService.GetActorOwner(host)).AsUnitObservable())
            .Take(1).WhenEnded().Subscribe(_ => Wait());
    }
}
