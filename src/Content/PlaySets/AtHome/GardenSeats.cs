/*
 * Turns the garden's furniture into places to sit or lie, and lets a tap on a piece send somebody
 * to it. AddTo picks the posture and the name of the spots, and Add does the wiring.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Seats;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>Everything in the garden on which somebody can sit or lie. A tap sends somebody there.</summary>
internal static class GardenSeats
{
    public static void AddTo(Home home)
    {
        foreach (SceneObject seat in (SceneObject[])[home.Garden.PicnicTable, home.Garden.Bench, home.Garden.Swing, .. home.Garden.Chairs])
        {
            Add(seat, Traits.Sitting, "Seat");
        }

        Add(home.Garden.Hammock, Traits.Sleeping, "Bed");
    }

    private static void Add(SceneObject furniture, Trait posture, string spots)
    {
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(furniture, posture, spots);
        seats.goToOnTap = true;
        // The furniture itself is what is tapped, and it maps to its whole list of pegs, not to
        // one certain seat.
        seats.tappedObjectPegMappings.Add(new TappedObjectPegMapping { tappedObject = furniture.Add<TouchInputComponent>(), targetSnapPegs = seats.snapPegs });
        furniture.Add<AnswersTouch>();
    }
}
