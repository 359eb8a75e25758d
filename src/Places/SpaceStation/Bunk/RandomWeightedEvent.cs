namespace Bravonauts.Places.SpaceStation;

/// <summary>Does one of several things, some more often than others.</summary>
public sealed class RandomWeightedEvent : Component
{
    public List<SerializedWeightedItem<DesignerEvent>> weightedEvents = [];

    public void FireRandomEvent()
    {
        if (weightedEvents.Count > 0)
        {
            RandomiserUtilities.WeightedResult(weightedEvents)?.Item.Raise();
        }
    }
}
