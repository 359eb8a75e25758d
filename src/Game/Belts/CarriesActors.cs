using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Belts;

/// <summary>Takes along whoever stands on a running belt with nothing better to do, and drops it at the end.</summary>
public sealed class CarriesActors : Activity
{
    [Required] public SimpleConveyorBelt? belt;

    /// <summary>The trait of those on their way.</summary>
    public Trait? carriedTrait;

    /// <summary>What people do meanwhile.</summary>
    public BehaviourDescriptor enjoys = Can.Cheer;

    /// <summary>The end of the belt, seen from its middle.</summary>
    private float End => belt!.Transform.LocalScale.X / 2 + 0.35f;

    protected override void OnStart() => belt!.Rigidbodies.Added.Subscribe(body => Take(body)).AddTo(this);

    private void Take(Body body)
    {
        if (belt!.Speed.Value <= 0 || body.GetInParents<MonoActor>() is not { } actor || !actor.Has(Traits.Idle) || Borrow(actor) is not { } stay)
        {
            return;
        }

        stay.Mark(carriedTrait);
        stay.Activate(enjoys.BuildQuery());
        Every.Frame.Subscribe(_ => Carry(stay)).AddTo(stay);
    }

    private void Carry(Stay stay)
    {
        Transform actor = ((MonoActor)stay.Actor).Transform;
        Vector3 along = belt!.Transform.Right;
        actor.Position += along * belt.Speed.Value * Time.Delta;
        if (belt.Speed.Value <= 0 || Vector3.Dot(actor.Position - belt.Transform.Position, along) > End)
        {
            stay.Free();
        }
    }
}
