using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Content.Sets;
using Engine.Desktop;

namespace Sheets;

/// <summary>The same six friends, a cat, a bus and a tree in all seven lights.</summary>
internal sealed record LightSheet(string Name, int Level) : ISheet
{
    private const int Width = 960;
    private const int Height = 540;
    private const int Columns = 2;

    private static readonly (string Name, Action<Scene> Build)[] Places =
    [
        ("Day", scene => Stand(scene, Landscape.Meadow)),
        ("Evening", scene => Stand(scene, Landscape.Evening)),
        ("Night", BuildNight),
        ("Stage", BuildStage),
        ("Space", scene =>
        {
            Stand(scene, Landscape.Moon);
            Skies.Planet.AddTo(scene, new Vector3(7.5f, 12.4f, 57), 0, 2);
        }),
        ("Underwater", scene => Stand(scene, Landscape.Sea)),
        ("Snow", scene => Stand(scene, Landscape.Winter)),
    ];

    private static readonly (Figure Who, float X, float Z, string Move, FacialExpressionPresetSo Face)[] Friends =
    [
        (People.Gardener, -3.3f, 0.9f, "wave", Expressions.Happy),
        (Heroes.Kippo, -1.9f, -0.7f, "cheer", Expressions.Laughing),
        (Heroes.Twirlo, -0.55f, 0.2f, "dance", Expressions.Winking),
        (People.Pip, 0.6f, -0.9f, "wave", Expressions.Amazed),
        (Heroes.Driftwing, 1.75f, 0.3f, "cheer", Expressions.Happy),
        (Villains.Cacklor, 3.3f, 0.8f, "laugh", Expressions.Scheming),
    ];

    public Picture Draw()
    {
        int rows = (Places.Length + Columns - 1) / Columns;
        var sheet = new Picture(Width * Columns, Height * rows, new byte[Width * Columns * Height * rows * 4]);
        for (int i = 0; i < Places.Length; i++)
        {
            sheet.Paste(Photograph(Places[i].Name, Places[i].Build), i % Columns * Width, i / Columns * Height);
        }

        return sheet;
    }

    private Picture Photograph(string name, Action<Scene> build)
    {
        using var stage = new Stage();
        stage.Get<Quality>().Level = Level;
        stage.Scenes.Open(new SceneDefinition(name, 0, scene =>
        {
            SceneObject eye = scene.Create("Camera");
            eye.Transform.Position = new Vector3(0, 2.5f, -11);
            eye.Transform.LocalEulerAngles = new Vector3(4, 0, 0);
            eye.Add<Camera>().fieldOfView = 32;
            build(scene);
            foreach ((Figure who, float x, float z, _, FacialExpressionPresetSo face) in Friends)
            {
                Add(scene, who, x, z, face);
            }

            Add(scene, Animals.Cat, -0.7f, -2, Expressions.Curious);
        }));
        stage.Run(0.6f);
        return OffscreenPictures.Take(stage, Width, Height);
    }

    private static void Stand(Scene scene, Landscape landscape)
    {
        landscape.AddTo(scene, 20, seed: 7);
        landscape.Plant(scene, 20, seed: 7, place => MathF.Abs(place.X) > 5.2f || place.Y > 8);
        AddBusAndTree(scene);
    }

    private static void BuildNight(Scene scene)
    {
        Stand(scene, Landscape.Town with { Light = Lights.Night });
        foreach (float x in (ReadOnlySpan<float>)[-6.2f, 0.4f, 6.6f])
        {
            StreetThings.Lamp.AddTo(scene, new Vector3(x, 0, 2.6f)).Shine(new Vector3(0, 3.2f, 0));
        }
    }

    private static void BuildStage(Scene scene)
    {
        Rooms.Walls(18, 9, 6.5f, Color.FromHex("D7B08B"), Color.FromHex("B098D2"), Calm.LightPlank).AddTo(scene, default);
        Lights.Stage.AddTo(scene, 18);
        Rooms.Drapes(12, 6.5f, Bright.Cherry).AddTo(scene, new Vector3(0, 0.2f, 6));
        Color[] colors = [Bright.Pink, Bright.Sun, Bright.Sky];
        for (int i = 0; i < colors.Length; i++)
        {
            scene.AddSpotlight(new Vector3((i - 1) * 5, 7, 3), new Vector3((i - 1) * 2.6f, 0, 0.3f), colors[i]);
        }

        AddBusAndTree(scene);
    }

    private static void AddBusAndTree(Scene scene)
    {
        Bus.AddTo(scene, new Vector3(2.9f, 0, 3.4f), 12);
        Trees.Leafy[0].AddTo(scene, new Vector3(-4, 0, 3.8f));
    }

    private static readonly Model Bus = new("Bus", make =>
    {
        make.Block(new Vector3(4, 1.5f, 1.7f), new Vector3(0, 0.4f, 0), Bright.Cherry, round: 0.25f);
        make.Block(new Vector3(3.9f, 0.25f, 1.74f), new Vector3(0, 0.75f, 0), Bright.Cream, round: 0.06f);
        make.Pegs(8, 3, new Vector3(0, 1.9f, 0), Bright.Cherry);
        foreach (float x in (ReadOnlySpan<float>)[-1.2f, 1.2f])
        {
            make.Can(0.42f, 0.3f, new Vector3(x, 0.42f, -0.95f), Bright.Ink, new Vector3(90, 0, 0));
            make.Can(0.2f, 0.34f, new Vector3(x, 0.42f, -0.98f), Bright.Silver, new Vector3(90, 0, 0));
        }

        make.Finish = Finish.Glowing;
        for (int i = 0; i < 4; i++)
        {
            make.Block(new Vector3(0.75f, 0.55f, 0.08f), new Vector3((i - 1.5f) * 0.92f, 1.15f, -0.86f), Calm.LampLight, round: 0.04f);
        }
    });

    private static void Add(Scene scene, Figure who, float x, float z, FacialExpressionPresetSo face)
    {
        SceneObject figure = Doll.Make(who);
        figure.Transform.Position = new Vector3(x, 0, z);
        scene.Add(figure);
        figure.Find("Head")!.Get<MeshRenderer>()!.Overrides.SetVector("_Offset", new Vector4(face.OffsetLocation, 0, 0));
    }
}
