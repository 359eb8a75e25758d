using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>Whoever the activity beside it has waves to the child now and then: tap me, and off I go.</summary>
public sealed class WavesFromSeat : Component
{
    private const float SecondsOfLook = 2;

    /// <summary>Says when.</summary>
    [Required] public InvitationToPlayHelper? invitationHelper;
    public BehaviourDescriptor waveBehaviour = Can.Wave;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => Get<IComposableActivity>()!.WhileGiven(this, actor =>
    {
        var waiting = new CompositeDisposable();
        invitationHelper!.IntervalEmittedEvent.Listen(() => Invite(actor)).AddTo(waiting);

        // After a tap, also on the seat, it is on its way.
        invitationHelper.ClickEmittedEvent.Listen(waiting.Dispose).AddTo(waiting);
        actor.Clicks().Subscribe(_ => waiting.Dispose()).AddTo(waiting);
        return waiting;
    });

    private void Invite(IActor actor)
    {
        actor.GetActorComponent<IUltimateLookingController>()?.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
        waveBehaviour.Suggest(castingService, actor).Subscribe().AddTo(this);
    }
}
