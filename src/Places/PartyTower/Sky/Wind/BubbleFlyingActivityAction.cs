/*
 * Pulls a flyer to the middle of the pickup and then puts the bubble around it. The base class
 * runs Carry for each actor that is added. Carry moves the actor and calls Enclose, which starts
 * the bubble behaviour, hands the view over to the actor, lets it go and destroys the pickup.
 */
using Bravonauts.Activities;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Draws a flyer into a bubble that stays around it. The pickup, which is this action's parent, is gone then. Who is in a bubble already
/// flies past.
/// </summary>
public sealed class BubbleFlyingActivityAction : WindActivityAction
{
    private static readonly Vector3 BelowHead = new(0, -0.8f, 0);

    /// <summary>What one sees of the bubble.</summary>
    [Required] public Transform? bubbleView;

    /// <summary>Units a second.</summary>
    public float movingToBubbleSpeed;
    public Ease movingToBubbleEase = Ease.OutQuad;
    public string enterBubbleSoundGroup = "";
    public BehaviourDescriptor bubbleBehaviourDescriptor = Can.Do("Bubble");

    [Inject]
    private readonly IActivityBehaviourHelper activityBehaviourHelper = null!;

    [Inject]
    private readonly IPersistentBehavioursService persistentBehavioursService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private IActivity? activity;

    /// <summary>
    /// Kept because Enclose needs the activity later, when the movement has ended.
    /// </summary>
    protected override void OnResponse(IActor actor, IActivity activity, bool isAccepted) => this.activity = activity;

    protected override Observable<Unit> Carry(IActor actor) => Cold.Defer(() =>
    {
        ITargetedBehaviour<Transform, bool>? bubble = bubbleBehaviourDescriptor.Run<ITargetedBehaviour<Transform, bool>>(actor).Behaviour;
        // True for an actor that has no such behaviour as well as for one whose bubble is active.
        // Carry then ends at once, and the base class releases the actor.
        if (bubble?.IsActive.Value != false)
        {
            return Observable.Return(Unit.Default);
        }

        TakeAlong(actor);
        return MoveLocally(actor, Vector3.Zero, movingToBubbleSpeed, movingToBubbleEase).Do(_ => Enclose(actor, bubble));
    });

    private void Enclose(IActor actor, ITargetedBehaviour<Transform, bool> bubble)
    {
        // The bubble has to outlast this action, so losing the actor, which happens a few lines
        // below, must not stop it.
        activityBehaviourHelper.Activate(actor, activity!, bubble, bubbleView!, withStopOnLost: false);
        persistentBehavioursService.AddBehaviour(actor, activity!, bubble);
        audioService.PlaySoundGroup(enterBubbleSoundGroup, actor.Place("default"));
        AnchoringOf(actor).SetChild(bubbleView!, "drag");
        bubbleView!.LocalPosition = BelowHead;
        // Before the pickup is destroyed: the release takes the actor out from under this
        // transform, and it would otherwise go down with its parent.
        ReleaseActor(actor);
        Transform.Parent!.SceneObject.Destroy();
    }
}
