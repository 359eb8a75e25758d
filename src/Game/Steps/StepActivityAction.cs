using Bravonauts.Activities;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Steps;

/// <summary>Does a step, or a row of them, with each actor that it gets, and lets it go.</summary>
public sealed class StepActivityAction : SimpleActivityAction
{
    /// <summary>Carries the <see cref="IActorActionActivityComponent"/>.</summary>
    [Required] public SceneObject? stepObject;

    protected override void OnActorAdded(IActor actor) => After.Frames()
        .SelectMany(_ => stepObject!.Get<IActorActionActivityComponent>()!.DoAction(actor))
        .Until(this.WhenActorReleased(actor))
        .Subscribe(_ => ReleaseActor(actor)).AddTo(this);
}
