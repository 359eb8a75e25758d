/*
 * Draws the icon by photographing a figure on a stage and cutting a circle out of the result. Draw
 * takes the picture four times too large in each direction; CutOut then averages blocks of dots
 * down to the final size and makes what lies outside the circle transparent.
 */
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Engine.Desktop;

namespace Sheets;

/// <summary>The game's icon: a laughing hero in a round window. What the program shows is kept in src/Bravonauts/icon.png.</summary>
internal sealed class GameIcon : ISheet
{
    private const int Size = 256;

    /// <summary>Drawn larger, so that its edges are smooth.</summary>
    private const int Finer = 4;

    public string Name => "Icon";

    public Picture Draw()
    {
        using var stage = new Stage();
        SceneObject hero = null!;
        Transform eye = null!;
        stage.Scenes.Open(new SceneDefinition(Name, 0, scene =>
        {
            eye = scene.Create("Camera").Transform;
            eye.SceneObject.Add<Camera>().fieldOfView = 20;
            eye.SceneObject.Add<SceneLook>(look => (look.skyTop, look.skyBottom) = (Color.FromHex("FFC21A"), Color.FromHex("FFE27A")));
            hero = Doll.Make(Heroes.Kippo);
            hero.Transform.LocalEulerAngles += new Vector3(0, -14, 0);
            scene.Add(hero);
        }));
        stage.Run(0.3f);
        // Looked up after the run, so that the camera aims at where the head is in its stance and
        // not at where it was made.
        SceneObject head = hero.Find("Head")!;
        head.Get<MeshRenderer>()!.Overrides.SetVector("_Offset", new Vector4(Expressions.Laughing.OffsetLocation, 0, 0));
        Vector3 middle = head.Transform.Position + new Vector3(0, 0.5f, 0);
        // At 20 degrees and a distance of 5.1 the camera sees a height of about 1.8, which sets
        // how much of the hero fits the window.
        eye.Position = middle + new Vector3(0, 0.1f, -5.1f);
        eye.LookAt(middle);
        return CutOut(OffscreenPictures.Take(stage, Size * Finer, Size * Finer));
    }

    /// <summary>Leaves only what lies in the largest circle.</summary>
    private static Picture CutOut(Picture drawn)
    {
        const float Radius = Size * Finer / 2f;
        var icon = new Picture(Size, Size, new byte[Size * Size * 4]);
        for (int i = 0; i < Size * Size; i++)
        {
            Vector4 sum = default;
            for (int part = 0; part < Finer * Finer; part++)
            {
                (int x, int y) = (i % Size * Finer + part % Finer, i / Size * Finer + part / Finer);
                // Measures from the middle of each dot, hence the 0.5, which keeps the circle even
                // on all sides.
                if (Vector2.Distance(new Vector2(x + 0.5f, y + 0.5f), new Vector2(Radius)) < Radius)
                {
                    Color dot = drawn[x, y];
                    sum += new Vector4(dot.R, dot.G, dot.B, 1);
                }
            }

            // W counts the dots inside the circle. Colours are divided by that count and not by
            // 16, so the rim fades without darkening: with 4 of 16 inside, the colour is the mean
            // of those 4 and alpha is 63. The 1 keeps blocks wholly outside from dividing by zero.
            float covered = Math.Max(sum.W, 1);
            icon.Pixels[i * 4] = (byte)(sum.X / covered * 255);
            icon.Pixels[i * 4 + 1] = (byte)(sum.Y / covered * 255);
            icon.Pixels[i * 4 + 2] = (byte)(sum.Z / covered * 255);
            icon.Pixels[i * 4 + 3] = (byte)(sum.W / (Finer * Finer) * 255);
        }

        return icon;
    }
}
