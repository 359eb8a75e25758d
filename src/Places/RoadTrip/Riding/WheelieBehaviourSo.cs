/*
 * Tips a vehicle up and lets it drop again by animating `Rearing` on its `WeighsOnSprings`, which
 * turns the value into a rotation in its late update. The settings register the behaviour for an
 * actor; each `Activate` plays three tweens in a row and ends in `Land`.
 */
using Bravonauts.Behaviours;
using Bravonauts.Effects;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Rides on the rear wheel for a moment.</summary>
public sealed class WheelieBehaviourSo : BehaviourSo<WheelieBehaviour, WheelieBehaviourSo>
{
    public float degrees = 38;
    public float secondsUp = 0.45f;
    public float secondsHeld = 0.7f;
    public float secondsDown = 0.35f;
    public string soundGroup = "";
    public SceneObject? landingEffect;

    protected override void Register(IActor actor, WheelieBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class WheelieBehaviour(IActor actor, WheelieBehaviourSo settings)
    : RunningBehaviour<WheelieBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    public Observable<Unit> Activate() => Run(cleanUp =>
    {
        WeighsOnSprings springs = ((Component)Actor).Get<WeighsOnSprings>()!;
        // Clean-up levels the vehicle even when the run ends halfway up, since `WeighsOnSprings`
        // itself never resets the angle.
        cleanUp.Add(Disposable.Create(() => springs.Rearing = 0));
        Need<ISoundComponent>().PlaySoundGroup(Settings.soundGroup, null, follow: true);
        // With the defaults: up to 38 degrees in 0.45 s, briefly beyond because of `OutBack`, then
        // sinking to 38 * 0.82 = 31.16 in 0.7 s, and level after 1.5 s altogether.
        return new TweenSequence()
            .Append(Rear(springs, Settings.degrees, Settings.secondsUp).Ease(Ease.OutBack))
            .Append(Rear(springs, Settings.degrees * 0.82f, Settings.secondsHeld).Ease(Ease.InOutSine))
            .Append(Rear(springs, 0, Settings.secondsDown).Ease(Ease.InQuad))
            .ToObservable()
            .AsUnitObservable()
            .Do(_ => Land(springs));
    });

    private static Tween Rear(WeighsOnSprings springs, float degrees, float seconds) =>
        springs.Tween(static it => it.Rearing, static (it, value) => it.Rearing = value, degrees, seconds);

    private void Land(WeighsOnSprings springs)
    {
        // A harder knock than the 1.4 of a new rider.
        springs.Squash(2.2f);
        Settings.landingEffect?.Get<ParticleSystem>()?.Burst(Actor.Place("front"), Quaternion.Identity);
    }
}
