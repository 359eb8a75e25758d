using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Lets a finger spin the actor by a sideways pull, as long as it is on. To carry somebody about take
/// <see cref="TargetedDragBehaviourSo"/>.
/// </summary>
public sealed class DragSpinBehaviourSo : BehaviourSo<DragSpinBehaviour, DragSpinBehaviourSo>
{
    /// <summary>For each pixel.</summary>
    public float degrees = -2;

    /// <summary>The actor carries it as long as a finger pulls.</summary>
    public Trait? spinningTrait;

    protected override void Register(IActor actor, DragSpinBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class DragSpinBehaviour(IActor actor, DragSpinBehaviourSo settings) : SimpleBehaviour<DragSpinBehaviourSo>(actor, settings)
{
    protected override void OnActive(CompositeDisposable work)
    {
        ITouchInputComponent touch = Need<ITouchInputComponent>();
        IAnchoringComponent anchoring = Need<IAnchoringComponent>();
        touch.OnDragBegin.Merge(touch.OnDragUpdate).Do(touch.KeepFor)
            .Subscribe(pointer => anchoring.RotateAround(Vector3.UnitY, Settings.degrees * pointer.Delta.X, AnchoringComponent.OwnAnchor))
            .AddTo(work);
        touch.OnDragBegin.Select(_ => true).Merge(touch.OnDragEnd.Select(_ => false))
            .Subscribe(isPulled => Actor.Set(Settings.spinningTrait, isPulled)).AddTo(work);
        work.Add(Disposable.Create(() => Actor.Set(Settings.spinningTrait, false)));
    }
}
