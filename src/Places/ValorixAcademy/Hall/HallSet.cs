/*
 * Stands the fixed furniture of the hall in the scene and keeps hold of each piece. AddTo is the
 * way in, as the constructor is private; it places everything at once, and the properties then let
 * HallScene and HallIntro add touch, doors and light to the pieces. The looks of television and
 * lamp are static models, which the lamps share.
 */
namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The hall, from left to right: treadmill and skipping rope, television over three doors, organ full of sandwiches.</summary>
internal sealed class HallSet
{
    /// <summary>
    /// A quarter unit short of the room's depth. Doors, television and posters are all placed from
    /// it, so they move together if the depth changes.
    /// </summary>
    private const float Back = AcademyRooms.Depth - 0.25f;

    private static readonly Model TelevisionLook = new("Television", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Cutout(Outlines.Rectangle(2.5f, 1.7f), 0.7f, default, AcademyRooms.Cream, round: 0.2f);
        // The side counts twice: left and right for the aerials, down and up for the two knobs, of
        // which the lower is tangerine and the upper lime.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.12f, 0.8f, 0), new Vector3(side * 0.62f, 1.5f, 0), 0.035f, Bright.Ink);
            make.Ball(0.09f, new Vector3(side * 0.62f, 1.5f, 0), Bright.Tangerine);
            make.Can(0.13f, 0.1f, new Vector3(0.98f, side * 0.26f, -0.34f), side < 0 ? Bright.Tangerine : Bright.Lime, new Vector3(-90, 0, 0));
        }

        // Comes after the casing and before the screen, so the order of these calls matters.
        make.Finish = Finish.Glowing;
        make.Cutout(Outlines.Rectangle(1.8f, 1.3f), 0.1f, new Vector3(-0.2f, 0, -0.34f), Color.FromHex("7FD44A"), round: 0.05f);

        // It is asleep.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each closed eye is a curve that sags in the middle. The eyes sit 0.36 to either side
            // of x = -0.2, the middle of the screen, and a little in front of it.
            make.Tube([new(side * 0.36f - 0.34f, 0.16f, -0.41f), new(side * 0.36f - 0.2f, 0.07f, -0.41f),
                new(side * 0.36f - 0.06f, 0.16f, -0.41f)], 0.04f, Bright.Ink);
        }

        make.Tube([new(-0.36f, -0.2f, -0.41f), new(-0.2f, -0.3f, -0.41f), new(-0.04f, -0.2f, -0.41f)], 0.04f, Bright.Ink);
    });

    private static readonly Model LampLook = new("Gym lamp", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Rod(new Vector3(0, 0.4f, 0), new Vector3(0, 3, 0), 0.04f, Bright.Ink);
        // Pairs of radius and height, turned into a shade: 0.5 wide at the open bottom, 0.12 near
        // the top.
        make.Turned([new(0, -0.02f), new(0.5f, -0.02f), new(0.42f, 0.24f), new(0.12f, 0.44f), new(0, 0.44f)], default, Bright.Lime, sides: 20);
    });

    private HallSet(Scene scene)
    {
        Floor = AcademyRooms.AddTo(scene, AcademyRooms.Mulberry);
        BalanceDoor = AcademyDoors.ToBalance.AddTo(scene, new Vector3(-2.7f, 0, Back));
        PoseDoor = AcademyDoors.ToPoses.AddTo(scene, new Vector3(0, 0, Back));
        YarnDoor = AcademyDoors.ToYarn.AddTo(scene, new Vector3(2.7f, 0, Back));
        Television = TelevisionLook.AddTo(scene, new Vector3(0, 4.55f, Back - 0.2f));
        Organ = SandwichOrgan.Look.AddTo(scene, new Vector3(6, 0, 4.3f), -10);
        Posters = [Rooms.Posters[0].AddTo(scene, new Vector3(-5.3f, 4.2f, Back + 0.17f), 0, 1.2f),
            Rooms.Posters[2].AddTo(scene, new Vector3(-7, 4.5f, Back + 0.17f), 0, 1.2f)];
        // Centred on the room, from x = -6.5 to 6.5 in steps of 2.6. They run from left to right,
        // and HallIntro pairs them in this order, so lamps that flicker together hang side by
        // side.
        Lamps = [.. Enumerable.Range(0, 6).Select(i => LampLook.AddTo(scene, new Vector3((i - 2.5f) * 2.6f, 6.5f, 4.6f)))];
    }

    /// <summary>With the walls.</summary>
    public SceneObject Floor { get; }

    public SceneObject BalanceDoor { get; }

    public SceneObject PoseDoor { get; }

    public SceneObject YarnDoor { get; }

    public SceneObject Television { get; }

    public SceneObject Organ { get; }

    public IReadOnlyList<SceneObject> Posters { get; }

    public IReadOnlyList<SceneObject> Lamps { get; }

    public static HallSet AddTo(Scene scene) => new(scene);
}
