using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Is sucked up out of the picture, spinning and ever smaller. Whoever sends it away puts it away afterwards; it is then its old self.
/// </summary>
public sealed class EphemeralHooverUpBehaviourSo : BehaviourSo<EphemeralHooverUpBehaviour, EphemeralHooverUpBehaviourSo>
{
    public SoundId? soundId;

    /// <summary>In seconds. Nobody leaves at the same moment as the others.</summary>
    public (float Least, float Most) duration = (0.9f, 1.5f);
    public float height = 9;
    public float turns = 2;

    protected override void Register(IActor actor, EphemeralHooverUpBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class EphemeralHooverUpBehaviour(IActor actor, EphemeralHooverUpBehaviourSo settings)
    : RunningBehaviour<EphemeralHooverUpBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private const float SizeAtEnd = 0.3f;

    public Observable<Unit> Activate() => Run(cleanUp =>
    {
        Actor.SwitchWalkingOff();
        Actor.GetActorComponent<ISoundComponent>()?.PlayOwn(Settings.soundId);
        Transform body = ((Component)Actor).Transform;
        (Vector3 size, Quaternion turn) = (body.LocalScale, body.LocalRotation);
        cleanUp.Add(Disposable.Create(() => (body.LocalScale, body.LocalRotation) = (size, turn)));
        float seconds = Rng.Range(Settings.duration.Least, Settings.duration.Most);
        float side = Rng.Value < 0.5f ? -360 : 360;
        return Join.AllEnded(
        [
            body.MoveTo(body.Position + new Vector3(0, Settings.height, 0), seconds).Ease(Ease.InCubic).ToObservable(),
            body.ScaleTo(size * SizeAtEnd, seconds).Ease(Ease.InQuad).ToObservable(),
            body.RotateLocalTo(new Vector3(0, side * Settings.turns, 0), seconds, RotateMode.AddLocalAxes).Ease(Ease.InQuad).ToObservable(),
        ]);
    });
}
