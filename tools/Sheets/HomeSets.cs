/*
 * Furnishes two places with figures and things, to be seen as sets. Each sheet is given a building
 * method, which first adds the set itself and then uses the parts that it hands back, such as the
 * table, the gateway or the dance floor, to place the rest.
 */
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Places.AtHome;

namespace Sheets;

/// <summary>The friends' garden and band room, with a few things to play with.</summary>
internal static class HomeSets
{
    public static readonly SetSheet Garden =
        new("Garden set", BuildGarden, new Vector3(-10.5f, 3, -12), new Vector3(0, 3, -12), new Vector3(10.5f, 3, -12));

    public static readonly SetSheet BandRoom = new("Band room set", BuildBandRoom, new Vector3(0, 3.6f, -14)) { Tilt = 2 };

    private static void BuildGarden(Scene scene)
    {
        GardenSet garden = GardenSet.AddTo(scene);
        Model[] meal = [Food.Sandwich, Food.Cake, Food.Juice];
        for (int i = 0; i < meal.Length; i++)
        {
            // Places on the table are counted from 1, so the sandwich lies at Place 1 and the
            // juice at Place 3; a longer meal needs a table with more places.
            meal[i].Make(garden.PicnicTable.Find($"Place {i + 1}")!.Transform, turn: 15);
        }

        Instruments.BoomBox.AddTo(scene, new Vector3(-9.3f, 0, 1.6f), 10);
        Toys.BeachBall.AddTo(scene, new Vector3(1.6f, 0.42f, 0.8f));
        Toys.StarBall.AddTo(scene, new Vector3(10.6f, 0.34f, 0.6f));
        Food.Melon.AddTo(scene, new Vector3(-3, 0, 0.4f), 15);
        Add(scene, Heroes.Kippo, new Vector3(-1.4f, 0, 0.6f));
        Add(scene, Heroes.Twirlo, new Vector3(3, 0, 1.4f));
        Add(scene, Heroes.Driftwing, new Vector3(7, 0, 0.2f));
        // Reads the perch from the gateway, so that he still sits on it if the gateway is moved.
        Add(scene, Villains.Cacklor, garden.Gateway.Find("Perch")!.Transform.Position);
        Add(scene, Animals.Cat, new Vector3(-11, 0, 1));
    }

    private static void BuildBandRoom(Scene scene)
    {
        BandRoomSet room = BandRoomSet.AddTo(scene);
        room.DiscoBall.Transform.Position = new Vector3(-2, 6.5f, 3.6f);
        // Stands on a tile by its index; together with the 6 below, the floor needs at least seven
        // tiles.
        Add(scene, Heroes.Kippo, room.DanceFloor[1].Transform.Position);
        Add(scene, Heroes.Driftwing, room.DanceFloor[6].Transform.Position);
        Add(scene, Heroes.Twirlo, new Vector3(2.5f, 0, 0.5f));
    }

    /// <summary>
    /// Sets the place before the figure joins the scene, so that it is never there at the spot
    /// where it was made.
    /// </summary>
    private static void Add(Scene scene, Figure who, Vector3 at)
    {
        SceneObject figure = Doll.Make(who);
        figure.Transform.Position = at;
        scene.Add(figure);
    }
}
