using Bravonauts.Activities;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Rides;

/// <summary>Lets the actors of a composed activity run on a treadmill until it wants them back.</summary>
public sealed class TreadmillActivityAction : SimpleActivityAction
{
    public TreadmillSteps steps = new();
    public BehaviourDescriptor runInPlaceBehaviourDescriptor = Can.RunInPlace;

    protected override void AfterStart() => Added.Subscribe(actor =>
        steps.StepOn(actor).Take(1).SelectMany(_ => Run(actor)).Until(this.WhenActorReleased(actor)).Subscribe().AddTo(this)).AddTo(this);

    /// <summary>Until it is unsubscribed.</summary>
    private Observable<Unit> Run(IActor actor) => Cold.Create<Unit>(_ =>
    {
        ISimpleBehaviour? run = runInPlaceBehaviourDescriptor.Run<ISimpleBehaviour>(actor).Behaviour;
        run?.Activate();
        return Disposable.Create(() => run?.Stop());
    });
}
