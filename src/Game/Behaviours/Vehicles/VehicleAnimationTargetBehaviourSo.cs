/*
 * Runs a drive: it plays the driving sound, marks the actor and feeds an animation with the road's
 * speed plus the vehicle's own. Activate takes the road speed and the animation from its caller,
 * joins the speeds in one observable value and begins the animation with it. The clean-up from
 * OnActive ends the subscription, the animation and the sound.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Drives: sounds like it, and shows the speed of the road and the vehicle's own together.</summary>
public sealed class VehicleAnimationTargetBehaviourSo : BehaviourSo<VehicleAnimationTargetBehaviour, VehicleAnimationTargetBehaviourSo>
{
    public Trait? traitToAdd;
    public SoundId? drivingSound;

    protected override void Register(IActor actor, VehicleAnimationTargetBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedBehaviour<(ReadOnlyObservableValue<float>, VehicleMovementAnimation), bool>>(behaviour);
}

public sealed class VehicleAnimationTargetBehaviour(IActor actor, VehicleAnimationTargetBehaviourSo settings)
    : SwitchedBehaviour<VehicleAnimationTargetBehaviourSo>(actor, settings),
ITargetedBehaviour<(ReadOnlyObservableValue<float>, VehicleMovementAnimation), bool>
{
    private const string Wheels = "base";

    /// <summary>What one unit a frame counts for beside the speed of the road.</summary>
    private const float OwnSpeedFactor = 40;

    private readonly SerialDisposable watching = new();
    private VehicleMovementAnimation? animation;

    public bool Activate((ReadOnlyObservableValue<float>, VehicleMovementAnimation) target)
    {
        if (!SwitchOn())
        {
            return false;
        }

        // The animation of an earlier drive must stop before the field is overwritten, as nothing
        // here could reach it afterwards.
        animation?.Stop();
        (ReadOnlyObservableValue<float> roadSpeed, animation) = target;
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        // Starts at the road's speed, because the stream below gives nothing until it has two
        // positions.
        var speed = new ObservableValue<float>(roadSpeed.Value);
        // The forward direction is read once, here, and serves for the whole subscription. The
        // road's speed is read anew with each step.
        watching.Disposable = CreateSpeedStream(anchoring.GetPostionStream(Wheels), anchoring.GetDirectionForward(Wheels))
            .Subscribe(own => speed.Value = roadSpeed.Value + own);
        // Has to come before Begin, which may start reading the speed.
        animation.Speed = speed;
        animation.Begin(Actor);
        return true;
    }

    protected override void OnActive(CompositeDisposable work)
    {
        ISoundComponent sounds = Need<ISoundComponent>();
        sounds.PlayOwn(Settings.drivingSound);
        Actor.Mark(Settings.traitToAdd, work);
        work.Add(Disposable.Create(() =>
        {
            watching.Disposable = Disposable.Empty;
            animation?.Stop();
            animation = null;
            // The clean-up can also run when the actor is already gone, and then the sound is left
            // alone.
            if (Settings.drivingSound != null && Actor.Exists())
            {
                sounds.Stop(Settings.drivingSound);
            }
        }));
    }

    /// <summary>
    /// Only the part of a step along the forward direction counts. A step of 0.05 ahead gives 0.05
    /// * 40 = 2, so a road speed of 6 shows as 8; the same step backwards shows as 4, and one
    /// sideways adds nothing.
    /// </summary>
    private static Observable<float> CreateSpeedStream(Observable<Vector3> positions, Vector3 forward) =>
        positions.Pairwise().Select(pair => Vector3.Dot(pair.Current - pair.Previous, forward) * OwnSpeedFactor);
}
