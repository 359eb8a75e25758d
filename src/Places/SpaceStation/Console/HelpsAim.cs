/*
 * Counts presses that meet no asteroid entity while the puzzle is active, and fires the laser near
 * the finger at the third in a row.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Whoever taps beside everything again and again hits something all the same.</summary>
internal sealed class HelpsAim : Component
{
    private const int MissesInARow = 3;

    [Required] public AsteroidStateController? game;
    [Required] public AsteroidActivityLaser? laser;

    private int misses;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => Stage.Get<Pointers>().Presses.Where(_ => game!.IsPuzzleActive.Value).Subscribe(finger =>
    {
        bool hits = Stage.Get<Pointers>().Pick(finger.Position).Object?.GetInParents<IAsteroidSystemEntity>() != null;
        // A hit wipes out earlier misses: miss, miss, hit, miss leaves 1, and no help comes yet.
        misses = hits ? 0 : misses + 1;
        if (misses == MissesInARow)
        {
            misses = 0;
            laser!.FireNear(finger.Position, mainCamera);
        }
    }).AddTo(this);
}
