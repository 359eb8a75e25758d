/*
 * Makes the frogs croak in turn on a beat that starts anew with each tune, and lets a touched frog
 * dive and come back. FrogChoir listens to the battle, counts beats and calls Croak on the frog
 * whose turn it is, saying whether it may be heard. Frog plays the croak and runs its own dive.
 * Its flag isAway joins the two: while it is set, the choir's calls do nothing.
 */
using R3;

namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Frogs on lily pads that croak in time with the tune, each on its own beat. Touched, one dives, and comes up when it dares.</summary>
internal sealed class FrogChoir : Component
{
    /// <summary>Of both tunes.</summary>
    private const float SecondsOfBeat = 60f / 132;

    /// <summary>They listen for the rest of eight bars, or nobody could bear it.</summary>
    private const int BeatsOfSong = 8;
    /// <summary>
    /// 32 beats last about 14.5 seconds, and the 8 of song about 3.6.
    /// </summary>
    private const int BeatsOfRound = 32;

    [Required] public List<Frog> frogs = [];

    /// <summary>The tunes begin when the battle does, and when the pipes are mended.</summary>
    [Required] public SparkjawPipePuzzleController? battle;

    public static readonly Model Shape = new("Frog", make =>
    {
        Color green = Color.FromHex("5DBB3F");
        Color light = Color.FromHex("C9EE7A");
        make.Can(0.46f, 0.05f, new Vector3(0, -0.03f, 0), Color.FromHex("3E9E5A"), round: 0.02f);
        // Frog finds "Body" and "Throat" by these names. The lily pad stays outside of Body, so it
        // remains on the water when the frog dives.
        make.Part("Body", new Vector3(0, 0.02f, 0), frog =>
        {
            frog.Ball(new Vector3(0.24f, 0.2f, 0.22f), new Vector3(0, 0.19f, 0), green);
            frog.Ball(new Vector3(0.21f, 0.1f, 0.18f), new Vector3(0, 0.27f, -0.09f), green);
            foreach (float side in (float[])[-1, 1])
            {
                frog.Ball(new Vector3(0.1f, 0.08f, 0.17f), new Vector3(side * 0.22f, 0.08f, -0.02f), green);
                frog.Ball(new Vector3(0.08f, 0.03f, 0.09f), new Vector3(side * 0.16f, 0.03f, -0.2f), light);
                frog.Ball(0.085f, new Vector3(side * 0.12f, 0.39f, -0.08f), green);
                frog.Ball(0.068f, new Vector3(side * 0.12f, 0.4f, -0.125f), Bright.White);
                frog.Ball(0.036f, new Vector3(side * 0.115f, 0.4f, -0.18f), Bright.Ink);
            }

            frog.Tube([new(-0.15f, 0.265f, -0.235f), new(-0.07f, 0.235f, -0.262f), new(0.07f, 0.235f, -0.262f),
                new(0.15f, 0.265f, -0.235f)], 0.012f, Color.FromHex("2E6A2E"), steps: 2);
            frog.Part("Throat", new Vector3(0, 0.16f, -0.17f), throat => throat.Ball(new Vector3(0.13f, 0.1f, 0.09f), default, light));
        });
    });

    /// <summary>
    /// Each signal replaces the running beat with a new one that counts from 0, so two never
    /// overlap. StartWith sets the first going at once. A completed puzzle counts after
    /// SecondsToCalm, and another one within that time starts the wait again.
    /// </summary>
    protected override void OnStart() => battle!.InitialSequenceFinishedStream
        .Merge(battle.PuzzleCompletedStream.Select(static _ => After.Seconds(SparkjawPipePuzzleController.SecondsToCalm)).Switch())
        .StartWith(Unit.Default)
        .Select(static _ => Every.Seconds(SecondsOfBeat, first: 0).Select(static (_, beat) => beat))
        .Switch()
        .Subscribe(Beat)
        .AddTo(this);

    private void Beat(int beat)
    {
        for (int i = 0; i < frogs.Count; i++)
        {
            // With four frogs, beats 0, 1, 2 and 3 call frogs 0, 3, 2 and 1, one on each beat. An
            // empty list never gets as far as the division.
            if ((beat + i) % frogs.Count == 0)
            {
                frogs[i].Croak(isHeard: beat % BeatsOfRound < BeatsOfSong);
            }
        }
    }
}

/// <summary>One of them.</summary>
internal sealed class Frog : Component
{
    private const float SecondsUnderWater = 2.5f;

    /// <summary>Another note for each.</summary>
    public string soundGroup = "sfx_kvs_frog_1";

    private Transform body = null!;
    private Transform throat = null!;
    private SwingTween? croak;
    /// <summary>
    /// Set from the start of a dive until the frog has landed again, about 0.5 + 2.5 + 0.45
    /// seconds.
    /// </summary>
    private bool isAway;

    public void Croak(bool isHeard)
    {
        if (isAway)
        {
            return;
        }

        // The first croak finds no tween and makes it on the next line. Later ones replay that
        // same tween.
        croak?.Again();
        croak ??= throat.PunchScale(new Vector3(0.9f, 0.9f, 1.1f), 0.4f, vibrato: 2, elasticity: 0.2f);
        if (isHeard)
        {
            Transform.PlaySound(soundGroup);
        }
    }

    protected override void OnStart()
    {
        (body, throat) = (SceneObject.Find("Body")!.Transform, SceneObject.Find("Throat")!.Transform);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Dive()).AddTo(this);
    }

    private void Dive()
    {
        if (isAway)
        {
            Transform.PlaySound("sfx_drip");
            Particles.Splash.Spawn(Transform.Position, Quaternion.Identity);
            return;
        }

        isAway = true;
        Transform.PlaySound(soundGroup);
        // Read before the jump, while the body still rests on its pad. It is kept as a local place
        // and turned into a world place for the way back, because JumpTo is given world places.
        Vector3 home = body.LocalPosition;
        body.JumpTo(Transform.Position + new Vector3(0.6f, -0.7f, 0.25f), 1.1f, 0.5f).OnComplete(() =>
        {
            Splash();
            // Bound to this component, so a frog that is removed while under water does not come
            // up again.
            After.Seconds(SecondsUnderWater).Subscribe(_ =>
            {
                Splash();
                body.JumpTo(Transform.ToWorldPoint(home), 0.8f, 0.45f).OnComplete(() => isAway = false);
            }).AddTo(this);
        });
    }

    private void Splash()
    {
        // Above or below the body, but at the height of the pad, because the body itself is 0.7
        // under it at that moment.
        Particles.Splash.Spawn(body.Position with { Y = Transform.Position.Y }, Quaternion.Identity);
        Transform.PlaySound("sfx_Zbv_splash");
    }
}
