using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>Wobbles once and stands as before. For things that are no actors take <see cref="TapToys.PunchTransform"/>.</summary>
public sealed class PunchRotationBehaviourSo : BehaviourSo<PunchRotationBehaviour, PunchRotationBehaviourSo>
{
    /// <summary>In degrees.</summary>
    public Vector3 rotation = new(0, 0, 30);
    public float duration = 1;
    public int vibrato = 7;

    protected override void Register(IActor actor, PunchRotationBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class PunchRotationBehaviour(IActor actor, PunchRotationBehaviourSo settings)
    : RunningBehaviour<PunchRotationBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    /// <summary>Who is still wobbling first stands upright, or it would stay tilted for good.</summary>
    public Observable<Unit> Activate() => Cold.Defer(() =>
    {
        Stop();
        return Wobble();
    });

    private Observable<Unit> Wobble() => Run(cleanUp =>
    {
        Transform body = ((Component)Actor).Transform;
        Quaternion upright = body.Rotation;
        cleanUp.Add(Disposable.Create(() =>
        {
            if (body.Exists())
            {
                body.Rotation = upright;
            }
        }));
        return body.PunchRotation(Settings.rotation, Settings.duration, Settings.vibrato).ToObservable(emitOnKill: true).AsUnitObservable();
    });
}
