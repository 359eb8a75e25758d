/*
 * Builds the room of the foyer and the portraits whose pupils follow the pointer. AddTo runs the
 * private constructor, which adds everything to the scene in one go and keeps only the objects
 * that FoyerScene needs later, as read-only properties. Doors and portraits both get their x from
 * DoorPlace, so a picture hangs above each door. Portrait.Make gives the pupils a name, and
 * Portrait.OnStart finds them by it and moves them every frame.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Inside the greedy house: a carpet like a tongue, a chandelier like the drop in a throat, and portraits that look after one.</summary>
internal sealed class FoyerSet
{
    private const float Width = 20;
    private const float Depth = 6.5f;
    /// <summary>
    /// A quarter of a unit in front of the room's depth, at 6.25; doors, mouth and gums stand here,
    /// and lights and portraits slightly nearer.
    /// </summary>
    private const float Back = Depth - 0.25f;

    /// <summary>As large as the wall allows: what is on a door tells what is behind it.</summary>
    private const float DoorScale = 1.35f;
    /// <summary>
    /// A door frame is 2.2 * 1.35 = 2.97 wide, so a step of 4.3 leaves about 1.33 between
    /// neighbours, where the heroes stand.
    /// </summary>
    private const float DoorStep = 4.3f;
    private const float GumHeight = 9.2f;

    private static readonly Color Wall = Color.FromHex("4F9A94");

    /// <summary>
    /// One closed outline, run through point by point: wide at both wrapper ends, narrow at x = 0.1
    /// and -0.1, and wider again in the middle.
    /// </summary>
    private static readonly Vector2[] Bonbon =
    [
        new(-0.24f, -0.12f), new(-0.1f, -0.05f), new(-0.05f, -0.11f), new(0.05f, -0.11f), new(0.1f, -0.05f), new(0.24f, -0.12f),
        new(0.24f, 0.12f), new(0.1f, 0.05f), new(0.05f, 0.11f), new(-0.05f, 0.11f), new(-0.1f, 0.05f), new(-0.24f, 0.12f),
    ];

    private static readonly Model Drop = new("Chandelier", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube([new(0, 12, 0), new(0, 0.9f, 0)], 0.26f, Color.FromHex("E0637E"), endRadius: 0.2f);
        make.Belly([new(0, -0.66f), new(0.42f, -0.48f), new(0.6f, -0.05f), new(0.42f, 0.48f), new(0.22f, 1)], default, Color.FromHex("F08CA0"));
        make.Tube(Rings.Level(0.85f, 0.12f, 32), 0.05f, Bright.Sun, steps: 1);
        // The added half turns the ring by half a step, so the candles stand at 30, 90, 150
        // degrees and so on.
        for (int i = 0; i < 6; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 6);
            // The finish stays set until it is changed, so it has to go back to shiny here after
            // the glowing flame of the round before.
            make.Finish = Finish.Shiny;
            make.Can(0.08f, 0.26f, new Vector3(cosine * 0.85f, 0.15f, sine * 0.85f), Bright.White);
            make.Finish = Finish.Glowing;
            make.Ball(new Vector3(0.07f, 0.13f, 0.07f), new Vector3(cosine * 0.85f, 0.52f, sine * 0.85f), TreatLook.Candlelight);
        }
    });

    /// <summary>Upper teeth all along the wall. Only tall windows show so much of it.</summary>
    private static readonly Model Gums = new("Gums", make =>
    {
        const int teeth = 14;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        make.Block(new Vector3(Width, 1.1f, 0.5f), new Vector3(0, 0, 0), Color.FromHex("D9708C"), round: 0.2f, low: Color.FromHex("F08CA0"));
        for (int i = 0; i < teeth; i++)
        {
            // Centres the row: x runs from -6.5 to 6.5 steps of 20 / 14, which is about -9.29 to
            // 9.29.
            float x = (i - (teeth - 1) / 2f) * Width / teeth;
            // Teeth 1, 4, 7, 10 and 13 are the long ones.
            float height = i % 3 == 1 ? 0.95f : 0.75f;
            // Taking the height off the position makes long teeth hang lower: -0.8 for 0.95
            // against -0.6 for 0.75. The 0.14 off the width is the gap between two teeth.
            make.Block(new Vector3(Width / teeth - 0.14f, height, 0.34f), new Vector3(x, 0.15f - height, -0.06f), Bright.White, round: 0.16f,
                low: Bright.Cream);
        }
    });

    private FoyerSet(Scene scene)
    {
        Floor = TreatLook.AddRoom(scene, Wall, TreatLook.Bottle, Width, height: 17, depth: Depth);
        TreatLook.AddWallpaper(scene, Wall, Depth, Bonbon, Outlines.Circle(0.08f, 12));
        TongueCarpet.Look.AddTo(scene, default);
        // The order is a rule for callers: FoyerScene indexes this list by WonTreats and by hero.
        Doors = [FoyerDoors.ToCups.AddTo(scene, DoorPlace(0), 0, DoorScale), FoyerDoors.ToLaser.AddTo(scene, DoorPlace(1), 0, DoorScale),
            FoyerDoors.ToMaze.AddTo(scene, DoorPlace(2), 0, DoorScale)];
        // Stands where the carpet begins, near x = 6.6. At scale 1.2 its left edge is about 4.98,
        // clear of the last door's right edge at about 3.69.
        WayOut = FoyerDoors.Mouth.AddTo(scene, new Vector3(6.9f, 0, Back), 0, 1.2f);
        Sweets.Drop(scene, [new(-8.3f, 0, 4.6f), new(-7.5f, 0, 3.8f), new(-8.4f, 0, 3), new(9.2f, 0, 4.4f), new(8.6f, 0, 3), new(7.8f, 0, 2.1f)]);
        Gums.AddTo(scene, new Vector3(0, GumHeight, Back));
        // This string and the next share the point at x = 0, so they look like one that is highest
        // in the middle.
        Rooms.StringLights(new Vector3(-9.6f, 7.1f, Back - 0.2f), new Vector3(0, 7.4f, Back - 0.2f), 0.6f, 12).AddTo(scene, default);
        Rooms.StringLights(new Vector3(0, 7.4f, Back - 0.2f), new Vector3(9.6f, 7.1f, Back - 0.2f), 0.6f, 12).AddTo(scene, default);
        Chandelier = Drop.AddTo(scene, new Vector3(0, 4.9f, 1.4f));
        Chandelier.Shine(new Vector3(0, 0.3f, -0.4f), reach: 7, halo: 3);
        // Uses only the x of the door's place. The frames end at 3.1 * 1.35, about 4.19, so
        // pictures at 5.35 hang above them.
        Portraits = [.. Portrait.Looks.Select((look, i) => look.AddTo(scene, new Vector3(DoorPlace(i).X, 5.35f, Back - 0.05f), 0, 1.15f))];
    }

    /// <summary>
    /// Numbers 0, 1 and 2 give x = -6.4, -2.1 and 2.2.
    /// </summary>
    private static Vector3 DoorPlace(int number) => new(-6.4f + number * DoorStep, 0, Back);

    public SceneObject Floor { get; }

    /// <summary>To the cups, to the mirrors, to the maze.</summary>
    public IReadOnlyList<SceneObject> Doors { get; }

    public SceneObject WayOut { get; }

    public SceneObject Chandelier { get; }

    public IReadOnlyList<SceneObject> Portraits { get; }

    public static FoyerSet AddTo(Scene scene) => new(scene);
}

/// <summary>A picture of somebody from the family, whose eyes follow the finger.</summary>
public sealed class Portrait : Component
{
    /// <summary>
    /// How far a pupil leaves its middle. With its own half-width of 0.055 it reaches 0.11, still
    /// within the white's 0.12.
    /// </summary>
    private const float Farthest = 0.055f;

    /// <summary>
    /// One look for each door, in the order of the doors. A fourth would land at x = 6.5, above the
    /// mouth.
    /// </summary>
    internal static readonly Model[] Looks =
        [Make("Aunt", Bright.Lime, Color.FromHex("6A3FA0")), Make("Uncle", TreatLook.Candy, Color.FromHex("2F6A66")),
            Make("Cousin", Bright.Sky, Color.FromHex("A8325F"))];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>
    /// Remembers each pupil's resting place once, before anything moves. Each frame then starts
    /// from that place, so shifts don't add up. The subscription is tied to this component.
    /// </summary>
    protected override void OnStart()
    {
        (Transform Eye, Vector3 Middle)[] pupils =
            [.. Transform.Children.Where(static part => part.SceneObject.Name == "Pupil")
                .Select(static pupil => (pupil, pupil.LocalPosition))];
        Every.Frame.Subscribe(_ =>
        {
            Vector3 finger = mainCamera.PointOnPlane(Stage.Get<Pointers>().Position, 0);
            foreach ((Transform eye, Vector3 middle) in pupils)
            {
                // Measured from the portrait and not from each eye, so both pupils shift alike and
                // never squint.
                Vector3 way = finger - Transform.Position;
                // Only the direction counts, not the distance: a way of (3, 4) gives a shift of
                // (0.033, 0.044). Dropping z keeps the pupils on the face.
                eye.LocalPosition = middle + new Vector3(way.X, way.Y, 0).Normalized() * Farthest;
            }
        }).AddTo(this);
    }

    private static Model Make(string who, Color skin, Color behind) => new($"Portrait of the {who.ToLowerInvariant()}", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Cutout(Outlines.Ellipse(0.72f, 0.9f), 0.16f, default, Bright.Sun, round: 0.06f);
        make.Cutout(Outlines.Ellipse(0.58f, 0.76f), 0.06f, new Vector3(0, 0, -0.08f), behind, round: 0.02f);
        make.Ball(new Vector3(0.36f, 0.42f, 0.1f), new Vector3(0, -0.1f, -0.12f), skin);
        make.Ball(new Vector3(0.4f, 0.14f, 0.1f), new Vector3(0, 0.26f, -0.14f), Color.Lerp(behind, Bright.Ink, 0.4f));
        make.Tube([new(-0.16f, -0.28f, -0.22f), new(0, -0.35f, -0.23f), new(0.16f, -0.28f, -0.22f)], 0.022f, Bright.Ink);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.12f, 0.14f, 0.05f), new Vector3(side * 0.15f, 0, -0.21f), Bright.White);
            // A part of its own, so that it can move apart from the face. OnStart looks for
            // exactly this name.
            make.Part("Pupil", new Vector3(side * 0.15f, 0, -0.255f), pupil => pupil.Ball(new Vector3(0.055f, 0.065f, 0.03f), default, Bright.Ink));
        }
    });
}
