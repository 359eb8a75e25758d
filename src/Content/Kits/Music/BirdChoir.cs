using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Music;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Up to eight birds on the lines of a stave, each as high as its note. Touch them, and they sing; put somebody onto the podium,
/// and they sing a melody for the child to repeat.
/// </summary>
public static class BirdChoir
{
    private const float LowestLine = 1.5f;
    private const float BetweenLines = 0.36f;

    /// <summary>For each place from the left: the line on which one sits there.</summary>
    private static readonly int[] Lines = [0, 1, 1, 2, 2, 3, 3, 4];

    /// <summary>The places in the order in which they are taken.</summary>
    private static readonly int[] FromMiddle = [3, 4, 2, 5, 1, 6, 0, 7];

    /// <summary>The notes from the left to the right. They are a tune in any order.</summary>
    private static readonly string[] Songs =
    [
        "C5 G5", "D5 A5", "E5 C6",
        "C5 E5 G5", "D5 F5 A5", "G5 C6 E6",
        "C5 E5 G5 C6", "D5 F5 A5 D6",
        "C5 D5 E5 G5 A5", "D5 F5 G5 A5 C6",
        "C5 D5 E5 G5 A5 C6", "D5 F5 G5 A5 C6 D6",
        "C5 D5 E5 G5 A5 C6 D6", "D5 F5 G5 A5 C6 D6 F6",
        "C5 D5 E5 G5 A5 C6 D6 E6", "D5 F5 G5 A5 C6 D6 F6 G6",
    ];

    /// <summary>Takes some eight units, with the podium on the left.</summary>
    public static BirdSongActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject choir = Stave(colors).AddTo(scene, place);
        choir.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        SceneObject podium = ConductorPodium.AddTo(scene, place with { At = place.Beside(-3.4f, 0, -0.4f) }, colors, choir,
            PlaySetViews.CloseUp(scene, place.At, width: 11));
        (Figure Figure, Trait Color)[] singers = [.. Birds.Singers.Select(static figure => (figure, new Trait { Name = figure.Name }))];
        return choir.Add<BirdSongActivity>(it =>
        {
            (it.conductorObject, it.centreOfActivity) = (podium, Point(new Vector3(0.8f, 2.2f, 0)));
            (it.birdSpawnLocation, it.flyAwaylocation) = (Point(new Vector3(9, 5, 3)), Point(new Vector3(-10, 6, 3)));
            it.birdTemplates = [.. singers.Select(static singer => MakeBird(singer.Figure, singer.Color))];
            it.featherExplosions = [.. singers.Select(static singer =>
                new BirdSongActivity.FeatherExplosionMapping { birdColor = singer.Color,
                    feathers = Particles.Feathers(singer.Figure.Skin).Get<ParticleSystem>() })];
            it.flightPaths = [.. FromMiddle.Select(number => PathTo(PlaceOf(number)))];
            it.exitPath = new() { speed = 6, pathPoints = [Point(new Vector3(-2.5f, 4.2f, 0.6f)), it.flyAwaylocation] };
            it.birdSongGroups = [.. Songs.Select(MakeSong)];
            it.failureSoundGroups = ["sfx_bird_squawk"];
            (it.correctFlourish, it.wildCheers) = ("sfx_choir_flourish", "sfx_Zbv_crowd_wild_cheers");
            it.songBehaviourDescriptor = Can.Do("Birdsong");
            it.flyingBehaviourActivator.simpleBehaviourDescirptiors.Add(Can.Do("OnWings"));
            it.musicalNotes = AddBurst("Melody", new Vector3(0.8f, 2.8f, 0), static notes =>
            {
                Particles.MakeNotes(notes);
                (notes.duration, notes.ratePerSecond, notes.radius) = (1.2f, 9, (0, 2.2f));
            });
            it.confetti = [AddBurst("Confetti", new Vector3(-1.9f, 0.6f, -0.3f), Particles.MakeConfetti),
                AddBurst("Confetti", new Vector3(3.6f, 0.6f, -0.3f), Particles.MakeConfetti)];
        });

        Transform Point(Vector3 at) => new SceneObject("Point", choir.Transform, at).Transform;

        // From behind, so that they look at the child when they have landed.
        FollowPathActorAction PathTo(Vector3 perch) => new()
        {
            speed = 6,
            ease = Ease.OutSine,
            faceAlongPath = true,
            pathPoints = [Point(new Vector3(perch.X * 1.5f + 2.8f, perch.Y * 1.4f + 0.7f, 2.2f)),
                Point(perch + new Vector3(0.3f, 0.12f, 1)), Point(perch)],
        };

