/*
 * Looks every three seconds for one loose brick more than 0.2 below the belt, sets it upright,
 * moves it over the belt and drops it there.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What lies under the belt comes back onto it: nobody gets at it there.</summary>
public sealed partial class ThuddBalancesActivity
{
    private const float SecondsBetweenLooks = 3;

    private void WatchFloor() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ => PickUpFromFloor()).AddTo(this);

    private void PickUpFromFloor()
    {
        const float seconds = 0.5f;
        Transform belt = conveyorBelt!.Transform;
        if (byoController!.spawnedBricks.FirstOrDefault(brick => brick is { CurrentlyHeld: false, CurrentlyPegging: false }
            && brick.Transform.Position.Y < belt.Position.Y - 0.2f) is { } fallen)
        {
            fallen.Transform.Rotation = Quaternion.Identity;
            fallen.SetKinematic(true);
            fallen.SetPosition(belt.Position + new Vector3(-0.3f * belt.LocalScale.X, 0.8f, 0), seconds);
            // Somebody may have taken it during the half second, so its state is checked again
            // before it is dropped.
            After.Seconds(seconds).Where(_ => fallen is { CurrentlyHeld: false, CurrentlyPegging: false }).Subscribe(_ => fallen.Drop()).AddTo(fallen);
        }
    }
}
