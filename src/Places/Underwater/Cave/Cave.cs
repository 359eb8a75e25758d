namespace Bravonauts.Places.Underwater;

/// <summary>The places in and before a cave that a rescue needs.</summary>
[Authored]
internal sealed class Cave
{
    /// <summary>The outer end of its mouth.</summary>
    [Required] public Transform? entranceOuter;

    /// <summary>The inner one, with an anchoring component for the camera.</summary>
    [Required] public Transform? entranceInner;

    /// <summary>Where a diver who was found leaves it.</summary>
    [Required] public Transform? exit;
    [Required] public Transform? flipperPosition;
    [Required] public Transform? lostDiverPosition;

    /// <summary>Where the hero cheers the diver up.</summary>
    [Required] public Transform? encouragementPosition;

    /// <summary>Hide the diver until he is found.</summary>
    public List<WeedCurtain> outOfBoundsBarriers = [];
}
