/*
 * Takes the maze's pictures by building models and photographing them with PictureStudio. Each
 * model is put under a plain stand and turned there, and a Shot says which part of the world
 * around the stand is shown. Sweets go through Lying, lid and tin through TakeFromAbove, and
 * vehicles through Ride, which seats a rider first.
 */
using System.Numerics;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using quillory.prototyping.mazes;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Content.Kits;

/// <summary>Photographs of sweets from above, and of vehicles with somebody in them from the side.</summary>
internal static class MazePictures
{

    /// <summary>One still sees a side of each sweet, and how high it is.</summary>
    private static readonly Vector3 FromAbove = new(-50, 0, 0);
    /// <summary>
    /// 24 more than a quarter turn, so a vehicle isn't seen in strict profile.
    /// </summary>
    private static readonly Vector3 FromTheSide = new(0, 114, 0);

    /// <summary>How much of the world each picture shows.</summary>
    private static readonly (Model Vehicle, Figure Rider, Vector3 Seat, float Size)[] Riders =
    [
        (Vehicles.Motorbike, Heroes.Kippo, new(0, 0.72f, -0.2f), 2.6f),
        (Vehicles.Car, Heroes.Twirlo, default, 3.2f),
        (Vehicles.Sleigh, Heroes.Driftwing, default, 3.4f),
        (Vehicles.Van, People.Pip, default, 3.5f),
    ];

    public static List<ActiveMazeOption> TakeVehicles(Scene scene) =>
        [.. PictureStudio.Take(scene, "Maze vehicles",
            [.. Riders.Select(static ride => Ride(ride.Vehicle, ride.Rider, ride.Seat, ride.Size))], dots: 400)
            .Select(static picture => new ActiveMazeOption(picture))];

    public static List<FilledPieceList> TakeThemes(Scene scene)
    {
        (string Name, Model[] Sweets)[] boxes = [("Chocolates", Sweets.Chocolates), ("Bonbons", Sweets.Bonbons), ("Jellies", Sweets.Jellies)];
        // All boxes are photographed in one go, which gives one flat row of pictures, box after
        // box.
        Sprite[] pictures = PictureStudio.Take(scene, "Sweets",
            [.. boxes.SelectMany(static box => box.Sweets).Select(static sweet => Lying(sweet.Make()))]);
        // Finds a picture by box and place, which holds only while all boxes have equally many
        // sweets: with 4 in each, sweet 2 of box 1 is picture 6. The weights are whole numbers, so
        // 3 sweets get 33 each.
        return [.. boxes.Select((box, i) =>
            new FilledPieceList(box.Name,
                [.. box.Sweets.Select((_, sweet) =>
                    new WeightedObstacle(100 / box.Sweets.Length, pictures[i * box.Sweets.Length + sweet]))]))];
    }

    /// <summary>In the order of <see cref="MazeDirection"/>. Each is a photograph of its own, as light comes from above for all of them.</summary>
    public static Sprite[] TakeArrows(Scene scene) =>
        PictureStudio.Take(scene, "Arrow sweets", [.. Sweets.Arrows.Select(static arrow => Lying(arrow.Make()))]);

    public static Sprite TakeLid(Scene scene) => TakeFromAbove(scene, Sweets.Lid, size: 3.65f);

    public static Sprite TakeTin(Scene scene) => TakeFromAbove(scene, Sweets.Tin, size: 2.1f);

    /// <summary>
    /// Turned by a full 90, unlike the sweets, so that no side shows and the picture lies flat. The
    /// size has to cover the whole model.
    /// </summary>
    private static Sprite TakeFromAbove(Scene scene, Model thing, float size)
    {
        SceneObject model = thing.Make();
        SceneObject stand = new(thing.Name);
        model.Transform.SetParent(stand.Transform, keepWorldPose: false);
        model.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        return PictureStudio.Take(scene, thing.Name, [new PictureStudio.Shot(stand, default, size)], dots: 512)[0];
    }

    /// <summary>
    /// One frame for all sweets, so they keep their sizes relative to each other. Its middle is
    /// 0.12 up, so it shows from -0.39 to 0.63.
    /// </summary>
    private static PictureStudio.Shot Lying(SceneObject sweet)
    {
        SceneObject stand = new(sweet.Name);
        sweet.Transform.SetParent(stand.Transform, keepWorldPose: false);
        sweet.Transform.LocalEulerAngles = FromAbove;
        return new PictureStudio.Shot(stand, new Vector2(0, 0.12f), 1.02f);
    }

    private static PictureStudio.Shot Ride(Model vehicle, Figure rider, Vector3 seat, float size)
    {
        SceneObject model = vehicle.Make();
        // The given seat counts only for a model without a part named Seat. Either way it hangs in
        // the model, so the rider turns with the vehicle.
        SceneObject place = model.Find("Seat") ?? new SceneObject("Seat", model.Transform, seat);
        Doll.Add(rider, place).Hold(Postures.Sitting, Expressions.Happy);
        SceneObject stand = new(vehicle.Name);
        model.Transform.SetParent(stand.Transform, keepWorldPose: false);
        model.Transform.LocalEulerAngles = FromTheSide;
        // Leaves 6% of the picture below the model's origin: at size 2.6 the middle is 1.144 up,
        // and the frame begins at -0.156.
        return new PictureStudio.Shot(stand, new Vector2(0, size * 0.44f), size);
    }
}
