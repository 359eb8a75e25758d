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

    /// <summary>On foot he greets the child. In the saddle the motorbike answers for him.</summary>
    public override void NextHeroAction(Brickling character)
    {
        if (!character.IsDragged && !character.IsInAir && !Motorbike.IsRidden)
        {
            character.WaveAtCamera();
        }
    }
}
