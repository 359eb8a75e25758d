/*
 * Sends a lump along the active puzzle's pipes when a locked pipe or the wall is touched. `Run`
 * follows the pieces in order up to the first that is turned wrongly; if it gets through them all,
 * it waits for `Spit`, which throws a fish to a free hero and then into the water. `isRunning`
 * spans all of this, so touches in the meantime do nothing.
 */
using System.Collections;
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>
/// Touched, the pipes swallow: a lump runs through them all, and the last one spits a fish into somebody's hat. If they are broken, the
/// last good one burps.
/// </summary>
internal sealed class LumpInPipes : Component
{
    private const float SecondsOfPipe = 0.11f;
    private const float SecondsOfFlight = 0.9f;
    private const float SecondsInHat = 2;

    [Required] public PipePuzzleBattleActivity? puzzles;

    /// <summary>All that one can tap.</summary>
    [Required] public List<TouchInputComponent> pipes = [];

    /// <summary>The noodles behind.</summary>
    [Required] public TouchInputComponent? wall;
    [Required] public Transform? spout;

    /// <summary>Into whose hats.</summary>
    [Required] public List<MonoActor> heroes = [];

    /// <summary>Where the fish lives.</summary>
    public float waterHeight;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>
    /// Set at the start of `Run` and cleared at its very end, after the fish has gone.
    /// </summary>
    private bool isRunning;

    /// <summary>
    /// Its nose points to negative X, with the eye at -0.17 and the tail from 0.22 to 0.5; the
    /// angles in `Spit` rely on this.
    /// </summary>
    public static readonly Model Fish = new("Fish from the pipes", make =>
    {
        make.IsOffGround = true;
        make.Ball(new Vector3(0.3f, 0.17f, 0.11f), default, Bright.Pink, default, Bright.Spark);
        make.Cutout([new(0.22f, 0), new(0.5f, -0.2f), new(0.42f, 0), new(0.5f, 0.2f)], 0.07f, default, Bright.Pink, round: 0.025f);
        make.Cutout([new(-0.08f, 0.12f), new(0.14f, 0.12f), new(0.1f, 0.28f)], 0.06f, default, Bright.Tangerine, round: 0.02f);
        make.Ball(0.065f, new Vector3(-0.17f, 0.05f, -0.07f), Bright.White);
        make.Ball(0.033f, new Vector3(-0.185f, 0.05f, -0.12f), Bright.Ink);
        make.Tube([new(-0.29f, -0.05f, -0.02f), new(-0.2f, -0.08f, -0.08f)], 0.012f, Bright.Ink, steps: 1);
    });

    /// <summary>
    /// A pipe counts only while its piece is locked, so a tap on one that can be turned does not
    /// start a lump as well. The wall answers in any state.
    /// </summary>
    protected override void OnStart() => Observable.Merge(pipes.Select(static pipe =>
        pipe.OnPointerDown.Where(_ => pipe.Get<IPuzzlePiece>()!.PieceState.Value == PuzzlePieceState.Locked)))
        .Merge(wall!.OnPointerDown)
        .Where(_ => !isRunning)
        .Subscribe(_ => StartRoutine(Run()))
        .AddTo(this);

    private IEnumerator Run()
    {
        isRunning = true;
        // Kept for the whole run, so that the loop, the count and the index below refer to the
        // same pieces even if another puzzle becomes active during a wait.
        ConnectionPuzzle puzzle = puzzles!.ActivePipePuzzle.Value!;
        int reached = 0;
        foreach (IPuzzlePiece piece in puzzle.Pieces)
        {
            if (!piece.OrientedCorrectly.Value)
            {
                break;
            }

            Transform pipe = ((Component)piece).Transform;
            // Lasts 0.385 seconds while the next pipe follows after 0.11, so neighbouring
            // swellings overlap and look like one travelling lump.
            pipe.PunchScale(new Vector3(0.38f), SecondsOfPipe * 3.5f, vibrato: 2, elasticity: 0.3f);
            // Also counts the pipe. The sounds go from 1 to 6 and start over: the seventh pipe
            // plays number 1 again.
            pipe.PlaySound($"sfx_kvs_lump_{(reached++ % 6) + 1}");
            yield return Wait.Seconds(SecondsOfPipe);
        }

        if (reached == puzzle.Pieces.Count)
        {
            yield return StartRoutine(Spit());
        }
        else if (reached > 0)
        {
            // With three good pipes and a wrong fourth, `reached` is 3 and the burp comes from
            // index 2. If the very first is wrong, nothing is heard and only the short pause
            // follows.
            Transform last = ((Component)puzzle.Pieces[reached - 1]).Transform;
            last.PlaySound("sfx_kvs_pipe_burp");
            Particles.DustPuff.Spawn(last.Position + new Vector3(0.6f, 0, -0.4f), Quaternion.Identity);
        }

        yield return Wait.Seconds(0.3f);
        isRunning = false;
    }

    private IEnumerator Spit()
    {
        Transform fish = Fish.Make(scale: 1.3f).Spawn(spout!.Position, Quaternion.Identity).Transform;
        spout.PlaySound("sfx_kvs_pipe_spits");
        Particles.Splash.Spawn(spout.Position, Quaternion.Identity);
        // Whoever is dragged, in the air or sitting is left out. If nobody remains, the fish jumps
        // from the spout straight into the water.
        IActor[] free = [.. heroes.Where(static hero => !hero.HasAny([Traits.Dragged, Traits.InAir, Traits.Sitting]))];
        if (free.Length > 0)
        {
            IActor hero = Rng.Pick(free);
            fish.RotateLocalTo(new Vector3(0, 0, 720), SecondsOfFlight, RotateMode.AddLocalAxes);
            // Aims at where the hat is at take-off; the loop below catches up with a hero who has
            // moved. Meanwhile the fish turns twice, 720 degrees.
            yield return fish.JumpTo(HatOf(hero), 2.4f, SecondsOfFlight).Ease(Ease.Linear);
            Can.Do(Emotions.Amazed).Suggest(castingService, hero).Subscribe().AddTo(this);
            fish.PlaySound("sfx_splat");
            // Nose up and tail in the hat.
            fish.LocalEulerAngles = new Vector3(0, 0, -72);
            fish.PunchRotation(new Vector3(0, 0, 26), SecondsInHat, vibrato: 14);
            // Follows the hat frame by frame for two seconds, and stops early if the hero ceases
            // to exist, before his position is asked for again.
            for (float seconds = 0; seconds < SecondsInHat && hero.Exists(); seconds += Time.Delta)
            {
                fish.Position = HatOf(hero);
                yield return null;
            }
        }

        // Ends 0.4 below the surface, so the splash is placed at `waterHeight` and not where the
        // fish is.
        yield return fish.JumpTo(new Vector3(fish.Position.X + 0.8f, waterHeight - 0.4f, BossBattleSet.Fairway - 0.6f), 1.6f, 0.7f).Ease(Ease.Linear);
        Particles.Splash.Spawn(fish.Position with { Y = waterHeight }, Quaternion.Identity);
        fish.PlaySound("sfx_Zbv_splash");
        fish.SceneObject.Destroy();
    }

    private static Vector3 HatOf(IActor hero) => hero.Place("drag") + new Vector3(0, 0.5f, -0.12f);
}
