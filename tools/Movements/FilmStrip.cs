/*
 * Films animation moves and joins the frames into one picture. Draw gives each move a row and
 * calls Film, which opens a fresh stage, so nothing carries over from one move to the next. Film
 * parses the move into cues, steps the stage, sets animator parameters when they are due and moves
 * the figure itself. At even intervals it hands a picture back to Draw, which copies it into its
 * cell.
 */
using System.Globalization;
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Faces;
using Engine;
using Engine.Desktop;

namespace Movements;

/// <summary>Plays moves on a stage of their own and lays the frames side by side, a row a move.</summary>
/// <param name="reach">What the pictures show: 1 for the size of a grown-up.</param>
internal sealed class FilmStrip(float every, int frames, float turn, string who, float reach)
{
    private static readonly Type[] Cast = [typeof(Heroes), typeof(Villains), typeof(People), typeof(Animals)];

    private const int Width = 190;
    private const int Height = 270;

    public Picture Draw(string[] moves)
    {
        // Four bytes a pixel: two moves of 12 frames make 2280 × 540 pixels, or 4,924,800 bytes.
        byte[] pixels = new byte[Width * frames * Height * moves.Length * 4];
        for (int row = 0; row < moves.Length; row++)
        {
            Film(moves[row], (frame, picture) =>
            {
                for (int y = 0; y < Height; y++)
                {
                    // Cells of one row interleave line by line. With 12 frames, the top line of
                    // row 1, frame 2 starts at (270 × 12 + 2) × 760 = 2,463,920.
                    int to = ((row * Height + y) * frames + frame) * Width * 4;
                    Array.Copy(picture.Pixels, y * Width * 4, pixels, to, Width * 4);
                }
            });
        }

        return new Picture(Width * frames, Height * moves.Length, pixels);
    }

    private void Film(string move, Action<int, Picture> take)
    {
        using var stage = new Stage();
        Animator? animator = null;
        Transform? eye = null;
        stage.Scenes.Open(new SceneDefinition("Film", 0, scene =>
        {
            eye = scene.Create("Camera").Transform;
            eye.SceneObject.Add<Camera>().fieldOfView = 24;
            DollFigure.Add(scene.Create("Ground").Transform, Shapes.Floor(200, 200), "7CC86B", Vector3.Zero);
            // Marks every 0.5 from -30 to 4.5 along the way the figure walks; without them a walk
            // would look like stepping on the spot.
            for (int i = -60; i < 10; i++)
            {
                DollFigure.Add(scene.Create("Mark").Transform, Shapes.Box(new Vector3(0.9f, 0.02f, 0.06f)), "F4F1EA", new Vector3(0, 0, i * 0.5f));
            }

            SceneObject doll = who.Length == 0 ? DollFigure.Build() : Actor(Named(who));
            // The doll is built facing +Z but is moved towards -Z, so it is turned round.
            doll.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            animator = doll.GetInChildren<Animator>() ?? doll.Find("Model")!.Add<Animator>(made => made.controller = BaseCharacter.Controller);
            scene.Add(doll);
        }));

        Cue[] cues = move.Split(',').Select(Cue.Parse).ToArray();
        Transform figure = animator!.Transform.Parent!;
        stage.Run(1);
        // Cue times count from here, after the stage has already run for a while.
        double start = stage.Clock.Now.TotalSeconds;
        float riseStart = float.PositiveInfinity;
        float rise = 0;
        for (int frame = 0, step = 0; frame < frames; step++)
        {
            float time = (float)(stage.Clock.Now.TotalSeconds - start);
            // The window is one step wide, so a cue fires in one step and not again. The small
            // tolerance shifts both ends and absorbs rounding in the clock.
            foreach (Cue cue in cues.Where(cue => cue.At <= time + 1e-4f && cue.At > time - Clock.FrameSeconds + 1e-4f))
            {
                if (cue.Name == "rise")
                {
                    (rise, riseStart) = (cue.Value, time);
                }
                else
                {
                    animator.SetFloat(cue.Name, cue.Value);
                }
            }

            stage.Step();
            // Before any rise the start is infinite, so the share clamps to 0 and the figure stays
            // on the ground.
            float share = Math.Clamp((time - riseStart) / 0.55f, 0, 1);
            float speed = animator.GetFloat("walkSpeed");
            figure.Position = new Vector3(0, float.IsFinite(share) ? rise * 4 * share * (1 - share) : 0,
                figure.Position.Z - speed * Clock.FrameSeconds);
            // Frame n waits for n × every seconds' worth of steps. The loop counts steps
            // throughout, but frames only when a picture is taken.
            if (step < frame * every * Clock.FramesPerSecond)
            {
                continue;
            }

            Vector3 way = Vector3.Transform(-Vector3.UnitZ, Rotations.FromEuler(0, turn, 0));
            // The camera follows the figure along Z but not in height, so a jump stays visible. A
            // turn of 0 looks straight at the face.
            eye!.Position = new Vector3(0, 1.3f * reach, figure.Position.Z) + way * 5.9f * reach;
            eye.LookAt(new Vector3(0, 1.06f * reach, figure.Position.Z));
            take(frame++, OffscreenPictures.Take(stage, Width, Height));
        }
    }

    /// <summary>A doll that makes faces.</summary>
    private static SceneObject Actor(Figure figure)
    {
        var stand = new SceneObject(figure.Name);
        Doll doll = Doll.Add(figure, stand);
        stand.Add<PrefabReferences>(references => references.FaceRenderer = doll.Face);
        stand.Add<FacialExpressionsComponent>(face => face.defaultExpression = figure.Mood);
        return stand;
    }

    /// <summary>
    /// Reads static fields, passes over those that hold no Figure, and throws when no figure has
    /// that name.
    /// </summary>
    private static Figure Named(string name) =>
        Cast.SelectMany(group => group.GetFields()).Select(member => member.GetValue(null)).OfType<Figure>().First(figure => figure.Name == name);

    private readonly record struct Cue(string Name, float Value, float At)
    {
        public static Cue Parse(string text)
        {
            string[] byTime = text.Split('@');
            string[] byValue = byTime[0].Split('=');
            return new Cue(byValue[0], byValue.Length > 1 ? Read(byValue[1]) : 1, byTime.Length > 1 ? Read(byTime[1]) : 0);
        }

        private static float Read(string number) => float.Parse(number, CultureInfo.InvariantCulture);
    }
}
