using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Belts;

/// <summary>Keeps whoever is dropped onto a belt, takes it along while the belt runs, and lets it off at the end.</summary>
public sealed class CarriesActors : Activity, IComposableActivity, IFallEndStrategy
{
    /// <summary>How far above the belt somebody still stands on it.</summary>
    private const float Tolerance = 0.3f;

    [Required] public SimpleConveyorBelt? belt;

    /// <summary>What people do while it runs.</summary>
    public BehaviourDescriptor enjoys = Can.Cheer;

    private readonly ObservableList<IActor> carried = new();

    public Observable<IActor> Actors => carried.Each;

    public Observable<IActor> LostActor => carried.Removed;

    public bool TryEndFall(IActor actor, FallTargetData fallTargetData) => IsOnBelt(fallTargetData.FallTarget) && Take(actor);

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    /// <summary>Loose bricks lie there by themselves, and a finger may take them. Who stands beside the belt only leans over it.</summary>
    protected override void OnStart() => belt!.Rigidbodies.Added
        .Select(static body => body.GetInParents<MonoActor>())
        .Where(actor => actor != null && actor.Has(Traits.Idle) && !actor.Has(Traits.Brick) && IsOnBelt(actor.Place("base")))
        .Subscribe(actor => Take(actor!)).AddTo(this);

    private bool IsOnBelt(Vector3 place)
    {
        Vector3 onBelt = belt!.Transform.ToLocalPoint(place);
        return MathF.Abs(onBelt.X) <= 0.5f && MathF.Abs(onBelt.Z) <= 0.5f && MathF.Abs(onBelt.Y) * belt.Transform.LocalScale.Y <= Tolerance;
    }

    private bool Take(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        // While the belt stands, it waits there for somebody to start it.
        stay.Mark(Traits.Resident);
        actor.GetActorComponent<Legs>()?.Rest().AddTo(stay);
        carried.Add(actor);
        stay.Undo(() => carried.Remove(actor));
        if (actor.Has(Traits.Humanoid))
        {
            belt!.Speed.Select(static speed => speed > 0).DistinctUntilChanged().Where(static runs => runs)
                .Subscribe(_ => enjoys.Play(actor).Subscribe().AddTo(stay)).AddTo(stay);
        }

        Every.Frame.Subscribe(_ => Carry(stay)).AddTo(stay);
        return true;
    }

    private void Carry(Stay stay)
    {
        Transform actor = ((MonoActor)stay.Actor).Transform;
        Vector3 along = belt!.Transform.Right;
        actor.Position += along * belt.Speed.Value * Time.Delta;
        if (Vector3.Dot(actor.Position - belt.Transform.Position, along) > belt.Transform.LocalScale.X / 2)
        {
            actor.Position += along * Tolerance;
            stay.Free();
        }
    }
}
