/*
 * Builds one way that light can take from the lamp to the pumpkin, as a hidden branch of the
 * scene. The beams are made first, each linked to the one before it, because a mirror or ghost is
 * given its own beam and the next one as well. AddTo then walks the stations in order, finds the
 * neighbours on either side, and lets AddMirror or AddGhost set up the piece. The pieces and the
 * first beam end up in a LaserPuzzleSet on the same branch.
 */
using Bravonauts.Puzzles;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Puts up what stands along one way of the beam.</summary>
internal static class MirrorWay
{
    private static readonly Model Ghost = new("Sleepy ghost", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        Color sheet = Color.FromHex("FFF6E6");
        make.Turned([new(0, -0.5f), new(0.5f, -0.5f), new(0.44f, 0.2f), new(0.3f, 0.52f), new(0, 0.62f)], default, sheet, round: 0.06f,
            sides: 24, low: Color.FromHex("C9B8E8"));
        // Folds of the hem at 18, 54, 90, 126 and 162 degrees. The minus before the sine puts them
        // at negative z, so they run round the front half only.
        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos((i + 0.5f) * MathF.PI / 5);
            make.Ball(new Vector3(0.15f, 0.15f, 0.1f), new Vector3(cosine * 0.42f, -0.5f, -sine * 0.42f), sheet);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 0.24f, 0.2f, -0.38f), new(side * 0.16f, 0.14f, -0.43f), new(side * 0.08f, 0.2f, -0.43f)], 0.025f, Bright.Ink);
            make.Ball(new Vector3(0.08f, 0.05f, 0.03f), new Vector3(side * 0.26f, 0.04f, -0.4f), Color.FromHex("FFA0B8"));
        }

        make.Ball(new Vector3(0.06f, 0.07f, 0.03f), new Vector3(0, 0, -0.46f), Bright.Ink);

        // A nightcap.
        make.Turned([new(0, 0), new(0.33f, 0), new(0.2f, 0.26f), new(0, 0.5f)], new Vector3(0.02f, 0.48f, 0), TreatLook.Pumpkin,
            new Vector3(0, 0, -16), round: 0.05f);
        // The cap's tilt of 16 degrees brings its tip to about (0.16, 0.96). The bobble sits just
        // past that, so it has to move whenever the cap does.
        make.Ball(0.1f, new Vector3(0.18f, 0.98f, 0), Bright.White);
    });

    /// <summary>Hidden until the puzzle chooses it.</summary>
    public static LaserPuzzleSet AddTo(Scene scene, Station[] stations, Beam lamp)
    {
        SceneObject way = scene.Create("Way of the beam");
        Beam before = lamp;
        // The lambda changes the captured beam as it goes, so the stations must be run through
        // once and in order. Beam 1 follows the lamp, beam 2 follows beam 1, and so on.
        SceneObject[] beams = [.. stations.Select((_, i) =>
        {
            SceneObject carrier = new($"Beam {i + 1}", way.Transform);
            before = Beam.AddTo(carrier, i + 1, before);
            return carrier;
        })];
        List<SceneObject> pieces = [];
        for (int i = 0; i < stations.Length; i++)
        {
            // With three stations, the first lies between the lamp and the second, and the last
            // between the second and the pumpkin, with no next beam.
            Vector2 from = i == 0 ? MirrorLayouts.Lamp : stations[i - 1].At;
            Vector2 to = i == stations.Length - 1 ? MirrorLayouts.Pumpkin : stations[i + 1].At;
            SceneObject? nextBeam = i == stations.Length - 1 ? null : beams[i + 1];
            pieces.Add(stations[i] switch
            {
                MirrorStation mirror => AddMirror(way, mirror, i, from, to, beams[i], nextBeam),
                _ => AddGhost(way, stations[i].At, to, beams[i], nextBeam),
            });
        }

        way.SetActive(false);
        // Reads beams[0], so a way needs at least one station.
        return way.Add<LaserPuzzleSet>(it => (it.pipePieces, it.firstReflectionObject) = (pieces, beams[0]));
    }

    private static SceneObject AddMirror(SceneObject way, MirrorStation station, int number, Vector2 from, Vector2 to,
        SceneObject beam, SceneObject? nextBeam)
    {
        SceneObject mirror = Ostrich.AddTo(way, station.At, number, it =>
        {
            (it.laserObject, it.nextLaserObject) = (beam, nextBeam);
            // The true goal comes after those in Elsewhere. The mirror starts at the first
            // mapping, so it starts out wrong unless Elsewhere is empty or begins with the true
            // goal.
            it.rotationMappings = [.. station.Elsewhere.Append(to).Select(goal => new LaserReflectionPuzzlePiece.RotationMapping
            {
                rotation = new Vector3(0, 0, SwingsBeam.Toward(from, station.At, goal)),
                reflectionTarget = Point(way, goal),
                isCorrect = goal == to,
            })];
            it.Transform.LocalEulerAngles = it.rotationMappings[0].rotation;
        });
        mirror.Add<SwingsBeam>(it => (it.mirror, it.from) = (mirror.Get<LaserReflectionPuzzlePiece>(), from));
        return mirror;
    }

    private static SceneObject AddGhost(SceneObject way, Vector2 at, Vector2 to, SceneObject beam, SceneObject? nextBeam)
    {
        SceneObject ghost = new("Ghost in the beam", way.Transform, new Vector3(at, Beam.Depth));
        SceneObject look = Ghost.Make(ghost.Transform);
        ghost.AddTouchBox(default, new Vector3(1.2f, 1.5f, 1));
        // The look is the piece's moving part, so the touch box hangs on it and goes where the
        // ghost is seen, while the ghost object keeps the place in the beam.
        ghost.Find("Touch box")!.Transform.SetParent(look.Transform);
        ghost.Add<AnswersTouch>(it => it.soundGroup = "sfx_tot_ghost");
        ghost.Add<LaserBlockerPuzzlePiece>(it =>
        {
            (it.pieceTransform, it.laserObject, it.nextLaserObject) = (look.Transform, beam, nextBeam);
            (it.thisTarget, it.incorrectTarget, it.nextTarget) = (ghost.Transform, ghost.Transform, Point(way, to));
            (it.outOfPathOffset, it.movementDuration, it.ease) = (new Vector3(0, 1.35f, 0.6f), 0.7f, Ease.InOutBack);
        });
        return ghost;
    }

    /// <summary>
    /// Goals are handed over as Transforms, so even a bare spot in the room needs an object of its
    /// own.
    /// </summary>
    private static Transform Point(SceneObject way, Vector2 at) =>
        new SceneObject("Goal of the beam", way.Transform, new Vector3(at, Beam.Depth)).Transform;
}
