/*
 * Takes a flyer through four steps, one after the other: PullIn, the spin, Eject and the dizzy
 * behaviour. Carry chains them, and the base class runs that chain until it ends or the actor is
 * released. Sounds and side movements are started along the way without holding the chain up. The
 * looping sounds may still be running when it is cut short, so OnActorReleased is where they are
 * stopped.
 */
using Bravonauts.Activities;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Sucks a flyer in, spins it, and throws it out dizzy.</summary>
public sealed class WhirlwindActivityAction : WindActivityAction
{
    private const float SecondsToFaceChild = 0.15f;
    private const float SecondsToSwell = 0.5f;
    private const float SecondsToStraighten = 0.5f;
    /// <summary>
    /// Only for the stars round its head. The dizzy behaviour ends by itself, and the actor is held
    /// until then.
    /// </summary>
    private const float SecondsOfDizziness = 2.4f;

    private static readonly Vector3 ToChild = new(0, 180, 0);

    public float ejectionDistance = 5;

    /// <summary>Units a second.</summary>
    public float pullInSpeed;
    public Ease pullInEasing = Ease.OutQuad;
    /// <summary>
    /// Like the two speeds and the amount of rotation, this is 0 until whoever builds the whirlwind
    /// sets it.
    /// </summary>
    public float rotationDuration;

    /// <summary>In degrees, however many turns that are.</summary>
    public Vector3 rotationAmount;
    public Ease rotationEasing = Ease.OutQuad;

    /// <summary>A template: what circles round its head.</summary>
    public SceneObject? dizzyEffect;
    public BehaviourDescriptor dizzyBehaviourDescriptor = Can.Do(Emotions.Dizzy);
    public float ejectionSpeed;
    public Ease ejectionEasing = Ease.OutQuad;
    public string whirlwindSoundGroup = "sfx_Zbv_phpt_balloonhunt_whirlwind_blowing_loop";
    public string enterWhirlWindSoundGroup = "sfx_Zbv_phpt_balloons_whirlwind_sucked_in";
    public string exitWhirlWindVOSoundGroup = "vo_Zbv_hummera_ejected";
    public string dizzySoundGroup = "sfx_Zbv_phpt_hummera_dizzy_loop";
    public string dizzyVOSoundGroup = "vo_Zbv_hummera_dizzy";

    /// <summary>In place of the two lines above: whoever flies here says it in its own voice.</summary>
    public SoundId? exitWhirlWindSoundId;
    public SoundId? dizzySoundId;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly IActivityBehaviourHelper activityBehaviourHelper = null!;

    private IActivity? activity;

    /// <summary>
    /// Kept for the last step of Carry, which starts the dizzy behaviour on behalf of this
    /// activity.
    /// </summary>
    protected override void OnResponse(IActor actor, IActivity activity, bool isAccepted) => this.activity = activity;

    /// <summary>
    /// Deferred, so that nothing sounds or moves before the base class subscribes. Take(1) lets the
    /// spin pass on a single value, so that the actor is thrown out once.
    /// </summary>
    protected override Observable<Unit> Carry(IActor actor) => Cold.Defer(() => PullIn(actor))
        .SelectMany(_ => AnchoringOf(actor).RotateLocalByDegrees(rotationAmount, rotationDuration, rotationEasing).Take(1))
        .SelectMany(_ => Eject(actor))
        .SelectMany(_ => activityBehaviourHelper.Activate(actor, activity!,
            dizzyBehaviourDescriptor.Run<IPlayOnceBehaviour>(actor).Behaviour, withStopOnLost: true).WhenEnded());

    protected override void OnActorReleased(IActor actor)
    {
        // Stops the dizzy voice the way Eject started it: by its id if there is one, otherwise by
        // its group. The line for being thrown out is left to finish.
        ISoundComponent? voice = actor.GetActorComponent<ISoundComponent>();
        if (dizzySoundId != null)
        {
            voice?.Stop(dizzySoundId);
        }
        else
        {
            audioService.StopSoundGroup(dizzyVOSoundGroup);
        }

        audioService.StopSoundGroup(dizzySoundGroup);
        audioService.StopSoundGroup(whirlwindSoundGroup);
    }

