/*
 * Builds the organ and counts the touches on its pipes. AddTo expects an object made from Look,
 * because it finds the pipes and the mouth by their names there. OnStart connects the pipes to
 * Burp, which has ShootSandwich follow on each third touch. The list made holds the sandwiches
 * that lie about, and MakeRoom takes one away when there are too many.
 */
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A machine for sandwiches with pipes like an organ. Each pipe burps its own note; after three a sandwich shoots out.</summary>
public sealed class SandwichOrgan : Activity
{
    private const int BurpsToASandwich = 3;

    /// <summary>More would only lie about. The oldest makes room.</summary>
    private const int MostSandwiches = 4;

    /// <summary>
    /// One entry for each pipe. The length also settles how many parts, touch boxes and burp sounds
    /// there are, and how the row is centred, so another pipe needs its own sound group too.
    /// </summary>
    private static readonly float[] Heights = [2.2f, 3, 3.9f, 4.4f, 3.5f, 2.6f];
    private static readonly Color[] PipeColors = [Bright.Honey, Bright.Sun];

    internal static readonly Model Look = new("Sandwich organ", make =>
    {
        make.Block(new Vector3(3.1f, 1.25f, 1.2f), default, Bright.Lime, round: 0.12f);
        make.Block(new Vector3(3.3f, 0.18f, 1.4f), default, AcademyRooms.Cream, round: 0.06f);
        make.Block(new Vector3(3.3f, 0.18f, 1.4f), new Vector3(0, 1.2f, 0), AcademyRooms.Cream, round: 0.06f);

        // Its mouth, with a tongue on which sandwiches slide out.
        make.Cutout(Outlines.Ellipse(0.72f, 0.3f), 0.1f, new Vector3(0, 0.68f, -0.6f), Bright.Ink, round: 0.03f);
        make.Block(new Vector3(0.8f, 0.08f, 0.4f), new Vector3(0, 0.46f, -0.74f), Bright.Pink, new Vector3(-14, 0, 0), round: 0.04f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(new Vector3(0.15f, 0.18f, 0.06f), new Vector3(side * 1.1f, 0.78f, -0.61f), Bright.White);
            make.Ball(new Vector3(0.08f, 0.1f, 0.05f), new Vector3(side * 1.08f, 0.77f, -0.66f), Bright.Ink);
        }

        for (int i = 0; i < Heights.Length; i++)
        {
            // Names count from 1, just as AddTo looks them up.
            make.Part($"Pipe {i + 1}", PlaceOf(i), pipe => BuildPipe(pipe, Heights[i], PipeColors[i % PipeColors.Length]));
        }

        make.Spot("Mouth", new Vector3(0, 0.6f, -0.9f));
        make.Obstacle(new Vector3(3.2f, 1.4f, 1.3f), default);
    });

    [Required] public SceneObject? sandwich;
    [Required] public Transform? mouth;
    [Required] public List<SceneObject> pipes = [];

    private readonly List<MonoActor> made = [];
    private int burps;

    internal static void AddTo(SceneObject organ)
    {
        List<SceneObject> pipes = [.. Enumerable.Range(1, Heights.Length).Select(number => organ.Find($"Pipe {number}")!)];
        for (int i = 0; i < pipes.Count; i++)
        {
            // As wide as the distance between two pipes, so neighbouring boxes meet without
            // overlapping. The height leaves some room for small fingers: a pipe of 2.2 gets a box
            // of 2.7.
            pipes[i].AddTouchBox(new Vector3(0, Heights[i] / 2 + 0.1f, 0), new Vector3(0.5f, Heights[i] + 0.5f, 0.7f));
            pipes[i].Add<AnswersTouch>(it =>
            {
                (it.soundGroup, it.effect, it.effectPlace) = ($"sfx_pipe_burp_{i + 1}", Particles.SleepPuff, new Vector3(0, Heights[i] + 0.2f, 0));
                it.squash = new Vector3(0.16f, -0.12f, 0.16f);
            });
        }

        // The body only knocks. Its touches do not count towards a sandwich, as OnStart listens to
        // the pipes alone.
        organ.AnswerTouch("sfx_knock");
        // The sandwich made here is the template that ShootSandwich spawns from.
        organ.Add<SandwichOrgan>(it =>
            (it.sandwich, it.mouth, it.pipes) = (Thing.Make(Food.Sandwich, Traits.Food), organ.Find("Mouth")!.Transform, pipes));
    }

