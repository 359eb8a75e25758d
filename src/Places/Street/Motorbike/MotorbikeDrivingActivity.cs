using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The corner with the motorbike: the hero shows the child what one can ride.</summary>
internal sealed class MotorbikeDrivingActivity : ActivityController<MotorbikeDrivingActivity>
{
    private const int TimeOutsPerShow = 3;

    [Required] public Starbrave? starbrave;

    /// <summary>Where the motorbike parks. Of two as near, the earlier one gets it.</summary>
    public Transform[] parkSpots = [];
    [Required] public Road? road;
    [Required] public Motorbike? motorbike;

    /// <summary>What asks to be touched.</summary>
    [Required] public PromptWobble? promptWobble;

    private int waits;

    public Starbrave Starbrave => starbrave!;

    public Road Road => road!;

    public Motorbike Motorbike => motorbike!;

    public Transform? FindClosestParkSpot(Vector3 fromPos) => parkSpots.MinBy(spot => Vector3.DistanceSquared(spot.Position, fromPos));

    public override void HandleHeroTap(Brickling character) => NextHeroAction(character);

    /// <summary>On foot he shows the child what he would like to do. In the saddle the motorbike answers for him.</summary>
    public override void NextHeroAction(Brickling character)
    {
        if (!character.IsDragged && !character.IsInAir && !Motorbike.IsRidden)
        {
            character.WaveAtCamera();
            HandleHeroTimeOut(character);
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (Motorbike.IsRidden)
        {
            // Not every time: nobody may be there to see it.
            if (waits++ % TimeOutsPerShow == 0)
            {
                Motorbike.ShowOff();
            }
        }
        else
        {
            character.LookingController.SetTemporaryObjectOfInterest(Motorbike.Transform);
            promptWobble!.Wobble();
        }
    }
}
