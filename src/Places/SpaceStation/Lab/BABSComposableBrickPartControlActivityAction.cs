using Bravonauts.Activities;
using Bravonauts.Casting;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A slot of the lab's machine. Any brick fits; the slot says what the machine takes from it.</summary>
public sealed class BABSComposableBrickPartControlActivityAction : MonoActivityAction
{
    public BABSBrickProperty property;

    private readonly ObservableValue<(BABSBrickData? Data, BABSBrickProperty Property)> data = new();

    /// <summary>Of the latest brick; none at first.</summary>
    public ReadOnlyObservableValue<(BABSBrickData? Data, BABSBrickProperty Property)> Data => data;

    /// <summary>Nobody takes a brick out of the machine.</summary>
    public override bool CastingResponse(IActor actor, IActivity activity, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => false;
}