    protected override void OnStart() => pipes.ForEach(pipe => pipe.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Burp()).AddTo(this));

    /// <summary>
    /// Centres the row: with six pipes the middle is 2.5, so they stand from x = -1.25 to 1.25,
    /// half a unit apart.
    /// </summary>
    private static Vector3 PlaceOf(int pipe) => new((pipe - (Heights.Length - 1) / 2f) * 0.5f, 1.35f, 0.1f);

    private static void BuildPipe(ModelBuilder pipe, float height, Color color)
    {
        const float radius = 0.21f;
        pipe.Can(radius, height, default, color, low: Color.Lerp(color, Bright.Toffee, 0.4f));
        pipe.Can(radius + 0.05f, 0.16f, new Vector3(0, height - 0.1f, 0), AcademyRooms.Cream);
        pipe.Can(radius - 0.05f, 0.03f, new Vector3(0, height + 0.05f, 0), Bright.Ink, round: 0.01f);

        // The lip by which one knows an organ.
        pipe.Cutout(Outlines.Arched(0.22f, 0.5f), 0.06f, new Vector3(0, 0.55f, -radius), Bright.Ink, round: 0.02f);
    }

    private void Burp()
    {
        // Counts across all pipes and is not set back, so the 3rd, 6th and 9th touch each bring a
        // sandwich, whichever pipes they fall on.
        burps++;
        if (burps % BurpsToASandwich == 0)
        {
            // The short wait lets the burp be heard first. Quick touches can have more than one
            // sandwich on its way.
            After.Seconds(0.35f).Subscribe(_ => ShootSandwich()).AddTo(this);
        }
    }

    private void ShootSandwich()
    {
        // Sandwiches destroyed elsewhere must leave the list first, or they would count towards
        // the limit.
        made.RemoveAll(static old => old.IsDestroyed);
        // MakeRoom is asked only when the limit is reached. If it finds nothing to take, there is
        // a squeak and no sandwich, and the next try needs three more burps.
        if (made.Count >= MostSandwiches && !MakeRoom())
        {
            Transform.PlaySound("sfx_squeak");
            return;
        }

        Transform.PunchScale(new Vector3(0.06f, -0.08f, 0.06f), 0.5f, vibrato: 5);
        Transform.PlaySound("sfx_Zbv_va_foyer_cafeteria_food_appears");
        Particles.DustPuff.Spawn(mouth!.Position, Quaternion.Identity);
        MonoActor actor = sandwich!.Spawn(mouth.Position, Rotations.FromEuler(0, 180, 0)).Get<MonoActor>()!;
        made.Add(actor);
        // The organ keeps the sandwich while it flies and frees it once the jump has ended, so it
        // can't be taken in mid-air.
        Stay stay = TakeIn(actor);

        // On the free floor before the organ, where no hero hides it.
        Vector3 landing = new(Rng.Range(3.6f, 4.3f), 0, Rng.Range(-2.4f, -0.8f));
        stay.FreeAfter(actor.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(landing, 1.6f, 0.8f, Ease.Linear));
    }

    /// <summary>Takes back the oldest sandwich that nobody has in the hand.</summary>
    private bool MakeRoom()
    {
        // Sandwiches are added at the end of the list, so the first idle one is the oldest of
        // those. With none idle, nothing is removed.
        if (made.Find(old => old.Has(Traits.Idle)) is not { } oldest)
        {
            return false;
        }

        made.Remove(oldest);
        Particles.Crumbs.Spawn(oldest.Transform.Position, Quaternion.Identity);
        oldest.DestroyIt();
        return true;
    }
}
