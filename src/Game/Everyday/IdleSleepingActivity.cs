using Bravonauts.Casting;
using R3;

namespace Bravonauts.Everyday;

/// <summary>Who has been left alone for a while falls asleep, until somebody wants it or the child taps it.</summary>
public sealed class IdleSleepingActivity : Activity
{
    /// <summary>Carries the <see cref="IActorSource"/> of those who are left alone.</summary>
    [Required] public SceneObject? actorSourceObj;
    public float idleTime = 15;
    public SimpleBehavioursActivactor sleepingBehaviourDescriptor = new() { simpleBehaviourDescirptiors = [Can.Sleep] };

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart() =>
        actorSourceObj!.Get<IActorSource>()!.WhileGiven(this, actor => After.Seconds(idleTime).Subscribe(_ => FallAsleep(actor)));

    private void FallAsleep(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return;
        }

        // Others walk round a sleeper.
        if (actor.GetActorComponent<IMovementComponent>() is { } movement)
        {
            movement.Disable(enableObstacle: true);
            movement.ObstacleCarving(true);
            stay.Undo(() => movement.ObstacleCarving(false));
        }

        stay.Activate(sleepingBehaviourDescriptor);
        actor.Clicks().Subscribe(_ => stay.Free()).AddTo(stay);
    }
}
