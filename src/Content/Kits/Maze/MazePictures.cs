using System.Numerics;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using quillory.prototyping.mazes;
using quillory.prototyping.starbrave.maze;

namespace Bravonauts.Content.Kits;

/// <summary>Photographs of sweets from above, and of vehicles with somebody in them from the side.</summary>
internal static class MazePictures
{
    private static readonly Vector3 FromAbove = new(-62, 0, 0);
    private static readonly Vector3 FromTheSide = new(0, 78, 0);

    private const float HeightWithRider = 2.3f;
    private const float HeadOfRider = 1.9f;

    private static readonly (Model Vehicle, Figure Rider, Vector3 Seat)[] Riders =
    [
        (Vehicles.Motorbike, Heroes.Kippo, new(0, 0.72f, -0.2f)),
        (Vehicles.Car, Heroes.Twirlo, default),
        (Vehicles.Sleigh, Heroes.Driftwing, default),
        (Vehicles.Lorry, People.Pip, default),
    ];

    public static List<ActiveMazeOption> TakeVehicles(Scene scene) =>
        [.. PictureStudio.Take(scene, "Maze vehicles", [.. Riders.Select(static ride => Ride(ride.Vehicle, ride.Rider, ride.Seat))]).Select(static picture => new ActiveMazeOption(picture))];

    public static List<FilledPieceList> TakeThemes(Scene scene)
    {
        (string Name, Model[] Sweets)[] boxes = [("Chocolates", Sweets.Chocolates), ("Bonbons", Sweets.Bonbons), ("Jellies", Sweets.Jellies)];
        Sprite[] pictures = PictureStudio.Take(scene, "Sweets", [.. boxes.SelectMany(static box => box.Sweets).Select(static sweet => Lying(sweet.Make()))]);
        return [.. boxes.Select((box, i) => new FilledPieceList(box.Name, [.. box.Sweets.Select((_, sweet) => new WeightedObstacle(100 / box.Sweets.Length, pictures[i * box.Sweets.Length + sweet]))]))];
    }

    public static Sprite TakeStar(Scene scene) => PictureStudio.Take(scene, "Star", [DrawerPictures.Thing(Sweets.Star)])[0];

    private static PictureStudio.Shot Lying(SceneObject sweet)
    {
        SceneObject stand = new(sweet.Name);
        sweet.Transform.SetParent(stand.Transform, keepWorldPose: false);
        sweet.Transform.LocalEulerAngles = FromAbove;
        return new PictureStudio.Shot(stand, new Vector2(0, 0.12f), 1.02f);
    }

    private static PictureStudio.Shot Ride(Model vehicle, Figure rider, Vector3 seat)
    {
        SceneObject model = vehicle.Make();
        SceneObject place = model.Find("Seat") ?? new SceneObject("Seat", model.Transform, seat);
        Doll doll = Doll.Add(rider, place);
        doll.Animator.SetBool("isSitting", true);
        SceneObject stand = new(vehicle.Name);
        model.Transform.SetParent(stand.Transform, keepWorldPose: false);
        model.Transform.LocalEulerAngles = FromTheSide;
        Bounds seen = vehicle.Bounds.Transformed(Matrix4x4.CreateFromQuaternion(model.Transform.LocalRotation));
        float size = MathF.Max(seen.Size.X * 1.1f, HeightWithRider);
        return new PictureStudio.Shot(stand, new Vector2(seen.Center.X, MathF.Max(seen.Max.Y, HeadOfRider) / 2), size);
    }
}
