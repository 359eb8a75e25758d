/*
 * Slings a line from the right hand to a point above the picture, then jumps to the target once
 * the line has arrived. Activate builds a cold stream whose clean-up draws the line in again, and
 * Stop ends the run through a flag and the web controller. Begin has to come first, since it
 * fetches the components and builds the jump helper.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Jumps to a place on a line that comes from above the picture.</summary>
public sealed class WebAssistedJumpToSo : BehaviourSo<WebAssistedJumpTo, WebAssistedJumpToSo>
{
    /// <summary>The height of the arc.</summary>
    public float jumpPower = 1;

    /// <summary>The arm stays up on the line as long as the actor carries it.</summary>
    public Trait? holdHandUpTrait = Traits.HandUp;
    public SoundId? jumpSoundID = SoundIds.Jump;
    public float jumpSoundDelay;

    protected override void Register(IActor actor, WebAssistedJumpTo behaviour) => actor.AddBehaviour<IMoveToBehaviour>(behaviour);
}

public sealed class WebAssistedJumpTo(IActor actor, WebAssistedJumpToSo settings)
    : ActorBehaviour<WebAssistedJumpToSo>(actor, settings), IMoveToBehaviour
{
    private readonly ObservableValue<bool> isActive = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IWebController web = null!;
    private Animator animator = null!;
    private JumpHelper jump = null!;

    public Observable<bool> Activate(Vector3 target)
    {
        isActive.Value = true;
        // The flag is set at the call, but the trait, the sound and the line wait for a
        // subscription.
        return Cold.Defer(() =>
        {
            var run = new CompositeDisposable();
            Actor.Mark(Settings.holdHandUpTrait, run);
            // The release is cold as well: without Subscribe the line would not draw together, nor
            // be hidden afterwards. It runs on its own after this run is disposed, until it is
            // done or this source fires again.
            run.Add(Disposable.Create(() => web.ReleaseWeb(this).Subscribe()));
            audioService.TriggerCustomEvent("sfx_highstriker_kippo_jump", animator.Transform);
            Observable<Unit> stopped = isActive.Where(static active => !active).AsUnitObservable();
            return web.FireWeb(this, WebPoint.AbovePicture(mainCamera, target), "rightHand")
                .SelectMany(_ => jump.JumpTo(target, stopped, playSound: true))
                .Until(Actor.OnDestroyed)
                .Do(onDispose: run.Dispose);
        });
    }

    public override void Stop()
    {
        // The flag reaches a jump under way through the stopped stream. web.Stop() ends a line
        // still in flight, when no jump has begun.
        isActive.Value = false;
        web.Stop();
    }

    protected internal override void Begin()
    {
        web = Need<IWebController>();
        animator = Need<IAnimatorComponent>().Animator;
        // Power and delay are handed over as plain numbers, so later changes to these settings do
        // not reach this helper.
        jump = new JumpHelper(Settings.jumpPower, Need<IAnchoringComponent>(), animator, Need<ISoundComponent>(),
            Settings.jumpSoundID, Settings.jumpSoundDelay);
    }
}
