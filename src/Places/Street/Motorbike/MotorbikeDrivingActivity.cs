using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The corner with the motorbike.</summary>
internal sealed class MotorbikeDrivingActivity : ActivityController<MotorbikeDrivingActivity>
{
    [Required] public Starbrave? starbrave;

    /// <summary>Where the motorbike parks. Of two as near, the earlier one gets it.</summary>
    public Transform[] parkSpots = [];
    [Required] public Road? road;
    [Required] public Motorbike? motorbike;

    public Starbrave Starbrave => starbrave!;

    public Road Road => road!;

    public Motorbike Motorbike => motorbike!;

    public Transform? FindClosestParkSpot(Vector3 fromPos) => parkSpots.MinBy(spot => Vector3.DistanceSquared(spot.Position, fromPos));

    public override void HandleHeroTap(Brickling character) => NextHeroAction(character);
}