        ParticleSystem AddBurst(string name, Vector3 at, Action<ParticleSystem> author) => choir.AddParticles(name, at, burst =>
        {
            (burst.loops, burst.duration, burst.towards) = (false, 0.1f, Vector3.UnitY);
            author(burst);
        });
    }

    /// <summary>Large enough for a finger.</summary>
    private static MonoActor MakeBird(Figure figure, Trait color) =>
        CastFigure.Make(figure with { Size = figure.Size * 1.7f, Traits = [.. figure.Traits, color] }).Get<MonoActor>()!;

    private static Vector3 PlaceOf(int number) => new(-1.4f + number * 0.66f, LowestLine + Lines[number] * BetweenLines, 0);

    /// <summary>Who sits further right sings a higher note, whichever places are taken.</summary>
    private static BirdSongActivity.SongGroup MakeSong(string notes)
    {
        string[] fromLeft = notes.Split(' ');
        int[] taken = FromMiddle[..fromLeft.Length];
        return new() { soundGroups = [.. taken.Select(place => "sfx_bird_" + fromLeft[taken.Count(other => other < place)])] };
    }

    /// <summary>Five wires between a golden clef and a pole with a nesting box.</summary>
    private static Model Stave(RideColors colors) => new("Stave", make =>
    {
        const float left = -2;
        const float right = 4.05f;
        float top = LowestLine + 4 * BetweenLines;
        make.Rod(new Vector3(left, 0, 0.1f), new Vector3(left, LowestLine, 0.1f), 0.08f, colors.Frame);
        make.Can(0.32f, 0.12f, new Vector3(left, 0, 0.1f), colors.Frame);
        make.Tube([.. Clef.Select(static point => new Vector3(left + 0.05f + point.X * 0.62f, LowestLine + 0.5f + point.Y * 0.62f, 0.1f))],
            0.075f, Bright.Sun);
        make.Ball(0.13f, new Vector3(left - 0.1f, LowestLine - 0.2f, 0.1f), Bright.Sun);
        make.Can(0.32f, 0.12f, new Vector3(right, 0, 0.1f), colors.Frame);
        make.Rod(new Vector3(right, 0, 0.1f), new Vector3(right, top + 0.2f, 0.1f), 0.09f, colors.Frame);
        for (int line = 0; line < 5; line++)
        {
            float y = LowestLine + line * BetweenLines;
            make.Rod(new Vector3(left, y, 0), new Vector3(right, y, 0), 0.022f, Bright.Ink);
            make.Ball(0.1f, new Vector3(right, y, 0), colors.Trim);
        }

        make.Block(new Vector3(0.62f, 0.6f, 0.55f), new Vector3(right, top + 0.2f, 0.1f), colors.Car(0), round: 0.06f);
        make.Cutout(Outlines.Circle(0.14f), 0.03f, new Vector3(right, top + 0.54f, -0.18f), Bright.Ink, round: 0.01f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.56f, 0.08f, 0.75f), new Vector3(right + side * 0.2f, top + 0.86f, 0.08f), colors.Trim,
                new Vector3(0, 0, side * -38), round: 0.03f);
        }

        make.Obstacle(new Vector3(0.4f, 1, 0.4f), new Vector3(left, 0, 0.1f));
        make.Obstacle(new Vector3(0.4f, 1, 0.4f), new Vector3(right, 0, 0.1f));
    });

    /// <summary>From its curl in the middle, around, up, over and straight down to the hook.</summary>
    private static readonly Vector2[] Clef =
    [
        new(0.05f, -0.25f), new(-0.22f, -0.05f), new(-0.12f, 0.3f), new(0.22f, 0.38f), new(0.5f, 0.08f), new(0.42f, -0.35f),
        new(0.02f, -0.55f), new(-0.45f, -0.4f), new(-0.62f, 0.05f),
        new(-0.4f, 0.6f), new(0.05f, 1.05f), new(0.35f, 1.5f), new(0.3f, 1.95f), new(0.1f, 2.05f), new(-0.08f, 1.7f), new(-0.02f, 1.1f),
        new(0.1f, 0.3f), new(0.2f, -0.6f), new(0.2f, -1), new(0, -1.2f), new(-0.25f, -1.1f),
    ];
}
