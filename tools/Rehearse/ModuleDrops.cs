/*
 * Counts how often a storey or a roof, carried over a house and let go, is taken up. TryAll goes
 * through the houses and both kinds of piece, and opens the scene anew before each drop. No object
 * is kept from one drop to the next: a house is known only by its place in the row, and Try looks
 * it up again.
 */
using System.Numerics;
using Bravonauts.Places.BuildingSite;

namespace Rehearsals;

/// <summary>As <see cref="Drops"/>, for houses: lets a storey, and then a roof, go over each of them.</summary>
internal sealed class ModuleDrops(Rehearsal rehearsal, string only)
{
    private const float SecondsToArrive = 12;
    private const float SecondsToLand = 1.5f;

    /// <summary>Units from the house to where the piece waits.</summary>
    private const float Aside = 3.5f;

    private Stage Stage => rehearsal.Stage;

    public void TryAll()
    {
        string scene = Stage.Scenes.Active.Name;
        for (int house = 0; house < Houses().Length; house++)
        {
            // An empty word fits every name.
            if (!Houses()[house].SceneObject.Name.Contains(only, StringComparison.OrdinalIgnoreCase))
            {
                continue;
            }

            foreach (bool isRoof in (bool[])[false, true])
            {
                var tally = new DropTally();
                for (int drop = 0; drop < DropTally.Drops; drop++)
                {
                    // Each changes the house.
                    rehearsal.Reopen(scene);
                    // Gives the pieces time to arrive, or Try may find none that is loose.
                    rehearsal.Step(SecondsToArrive);
                    Try(house, isRoof, drop, tally);
                }

                rehearsal.Say($"{(isRoof ? "Roof" : "Storey")} onto house {house + 1}: {tally}");
            }
        }
    }

    /// <summary>
    /// The order from left to right gives a house the same number after each reopening, as long as
    /// the houses start in the same places.
    /// </summary>
    private BuildingModule[] Houses() => [.. All().Where(static module => module.IsFixed).OrderBy(static module => module.Transform.Position.X)];

    private IEnumerable<BuildingModule> All() => Stage.Scenes.Active.FindAll<BuildingModule>();

    private void Try(int number, bool isRoof, int drop, DropTally tally)
    {
        // Without such a house or a loose piece of this kind the drop isn't counted at all,
        // neither as a hit nor as a miss.
        if (Houses() is not { } houses || number >= houses.Length
            || All().FirstOrDefault(module => module.IsRoof == isRoof && module is { IsFixed: false, Merged: false, IsInHand: false, HasOthersOnTop: false }) is not { } piece)
        {
            return;
        }

        BuildingModule house = houses[number];
        Vector3 place = house.Transform.Position;
        Stage.Scenes.Active.TryLookAt(place.X);
        // For a house at x 10 the piece waits at 13.5, at the house's height but in its own depth.
        piece.Transform.Position = place with { X = place.X + Aside, Z = piece.Transform.Position.Z };
        rehearsal.Step(0.5f);
        if (!ScreenPlaces.TryFindTouchable(piece.SceneObject, out Vector2 from))
        {
            return;
        }

        // The piece waits close by and is left out, so that the hand aims at the house alone.
        Rect seen = DropTarget.PictureOf(house.SceneObject, except: piece.SceneObject);
        var hand = new CarryingHand(rehearsal);
        hand.Carry(piece.SceneObject, from, () => DropTally.PointIn(seen, drop));
        hand.LetGo();
        rehearsal.Step(SecondsToLand);
        // Whoever stands there takes it up.
        tally.Count(piece.IsDestroyed || piece.Merged || piece.IsInHand, hand);
    }
}
