namespace Bravonauts.Places.RoadTrip;

/// <summary>What happens on the trip, for all who want to know.</summary>
public static class RoadEvents
{
    /// <summary>Lasts as long as the villain's van is on the road.</summary>
    public static readonly SceneEvent Chase = new() { Name = nameof(Chase) };

    /// <summary>Somebody has tapped the stage: the curtain closes over the road.</summary>
    public static readonly SceneEvent ToTheConcert = new() { Name = nameof(ToTheConcert) };
}
