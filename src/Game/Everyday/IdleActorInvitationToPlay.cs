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

    private bool isInviting;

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
            .Subscribe(_ => Interrupt()).AddTo(this);
        sceneEvents.ActiveEventEnded.Where(interruptionSceneEvents_active.Contains).Subscribe(_ => Wait()).AddTo(this);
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
            Interrupt();
        }
    }

    private bool IsInside(IActor actor) => boxCollider!.Bounds.Contains(actor.Place());

    /// <summary>Whoever has begun to invite goes on.</summary>
    private void Interrupt()
    {
        if (!isInviting)
        {
            Wait();
        }
    }

    private void Wait()
    {
        isInviting = false;
        cycle.Disposable = interruptionSceneEvents_active.Exists(sceneEvents.ActiveEvents.Contains)
            ? null
            : After.Seconds(SecondsOfQuiet).SelectMany(_ => Invite()).Subscribe(_ => Wait());
    }

    /// <summary>Answers when it is over, also when nobody could do it.</summary>
    private Observable<Unit> Invite()
    {
        if (valid.Count == 0)
        {
            return Observable.Return(Unit.Default);
        }

        isInviting = true;
        IActor host = Rng.Pick(valid);
        return invitationDescriptor.Suggest(castingService, host).Take(1)
            .Until(castingService.WhenLost(host, castingService.GetActorOwner(host)))
            .WhenEnded();
    }
}
