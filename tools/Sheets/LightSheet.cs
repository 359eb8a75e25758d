/*
 * Photographs one fixed group under eight different lights and pastes the shots into a single
 * picture. Draw goes through Places and calls Photograph for each, which opens a fresh stage, lets
 * the place's delegate build ground, light, bus and tree, and then adds the camera's subjects from
 * Friends and a cat. Each builder ends in AddBusAndTree, because half of the friends sit at places
 * reckoned from the bus. Level sets the rendering quality, so two sheets can compare the same
 * scenes.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Content.Sets;
using Engine.Desktop;

namespace Sheets;

/// <summary>The same six friends, a cat, a bus and a tree in all eight lights.</summary>
internal sealed record LightSheet(string Name, int Level) : ISheet
{
    private const int Width = 960;
    private const int Height = 540;
    private const int Columns = 2;
    private const float BusTurn = 255;
    private const float DriversTurn = 30;

    /// <summary>
    /// Must stay above Friends: static fields are filled in the order of the text, and the OnBus
    /// calls in Friends read this one. Further down it would still be zero there, and the riders
    /// would sit around the origin.
    /// </summary>
    private static readonly Vector3 BusPlace = new(2.3f, 0, 1.6f);

    /// <summary>
    /// The first entry is the one that Draw prints large.
    /// </summary>
    private static readonly (string Name, Action<Scene> Build)[] Places =
    [
        ("Day", scene => Stand(scene, Landscape.Meadow)),
        ("Evening", scene => Stand(scene, Landscape.Evening)),
        ("Blue hour", scene => BuildStreet(scene, Lights.BlueHour)),
        ("Night", scene => BuildStreet(scene, Lights.Night)),
        ("Stage", BuildStage),
        ("Space", scene =>
        {
            Stand(scene, Landscape.Moon);
            Skies.Planet.AddTo(scene, new Vector3(7.5f, 12.4f, 57), 0, 2);
        }),
        ("Underwater", scene => Stand(scene, Landscape.Sea)),
        ("Snow", scene => Stand(scene, Landscape.Winter)),
    ];

    /// <summary>
    /// The riders' places come from OnBus and follow the bus when BusPlace or BusTurn changes.
    /// Their turns are plain angles and do not, so they need changing by hand.
    /// </summary>
    private static readonly (Figure Who, Vector3 Place, float Turn, Pose Pose, FacialExpressionPresetSo Face)[] Friends =
    [
        (People.Gardener, new(-3.15f, 0, 0.8f), -16,
            Standing.RightArm(outward: 140, bend: 24).LeftArm(outward: 18, bend: 20).Chest(tilt: -5).Head(tilt: 9), Expressions.Happy),
        (Heroes.Kippo, new(-1.75f, 0, -0.7f), -6, Standing.Arms(outward: 138, bend: 14).Chest(bow: -7).Head(nod: -8, tilt: -5), Expressions.Laughing),
        (Heroes.Twirlo, new(-0.45f, 0, 0.7f), 12,
            Standing.RightArm(outward: 150, bend: 30).LeftArm(outward: 46, bend: 88, fold: 30).Chest(tilt: 9)
                .Head(tilt: 10), Expressions.Winking),
        (People.Pip, OnBus(1.25f, 0.9f), DriversTurn,
            Sitting.RightHand(0.17f, 0.2f, 0.36f).LeftHand(-0.17f, 0.2f, 0.36f).Head(tilt: -5), Expressions.Amazed),
        (Heroes.Driftwing, OnBus(0.23f, 0.9f), 14,
            Sitting.RightArm(forward: 20, outward: 20, bend: 30).LeftArm(outward: 136, bend: 20).Head(tilt: 7), Expressions.Happy),
        (Villains.Cacklor, OnBus(-0.95f, 2.98f), 22,
            Sitting.RightHand(0.07f, 0.32f, 0.34f).LeftHand(-0.05f, 0.27f, 0.34f).Chest(bow: 10)
                .Head(nod: 5, tilt: 8), Expressions.Scheming),
    ];

    private static Pose Standing => Postures.Relaxed;

    /// <summary>
    /// The hips are shifted by 0.1 less their standing height, which leaves them just above the
    /// place given. The heights passed to OnBus are therefore those of the seats.
    /// </summary>
    private static Pose Sitting => Pose.Rest.Upright().Move(Skeleton.Hips, y: 0.1f - Skeleton.HipHeight).Legs(forward: 84, knee: 20, outward: 10);

    /// <summary>The day large, as one would print it, and the others below.</summary>
    public Picture Draw()
    {
        // The large picture is two cells wide and two high, hence Columns rows for it. The seven
        // others need four rows, which is 8 / 2, so there are six in all and the sheet is 3240
        // pixels high.
        int rows = Columns + Places.Length / Columns;
        var sheet = new Picture(Width * Columns, Height * rows, new byte[Width * Columns * Height * rows * 4]);
        sheet.Paste(Photograph(Places[0].Name, Places[0].Build, Columns), 0, 0);
        for (int i = 1; i < Places.Length; i++)
        {
            // Counts from i - 1, since the large picture is no part of the grid: i = 1 lands at
            // (0, 1080), i = 4 at (960, 1620).
            sheet.Paste(Photograph(Places[i].Name, Places[i].Build), (i - 1) % Columns * Width, (Columns + (i - 1) / Columns) * Height);
        }

        return sheet;
    }

    private Picture Photograph(string name, Action<Scene> build, int scale = 1)
    {
        using var stage = new Stage();
        // Set before the scene opens, so that everything in it is built at this quality.
        stage.Get<Quality>().Level = Level;
        stage.Scenes.Open(new SceneDefinition(name, 0, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 2.4f, -10.7f));
            eye.Transform.LocalEulerAngles = new Vector3(4.6f, 0, 0);
            eye.Add<Camera>().fieldOfView = 32;
            build(scene);
            var shoot = new CoverShoot(scene);
            foreach ((Figure who, Vector3 place, float turn, Pose pose, FacialExpressionPresetSo face) in Friends)
            {
                shoot.Put(who, place, turn, pose, face);
            }

            SceneObject cat = Doll.Make(Animals.Cat);
            cat.Transform.Position = new Vector3(-0.62f, 0, -2);
            scene.Add(cat);
            cat.Find("Head")!.Get<MeshRenderer>()!.Overrides.SetVector("_Offset", new Vector4(Expressions.Curious.OffsetLocation, 0, 0));
        }));
        // The scene runs for a moment before the picture is taken, rather than being shot in its
        // very first state.
        stage.Run(0.6f);
        return OffscreenPictures.Take(stage, Width * scale, Height * scale);
    }

    private static void Stand(Scene scene, Landscape landscape)
    {
        landscape.AddTo(scene, 20, seed: 7);
        // The condition holds more than 5.2 to either side or beyond 8 in depth. The friends, the
        // bus and the tree all stand where it is false: (6, 0) passes, (0, 5) does not.
        landscape.Plant(scene, 20, seed: 7, place => MathF.Abs(place.X) > 5.2f || place.Y > 8);
        AddBusAndTree(scene);
    }

    private static void BuildStreet(Scene scene, SetLight light)
    {
        // The with expression makes a changed copy, so the shared Town landscape keeps its own
        // light for other sheets.
        Stand(scene, Landscape.Town with { Light = light });
        foreach (float x in (ReadOnlySpan<float>)[-6.2f, 0.4f, 6.6f])
        {
            StreetThings.Lamp.AddTo(scene, new Vector3(x, 0, 2.6f)).Shine(new Vector3(0, 3.2f, 0));
        }
    }

    private static void BuildStage(Scene scene)
    {
        Rooms.Walls(18, 9, 6.5f, Color.FromHex("9A78D6"), Color.FromHex("6E62C4"), Calm.LightPlank).AddTo(scene, default);
        // There is no landscape here to bring a light along, so the stage light is added by hand.
        Lights.Stage.AddTo(scene, 18);
        Rooms.Drapes(12, 6.5f, Bright.Cherry).AddTo(scene, new Vector3(0, 0.2f, 6));
        Color[] colors = [Bright.Pink, Bright.Sun, Bright.Sky];
        for (int i = 0; i < colors.Length; i++)
        {
            // The lamps hang at x = -5, 0 and 5 but aim at -2.6, 0 and 2.6, so the three beams
            // lean inwards.
            scene.AddSpotlight(new Vector3((i - 1) * 5, 7, 3), new Vector3((i - 1) * 2.6f, 0, 0.3f), colors[i]);
        }

        AddBusAndTree(scene);
    }

    /// <param name="along">Towards its front.</param>
    private static Vector3 OnBus(float along, float height) =>
        BusPlace + Vector3.Transform(new Vector3(0, height, along), Rotations.FromEuler(0, BusTurn, 0));

    private static void AddBusAndTree(Scene scene)
    {
        // At 180 + 30 = 210 degrees the wheel is turned half round from the driver, so the two
        // face each other.
        Vehicles.Bus.AddTo(scene, BusPlace, BusTurn).Find("Steering")!.Transform.EulerAngles = new Vector3(0, 180 + DriversTurn, 0);
        Trees.Leafy[0].AddTo(scene, new Vector3(-4, 0, 3.8f));
    }
}
