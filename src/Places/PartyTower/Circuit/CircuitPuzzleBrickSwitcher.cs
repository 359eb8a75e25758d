/*
 * Hides all bricks at the start and then shows one of each set, chosen afresh whenever
 * SetRandomColor is called, as the room does between two circuits.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>Shows one of each set of bricks, and never the same one twice in a row.</summary>
public sealed class CircuitPuzzleBrickSwitcher : Component
{
    public List<BrickSets> brickSets = [];

    public void SetRandomColor()
    {
        foreach (BrickSets set in brickSets)
        {
            // Before the first choice ActiveBrick is null and every brick may be picked. A set
            // with a single brick later finds no others and keeps it shown.
            SceneObject[] others = [.. set.Bricks.Where(brick => brick != set.ActiveBrick)];
            if (others.Length > 0)
            {
                set.ActiveBrick?.SetActive(false);
                set.SetNewActiveBrick(Rng.Pick(others));
                set.ActiveBrick!.SetActive(true);
            }
        }
    }

    protected override void OnStart()
    {
        // Needed because SetRandomColor hides just the brick it showed before.
        foreach (SceneObject brick in brickSets.SelectMany(static set => set.Bricks))
        {
            brick.SetActive(false);
        }

        SetRandomColor();
    }

    /// <summary>One brick in several colours.</summary>
    [Authored]
    public sealed class BrickSets
    {
        public List<SceneObject> bricks = [];

        public IReadOnlyList<SceneObject> Bricks => bricks;

        public SceneObject? ActiveBrick { get; private set; }

        public void SetNewActiveBrick(SceneObject brick) => ActiveBrick = brick;
    }
}