    private Observable<Unit> PullIn(IActor actor)
    {
        audioService.PlaySoundGroup(enterWhirlWindSoundGroup, Transform.Position);
        audioService.PlaySoundGroup(whirlwindSoundGroup, Transform.Position);
        actor.GetActorComponent<ISoundComponent>()?.PlaySoundGroup(enterWhirlWindSoundGroup, null, follow: true);
        // First down to 0 without delay, then up to full within half a second, so that the loop
        // swells instead of starting loud.
        audioService.FadeSoundGroupToVolume(whirlwindSoundGroup, 0, 0);
        audioService.FadeSoundGroupToVolume(whirlwindSoundGroup, 1, SecondsToSwell);
        TakeAlong(actor);
        // Runs beside the pull and isn't part of the returned stream, so it needs its own end when
        // the actor is released.
        AnchoringOf(actor).RotateToTarget(Rotations.FromEuler(ToChild), SecondsToFaceChild, pullInEasing).Take(1)
            .Until(this.WhenActorReleased(actor)).Subscribe().AddTo(this);
        // TakeAlong has made the wind its parent, so zero is the middle of the whirlwind, even if
        // that moves meanwhile.
        return MoveLocally(actor, Vector3.Zero, pullInSpeed, pullInEasing);
    }

    private Observable<Unit> Eject(IActor actor)
    {
        // Only makes the loop silent within a second. It is stopped in OnActorReleased.
        audioService.FadeSoundGroupToVolume(whirlwindSoundGroup, 0, 1);
        ISoundComponent voice = actor.GetActorComponent<ISoundComponent>()!;
        Say(exitWhirlWindSoundId, exitWhirlWindVOSoundGroup);
        Say(dizzySoundId, dizzyVOSoundGroup);
        voice.PlaySoundGroup(dizzySoundGroup, null, follow: true);
        ShowDizziness(actor);

        // One turn more than it needs.
        IAnchoringComponent anchoring = AnchoringOf(actor);
        // With a roll of 30 it turns by -390 and ends at -360, which is upright. With a roll of 0
        // it makes one whole turn.
        float roll = Rotations.ToEuler(anchoring.GetRotation("default")).Z;
        anchoring.RotateLocalByDegrees(new Vector3(0, 0, -360 - roll), SecondsToStraighten, Ease.OutQuad).Take(1)
            .Until(this.WhenActorReleased(actor)).Subscribe().AddTo(this);
        // Normalized, so that only the direction is left to chance and the distance is always
        // ejectionDistance. The way stays in the plane of flight, as z is 0.
        Vector2 way = Rng.InDisc().Normalized();
        return MoveLocally(actor, new Vector3(way * ejectionDistance, 0), ejectionSpeed, ejectionEasing);

        void Say(SoundId? own, string group)
        {
            if (own != null)
            {
                voice.PlaySoundOnSelf(own);
            }
            else
            {
                voice.PlaySoundGroup(group, null, follow: true);
            }
        }
    }

    private void ShowDizziness(IActor actor)
    {
        if (dizzyEffect == null)
        {
            return;
        }

        // Placed and hung on the actor at the same anchor, so that the stars go along when it is
        // thrown out.
        SceneObject stars = dizzyEffect.Spawn(actor.Place("drag"), Quaternion.Identity);
        AnchoringOf(actor).SetChild(stars.Transform, "drag");
        stars.Transform.LocalRotation = Quaternion.Identity;
        stars.Transform.LocalScale = Vector3.Zero;
        // Half a second to grow, 1.9 to stay and half a second to shrink make 2.9 seconds. The
        // stars are destroyed after 3, just when they can't be seen any more.
        new TweenSequence().Append(stars.Transform.ScaleTo(1, 0.5f)).Wait(SecondsOfDizziness - 0.5f)
            .Append(stars.Transform.ScaleTo(0, 0.5f)).Target(stars.Transform);
        stars.DestroyAfter(SecondsOfDizziness + 0.6f);
    }
}
