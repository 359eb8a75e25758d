using System.Numerics;
using Bravonauts;
using Bravonauts.BrickBuilding;

namespace Rehearsals;

/// <summary>As <see cref="Drops"/>, for bricks: lets one after the other go over those on which others can stand.</summary>
internal sealed class BrickDrops(Rehearsal rehearsal, string only)
{
    private const int MostTargets = 5;
    private const float SecondsToFindBricks = 40;
    private const float SecondsToClick = 1;
    private const float SecondsToSettle = 1.5f;
    private const float SecondsForNewBricks = 6;

    private Stage Stage => rehearsal.Stage;

    private Camera Eye => Stage.Scenes.Active.Container.Require<Camera>("main");

    public void TryAll()
    {
        foreach (BuildYourOwnController wall in Stage.Scenes.Active.FindAll<BuildYourOwnController>()
            .Where(wall => wall.SceneObject.Name.Contains(only, StringComparison.OrdinalIgnoreCase)))
        {
            FindBricks(wall);

            for (int i = 0; i < MostTargets && !wall.IsDestroyed; i++)
            {
                var tally = new DropTally();
                for (int drop = 0; drop < DropTally.Drops; drop++)
                {
                    Try(wall, i, drop, tally);
                }

                rehearsal.Say($"Bricks onto {wall.SceneObject.Name}'s top {i + 1}: {tally}");
            }
        }
    }

    /// <summary>Some have to be asked for first, and then the picture goes there by itself.</summary>
    private void FindBricks(BuildYourOwnController wall)
    {
        if (!Bricks(wall).Any())
        {
            using var child = new ChildWithHabit(Stage, Habit.Things, new RandomSource(1));
            for (int frame = 0; frame < SecondsToFindBricks * Clock.FramesPerSecond && !Bricks(wall).Any(IsInPicture); frame++)
            {
                child.Act();
                rehearsal.Step();
            }
        }

        if (!wall.buildYourOwnIsOnScreen)
        {
            LookAt(wall.peggedParent.Position.X);
        }
    }

    private void LookAt(float x)
    {
        if (Stage.Scenes.Active.TryLookAt(x))
        {
            rehearsal.Step(0.2f);
        }
    }

    private void Try(BuildYourOwnController wall, int number, int drop, DropTally tally)
    {
        BuildYourOwnBrick[] tops = [.. Bricks(wall).Concat(wall.basePlates).Where(brick => IsTop(brick) && IsInPicture(brick))
            .OrderBy(static brick => brick.Transform.Position.X).ThenBy(static brick => brick.Transform.Position.Y)];
        if (tops.Length == 0)
        {
            rehearsal.Step(SecondsForNewBricks);
            return;
        }

        BuildYourOwnBrick target = tops[number * tops.Length / MostTargets];
        if (Bricks(wall).Where(brick => brick != target && !wall.basePlates.Contains(brick) && brick.ChildrenBricks.Count == 0 && TryFind(brick, out _))
            .OrderBy(static brick => brick.IsPeggedAndNotDragging.Value ? 1 : 0).FirstOrDefault() is not { } mover || !TryFind(mover, out Vector2 from))
        {
            rehearsal.Step(SecondsForNewBricks);
            return;
        }

        // Over it, as far as the brick covers it or stands on it in the picture.
        Rect seen = Seen(target);
        float height = Seen(mover).Height;
        Vector2 point = new Vector2(seen.X, seen.Center.Y) + DropTally.ShareOf(drop) * new Vector2(seen.Width, seen.Height / 2 + height);
        var hand = new CarryingHand(rehearsal);
        hand.Carry(mover.SceneObject, from, () => point);
        hand.LetGo();

        // What the wall shakes off again has been on it.
        bool isTaken = false;
        for (int frame = 0; frame < SecondsToClick * Clock.FramesPerSecond; frame++)
        {
            isTaken |= mover.IsDestroyed || mover.IsPeggedAndNotDragging.Value;
            rehearsal.Step();
        }

        tally.Count(isTaken, hand);
        rehearsal.Step(SecondsToSettle);
    }

    private static IEnumerable<BuildYourOwnBrick> Bricks(BuildYourOwnController wall) =>
        wall.spawnedBricks.Where(static brick => !brick.IsDestroyed && !brick.IsLeaving && !brick.CurrentlyHeld && brick.SceneObject.ActiveInHierarchy);

    private static bool IsTop(BuildYourOwnBrick brick) => brick.ChildrenBricks.Count == 0 && brick.PegCells.Count > 0 && brick.IsPeggedAndNotDragging.Value;

    private bool IsInPicture(BuildYourOwnBrick brick)
    {
        Rect seen = Seen(brick);
        Vector2 size = Stage.Get<Screen>().Size;
        return seen.Center.X > 0.1f * size.X && seen.Center.X < 0.9f * size.X && seen.Center.Y > 0 && seen.Max.Y + seen.Height < size.Y;
    }

    private Rect Seen(BuildYourOwnBrick brick) => ScreenPlaces.Of((brick.PrimaryRenderers.FirstOrDefault() ?? brick.shellRenderer!).Bounds, Eye);

    private bool TryFind(BuildYourOwnBrick brick, out Vector2 place)
    {
        place = Seen(brick).Center;
        return Stage.Get<Pointers>().Pick(place).Object?.GetInParents<ByoParent>()?.ParentBrick == brick;
    }
}
