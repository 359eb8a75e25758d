using Bravonauts.Casting;

namespace Bravonauts.Content.Kits;

/// <summary>Keeps somebody where it belongs. What others suggest, it does there.</summary>
public sealed class StaysPut : BusyActivity
{
    [Required] public MonoActor? actor;
    [Required] public Transform? place;

    /// <summary>What it does all the time.</summary>
    public List<BehaviourDescriptor> behaviours = [];

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        Stay stay = TakeIn(actor!);
        stay.Mark(Traits.Resident);
        actor!.SwitchWalkingOff();
        actor!.GetActorComponent<IAnchoringComponent>()!.SetPosition(place!.Position, "base");
        behaviours.ForEach(stay.Activate);
    }
}
