using Bravonauts.Music;

namespace Bravonauts.Places.RoadTrip;

/// <summary>One of the heroes' band, and where he plays.</summary>
[Authored]
public sealed class BandMember
{
    [Required] public MonoActor? actor;

    /// <summary>On the stage.</summary>
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Carries the <see cref="IOfferableActivity"/> of his instrument.</summary>
    [Required] public SceneObject? nextActivityObject;
    public List<InstrumentToHold> instrumentsToHold = [];

    public IOfferableActivity NextActivity => field ??= nextActivityObject!.Get<IOfferableActivity>()!;
}
