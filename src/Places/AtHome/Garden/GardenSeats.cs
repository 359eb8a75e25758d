/*
 * Adds seats and touch boxes to objects that GardenSet has already placed, so the garden must
 * exist before AddTo runs. Chairs, bench, picnic table and tree house take sitters and the hammock
 * takes sleepers, while the swing and the toy box have a set-up of their own.
 */
namespace Bravonauts.Places.AtHome;

/// <summary>Everything in the garden on which somebody can sit or lie. A tap sends somebody there.</summary>
internal static class GardenSeats
{
    public static void AddTo(Home home)
    {
        foreach (SceneObject seat in (SceneObject[])[home.Garden.PicnicTable, home.Garden.Bench, .. home.Garden.Chairs])
        {
            seat.AddSeat(Traits.Sitting);
        }

        Swing.Hang(home.Garden.Swing);

        home.Garden.TreeHouse.AddTouchBox(new Vector3(0.4f, 3.1f, -0.6f), new Vector3(2.4f, 1.8f, 1.6f));
        home.Garden.TreeHouse.AddTouchBox(new Vector3(-0.1f, 5.4f, 0.4f), new Vector3(5.2f, 2.3f, 0.4f));
        home.Garden.TreeHouse.AddSeat(Traits.Sitting, "Deck seat", "sfx_creak");
        home.Garden.Hammock.AddSeat(Traits.Sleeping, "Bed");
        AddToyBox(home.Garden.ToyBox);
    }

    private static void AddToyBox(SceneObject box)
    {
        box.Add<TouchInputComponent>();
        // The box must have a part named "Lid", which becomes the lid to move. The puppet is made
        // on the box's own transform, half a unit up.
        box.Add<ToyBox>(it =>
        {
            (it.lid, it.inside) = (box.Find("Lid")!.Transform, PlaySetHandling.AddSeats(box, spots: "Inside"));
            it.puppet = Toys.Puppet.Make(box.Transform, new Vector3(0, 0.5f, 0)).Transform;
        });
    }
}
